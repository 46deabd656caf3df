/*
 * Buys for 40 diamonds through a sample button and checks that a fault is reported only when
 * neither the button nor its panel names 40.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { submit } from "#core/flows/claim.ts";
import { TextButton } from "#core/kit/index.ts";
import { Node, stage } from "#engine";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

// A 40 within a longer number does not count: "140" has a digit before it, "1.40" a dot.
it.each([
  ["40", "", null],
  ["买", "只要40钻石", null],
  ["20", "", "takes 40 diamond"],
  ["140", "1.40", "takes 40 diamond"],
])("judges a payment of 40 by the button's %j and the %j around it", async (own, near, fault) => {
  const buy = () => submit("/shop/buy-diamond-item", { id: 101, buyCnt: 2 });
  const sample = stage.root.add(
    <Node name="Sample" x={375} y={667} order={9}>
      <TextButton name="BtnBuy" string={own} onClick={buy} />
      <TextButton y={100} string={near} onClick={() => {}} />
    </Node>,
  );
  await game.tapAndWait("Sample/BtnBuy");
  sample.destroy();
  // Emptied while read, so that no case sees the fault of another.
  const faults = game.faults.splice(0).map(String);
  expect(faults).toEqual(fault ? [expect.stringContaining(fault)] : []);
});
