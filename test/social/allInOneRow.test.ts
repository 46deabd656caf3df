/*
 * Feeds records of different kinds to a single chat row and reads the text it draws. The row is
 * created once and reused by every case, so anything left over from the previous record would show
 * up.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { instantiate, stage } from "#engine";
import { ChatMsgItem } from "#social/chat/rows/ChatMsgItem.tsx";
import { Game } from "../driver.ts";

const game = new Game();
let row: ChatMsgItem;

beforeAll(async () => {
  await game.start("1001", "settled");
  row = instantiate(ChatMsgItem);
  stage.root.add(row.node);
});
afterAll(() => game.stop());

const sender = { uid: 1002, name: "Momo", prestige: 0 };

// The order of the cases matters: hidden names words that an earlier record drew, such as "hello"
// in the second case.
it.each([
  { type: 1, content: "hello", shown: ["Momo", "0000", "hello"], hidden: [] },
  { type: 11, content: "4", cnt: 3, shown: ["4号", "领取"], hidden: ["x3", "hello"] },
  { type: 91, content: "4", shown: ["Momo"], hidden: ["领取"] },
  { type: 41, content: "Welcome", shown: ["Welcome"], hidden: ["Momo"] },
])("draws kind $type, and nothing of the message before", ({ shown, hidden, ...record }) => {
  row.data = { ...sender, ...record };
  const text = game.text(row.node);
  // Filtering both lists together checks two things at once: a missing shown word shortens the
  // result, and a hidden word that is present lengthens it.
  expect([...shown, ...hidden].filter((words) => text.includes(words))).toEqual(shown);
});

it("follows a new remark, and cuts it", () => {
  row.data = { ...sender, type: 1, content: "hello" };
  // The remark must be stored before the event, which carries no data itself. Its nine characters
  // are cut to seven plus three dots.
  LoginData.friendRemarks[1002] = "一二三四五六七八九";
  EventCenter.dispatchEvent(EventConst.RefreshPlayerNotes);
  expect(game.text("ChatMsgItem/Name")).toBe("一二三四五六七...");
});
