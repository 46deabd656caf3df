/*
 * Builds the guides that lead from a feature's announcement to its button and mostly on into its
 * first view. Each table lists its steps in playing order, put together from step builders and
 * target finders. The targets are functions, so no node is looked up while this module loads. The
 * length of each table has to equal its entry in `guideStepCounts`, so adding or removing a step
 * here means changing that count as well.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import {
  auto,
  type GuideTables,
  manual,
  margins,
  noFinger,
  rect,
  says,
  still,
  talk,
  tap,
  undimmed,
  wayOut,
} from "./steps.ts";
import { at, chosenBy, either, exploreButton, exploreRow, goalCard } from "./targets.ts";

/** The first step of every unlock guide: the player opens the feature. */
export const unlock = tap(at("UnlockFeatureView", "BtnOpen"), undimmed, noFinger);

/**
 * Gives four steps, so the best mayor guide, which spreads them and adds two of its own, has a
 * length of six. `activity` has to be the name of the row's node in `SelectWayView`, because
 * `exploreRow` finds the row by it.
 */
const throughHub = (text: TextKey, activity: string) => [
  unlock,
  talk(text, auto),
  tap(exploreButton, rect),
  tap(exploreRow(activity), rect),
];
/**
 * Finds a node only while the board's view is there and its button is active, so calling it also
 * tells whether the board is on screen.
 */
const boardExit = at("NewDiceView", "eCloseBtn");
const dailyButton = at("MainButton", "main_btn_daily");

/** The hub under the board does not list the jigsaw yet. */
function refreshHub() {
  // The jigsaw step aims at the board's exit if that is found and at the explore button otherwise.
  // The refresh goes out only in the first case, before the player leaves the board for the hub.
  if (boardExit()) EventCenter.dispatchEvent(EventConst.RefreshSelectWayItem);
}

/** After a restart it is closed. */
const openMenu = () => ComponentManager._ins.MainButton?.showBtnsMenu();

/** From the announcement of a feature to its button and into its first view. */
export const unlockGuides: GuideTables = {
  [GuideEventType.GuideJigsawGet]: [
    unlock,
    talk("guide_jigsaw1", auto),
    tap(either(boardExit, exploreButton), rect, margins(20), { onShow: refreshHub }),
    tap(exploreRow("jigsaw"), rect),
    talk("guide_jigsaw2", auto),
    tap(at("JigsawView", "btnAddAllJigsaw")),
    tap(at("JigsawView", "reward")),
  ],
  [GuideEventType.GuideDayTask]: [
    unlock,
    talk("guide_daily_task1", auto),
    tap(dailyButton),
    tap(at("DailyWelfareView", "Toggle2"), manual, auto),
    talk("guide_daily_task2", auto),
  ],
  [GuideEventType.GuideUnlockPark]: throughHub("guide_park1", "grabParking"),
  [GuideEventType.GuideUnlockSlingshot]: throughHub("guide_new_activity1", "slingshot"),
  [GuideEventType.GuideUnlockDice]: [unlock, tap(at("MainButton", "diceBtn"), says("guide_new_activity1"))],
  [GuideEventType.GuideUnlockMap]: [
    unlock,
    tap(at("MainButton", "m_map"), margins(20)),
    talk("guide_island1", auto),
    tap(at("MapView", "IslandBtns", 1), margins(-100), auto),
  ],
  [GuideEventType.GuideUnlockSelection]: [
    unlock,
    tap(at("MainButton", "selectionRightNode"), says("guide_selection1")),
    tap(at("SelectionView", "BtnJoin"), auto),
    talk("guide_selection2", still),
  ],
  [GuideEventType.GuideUnlockBestMayor]: [
    ...throughHub("guide_battle_pass1", "bestMayor"),
    tap(at("BestMayorView", "taskBtn"), says("guide_battle_pass2"), still),
    talk("guide_battle_pass3", still),
  ],
  [GuideEventType.GuideUnlockHall]: [
    { ...unlock, keepsMenu: true },
    tap(at("MainButton", "m_hall"), margins(20), { keepsMenu: true, onShow: openMenu }),
    tap(chosenBy("CardView")),
    tap(at("CardInfoView", "upgradeBtn"), auto),
    talk("guide_manage2"),
  ],
  [GuideEventType.GuideUnlockShop]: [
    unlock,
    tap(at("MainButton", "PaidShop"), says("guide_shop1"), margins(20)),
    tap(at("PaidShopView", "lotteryBtn"), says("guide_shop2"), still),
    tap(at("PaidShopWheelView", "rollBt")),
    talk("guide_shop3", still, auto),
    tap(at("PaidShopWheelView", "btnClose"), wayOut, auto),
    tap(at("PaidShopView", "BtnBack"), wayOut, auto),
  ],
  [GuideEventType.GuideUnlockGuild]: [
    unlock,
    talk("guide_guild1", auto),
    tap(at("MainButton", "menu_btn_guild"), margins(20)),
  ],
  [GuideEventType.GuideUnlockNewGoal]: [unlock, tap(goalCard, says("guide_new_goal1"), margins(20))],
  [GuideEventType.GuideUnlockDailyEnergy]: [
    unlock,
    tap(dailyButton),
    tap(at("DailyWelfareView", "Toggle3"), says("guide_free_dice1"), auto),
  ],
};
