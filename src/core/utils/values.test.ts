/*
 * Checks storage, copying, counting and picture-path helpers by their visible results. The first
 * case works on the global `LoginData.uid` and `host.storage`. The counting case uses the shared
 * stage and steps the clock by hand, so the test need not wait.
 */
import { expect, it } from "vitest";
import { host, Label, Node } from "#engine";
import { stage } from "#engine/scene/stage.ts";
import { clock } from "#engine/time/clock.ts";
import { LoginData } from "../state/LoginData.ts";
import { FileCtl } from "./FileCtl.ts";
import { getBuildShowImage, getFacilityImage } from "./ResourceUrl.ts";
import { copyObject, labelNumberAction } from "./StaticFunc.ts";

it("keeps a value per player, and migrates the old shared one to the first reader", () => {
  host.storage.setItem("wheel", "123");
  LoginData.uid = 7;
  expect([FileCtl.getUserValue("wheel"), FileCtl.getUserValue("wheel")]).toEqual(["123", "123"]);
  LoginData.uid = 8;
  // Player 7's first read claimed the shared value, so nothing is left for player 8.
  expect(FileCtl.getUserValue("wheel")).toBeNull();
  FileCtl.setUserValue("wheel", 5);
  LoginData.uid = 7;
  FileCtl.removeUserValue("wheel");
  expect(FileCtl.getUserValue("wheel")).toBeNull();
  LoginData.uid = 8;
  expect(FileCtl.getUserValue("wheel")).toBe("5");
});

it("copies only the keys that the model has", () => {
  const target = { a: 1, b: { c: 2, d: 3 }, l: [1], n: { z: 1 } };
  // JSON.parse makes "__proto__" an own key, whereas an object literal would set the prototype.
  copyObject(target, JSON.parse('{"a":5,"b":{"c":7,"e":9},"l":[4,5],"x":1,"n":3,"__proto__":{"y":1}}'));
  expect(target).toEqual({ a: 5, b: { c: 7, d: 3 }, l: [4, 5], n: { z: 1 } });
  expect("y" in target).toBe(false);
});

it("counts up on a label; a later count replaces the earlier", () => {
  const label = new Label();
  const node = stage.root.add(new Node());
  node.addComponent(label);
  const seen: string[] = [];
  labelNumberAction(label, 0, 1000, 1, () => seen.push("first"));
  clock.step(50);
  labelNumberAction(
    label,
    0,
    10,
    0.4,
    () => seen.push("second"),
    1,
    () => seen.push(label.string),
  );
  // These 1.6 seconds outlast the first count's one second, so a missing "first" proves that it
  // was replaced.
  for (let frame = 0; frame < 16; frame++) clock.step(100);
  // 0.4 seconds in frames of 100 ms makes four steps of 2.5.
  expect(seen).toEqual(["2.5", "5", "7.5", "10", "second"]);
});

it.each([
  [getBuildShowImage(5, 3, 0), "image/island5/build_3_3"],
  [getBuildShowImage(1, 102, 1), "image/island1/build_9_2"],
  [getFacilityImage(3, 101, 2), "image/island2/public/public_101_2"],
  [getFacilityImage(3, 105), "image/buildCreate/facility/icons/island3/image_5"],
])("names the picture %s", (path, expected) => expect(path).toBe(expected));
