import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { isDotLit } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { communityReward } from "./community.ts";
import { moveSun } from "./dayClock.ts";
import { shownEntries } from "./mainButton/shownEntries.ts";
import { isMenuLit, menuEntries } from "./menu.ts";
import { pushes } from "./pushes.ts";
import { rewardPlaces, views } from "./screen.ts";

const activities = [FeatureType.Jigsaw, FeatureType.GrabParking, FeatureType.Slingshot, FeatureType.BattlePass];

const canBindFacebook = () => Global.channel.includes("baidu") && !LoginData.fbGotReward;
const mainButton = () => ComponentManager._ins.MainButton;

/** The main screen's own buttons, and the dots that come straight from the player record. */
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
      isShown: () => activities.some(DataProxy.isUnlockFeature),
      onTap: () => mainButton()?.actBtnClick(),
    },
    {
      name: "get_gold_btn",
      place: "right",
      order: 70,
      icon: "image/main/get_gold",
      text: "ui_entry_gold",
      goto: "gotGold",
    },
    {
      name: "main_btn_fb",
      place: "right",
      order: 95,
      icon: "image/main/binding",
      text: "ui_entry_binding",
      dot: "fb",
      view: ViewType.FacebookBindingView,
      isShown: canBindFacebook,
    },
    ...menuEntries,
  ],
  mainScreen: [communityReward],
  dots: {
    rank: () => LoginData.rankDotNew.some((count) => count > 0),
    notice: () => Boolean(LoginData.noticeDot),
    news: () => Boolean(LoginData.msgDot),
    mail: () => Boolean(LoginData.mailDot),
    activities: () => shownEntries("activities").some((entry) => "dot" in entry && entry.dot && isDotLit(entry.dot)),
    menu: isMenuLit,
    avatarFrame: () => Boolean(LoginData.avatarFrameDot),
    fb: () => canBindFacebook() && (!LoginData.clientDaily.fbDayShow || Boolean(LoginData.fbUname)),
  },
  pushes,
  views,
  rewardPlaces,
};
