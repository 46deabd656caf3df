/*
 * Plays the slingshot in one shared session with a second player, who is a friend and acts through
 * requests of their own. The tests run from the lesson through gifts, videos, weak and failed
 * shots, the telescope and exchanges to visits, chat and the end of the round. Counts of birds,
 * hanging boxes and sent requests carry over from test to test, so changing a shot in one shifts
 * the numbers expected later. Changes made directly on the server reach the screen by reopening
 * the view or rereading the state.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { rereadState } from "#core/data/intake.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { touchEnd, touchMove, touchStart } from "#engine/input/touch.ts";
import { boxPlaces } from "#games/slingshot/Boxes.tsx";
import { slingshot } from "#games/slingshot/SlingshotProxy.ts";
import { cells } from "../../server/board/tables.ts";
import { befriend } from "../../server/social/friends/friendships.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";
import { endTalk, pull, shootAt } from "./sling.ts";

const game = new Game();
let friend: ReturnType<Game["addPlayer"]>;
beforeAll(async () => {
  // Guide 0 with no birds and no telescope cards lets the first test meet the lesson from its
  // beginning.
  await game.start("1001", "veteran", ({ player }) => {
    player.slingshot.guide = 0;
    Object.assign(player.bag, { slingshotStone: 0, slingshotCard: 0 });
  });
  friend = game.addPlayer(1002, "veteran");
  // Without the friendship, visitFriend would not find uid 1002 in the friend list.
  game.onServer((visit) => befriend(visit, visit.of(1002)!));
});
afterAll(() => game.stop());

const record = () => slingshot.SlingshotData;
const isShown = (view: keyof typeof ViewType) => UIView._ins.isShow(ViewType[view]);
/**
 * Boxes are named from 1, so index 0 is Box1. A node that is missing or inactive counts as shot
 * down, and a fresh island gives 9.
 */
const hanging = () => boxPlaces.filter((_, index) => game.find(`SlingshotView/Box${index + 1}`)?.activeInTree).length;
/**
 * Adds shots at home and at friends, so a shot sent to the wrong island is noticed as well.
 */
const shotsSent = () => game.sent("/slingshot/attack").length + game.sent("/slingshot/attack-friend").length;

const shoot = (box: number, wait?: number) => shootAt(game, box, wait);
/**
 * Finds the row by uid, so the place of the friend in the list does not matter.
 */
async function visitFriend() {
  await game.tapInTurn("SlingshotView/friendBtn");
  await game.tap(await game.row("SlingshotFriendView", ({ uid }: { uid: number }) => uid === 1002, "BtnGo"));
  await game.play(2);
}
/**
 * Closes everything first, so the view is built again from the server's present record and not
 * merely brought back.
 */
async function reopen() {
  UIView._ins.closeAllView();
  await game.goto("slingshot");
  await game.play(1.5);
}

it("leads through the hub, and teaches shooting and the telescope without any bird", async () => {
  services.setGuideStep?.(GuideEventType.GuideUnlockSlingshot, 1);
  services.showGuide?.(GuideEventType.GuideUnlockSlingshot, 1);
  await followGuide(game, GuideEventType.GuideUnlockSlingshot);
  await game.play(3);
  await game.tapInTurn("SlingshotView/friendBtn");
  // During the lesson birds are unlimited, and the friend button does not even ask for the list.
  expect([game.text("SlingshotView/stoneLabel"), game.sent("/slingshot/friend-list")]).toEqual(["∞", []]);
  // A pull straight to the side hits no box. It is sent as a shot, yet the lesson stays at 0 and
  // its hand remains visible.
  await pull(game, 200, 0);
  expect([shotsSent(), record().guide, game.find("SlingshotView/guideHand")?.active]).toEqual([1, 0, true]);
  for (const box of [1, 5, 9]) {
    await shoot(box);
    await endTalk(game);
  }
  // Boxes 1, 5 and 9 are the entries 0, 4 and 8, which now hold 1.
  expect([record().boxes, slingshot.tempGuide]).toEqual([[1, 0, 0, 0, 1, 0, 0, 0, 1], true]);
  await game.tapInTurn("SlingshotView/refreshBtn");
  await game.tapInTurn("SlingshotRefreshView/BtnRefresh");
  await endTalk(game);
  expect([record().guide, hanging(), isShown("Guide")]).toEqual([4, 9, false]);
});

it("offers the gift to a player without birds, and sells birds for a video and for diamonds", async () => {
  game.onServer(({ player }) => (player.bag.slingshotStone = 0));
  await reopen();
  // With no birds left the shot opens the gift view instead, so half a second of waiting is
  // enough.
  await shoot(2, 0.5);
  await game.tapInTurn("SlingshotGiftView/payBtn");
  await game.takeRewards();
  expect([record().stone, LoginData.paid?.slingshotGift.id, isShown("SlingshotGiftView")]).toEqual([
    15,
    "purchase8102",
    false,
  ]);
  await game.tapInTurn("SlingshotView/stoneBtn", "SlingshotFreeView/BtnBuy", "DiamondConfirmView/BtnSure");
  await game.takeRewards();
  // 15 birds from the gift and 5 for diamonds.
  expect(record().stone).toBe(20);
  // The claim fails after the video has been watched, and the next tap on the button claims its
  // birds. They raise 20 to 23, and one turn of the day is used.
  game.failNext("/slingshot/get-stone", "unsent");
  await game.tapInTurn("SlingshotFreeView/BtnVideo");
  await game.until(() => game.sent("/slingshot/get-stone").length === 1, 40);
  await game.tapInTurn("SlingshotFreeView/BtnVideo");
  await game.takeRewards();
  expect([game.text("SlingshotView/stoneLabel"), game.text("SlingshotFreeView/TimesLeft")]).toEqual([
    "23",
    "今日剩余次数：2",
  ]);
  await game.tapInTurn("SlingshotFreeView/BtnClose");
});

it("sells the gift on show, even when a dearer one has taken its place in the record", async () => {
  await game.tapInTurn("SlingshotView/giftBtn");
  // Changes the record while the view still shows the earlier gift; the payment must follow what
  // the player sees.
  LoginData.paid!.slingshotGift = { id: "purchase8103", costNum: 30, rewards: {} };
  // The stub keeps the purchase from happening, so only the requested id is recorded and stock and
  // gift stay as they are.
  const pay = vi.spyOn(services, "pay").mockReturnValue(undefined);
  await game.tapInTurn("SlingshotGiftView/payBtn");
  expect(pay.mock.calls.map(([id]) => id)).toEqual(["purchase8102"]);
  pay.mockRestore();
  await game.tapInTurn("SlingshotGiftView/BtnClose");
});

it("gives no birds twice for a video whose reply was lost, and follows what has changed elsewhere", async () => {
  const showVideo = vi.spyOn(services, "showVideo");
  await game.tapInTurn("SlingshotView/stoneBtn");
  game.failNext("/slingshot/get-stone", "lost");
  await game.tapInTurn("SlingshotFreeView/BtnVideo");
  // The count of turns falls although the reply was lost, which shows that the client has learnt
  // of the granted claim.
  await game.until(() => game.text("SlingshotFreeView/TimesLeft") === "今日剩余次数：1", 40);
  await game.tapInTurn("SlingshotFreeView/BtnVideo");
  await game.takeRewards();
  // The second tap has to show a new video. A single call would mean that the first one had been
  // claimed twice.
  expect(showVideo).toHaveBeenCalledTimes(2);
  showVideo.mockRestore();
  // Sets a number chosen by the test, so the label can match only if it takes over the server's
  // value and does not go on counting by itself.
  game.onServer(({ player }) => (player.bag.slingshotStone = 24));
  rereadState();
  await game.play(1);
  expect(game.text("SlingshotView/stoneLabel")).toBe("24");
  await game.tapInTurn("SlingshotFreeView/BtnClose");
});

it("spends nothing on a weak pull, a pull while a bird loads, or a failed shot", async () => {
  const sent = shotsSent();
  await pull(game, 30, -30, 1);
  expect(shotsSent()).toBe(sent);
  game.failNext("/slingshot/attack", "refused");
  await shoot(2, 0.6);
  await shoot(3);
  // Of the last two pulls just the refused one was sent, since the other came 0.6 after it, while
  // the next bird was loading. Neither costs a bird or a box.
  expect([shotsSent(), record().stone, hanging()]).toEqual([sent + 1, 24, 9]);
  await shoot(2);
  expect(hanging()).toBe(8);
});

it("ignores a second finger on the pouch", async () => {
  await reopen();
  const sent = shotsSent();
  const pouch = game.find("SlingshotView/stoneGroup")!.toWorld();
  // Only finger 8 moves far enough for a shot. Finger 7, which took the pouch first, lets go where
  // it began, so any request sent would come from the second finger.
  const pulled = { x: pouch.x, y: pouch.y - 150 };
  touchStart(7, pouch);
  touchStart(8, pouch);
  touchMove(8, pulled);
  touchEnd(8, pulled);
  touchEnd(7, pouch);
  await game.play(2);
  expect(shotsSent()).toBe(sent);
});

it("shows the new island although the telescope's reply was lost", async () => {
  game.onServer(({ player }) => (player.bag.slingshotCard = 2));
  await reopen();
  game.failNext("/slingshot/refresh", "lost");
  await game.tapInTurn("SlingshotView/refreshBtn", "SlingshotRefreshView/BtnRefresh");
  // One of two telescope cards is used. Waiting for the label, not for a fixed time, leaves the
  // client room to recover from the lost reply.
  await game.until(() => game.text("SlingshotRefreshView/Owned") === "x1");
  expect(hanging()).toBe(9);
  await game.tapInTurn("SlingshotRefreshView/BtnClose");
});

it("exchanges a set, and greys the button of an incomplete one", async () => {
  // Enough for one exchange: it lowers the first count from 2 to 1, and the set is then
  // incomplete.
  game.onServer(({ player }) => Object.assign(player.bag, { slingshot1: 2, slingshot2: 1 }));
  await reopen();
  const energy = LoginData.energy;
  const openFirstSet = async () => game.tap(await game.row("SlingshotExchangeView", 0, "BtnBox"));
  await game.tapInTurn("SlingshotView/exchangeBtn");
  await openFirstSet();
  await game.tapInTurn("SlingshotRewardView/BtnExchange");
  await game.takeRewards();
  expect([LoginData.energy - energy, game.text("SlingshotExchangeView/Count1")]).toEqual([5, "1"]);
  await openFirstSet();
  // The driver refuses to tap a button that is switched off, and this error is the proof that it
  // is greyed.
  await expect(game.tap("SlingshotRewardView/BtnExchange")).rejects.toThrow("switched off");
  await game.tapInTurn("SlingshotRewardView/BtnClose", "SlingshotExchangeView/BtnClose");
});

it("shows a guest's last shot, waits, and finds the next island", async () => {
  // fill(1, 1) starts at index 1 and so leaves just box 1, which the friend then shoots. On the
  // empty island the player's own shot must send nothing.
  game.onServer(({ player }) => player.slingshot.island.boxes.fill(1, 1));
  await reopen();
  await friend.send("/slingshot/attack-friend", { fid: 1001, idx: 1 });
  await game.play(1.5);
  const sent = shotsSent();
  await shoot(1, 1);
  expect([hanging(), game.find("SlingshotView/refreshGroup")?.active, shotsSent()]).toEqual([0, true, sent]);
  // Sets the replacement three seconds ahead, in milliseconds, so the new island appears while the
  // view is open.
  game.onServer(({ player, now }) => (player.slingshot.island.replacedAt = now + 3000));
  await reopen();
  await game.until(() => hanging() === 9);
});

it("shoots at a friend's island within its limit, and follows what the owner does", async () => {
  await visitFriend();
  await friend.send("/slingshot/attack", { idx: 9 });
  for (const box of [1, 2, 3, 4]) await shoot(box);
  // The owner's shot leaves 8 boxes. Of the player's four shots three are sent, which leaves 5.
  expect([hanging(), game.sent("/slingshot/attack-friend").length]).toEqual([5, 3]);
  await friend.send("/slingshot/refresh", {});
  await game.play(1.5);
  expect([hanging(), record().canAttackCnt]).toEqual([9, 3]);
  // This shot hits the player's own island during the visit. The friend's island on screen must
  // keep its 9 boxes, and the loss shows as 8 only after the return.
  await friend.send("/slingshot/attack-friend", { fid: 1001, idx: 7 });
  await game.play(1);
  expect(hanging()).toBe(9);
  await game.tapInTurn("SlingshotView/closeBtn");
  await game.play(1.5);
  expect([hanging(), game.find("SlingshotView/otherHeadBroad")]).toEqual([8, null]);
});

it("shoots at home after a visit was cut short, and can be left while the server fails", async () => {
  await visitFriend();
  await reopen();
  await shoot(1);
  // The visit ended without its close button, yet the shot counts at home: 8 becomes 7, and the
  // number of shots at friends stays 3.
  expect([hanging(), game.sent("/slingshot/attack-friend").length]).toEqual([7, 3]);
  await visitFriend();
  // Going home asks for the player's own island; when that fails, the view has to close instead of
  // keeping the player there.
  game.failNext("/slingshot/show", "status");
  await game.tapInTurn("SlingshotView/closeBtn");
  await game.until(() => !isShown("SlingshotView"));
  await game.settle();
});

it("takes back and collects collectibles in a conversation", async () => {
  await game.goto("chat");
  await friend.send("/chat/send-word-msg", { type: 2, idx: 1 });
  const held = record().bags[0]!;
  await game.tapInTurn("ChatView/BtnHelp", "ChatView/BtnGive", "ChatJigsawView/Items/Gift1");
  // The dialog for the amount comes only when more than one is held; a single one is sent at once.
  if (held > 1) await game.tapInTurn("ChatMoreJigsawView/BtnOk");
  expect(record().bags[0]).toBe(held - 1);
  await game.tapInTurn("MsgSlingshotHelp/BtnOffer");
  expect([record().bags[0], game.text("MsgSlingshotHelp/Status")]).toEqual([held, "已撤回"]);
  await friend.send("/chat/send-private-msg", { fid: 1001, type: 91, idx: 1, cnt: 2 });
  await game.tapInTurn("MsgSlingshotHelp/BtnOffer");
  await game.takeRewards();
  expect(record().bags[0]).toBe(held + 2);
  await game.tapInTurn("ChatView/BtnClose");
});

it("finds a bird on the dice board", async () => {
  // Read from the server, because the slingshot's view is not open to show the number.
  const birds = () => game.onServer(({ player }) => player.bag.slingshotStone!);
  game.onServer(({ player: { board, guide } }) => {
    // indexOf counts from 0 and steps from 1. Index 6 gives step 7; the player is put on 5, and
    // the roll of 1 and 1 ends on the bird.
    const step = cells.indexOf("space", 2) + 1;
    Object.assign(board, { step: step - 2, drops: { [step]: "slingshotStone" } });
    guide.firstRolls = [[1, 1]];
  });
  const before = birds();
  await game.goto("dice");
  await game.play(3);
  await game.tap("NewDiceView/BtnRoll");
  await game.play(3);
  expect(birds()).toBe(before + 1);
});

it("takes the birds and the dialogs away when the round ends", async () => {
  game.onServer(({ player }) => (player.bag.slingshotStone = 7));
  await reopen();
  await game.tapInTurn("SlingshotView/friendBtn");
  // Proves that birds are on show before the end, so the later "0" is a real change.
  expect(game.text("SlingshotView/stoneLabel")).toBe("7");
  // Skips to one minute before closing and plays the rest, within a limit of 90, so the open
  // dialog lives through the end of the round.
  await game.skip({ seconds: record().closeTime - 60 });
  await game.until(() => !isShown("SlingshotFriendView"), 90);
  await game.until(() => game.text("SlingshotView/stoneLabel") === "0");
});
