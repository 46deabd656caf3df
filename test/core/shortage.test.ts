/*
 * Takes the client to the places where a player runs short, and checks what is offered instead and
 * what is refused. All tests share one game that is started once, so their steps run in order and
 * holdings carry over from one to the next; amounts are therefore compared with those read at the
 * start of a test. The first two tests walk through the offers for gold and wood by hand. The
 * tables below take a way from `ways` by its title, follow it on a fresh server and leave its view
 * again.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { slingshot } from "#games/slingshot/SlingshotProxy.ts";
import { goldWashState } from "#guild/goldWash/GuildGoldWashCtl.ts";
import { GuildPosition } from "#guild/wireRules.ts";
import { AdManager } from "#platform/adverts/AdManager.ts";
import { useToday } from "../../server/core/today.ts";
import type { Visit } from "../../server/core/visit.ts";
import { membership } from "../../server/guild/guilds.ts";
import { middleOf } from "../driver/screen.ts";
import { leave } from "../driver/ways.ts";
import { Game } from "../driver.ts";
import { ways } from "../monkey/starts.ts";

const game = new Game();
// Started without a kind of player, the game does not wait for the town, so that is done here.
beforeAll(async () => {
  await game.start("1001");
  await game.seeTown();
});
afterAll(() => game.stop());

it("leads a player without gold to more of it, for diamonds and for an advert", async () => {
  const { gold, diamond } = LoginData;
  // The day's first purchase has raised the next one.
  game.onServer((visit) => useToday(visit, "resource:diamond", 1));
  DataProxy.alertForNoWoodOrGold("gold");
  // First comes a gift for an advert; a player who declines it is shown all ways.
  await game.tap("FreeEnergyView/BtnClose");
  await game.tap("GetGoldView/Diamond/BtnChange");
  expect(game.text("CommonConfirmView")).toContain("花费30钻石购买1650金币");
  await game.tap("CommonConfirmView/BtnConfirm");
  await game.tap("ComReward2/eBtn");
  // The offer is booked exactly as its text says: 1650 gold more, 30 diamonds fewer.
  expect([LoginData.gold, LoginData.diamond]).toEqual([gold + 1650, diamond - 30]);
  expect(game.sent("/video/got-gold")).toMatchObject([{ price: "30" }]);

  await game.tap("GetGoldView/Video/BtnVideo");
  await game.until(() => game.find("ComReward2/eBtn"), 20);
  await game.tap("ComReward2/eBtn");
  // 1650 bought and 500 for the advert make 2150.
  expect(LoginData.gold).toBe(gold + 2150);
  expect(game.find("GetGoldView/Video/BtnVideo")).toBeNull();
  await game.tap("GetGoldView/BtnClose");
  await game.until(() => !game.find("GetGoldView"));
  expect(game.faults).toEqual([]);
});

it("counts what was watched, and goes where a way leads", async () => {
  const { wood } = LoginData;
  DataProxy.alertForNoWoodOrGold("wood");
  await game.tap("FreeEnergyView/BtnClose");
  // Failed attempts count as well, since the driver notes each request before its outcome matters.
  const claims = () => game.sent("/player/got-resource-pop-rewards").length;
  const adverts = vi.spyOn(AdManager._ins, "showVideo");
  game.failNext("/player/got-resource-pop-rewards", "unsent");
  await game.tap("GetResourceView/BtnVideo");
  // The count is 0 until the failing claim goes out, so it can serve as the condition itself.
  await game.until(claims, 20);
  await game.play(1);
  await game.tap("GetResourceView/BtnVideo");
  await game.play(0.5);
  // The second tap has repeated the claim alone.
  expect(adverts).toHaveBeenCalledOnce();
  await game.tap("ComReward2/eBtn");
  // Only the repeated claim has paid: 30 wood, and one of three adverts counted.
  expect([LoginData.wood, LoginData.resourcePops.wood?.list?.[1]?.cnts]).toEqual([wood + 30, [1, 3]]);
  // A fourth advert would bring nothing.
  for (let watched = 1; watched < 3; watched++) game.onServer((visit) => useToday(visit, "resource:102", 3));
  // The two uses above were booked on the server alone, so the client has to read its state again.
  DataProxy.rereadState();
  await game.play(1);
  await game.tap("GetResourceView/BtnVideo");
  await game.play(20);
  // The failed claim and its repetition make 2; the tap beyond the limit has added none.
  expect(claims()).toBe(2);
  await game.tap("GetResourceView/BtnGo");
  await game.until(() => !game.find("GetResourceView"));
  expect(game.faults).toEqual([]);
});

interface Refused {
  /**
   * Runs on the server before the view opens, after the way's own preparation.
   */
  prepare?: (visit: Visit) => unknown;
  /** Changes what the client knows. */
  meanwhile?: () => unknown;
}

/**
 * Sets today's count for one key so high that the view finds no use left.
 */
const usedUp = (what: string): Refused => ({ prepare: ({ player }) => (player.today[what] = 99) });

// What forbids a thing is said at the first tap, to a player who could not pay for it either.
it.each<[way: string, button: string, says: string, Refused?]>([
  ["PetSmashTipAddView", "BtnDiamond", "今日次数已超限", usedUp("petTicket:diamond")],
  ["MergeEnergy (video)", "BtnDiamond", "今日次数已用完，明天再来吧", usedUp("mergeEnergyDiamonds")],
  ["PetInfoView (roster)", "BtnToBin", "宠物在出战阵容中，请先换下它"],
  ["PetsManagerInfoView", "BtnSell", "宠物在出战阵容中，请先换下它"],
  [
    "PetUpQualityView",
    "BtnTrain",
    "物品不足",
    { prepare: ({ player: { bag } }) => Object.assign(bag, { petToy: 0, petMedicine: 0 }) },
  ],
  [
    "SlingshotView (visiting)",
    "stoneGroup",
    "给主人留点吧",
    { meanwhile: () => Object.assign(slingshot.SlingshotData, { canAttackCnt: 0, stone: 0 }) },
  ],
  [
    "GuildGoldWashTeamView",
    "BtnOccupy",
    "沙场已关闭，开放后再来吧",
    {
      prepare: ({ player }) => (player.bag.goldWashFlag = 0),
      meanwhile: () => (goldWashState().washGrade.status = 0),
    },
  ],
  ["PetPeakView (result)", "BtnLeft", "本轮竞猜已结束", { prepare: ({ player }) => (player.peak.bets = []) }],
  [
    "GuildSettingView",
    "BtnConfirm",
    "无权限",
    { prepare: (visit) => (membership(visit).member.position = GuildPosition.member) },
  ],
])("%s: a tap on %s says “%s” and offers nothing", async (title, button, says, { prepare, meanwhile } = {}) => {
  const way = ways.find((other) => other.title === title)!;
  await game.follow({
    ...way,
    prepare(visit) {
      way.prepare?.(visit);
      // Emptied after the way's own preparation, which could have handed out diamonds, and before
      // the case's change, which has the last word.
      visit.player.bag.diamond = 0;
      prepare?.(visit);
    },
  });
  meanwhile?.();
  // The spies come after the way has been followed, so that its own toasts and views are not
  // counted.
  const toast = vi.spyOn(TipDefeat, "show");
  const open = vi.spyOn(UIView._ins, "showView");
  await game.tapAt(middleOf(game.findAll(`${way.view}/${button}`)[0]!)!);
  await game.play(1);
  const answer = [toast.mock.calls.map(([text]) => text), open.mock.calls.map(([view]) => view)];
  vi.restoreAllMocks();
  // Left before the comparison, so that a failing case does not leave its view open for the next
  // one.
  await leave(game, way.view);
  // Exactly one toast with this text, and no view: an offer to buy diamonds would appear in the
  // second list.
  expect(answer).toEqual([[says], []]);
});

it.each([
  ["BalloonGuildTaskView (nothing left)", "您的小镇现在没有可以完成该任务的地方"],
  ["BalloonGuildTaskGiveUpView (no turn)", "本期竞赛所有任务已经完成"],
])("%s: “%s” stands where the price would", async (title, says) => {
  const way = ways.find((other) => other.title === title)!;
  await game.follow(way);
  // Both are read before the view is left; the text replaces the button, which must be absent.
  expect([game.text(`${way.view}/Locked`), game.find(`${way.view}/BtnBuy`)]).toEqual([says, null]);
  await leave(game, way.view);
});
