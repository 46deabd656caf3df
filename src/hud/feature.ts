import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import type { Feature } from "#core/feature.ts";
import { isDotLit } from "#core/plugins.ts";
import { moveSun } from "./dayClock.ts";
import { shownEntries } from "./mainButton/shownEntries.ts";
import { pushes } from "./pushes.ts";
import { rewardPlaces, views } from "./screen.ts";

const inMenu = ["rank", "notice", "news", "mail"];

/** The main screen's own buttons, and what only the player record tells of. */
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
      dot: "menu",
      holds: "menu",
    },
    {
      name: "main_btn_activity",
      place: "right",
      order: 100,
      icon: "image/main/activities",
      text: "ui_entry_activities",
      dot: "activities",
      holds: "activities",
    },
  ],
  dots: {
    rank: () => LoginData.rankDotNew.some((count) => count > 0),
    notice: () => Boolean(LoginData.noticeDot),
    news: () => Boolean(LoginData.msgDot),
    mail: () => Boolean(LoginData.mailDot),
    activities: () => shownEntries("activities").some((entry) => "dot" in entry && entry.dot && isDotLit(entry.dot)),
    menu: () => !DataProxy.isGuide() && inMenu.some(isDotLit),
  },
  pushes,
  views,
  rewardPlaces,
};
