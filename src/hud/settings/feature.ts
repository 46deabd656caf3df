import type { Feature } from "#core/feature.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { communityReward } from "./community.ts";

/** Sound, language, gift codes, and the way to the players' community. */
export const settings: Feature = {
  name: "settings",
  entries: [
    {
      name: "m_setting",
      place: "menu",
      order: 50,
      icon: "image/main/settings",
      text: "ui_set_enter5",
      view: ViewType.SettingView,
    },
  ],
  mainScreen: [communityReward],
};
