/*
 * Checks a label on the stage against a friend's changing remark, from the plain name up to a text
 * that other code writes there.
 */
import { expect, it } from "vitest";
import { Label, Node, stage } from "#engine";
import { EventCenter } from "../EventCenter.ts";
import { LoginData } from "../state/LoginData.ts";
import { EventConst } from "../tables/EventConst.ts";
import { setName } from "./names.ts";

it("shows a friend's remark, and follows a new one until something else is written there", () => {
  const label = stage.root.add(new Node()).addComponent(new Label());
  const remark = (text: string) => {
    LoginData.friendRemarks = { 9: text };
    EventCenter.dispatchEvent(EventConst.RefreshPlayerNotes);
    return label.string;
  };
  setName({ uid: 9, name: "Lee" }, label);
  // The array is built from left to right, and an empty remark brings the name back.
  expect([label.string, remark("老王"), remark("")]).toEqual(["Lee", "老王", "Lee"]);
  label.string = "-";
  expect(remark("小李")).toBe("-");
});
