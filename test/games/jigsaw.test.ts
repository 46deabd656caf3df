/*
 * Plays the jigsaw in one shared session: the guide, placing and removing pieces, the universal
 * mode, requests and videos, the exchange of a full picture, gifts in the chat and a find on the
 * board. The tests form a chain, as the slots and counts that one leaves are what later ones start
 * from; slots 3, 6 and 8, for example, stay empty until the picture is completed. Some steps
 * change the server's player directly or make a request fail, and the checks then read the
 * client's record and the screen.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { isCovered } from "#core/kit/locks/coverTouches.tsx";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { Vec2 } from "#engine";
import { cells } from "../../server/board/tables.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

/**
 * Looked up at each use, so a check sees the current record even if the object in LoginData has
 * been replaced.
 */
const record = () => LoginData.jigsaws;
/**
 * Universal pieces are the starting value of the sum: bags of 2, 0 and 1 with 3 universal ones
 * give 6.
 */
const piecesHeld = () => record().bags.reduce((sum, count) => sum + count, record().nbJigsaw);
/**
 * Row 0 of the list holds the universal piece, and tapping it starts the mode in which a slot can
 * be chosen. Slots count from 1, so slot 7 is pieces[6].
 */
async function placeUniversal(slot: number) {
  await game.tap(await game.row("JigsawView/PieceList", 0));
  await game.tapAt(game.find(`JigsawView/Slot${slot}`)!.toWorld());
  await game.play(0.8);
}

it("guides the player from the board to place all pieces and to look at the reward", async () => {
  await game.goto("dice");
  await game.play(3);
  services.setGuideStep?.(GuideEventType.GuideJigsawGet, 1);
  services.showGuide?.(GuideEventType.GuideJigsawGet, 1);
  await followGuide(game, GuideEventType.GuideJigsawGet, { until: 3 });
  // The clouds part, and the hub settles.
  await game.play(3);
  await followGuide(game, GuideEventType.GuideJigsawGet);
  // 0 is an empty slot, 1 holds its own piece and 2 a universal one. Slot 7 therefore gives back a
  // universal piece in the next test, while slot 5 gives back its own.
  expect(record().pieces).toEqual([1, 1, 0, 1, 1, 0, 2, 0, 1]);
  expect(game.find("JigsawView/Preview")).not.toBeNull();
  await game.tapInTurn("JigsawView/reward");
  expect(game.find("JigsawView/Preview")).toBeNull();
});

it("takes pieces out and puts them back; a universal one fills only an empty slot", async () => {
  await game.tapInTurn("JigsawView/Slot5", "JigsawView/Slot7");
  expect([record().bags[4], record().nbJigsaw]).toEqual([2, 3]);
  await game.tapInTurn("JigsawView/Slot5", "JigsawView/BtnUse");
  await placeUniversal(5);
  await placeUniversal(7);
  // Slot 5 has its own piece again, so the universal one is not spent there. Slot 7 is empty and
  // takes one, which brings the count from 3 to 2.
  expect([record().pieces[4], record().pieces[6], record().nbJigsaw]).toEqual([1, 2, 2]);
  // Two removals, one placement from the menu and one universal placement make four; the attempt
  // on the filled slot 5 sends nothing.
  expect(game.sent("/jigsaw/update")).toHaveLength(4);
});

it("keeps the universal mode and the placed piece at double taps", async () => {
  // Takes a position, not a node, so that the second tap lands on the same spot whatever the first
  // one has changed there.
  const doubleTap = async (place: Vec2) => {
    await game.tapAt(place);
    await game.play(0.1);
    await game.tapAt(place);
  };
  const { nbJigsaw } = record();
  // indexOf finds the first empty slot counted from 0; index 2 becomes slot 3.
  const slot = record().pieces.indexOf(0) + 1;
  await doubleTap((await game.row("JigsawView/PieceList", 0)).toWorld());
  expect(game.find("JigsawView/nbJigsawMask")).not.toBeNull();
  await game.play(1);
  await doubleTap(game.find(`JigsawView/Slot${slot}`)!.toWorld());
  // A second tap that counted would take the piece out again, leaving 0 in the slot and the old
  // number in stock.
  expect([record().pieces[slot - 1], record().nbJigsaw]).toEqual([2, nbJigsaw - 1]);
  await game.play(2);
  // Takes the universal piece out again, because the next test needs slot 3 empty for its menu.
  await game.tap(`JigsawView/Slot${slot}`);
});

it("asks the world for a piece, and counts the cool-down while the menu is closed", async () => {
  await game.tapInTurn("JigsawView/Slot3", "JigsawView/BtnAsk");
  expect(LoginData.worldChatMsg.at(-1)).toMatchObject({ type: 2, content: "3" });
  await game.play(10);
  await game.tapInTurn("JigsawView/Slot3");
  // Accepts 04:40 to 04:49, so the clock must have run on during the ten seconds in which nobody
  // looked at it.
  expect(game.text("JigsawView/BtnAsk/Words")).toMatch(/^04:4\d$/);
});

it("gives a piece for each of the day's two videos, whether a claim fails or only its reply is lost", async () => {
  const path = "/video/got-random-jigsaw";
  const before = piecesHeld();
  const showVideo = vi.spyOn(services, "showVideo");
  // Both numbers are totals since the test began. The lost reply still yields a piece (1, 1); the
  // unsent claim yields none (2, 1) until a further tap repeats it without a video (2, 2); a
  // fourth tap changes nothing.
  const claimed = async (videos: number, pieces: number) => {
    await game.tapInTurn("JigsawView/BtnVideo");
    await game.until(() => !UIView._ins.isHttpMaskActive(), 60);
    expect([showVideo.mock.calls.length, piecesHeld()]).toEqual([videos, before + pieces]);
  };
  game.failNext(path, "lost");
  await claimed(1, 1);
  game.failNext(path, "unsent");
  await claimed(2, 1);
  await claimed(2, 2);
  await game.takeRewards();
  await claimed(2, 2);
  showVideo.mockRestore();
});

it("opens afresh after navigation closed it in the universal mode", async () => {
  await game.tap(await game.row("JigsawView/PieceList", 0));
  expect(game.find("JigsawView/nbJigsawMask")).not.toBeNull();
  // Closes the view without leaving the universal mode first, so that any remainder of the mode
  // would show on reopening.
  UIView._ins.closeAllView();
  await game.goto("jigsaw");
  await game.see("JigsawView");
  expect(game.find("JigsawView/nbJigsawMask")).toBeNull();
});

it("ends the universal mode although the picture's record is damaged", async () => {
  await game.tap(await game.row("JigsawView/PieceList", 0));
  const { pieces } = record();
  // The record is broken only for the one tap that ends the mode, then restored for the later
  // tests.
  Object.assign(record(), { pieces: null });
  await game.tap("JigsawView/nbJigsawMask");
  Object.assign(record(), { pieces });
  // splice(0) also empties the list, so these expected faults are not taken for new ones later.
  expect(game.faults.splice(0)).not.toEqual([]);
  expect(game.find("JigsawView/nbJigsawMask")).toBeNull();
});

it("blocks touches while the picture is celebrated, and exchanges it", async () => {
  // Exactly enough for the three empty slots; the last placement completes the picture and starts
  // the celebration.
  game.onServer(({ player }) => (player.bag.nbJigsaw = 3));
  for (const slot of [3, 6, 8]) await placeUniversal(slot);
  expect(isCovered()).toBe(true);
  await game.until(() => !isCovered(), 2);
  await game.tapInTurn("JigsawView/reward");
  await game.takeRewards();
  // After the exchange no slot is filled, and the first of ten rewards is counted.
  expect([record().pieces.some(Boolean), game.text("JigsawView/RewardCount")]).toEqual([false, "(1/10)"]);
  await game.tapInTurn("JigsawView/BtnBack");
  await game.settle();
});

it("answers a request in private: gives, takes back, and collects a gift", async () => {
  const other = game.addPlayer(1002, "veteran");
  await game.goto("chat");
  await other.send("/chat/send-word-msg", { type: 2, idx: 1 });
  await game.play(1);
  const held = record().bags[0]!;
  await game.tapInTurn(
    "ChatView/BtnHelp",
    "ChatView/BtnGive",
    "ChatJigsawView/Pieces/Gift1",
    "ChatMoreJigsawView/BtnOk",
  );
  expect(record().bags[0]).toBe(held - 1);
  // The first tap on the offer is refused and the second succeeds, so the piece must come back
  // once, not twice.
  game.failNext("/chat/send-private-msg", "refused");
  await game.tapInTurn("MsgJigsawHelp/BtnOffer");
  await game.tapInTurn("MsgJigsawHelp/BtnOffer");
  expect([record().bags[0], game.text("MsgJigsawHelp/Status")]).toEqual([held, "已撤回"]);

  await other.send("/chat/send-private-msg", { fid: 1001, type: 11, idx: 1, cnt: 2 });
  await game.tapInTurn("MsgJigsawHelp/BtnOffer");
  await game.takeRewards();
  expect(record().bags[0]).toBe(held + 2);
  // The withdrawn offer still shows its own status in the conversation, so the new one is looked
  // for among all of them.
  expect(game.findAll("MsgJigsawHelp/Status").map((node) => game.text(node))).toContain("已领取");
});

it("finds a piece on the board", async () => {
  await game.tapInTurn("ChatView/BtnClose");
  game.onServer(({ player: { board, guide } }) => {
    // The search starts at index 2 and the result is made to count from 1, so the step is at least
    // 3 and the start two steps earlier is at least 1. With index 4 the piece lies on step 5, the
    // player starts on 3, and the fixed roll of 1 and 1 leads there.
    const step = cells.indexOf("space", 2) + 1;
    Object.assign(board, { step: step - 2, drops: { [step]: "jigsaw" } });
    guide.firstRolls = [[1, 1]];
  });
  const before = piecesHeld();
  await game.goto("dice");
  await game.play(3);
  await game.tap("NewDiceView/BtnRoll");
  await game.until(() => piecesHeld() > before);
});
