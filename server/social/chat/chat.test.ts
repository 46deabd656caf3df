/*
 * Checks the chat through whole requests on a fresh `testGame`: what may be written, who gets to
 * see it, what the greeting at login picks out, and when townspeople answer. Calls act for player
 * 1001 unless another uid is given, and 1002 mostly plays the partner. Time moves only when a test
 * passes it, and `pushes` gathers what was sent to players.
 */
import { expect, it } from "vitest";
import { Channel, ChatType } from "#social/chat/wireKinds.ts";
import { titlePrestige } from "../../account/tables/titles.ts";
import { wholeState } from "../../core/join.ts";
import { grant } from "../../core/wallet.ts";
import { allGuilds } from "../../guild/guilds.ts";
import { seat } from "../../guild/membership.ts";
import { testGame } from "../../testGame.ts";
import { grow } from "../../town/growth.ts";
import { messagesWith, postPrivate, updatePrivateMessage } from "./conversations.ts";
import { history, unsureAnswers } from "./tables.ts";
import { postToWorld } from "./world.ts";

// Besides empty and overlong texts, these are ones that would show as nothing: white space, bare
// separators and invisible characters.
it.each(["", " \n", "||", "\u200b", "\u3164", "x".repeat(101)])("refuses the text %j", (msg) => {
  expect(() => testGame().ask("/chat/send-word-msg", { msg })).toThrow(/^chat_/);
});

it("bounds the world's history, and hides blocked players in it", () => {
  const { visit, ask } = testGame();
  // All lines come from 1002, so one block must empty the whole list below.
  for (let count = 0; count < 60; count++) visit((one) => postToWorld(one, { type: 1, content: "hi" }), 1002);
  const shown = () => ask("/chat/show-world-msg", { showWorldMsg: "true" }).worldChatList;
  expect(shown()).toHaveLength(history.world);
  visit(({ player }) => player.blackIds.push(1002));
  expect(shown()).toEqual([]);
});

it("delivers nothing across a block, in either direction", () => {
  const { visit, ask, pushes } = testGame();
  visit(({ player }) => player.blackIds.push(1002));
  // Only 1001 has blocked, so each direction gives its own kind: one for the sender who blocks,
  // another for the sender who is blocked.
  expect(ask("/chat/send-private-msg", { fid: "1002", msg: "a" }).msgType).toBe(36);
  expect(ask("/chat/send-private-msg", { fid: "1001", msg: "b" }, 1002).msgType).toBe(37);
  // The undelivered "b" stays with its writer; 1001's copy holds just its own "a".
  expect(ask("/chat/show-private-msg", { fid: "1002" }).list).toMatchObject([{ content: "a" }]);
  expect(pushes.filter(({ type }) => type === "private")).toEqual([]);
});

it("keeps guild messages among the members", () => {
  const { visit, ask, pushes } = testGame();
  visit((one) => seat(one, allGuilds(one)[0]!));
  ask("/guild/chat-send", { msg: "ours" });
  expect(pushes.filter(({ type }) => type === "guild:chat")).toMatchObject([{ toUid: 1001 }]);
  // 1002 was never seated in the guild, so even reading is refused.
  expect(() => ask("/guild/chat-show", {}, 1002)).toThrow("guild282");
});

it("greets with the newest lines of any channel, and keeps an unread private one among them", () => {
  const { visit, ask, passMinutes } = testGame();
  // World lines carry no `chatType` and keep their text in `content`, so both are filled in to
  // compare them with private ones.
  const lines = () =>
    visit(wholeState).worldChatMsg.map(({ chatType, msg, content }) => [chatType ?? Channel.world, msg ?? content]);
  const talk = () => {
    // The minute makes a second round newer than the private message in between. Both players
    // write the same text, so it does not matter whose line is picked.
    passMinutes(1);
    for (const uid of [1001, 1002]) visit((one) => postToWorld(one, { type: 1, content: "hi" }), uid);
  };
  talk();
  ask("/chat/send-private-msg", { fid: "1001", msg: "psst" }, 1002);
  expect(lines()).toEqual([
    [Channel.world, "hi"],
    [Channel.private, "psst"],
  ]);
  talk();
  // The unread message is older than both new world lines, yet it takes the place of one of them;
  // once read, it gives way.
  expect(lines()).toEqual([
    [Channel.private, "psst"],
    [Channel.world, "hi"],
  ]);
  ask("/chat/read-private-msg", { fid: "1002" });
  expect(lines()).toEqual([
    [Channel.world, "hi"],
    [Channel.world, "hi"],
  ]);
});

it("greets with what a pairing has come to, and not with thanks for a gift that the player has accepted", () => {
  const { visit } = testGame();
  const write = (type: ChatType) => visit((one) => postPrivate(one, one.of(1001)!, { type, content: "1" }), 1002);
  const lines = () => visit(wholeState).worldChatMsg.map(({ msg }) => msg);
  write(ChatType.ChatMsgPetCanGotChild);
  write(ChatType.ChatMsgAgreeSendJigsaw);
  // The thanks were written last, so being newest does not bring them into the greeting.
  expect(lines()).toEqual(["宠物配对已完成"]);
});

it("keeps an open offer through a flood and a deletion, until it is settled", () => {
  const { visit, ask } = testGame();
  const post = (type: ChatType) => visit((one) => postPrivate(one, one.of(1002)!, { type, content: "1" }).id);
  const offer = post(ChatType.ChatMsgRequestSendJigsaw);
  // Together with the offer this is one message more than a conversation holds, so something has
  // to go, and it must not be the offer.
  for (let count = 0; count < history.conversation; count++) post(ChatType.WorldMsgNormal);
  expect(ask("/chat/delete-all-private-msg").privateList).toHaveLength(1);
  // The partner settles the offer by the id that both copies share, which frees 1001's copy for
  // deletion as well.
  visit((one) => updatePrivateMessage(one, one.of(1001)!, offer, { type: ChatType.ChatMsgAgreeSendJigsaw }), 1002);
  expect(ask("/chat/delete-all-private-msg").privateList).toEqual([]);
  // Deleting took only 1001's copy; the partner's is still full.
  expect(visit((one) => messagesWith(one, 1001).length, 1002)).toBe(history.conversation);
});

it("lets townspeople write while time passes", () => {
  const { ask, passHours } = testGame();
  passHours(1);
  expect(ask("/chat/show-world-msg", { showWorldMsg: "true" }).worldChatList?.length).toBeGreaterThan(3);
});

it("lets a member who is online answer in the guild's chat, unless other players are there to do so", () => {
  const { visit, ask, passMinutes } = testGame();
  for (const uid of [1001, 1002]) visit((one) => seat(one, allGuilds(one)[0]!), uid);
  const answersTo = (msg: string) => {
    const before = ask("/guild/chat-show").list.length;
    for (let count = 0; count < 10; count++) {
      ask("/guild/chat-send", { msg });
      // Gives a waiting answer time to be sent. While one waits for the guild, `answerGuildSoon`
      // adds no other, so messages sent at once would get one answer at most.
      passMinutes(2);
    }
    const lines = ask("/guild/chat-show").list.slice(before);
    return lines.flatMap(({ uid, type, content }) =>
      uid === 1001 || type !== ChatType.ChatGuildMsgChat ? [] : String(content),
    );
  };
  visit(() => {}, 1002);
  // The text ends in 吗, which `answerTo` takes for a question, so the answers must come from
  // `unsureAnswers`.
  const answered = answersTo("有碎片吗").filter((line) => unsureAnswers.includes(line));
  expect(answered.length).toBeGreaterThan(2);
  ask("/guild/chat-send", { msg: "hi" });
  visit(() => {}, 1002);
  expect(visit(({ world }) => world.chatAnswers.length)).toBeLessThan(2);
});

it("gives a title for prestige: at the login, with a building's reply, and on messages", () => {
  const { visit, ask } = testGame();
  // One short of the second title, so that the single point granted below is what brings it.
  visit(({ player }) => Object.assign(player.bag, { prestige: titlePrestige[1]! - 1, horn: 1 }));
  expect(visit(wholeState).title).toBe(1);
  expect(visit((one) => grow(one, () => grant(one, { prestige: 1 }))).title).toBe(2);
  ask("/chat/send-word-msg", { msg: "Hi" });
  // Read by 1002, to show that the title travels with the message to other players.
  expect(ask("/chat/show-world-msg", { showWorldMsg: "true" }, 1002).worldChatList!.at(-1)!.title).toBe(2);
});
