/*
 * Plays the chat from end to end with a second player on the same server: world, guild and private
 * channels, horns, blocks, reconnects, gifts and the list's scrolling. Messages come in through
 * the other player's requests or by direct changes on the server, and the results are read from
 * the drawn rows and the client's chat state. The tests form one long session, so horns, field
 * text, open views and conversations pass from each test to the next.
 */
import { afterAll, beforeAll, expect, it, onTestFinished, vi } from "vitest";
import { announceReconnect, services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { EditBox } from "#engine";
import { slingshot } from "#games/slingshot/SlingshotProxy.ts";
import { ChatBaseList } from "#social/chat/ChatBaseList.tsx";
import { chat } from "#social/chat/ChatProxy.ts";
import { previewText } from "#social/chat/previewText.ts";
import { openChat } from "#social/chat/requests.ts";
import { Channel, ChatType } from "#social/chat/wireKinds.ts";
import { postPrivate } from "../../server/social/chat/conversations.ts";
import { guildMessages, postToGuild } from "../../server/social/chat/guild.ts";
import { giftKinds, makeOffer } from "../../server/social/gifts/offers.ts";
import { Game } from "../driver.ts";

const game = new Game();
let other: Awaited<ReturnType<Game["addPlayer"]>>;

beforeAll(async () => {
  await game.start("1001", "veteran", ({ player }) => {
    // Exactly one horn, so the first message uses it up and the next one has to open the horn
    // sale.
    player.bag.horn = 1;
  });
  other = await game.addPlayer(1002);
});
afterAll(() => game.stop());

/**
 * Looked up anew on each call, because the view is closed and opened again between tests and a
 * kept reference would point at an old list.
 */
const list = () => game.find("ChatView")!.findComponents(ChatBaseList)[0]!;
const rows = () =>
  list()
    .getItems()
    .map(({ node }) => game.text(node));
const field = () => game.find("ChatView/Input")!.getComponent(EditBox)!;

async function say(text: string) {
  await game.type("ChatView/Input", text);
  await game.tap("ChatView/BtnSend");
}

it("shows another player's line in the preview, and as plain text in the world channel", async () => {
  // The text contains markup characters on purpose. The preview must escape them, while the list's
  // data and the report keep them as typed.
  await other.send("/chat/send-word-msg", { msg: "<b>a&b=c" });
  await game.play(0.5);
  expect(game.text("chatNode/Line1")).toContain("&lt;b&gt;a&amp;b=c");
  await game.tap("chatNode");
  await game.see("ChatView");
  expect(list().getItems()[0]!.data.content).toBe("<b>a&b=c");
  // The search is limited to the first row's node, so the report concerns that message even if
  // other rows have the same button.
  await game.tap(game.find("BtnReport", list().getItems()[0]!.node)!);
  await game.tap("CommonConfirmView/BtnConfirm");
  expect(game.onServer(({ world }) => world.chatReports.map(({ content }) => content))).toEqual(["<b>a&b=c"]);
});

it("charges a horn for a message but none for a blank one, lists it once, and sells more horns", async () => {
  await say("  ");
  expect(LoginData.horn).toBe(1);
  await game.type("ChatView/Input", "mine");
  await game.tap("ChatView/BtnEmoji");
  await game.tap("ChatView/Emoji3");
  expect(field().string).toBe("mine|emoji3|");
  const told = vi.spyOn(TipDefeat, "show");
  // The emoji code |emoji3| is 8 characters long and would bring the text to 103. It must be
  // refused whole, leaving 95 characters and not a cut code.
  field().string = "x".repeat(95);
  await game.tap("ChatView/Emoji3");
  expect([told.mock.lastCall, field().string.length]).toEqual([["消息太长了"], 95]);
  field().string = "mine";
  // Three taps in all must give one row and cost one horn. The last ones find no horns left, yet
  // they may neither show another notice nor open the horn sale, because the field is already
  // empty.
  await game.tapTwice("ChatView/BtnSend");
  await game.tap("ChatView/BtnSend");
  expect([told.mock.calls.length, game.find("ChatHornView")]).toEqual([1, null]);
  expect([rows().filter((row) => row.includes("mine")).length, field().string, LoginData.horn]).toEqual([1, "", 0]);

  // No horn is left now, so sending opens the sale instead, and the text must stay in the field
  // until the horns are there.
  await say("again");
  await game.tapGrey("ChatHornView/BtnDel");
  // One step up from the starting amount doubles the purchase, which gives the x10 expected below.
  await game.tap("ChatHornView/BtnAdd");
  await game.tap("ChatHornView/BtnBuy");
  await game.tap("DiamondConfirmView/BtnSure");
  await game.until(() => !game.find("ChatHornView"));
  await game.play(2);
  await game.tapAt({ x: 375, y: 60 });
  await game.play(2);
  expect([game.text("ChatView/BtnHorn"), field().string]).toEqual(["x10", "again"]);
});

it("takes a message from the field that was sent although its reply was lost", async () => {
  // Sends the "again" that the test above left in the field. One horn less (10 to 9) and one row
  // show that the message was not sent twice.
  game.failNext("/chat/send-word-msg", "lost");
  await game.tap("ChatView/BtnSend");
  await game.until(() => field().string === "", 40);
  expect([game.text("ChatView/BtnHorn"), rows().filter((row) => row.includes("again")).length]).toEqual(["x9", 1]);
});

it("lists a guild message by its push, and leaves only a broken record's row empty", async () => {
  await game.tap("ChatView/BtnGuild");
  game.onServer((visit) => postToGuild(visit, { type: ChatType.ChatGuildMsgOpenGift, content: "{broken" }));
  game.onServer((visit) => postToGuild(visit, { type: ChatType.ChatGuildMsgJoin, content: "5" }));
  await game.type("ChatView/Input", "team");
  // Sends through the field's enter handler, while the other tests use the button.
  field().onEnter?.();
  await game.play(0.5);
  // Rows run from newest to oldest, so the typed message stands above the records posted before
  // it.
  expect(rows().slice(0, 2)).toEqual([expect.stringContaining("team"), ""]);
});

it("gets an answer from a townsperson", async () => {
  await game.tap(await game.row("ChatView/Conversations", 0));
  await say("hello");
  // The answer is not immediate. Skipping a minute lets it fall due without waiting in real time.
  await game.skip({ minutes: 1 });
  expect(rows()).toHaveLength(3);
});

it("marks a new conversation, and keeps the old partner when it fails to open", async () => {
  // Remembered before the failure, since the failed opening must leave this partner selected.
  const { uid } = chat.selecteData!;
  await other.send("/chat/send-private-msg", { fid: 1001, msg: "psst" });
  await game.play(0.5);
  game.failNext("/chat/show-private-msg", "status");
  await game.tap(await game.row("ChatView/Conversations", 0));
  // The new conversation has moved to the top but still has its dot, because it was never shown.
  // The second tap has no failure armed and opens it.
  expect([chat.selecteData?.uid, chat.ChatMsgData.privateList[0]]).toMatchObject([uid, { uid: 1002, dot: 1 }]);
  await game.tap(await game.row("ChatView/Conversations", 0));
  expect(rows()).toEqual([expect.stringContaining("psst")]);
});

it("shows a message that was quicker than the reply with its conversation", async () => {
  const { changePush, changeReply } = game.network;
  // Registered before the hooks are replaced, so they are restored even when an expectation fails
  // and later tests get normal traffic.
  onTestFinished(() => void Object.assign(game.network, { changePush, changeReply }));
  await game.tap("ChatView/BtnWorld");
  // Each push is swapped for one of an unknown kind, so the quick message cannot reach the client
  // that way, and the client has to cope with a kind it does not know.
  game.network.changePush = () => '{"type":"unheard-of","fromUid":0,"content":""}';
  game.network.changeReply = (text) => {
    // Puts the former hook back first, so this one changes a single reply.
    game.network.changeReply = changeReply;
    // The reply's text was made before this message is posted, so it cannot contain it. The client
    // has to fetch once more to show the row and clear the dot set below.
    game.onServer((visit) => postPrivate(visit.of(1002)!, visit, { type: ChatType.WorldMsgNormal, content: "quick" }));
    chat.ChatMsgData.privateList[0]!.dot = 1;
    return text;
  };
  await game.tap(await game.row("ChatView/Conversations", 0));
  await game.until(() => rows()[0]?.includes("quick"));
  expect(chat.ChatMsgData.privateList[0]).toMatchObject({ uid: 1002, dot: 0 });
});

it("tells of a block, and fetches what was missed after a reconnect", async () => {
  // The block is entered on the other player's side, so the refusal comes from the server when
  // this player writes.
  game.onServer((visit) => visit.of(1002)!.player.blackIds.push(1001));
  await say("why");
  expect(rows()[0]).toContain("不能与对方聊天");
  expect(game.find("ChatView/Blocked")).not.toBeNull();

  // The dot is raised on the server alone. After the reconnect the client must read the open
  // conversation again, which clears it.
  game.onServer(({ player }) => (player.conversations[0]!.dot = 1));
  announceReconnect();
  await game.play(2);
  expect(chat.ChatMsgData.privateList[0]).toMatchObject({ uid: 1002, dot: 0 });

  // Put straight into the world's list and not sent by a player, so the reconnect has to bring it
  // in.
  game.onServer(({ world, now }) =>
    world.worldChat.push({ id: 999, uid: 1002, at: now / 1000, type: 1, content: "missed" }),
  );
  await game.tap("ChatView/BtnWorld");
  announceReconnect();
  await game.play(0.5);
  expect(rows()[0]).toContain("missed");
  expect(LoginData.worldChatMsg.at(-1)?.content).toBe("missed");
});

it("deletes conversations one by one and ends in the world channel", async () => {
  services.addPrivate?.(1002);
  // Two conversations exist at this point. The list must shrink to 1 and then to 0, after which
  // the selection falls back to the world channel.
  for (const left of [1, 0]) {
    await game.tap(await game.row("ChatView/Conversations", 0));
    await game.tap("ChatView/BtnDelete");
    await game.tap("CommonConfirmView/BtnConfirm");
    await game.play(1);
    expect(chat.ChatMsgData.privateList).toHaveLength(left);
  }
  expect(chat.selecteData?.type).toBe(Channel.world);
});

it("draws as few rows for 1,000 messages as for 20, and keeps the reader's place", async () => {
  const drawn = new Set<number>();
  // The ids fall from count to 1, so the newest record comes first. Text lengths differ to give
  // rows of unequal height: id 20 has 1 word, id 19 has 4 x 8 + 1 = 33.
  const records = (count: number) =>
    Array.from({ length: count }, (_, index) => ({
      id: count - index,
      uid: 1002,
      type: 1,
      get content() {
        drawn.add(count - index);
        return "word ".repeat(((count - index) % 5) * 8 + 1);
      },
    }));
  list().setDataProvider(records(20));
  const few = drawn.size;
  list().setDataProvider(records(1000));
  expect([drawn.size, few < 20]).toEqual([few, true]);

  const { scrollView } = list();
  for (let page = 0; page < 20; page++) {
    // Twenty steps of 600 move the list by up to 12,000 in total, far from the newest message.
    scrollView.scrollToOffset({ y: scrollView.offset.y - 600 });
    await game.play(0.03);
    expect(list().getItems().length).toBeLessThanOrEqual(few + 2);
  }
  // A row in the middle of what is drawn serves as the reader's place. Its position is compared
  // after the list has changed.
  const reading = list().getItems()[6]!;
  const { y } = reading.node.toWorld();
  expect(reading.data.id).toBeGreaterThan(30);
  // Three changes at the newest end follow each other: a renewed list with one more record, an
  // added message and a new text for that message, found by its id. None may move the row being
  // read.
  list().renew([...records(1000), { id: 4999, type: 1, content: "missed" }]);
  list().addItems({ id: 5000, type: 1, content: "new" });
  list().refreshItem({ id: 5000, type: 1, content: "changed" });
  await game.play(0.1);
  expect(reading.node.toWorld().y).toBeCloseTo(y);
  // A message of the player's own is the exception: the list returns to the newest end, so the
  // first rows are this one and the changed one.
  list().addItems({ id: 5001, uid: LoginData.uid, type: 1, content: "own" });
  await game.play(0.1);
  expect(rows().slice(0, 2)).toEqual([expect.stringContaining("own"), expect.stringContaining("changed")]);
});

it("lights the dot while closed, and the preview leads to the private conversation", async () => {
  await game.tap("ChatView/BtnClose");
  expect(chat.redPoint).toBe(false);
  await other.send("/friend/cancel-block", { fid: 1001 });
  // Waits for the notice that the block is lifted before any private message is sent, as the dot
  // is meant to come from those messages.
  await game.until(() => previewText(LoginData.worldChatMsg.at(-1)!).endsWith("把您移出黑名单"));
  for (const msg of ["back", "again"]) await other.send("/chat/send-private-msg", { fid: 1001, msg });
  await game.play(1.5);
  expect(chat.redPoint).toBe(true);
  await game.tap("chatNode");
  await game.until(() => chat.selecteData?.uid === 1002);
});

it("previews a gift in words, and takes the new counts when all offers are accepted", async () => {
  // The count is taken before the offer is made, so the check at the end does not depend on what
  // the profile starts with.
  const held = slingshot.SlingshotData.bags[1]!;
  game.onServer((visit) => {
    const giver = visit.of(1002)!;
    // The giver's bag is stocked with two first, matching the two that are offered.
    giver.player.bag.slingshot2 = 2;
    makeOffer(giver, visit, giftKinds[1]!, 2, 2);
  });
  await game.play(1);
  expect(previewText(LoginData.worldChatMsg.at(-1)!)).toContain("一条新的消息");
  await game.tap("ChatView/BtnAcceptAll");
  await game.play(2);
  await game.tapAt({ x: 375, y: 60 });
  await game.play(3);
  expect([slingshot.SlingshotData.bags[1], game.find("ChatView/BtnAcceptAll")]).toEqual([held + 2, null]);
  await game.tap("ChatView/BtnClose");
});

it("keeps a private chat apart from the guild's tab below it", async () => {
  await game.goto("guildChat");
  await game.see("GuildMainView/Input");
  // The chat opens above the guild view, whose own message list stays below it. Both are alive at
  // once, which is what could mix them up.
  await openChat();
  await services.addPrivate?.(1002);
  await game.until(() => chat.selecteData?.uid === 1002);
  await say("secret");
  // Arrives while the private chat is on top. It must not enter that chat's rows, but has to be
  // found in the guild's list after closing.
  game.onServer((visit) => postToGuild(visit, { type: ChatType.ChatGuildMsgChat, content: "meanwhile" }));
  await game.play(0.5);
  expect(rows()[0]).toContain("secret");

  await game.tap("ChatView/BtnClose");
  // With the chat closed, the guild's own field must address the guild again and not the last
  // private partner.
  await game.type("GuildMainView/Input", "for the guild");
  await game.tap("GuildMainView/BtnSend");
  expect(game.onServer((visit) => guildMessages(visit).at(-1)?.content)).toBe("for the guild");
  expect(game.text("GuildMainView/Messages")).toContain("meanwhile");
  expect(game.text("GuildMainView/Messages")).not.toContain("secret");
});
