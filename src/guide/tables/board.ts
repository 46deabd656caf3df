/*
 * Holds the guides for events around the dice board, each an array looked up by step index. A
 * typical one talks first, then points at a button, then talks about what came of the tap, with
 * `about` leaving that part undimmed. Changes are merged from left to right, so a later one wins:
 * `still` has an effect only because it comes after the text set by `talk`.
 */
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import {
  about,
  auto,
  type GuideTables,
  manual,
  margins,
  noFinger,
  orAnyOf,
  rect,
  says,
  still,
  talk,
  tap,
  undimmed,
  wayOut,
} from "./steps.ts";
import { at, chosenBy, either, ownFinger } from "./targets.ts";
import { unlock } from "./unlocks.ts";

/**
 * Rows 1 to 4 are accepted in place of row 0. The hole grows by 407 to the left and 47 at the top
 * but by 3 on the other two sides, so it reaches far beyond the button.
 */
const firstVictim = (view: "AttackView" | "AdView") =>
  tap(
    at(view, "baseList", 0, "ad_btn1"),
    rect,
    margins(407, 47, 3, 3),
    orAnyOf([1, 2, 3, 4].map((row) => at(view, "baseList", row, "ad_btn1"))),
  );
/**
 * The finger points at `item0`, and `item1` to `item5` count as well.
 */
const firstFriend = tap(
  at("RedbagNewView", "item0"),
  orAnyOf([1, 2, 3, 4, 5].map((slot) => at("RedbagNewView", `item${slot}`))),
);
/**
 * The boxes are numbered from 1. The negative bottom margin pulls that edge in by 20 while the top
 * moves out by 60. The talk that follows is about the box the player chose, not always `box1`.
 */
const firstSafe = tap(
  at("StealView", "box1"),
  margins(0, 60, 0, -20),
  orAnyOf([2, 3, 4].map((number) => at("StealView", `box${number}`))),
  auto,
);
/**
 * Serves twice in the lottery guide: as the target of a manual step, and as what the closing talk
 * leaves undimmed.
 */
const firstCard = at("ScratchCardView", "Card0");
/**
 * The fruit order guide comes here twice. The first step is manual and waits for `nextGuide`; the
 * second ends on the tap itself.
 */
const airport = at("NewDiceView", "AirportNode", "BtnOpen");

/** The first time that something happens on the dice board. */
export const boardGuides: GuideTables = {
  [GuideEventType.GuideAttackEvent]: [
    talk("guide_attack1", auto),
    firstVictim("AttackView"),
    talk("guide_attack2", about(at("AttackMapView", "moneyItem")), auto),
    tap(at("AttackMapView", "btnClose"), wayOut),
  ],
  [GuideEventType.GuideAdEvent]: [
    talk("guide_ad1", auto),
    firstVictim("AdView"),
    talk("guide_ad2", about(either(at("AdActionView", "visitor0"), at("AdActionView", "stopped")))),
  ],
  [GuideEventType.GuideRedbagEvent]: [talk("guide_redbag1", auto), firstFriend],
  [GuideEventType.GuideStealEvent]: [
    talk("guide_steal1", auto),
    firstSafe,
    talk("guide_steal2", about(chosenBy("StealView")), still),
    talk("guide_steal3", about(at("StealView", "stealGoldLabel")), still, auto),
    tap(at("StealView", "btnClose"), wayOut),
  ],
  [GuideEventType.GuideDay3Event]: [
    tap(at("NewDiceView", "CenterRankBtn2"), says("guide_day31"), rect, noFinger),
    talk("guide_day32", about(at("Day3View", "day3ProItem")), margins(40, 40, 40, 70), still),
    talk("guide_day33", about(at("Day3View", "scroller")), still),
  ],
  [GuideEventType.GuideWoodFactory]: [
    talk("guide_WoodFactory1"),
    tap(at("WoodFactoryView", "BtnClick"), undimmed),
    talk("guide_WoodFactory2", about(at("WoodFactoryView", "Bar"))),
  ],
  [GuideEventType.GuideLottery]: [
    talk("guide_lottery1", auto),
    tap(at("ScratchCardView", "LuckyNumber"), manual, rect, ownFinger("ScratchCardView", 1)),
    talk("guide_lottery2", still, auto),
    tap(firstCard, manual, rect, ownFinger("ScratchCardView", 3)),
    talk("guide_lottery3", about(firstCard), still, auto),
  ],
  [GuideEventType.GuideFruitOrder]: [
    talk("guide_fruitOrder1", auto),
    tap(airport, manual),
    tap(chosenBy("FruitOrderView")),
    talk("guide_fruitOrder2"),
    talk("guide_fruitOrder3"),
    tap(airport),
    talk("guide_fruitOrder4", auto),
    tap(at("FruitOrderView", "BtnGotReward")),
  ],
  [GuideEventType.GuideUnlockBetEnergy]: [
    unlock,
    talk("guide_bet1", auto),
    tap(at("NewDiceView", "BtnBet"), margins(20)),
  ],
  [GuideEventType.GuideDice]: [tap(at("NewDiceView", "BtnRoll"), undimmed)],
};
