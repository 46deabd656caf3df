/*
 * Lands on the board's special cells and plays their views, mostly while requests fail. rollOnto
 * arranges on the server where the next roll ends and which event it brings, then taps the button;
 * rollEnds waits until the whole turn is over. Many tests close by comparing the holdings of
 * client and server, because a lost answer or a repeated request would show there as a missing or
 * double payment. Nearly all of them share one veteran's game.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { FreeType } from "#board/free/feature.ts";
import { QipanInfoData } from "#board/model/DiceProxy.ts";
import { diceRoll } from "#board/model/DiceRoll.ts";
import { diamondsWon } from "#board/scratch/wire.ts";
import type { DiceGridType } from "#board/wire.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { BoardEvent } from "../../server/board/state.ts";
import { cells, milestone } from "../../server/board/tables.ts";
import { setGuideStep } from "../../server/guide/progress.ts";
import { followGuide } from "../driver/guides.ts";
import type { Failure } from "../driver/Network.ts";
import { middleOf } from "../driver/screen.ts";
import { Game } from "../driver.ts";
import { landOn } from "./landOn.ts";
import { scratch, swipe } from "./scratch.ts";

const { GuideLottery, GuideWoodFactory } = GuideEventType;
/**
 * Not a constant, because the last test puts the restarted game here. The helpers and afterAll
 * read the variable when they run and so reach the current one.
 */
let game = new Game();

const rollEnds = () => game.until(() => diceRoll.stage === "rest");

async function rollOnto(kind: DiceGridType, { bet = 1, event }: { bet?: number; event?: BoardEvent } = {}) {
  game.onServer((visit) => {
    landOn(visit, kind, bet);
    // Merges the event into what the board already holds. Without an event, Object.assign changes
    // nothing.
    Object.assign(visit.player.board.event, event);
  });
  await game.play(0.5);
  await game.tap("NewDiceView/BtnRoll");
}

beforeAll(async () => {
  await game.start("1001", "veteran", (visit) => {
    // Puts both guides back to their beginning, so that they come up although the player is a
    // veteran.
    for (const guide of [GuideLottery, GuideWoodFactory]) setGuideStep(visit, guide, 0);
    Object.assign(visit.player.bag, { energy: 500, diamond: 5000 });
  });
  await game.goto("dice");
  await game.play(2);
});
afterAll(() => game.stop());

it("buys each of the trader's goods at his gate", async () => {
  await game.tap("eBusinessGate");
  await game.see("BusinessView/buyBtn");
  // Goods that are bought keep their row, so the index still fits after each purchase. Only those
  // priced in diamonds ask for confirmation.
  for (const [index, { costType }] of LoginData.passBusiness.list.entries()) {
    await game.tap(await game.row("BusinessView", index, "buyBtn"));
    if (costType === "diamond") await game.tap("DiamondConfirmView/BtnSure");
    await game.closeRewards();
  }
  expect([game.findAll("BusinessView/gotImg").length, game.find("BusinessView/buyBtn")]).toEqual([4, null]);
  await game.skip({ hours: 1 });
  // After the hour the trader is gone: the open view must close by itself, and the gate must
  // vanish with it.
  await game.until(() => !game.find("BusinessView") && !game.find("eBusinessGate"));
  await game.expectSameHoldings();
});

/**
 * stepIdx counts from 1 while indexOf counts from 0, so a factory at index 5 would have stepIdx 6.
 */
const toFactory = { type: "away_woodFactory", des: "", cnt: 0, stepIdx: cells.indexOf("woodFactory") + 1 };

it("follows the witch to the wood factory, whose guide stops the pointer in the best zone until the dial is tapped", async () => {
  await rollOnto("witch", { bet: 3, event: { witch: toFactory } });
  await followGuide(game, GuideWoodFactory, { until: 1 });
  // The first tap beside the button only shows where it is.
  for (let tap = 0; tap < 2; tap++) await game.tapAt(middleOf(game.find("WoodFactoryView/Bar")!)!);
  // Taken before the rewards are closed, as the payment is not yet in LoginData.wood. The bet of 3
  // multiplies the capacity.
  const wood = LoginData.wood + 3 * QipanInfoData.woodCapacity.wood;
  await game.closeRewards();
  await followGuide(game, GuideWoodFactory);
  await rollEnds();
  // One /dice/go for the whole trip: the figure is sent to the factory a single time.
  expect([game.sent("/dice/go").length, LoginData.wood, game.find("WoodFactoryView")]).toEqual([1, wood, null]);
});

it.each([
  ["/dice/roll", "lost"],
  ["/dice/go", "unsent"],
] as const)("goes where the witch sends the figure, also when %s was %s", async (path, failure) => {
  game.failNext(path, failure);
  await rollOnto("witch", { event: { witch: toFactory } });
  // The longer limit leaves time for the failed request to be dealt with.
  await game.until(() => game.find("WoodFactoryView"), 30);
  await game.play(0.8);
  await game.tap("WoodFactoryView/BtnClick");
  await game.closeRewards();
  await rollEnds();
});

it("lets the player try again or leave when the wood factory's request fails, and closes when it has paid", async () => {
  const failing = async (failure: Failure) => {
    game.failNext("/wood-factory/click", failure);
    await game.tap("BtnClick");
  };
  // Each round first fails with "unsent", which must bring up BtnClose. Then the player either
  // leaves by it or tries again; that answer is lost, and the view must close without it.
  for (const last of ["leave", "lost"]) {
    await rollOnto("woodFactory");
    await game.see("WoodFactoryView");
    await game.play(0.8);
    await failing("unsent");
    await game.until(() => game.find("WoodFactoryView/BtnClose"), 30);
    if (last === "leave") await game.tap("WoodFactoryView/BtnClose");
    else await failing("lost");
    await game.until(() => !game.find("WoodFactoryView"), 30);
    await rollEnds();
  }
  await game.expectSameHoldings();
});

it("pays a windfall for one advert even when requests fail, and offers none after two refusals", async () => {
  const event = { windfall: 5, windfallGold: 7000 };
  // Once with no failure, once with a request that never arrives, and once with an answer that
  // never comes back.
  for (const failures of [[], ["unsent"], ["lost"]] as Failure[][]) {
    await rollOnto("gold", { event });
    await game.see("WindfallView");
    const { gold } = LoginData;
    game.failNext("/player/got-windfall", ...failures);
    // The spy still calls the real function and merely counts how often an advert is shown.
    const showVideo = vi.spyOn(services, "showVideo");
    await game.tap("WindfallView/BtnVideo");
    // A second tap is needed here, yet the count must stay at 1: the advert already watched is
    // good for the new request too.
    if (failures[0] === "unsent") {
      await game.until(() => !UIView._ins.isHttpMaskActive(), 30);
      await game.tap("WindfallView/BtnVideo");
    }
    await game.until(() => diceRoll.stage === "rest", 30);
    expect([LoginData.gold, showVideo.mock.calls.length]).toEqual([gold + 7000, 1]);
    // Removes the spy, so the next round counts from zero again.
    showVideo.mockRestore();
  }
  for (let refusal = 0; refusal < 2; refusal++) {
    await rollOnto("gold", { event });
    await game.tap("WindfallView/BtnClose");
    await rollEnds();
  }
  // Nobody closes a view this time. If WindfallView came up a third time, the roll would not come
  // to rest.
  await rollOnto("gold", { event });
  await rollEnds();
  expect([Global.windFallCloseCnt, game.find("WindfallView")]).toEqual([2, null]);
});

it.each(["energy", "gold"] as const)("pays %s once for an advert when the reply is lost", async (kind) => {
  openView(ViewType.FreeEnergyView, FreeType[kind]);
  game.failNext("/video/add-rewards", "lost");
  await game.tap("FreeEnergyView/BtnVideo");
  // The server has paid although its answer was lost. The view must close, and the client must end
  // up with the amount paid once.
  await game.until(() => !game.find("FreeEnergyView"), 30);
  await game.expectSameHoldings();
});

it("pays the witch's gush and her dice without moving on", async () => {
  for (const type of ["goldGush", "dice", "free"]) {
    await rollOnto("witch", { event: { witch: { type, des: "", cnt: 0, stepIdx: 0 } } });
    await game.see("WitchView");
    // No tap is made on WitchView: it has to close by itself and let the roll end.
    await rollEnds();
  }
  expect(game.find("WitchView")).toBeNull();
  await game.expectSameHoldings();
});

it("shows a milestone's gift when the roll has ended, and stops the auto-roll for it", async () => {
  const { diamond } = LoginData;
  // onServer returns the assigned value, so client and server both stand one short of the
  // milestone and the next roll reaches it.
  QipanInfoData.moves = game.onServer(({ player }) => (player.board.moves = milestone.moves - 1));
  game.onServer((visit) => landOn(visit, "space"));
  await game.hold("NewDiceView/BtnRoll", 1.6);
  // Nothing stops the auto-roll from outside, so it has to end by itself for the gift.
  await game.until(() => !Global.diceAuto, 20);
  await game.closeRewards();
  expect([diceRoll.stage, LoginData.diamond]).toEqual(["rest", diamond + milestone.rewards.diamond]);
  await game.expectSameHoldings();
});

it("brings a scratch card back after a restart, guides through it and pays it by the bet", async () => {
  await rollOnto("lottery", { bet: 3 });
  await game.see("ScratchCardView");
  // The card's worth times the bet of 3. It is worked out before the restart, so the reward shown
  // later is checked against the card as it was first dealt.
  const won = 3 * diamondsWon(QipanInfoData.lottery);
  const { diamond } = LoginData;
  const lucky = async () => {
    await scratch(game, "Card1");
    await swipe(game, "LuckyNumber", 10);
    await game.play(0.5);
  };
  const firstRow = async () => {
    await scratch(game, "Card0", 20);
    await game.play(2);
  };
  // The guide's steps 1 and 3 ask for scratching, which a tap cannot do, so these two functions
  // play them.
  await followGuide(game, GuideLottery, { at: { 1: lucky, 3: firstRow } });
  expect(services.isGuideEnd!(GuideLottery)).toBe(true);

  // The card is only partly scratched and not paid yet. The new game must bring it back from what
  // the server has kept.
  game = await game.restart();
  await game.tap("OfflineView/BtnNormal");
  await game.closeRewards();
  await game.see("ScratchCardView");
  await game.play(1);
  for (let row = 0; row < 5; row++) await scratch(game, `Card${row}`);
  await game.play(2);
  // All five rows are open, but the reward button must wait until the lucky number is scratched as
  // well.
  expect(game.find("GotRewardBtn")).toBeNull();
  await scratch(game, "LuckyNumber");
  await game.tap("GotRewardBtn");
  // The first request for the payment is refused. The reward stays on the screen with its amount,
  // and the next tap can ask again.
  game.failNext("/lottery/scrape", "refused");
  await game.tap("BtnGot");
  expect(game.text("ScratchCardRewardView/RewardLabel")).toBe(String(won));
  // Beside the button.
  await game.tapAt({ x: 60, y: 300 });
  await game.until(() => !game.find("ScratchCardView") && !game.find("eLock"));
  // Read from the server itself: the reward was added exactly once, in spite of the refusal and
  // the restart.
  expect(game.onServer(({ player }) => player.bag.diamond)).toBe(diamond + won);
});
