/*
 * Registers the main screen's own buttons, dots, permanent views and the places that rewards fly
 * to, and has the sun moved every second. Most values are functions, so components, views and
 * unlocked features are looked up when they are needed and not when the module loads.
 */
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { exitButton, findInView } from "#core/kit/rewards/rewardPlace.ts";
import { isDotLit, isDotRed } from "#core/plugins.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { moveSun } from "./dayClock.ts";
import { isMenuLit } from "./mainButton/menuDot.ts";
import { shownEntries } from "./mainButton/shownEntries.ts";

const activities = [FeatureType.Jigsaw, FeatureType.GrabParking, FeatureType.Slingshot, FeatureType.BattlePass];

/**
 * May yield nothing, so the taps below use `?.` and then do nothing.
 */
const mainButton = () => ComponentManager._ins.MainButton;
const onBar = (name: string) => findInView(ViewType.MenuTop, name);
/**
 * The resource bar comes first; the dice view is searched only if the bar has no such node.
 */
const onBarOrBoard = (name: string) => onBar(name) ?? findInView(ViewType.NewDiceView, name);

/** The main screen: its resource bar, and the buttons that belong to no other feature. */
export const hud: Feature = {
  name: "hud",
  everySecond: moveSun,
  entries: [
    {
      name: "main_btn_menu",
      place: "bottomRight",
      order: 10,
      icon: "image/main/menu",
      text: "ui_entry_menu",
      holds: "menu",
      needsTown: true,
      decoration: "MenuShortcut",
      isSilent: true,
      onTap: () => mainButton()?.menuBtnClick(),
    },
    {
      name: "main_btn_activity",
      place: "right",
      order: 10,
      icon: "image/main/activities",
      text: "ui_entry_activities",
      dot: "activities",
      holds: "activities",
      // One unlocked activity is enough to show the button.
      isShown: () => activities.some(DataProxy.isUnlockFeature),
      onTap: () => mainButton()?.actBtnClick(),
    },
    {
      name: "get_gold_btn",
      place: "left",
      order: 110,
      icon: "image/main/get_gold",
      text: "ui_entry_gold",
      goto: "gotGold",
    },
  ],
  dots: {
    activities: () => {
      // An entry without a dot yields an empty array, which `flatMap` drops.
      const dots = shownEntries("activities").flatMap((entry) => ("dot" in entry && entry.dot) || []);
      // One red dot gives true; dots that are lit but not red give "quiet"; with none lit the
      // result is false.
      return dots.some(isDotRed) || (dots.some(isDotLit) && "quiet");
    },
    menu: isMenuLit,
  },
  views: {
    [ViewType.MainButton]: { isPermanent: true, leavesScreenFree: true },
    [ViewType.MenuTop]: { isPermanent: true, leavesScreenFree: true },
    [ViewType.UserID]: { isPermanent: true, leavesScreenFree: true },
  },
  rewardPlaces: {
    gold: () => onBarOrBoard("goldIcon"),
    // Wood and diamonds fall back to the exit button if no icon is found; gold and prestige have
    // no such fallback.
    wood: () => onBarOrBoard("woodIcon") ?? exitButton(),
    diamond: () => onBarOrBoard("diamondIcon") ?? exitButton(),
    prestige: () => onBar("prestigeIcon"),
  },
};
