/*
 * Checks that a bubble row takes over the open private partner's name only for records which that
 * partner wrote.
 */
import { expect, it } from "vitest";
import { LoginData } from "#core/state/LoginData.ts";
import { chat } from "../ChatProxy.ts";
import { Channel, ChatType, MateStatus } from "../wireKinds.ts";
import { MsgChat } from "./MsgChat.tsx";

it("keeps a guild member's name in the chat below a private conversation with somebody else", () => {
  LoginData.uid = 1;
  chat.selecteData = { type: Channel.private, uid: 2, name: "partner", headImg: "2", mateStatus: MateStatus.outside };
  const shownName = (uid: number) => {
    const record = { type: ChatType.ChatGuildMsgChat, uid, name: "", headImg: "1", content: "hello" };
    let row!: MsgChat;
    <MsgChat ref={(made) => (row = made)} />;
    row.data = record;
    return record.name;
  };
  // Filling the row writes into the record itself: uid 2 is the partner and gets the name, uid 3
  // keeps its empty one.
  expect([shownName(2), shownName(3)]).toEqual(["partner", ""]);
});
