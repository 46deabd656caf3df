/*
 * Plays through requests, gifts, remarks, chat and blocking in a single game that all the tests
 * share. They run in order and build on each other: friends, pieces in the bag and open views
 * carry over from one test to the next, so none can be moved or run alone without changing the
 * expected numbers. Most steps tap through the views, while other players act through server calls
 * or their own connection. Results are then read from the screen and from the client's data.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openWithReply } from "#core/view/openView.ts";
import { slingshot } from "#games/slingshot/SlingshotProxy.ts";
import { PlayerInfoFrom } from "#social/card/PlayerInfoFrom.ts";
import { friend } from "#social/friends/FriendProxxy.ts";
import { FriendDonateStatus, isWaiting } from "#social/friends/wireStates.ts";
import { askFriendship } from "../../server/social/friends/requests.ts";
import { Game } from "../driver.ts";

const game = new Game();
/**
 * Assigned in the test about a sender's latest notification and used again by the donation test
 * after it.
 */
let other: Awaited<ReturnType<Game["addPlayer"]>>;
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

it("accepts a request, sets a remark and gives items", async () => {
  await game.goto("friend");
  await game.see("FriendView");
  await game.tap(game.findAll("FriendView/Tab")[1]!);
  await game.tap("FriendView/BtnAccept");
  await game.tap(game.findAll("FriendView/Tab")[0]!);
  expect(game.text("FriendView/Count")).toContain("7/50");

  await game.tap(await game.row("FriendView/Friends", 0, "Head"));
  await game.tap("PlayerInfoView/BtnNotes");
  // An ampersand and an equals sign separate parameters in a query string, so this remark would
  // arrive cut up if it were sent there unescaped.
  await game.type("ChangeNotesView/Input", "a&b=c");
  await game.tap("ChangeNotesView/BtnOk");
  await game.play(1);
  // The bracket right after the remark shows that nothing was lost from its end.
  expect(game.text("PlayerInfoView/Name")).toContain("a&b=c（");

  for (const step of ["PlayerInfoView/BtnChat", "ChatView/BtnGive", "ChatJigsawView/Items/Gift1"]) await game.tap(step);
  // One tap on BtnMore makes the gift two pieces: bags[0] is 5 after it, and 7 again once the next
  // test has taken the gift back.
  await game.tap("ChatMoreJigsawView/BtnMore");
  await game.tap("ChatMoreJigsawView/BtnOk");
  await game.play(1);
  expect(slingshot.SlingshotData.bags[0]).toBe(5);
});

// Goes on in the chat that the previous test left open, with its gift of two as the offer.
it("takes a gift back", async () => {
  await game.tap("ChatView/BtnOffer");
  expect([game.text("ChatView/Status"), slingshot.SlingshotData.bags[0]]).toEqual(["已撤回", 7]);
});

it("does not ask again how much to give when the reply was lost", async () => {
  game.failNext("/chat/send-private-msg", "lost");
  for (const step of ["ChatView/BtnGive", "ChatJigsawView/Items/Gift1", "ChatMoreJigsawView/BtnOk"])
    await game.tap(step);
  // The view must close by itself, although no reply came. The offer can be taken back afterwards,
  // which returns the bag to 7.
  await game.until(() => !game.find("ChatMoreJigsawView"), 40);
  await game.tap("ChatView/BtnOffer");
  expect(slingshot.SlingshotData.bags[0]).toBe(7);
  await game.tap("ChatView/BtnClose");
});

it("answers one request on a double tap, though the next one moves up under the finger", async () => {
  for (const uid of [1003, 1004]) {
    await game.addPlayer(uid);
    // The new player's visit comes first and the running player's second, so the request goes to
    // the running player.
    game.onServer((visit) => askFriendship(visit.of(uid)!, visit));
  }
  await game.goto("friend");
  await game.tap(game.findAll("FriendView/Tab")[1]!);
  const waiting = () => friend.FriendData.friendRequests.filter(isWaiting).length;
  // Counted here, not assumed, because other requests may be waiting besides the two just made.
  const before = waiting();
  await game.tapTwice(await game.row("FriendView/Notifications", 0, "BtnAccept"));
  expect(waiting()).toBe(before - 1);
});

it("lists only a sender's latest notification", async () => {
  other = await game.addPlayer(1002);
  await game.goto("friend");
  await game.tap(game.findAll("FriendView/Tab")[1]!);
  // The running player asks and 1002 accepts over their own connection. Called twice with a
  // deletion in between, it makes two acceptances by one sender.
  const befriend = () => {
    game.onServer((visit) => askFriendship(visit, visit.of(1002)!));
    return other.send("/friend/accept", { fid: 1001 });
  };
  await befriend();
  await other.send("/friend/del", { fid: 1001 });
  await befriend();
  await game.play(1.5);
  // toMatchObject compares the lengths of arrays too, so a second entry for 1002 would fail here.
  expect(friend.FriendData.friendRequests.filter(({ uid }) => uid === 1002)).toMatchObject([{ status: 2 }]);
  expect(LoginData.friend.requestDot).toBe(0);
});

it("shows a gift that arrives, and exchanges all at once", async () => {
  await game.tap(game.findAll("FriendView/Tab")[0]!);
  // Seven friends from the first test, one accepted by the double tap, and 1002 make nine.
  expect(game.text("FriendView/Count")).toContain("9/50");
  await other.send("/friend/donate", { fid: 1001 });
  await game.play(1.5);
  // Renamed to status so that the shorthand below compares the friend's field of that name.
  const { FriendDonateStatusCanGot: status } = FriendDonateStatus;
  expect(friend.FriendData.friendList).toContainEqual(expect.objectContaining({ uid: 1002, status }));
  await game.tap("FriendView/BtnSendAll");
  await game.closeRewards();
  expect(friend.FriendData.donateCnt).toBe(3);
  expect(LoginData.friend.donateDot).toBe(0);
});

it("brings an open chat out from under other views", async () => {
  await game.goto("chat");
  await game.see("ChatView");
  // The chat now lies under the friends view, and the card comes on top of both. There is no
  // expect: the test passes if ChatView can be closed first and FriendView is still there to be
  // closed after it.
  await openWithReply(ServerMsg.friend_show, ViewType.FriendView);
  ViewManager._ins.showPlayerInfoView(1002);
  await game.tap("PlayerInfoView/BtnChat");
  await game.tap("ChatView/BtnClose");
  await game.tap("FriendView/BtnClose");
});

it("allows nothing on a card from a ranking, and deletes and blocks on any other", async () => {
  ViewManager._ins.showPlayerInfoView(1002, PlayerInfoFrom.FromRank);
  // On this card the first two taps must have no effect; the last one closes it before the next
  // card is shown.
  for (const button of ["BtnChat", "BtnBlock", "BtnClose"]) await game.tap(`PlayerInfoView/${button}`);
  expect([game.find("ChatView"), game.find("CommonConfirmView")]).toEqual([null, null]);

  ViewManager._ins.showPlayerInfoView(1002);
  game.failNext("/friend/del", "lost");
  for (const step of ["PlayerInfoView/BtnDelete", "ComAlert/BtnConfirm"]) await game.tap(step);
  // The reply to the deletion is lost, yet the card has to change over to the button for adding.
  await game.see("PlayerInfoView/BtnAdd");
  for (const step of ["PlayerInfoView/BtnBlock", "CommonConfirmView/BtnConfirm"]) await game.tap(step);
  expect([game.text("PlayerInfoView/BtnAdd"), LoginData.blackIds]).toEqual(["加好友", [1002]]);
});
