import type { Feature, Greeting, Trip } from "../feature.ts";
import { platform } from "../platform.ts";
import { SoundManager } from "../sound/SoundManager.ts";
import { ViewType } from "../tables/ViewType.ts";
import { i18n } from "../text/i18n.ts";
import { getRewardObj } from "../utils/rewards.ts";
import { greetWith } from "../view/greetings.ts";
import { openView } from "../view/ways.ts";
import { Global } from "./Global.ts";
import { player_reEnter } from "./intake.ts";
import { LoginData } from "./LoginData.ts";
import { getShopDiamondItem } from "./queries.ts";
import { shopDiamondItemConfigs } from "./shopItems.ts";

function exchange({ parts: [, wanted] }: Trip) {
  const open = (id: number, iconPath: string, nameIcon: string) => {
    const item = getShopDiamondItem(id);
    if (item) openView(ViewType.DiamondChangeView, { ...item, iconPath, nameIcon });
  };
  const { petFood, petBoxKey3 } = shopDiamondItemConfigs;
  if (wanted === "petFood") open(petFood, "image/comIcon/comIcon_petFood", i18n.t("petrate0038"));
  if (wanted === "petBoxKey") {
    const { icon, name } = getRewardObj("petBoxKey3");
    open(petBoxKey3, icon, name);
  }
}

const signIn: Greeting = {
  order: 20,
  onReturn: true,
  show: (next) => !LoginData.todaySign && greetWith(ViewType.DailyWelfareView, next),
};

const milestone = (type: string) => () => platform.afLog(type);

/** What concerns the player record itself. */
export const record: Feature = {
  name: "record",
  takes: {
    setting: ({ beijing, sound }) => SoundManager._ins.refreshMusicConfig(beijing, sound),
  },
  goto: {
    "diamondChange*": exchange,
  },
  greetings: [signIn],
  pushes: {
    zeroTime: () => {
      Global.zeroTime = true;
      player_reEnter();
    },

    af_lv40: milestone("af_lv40"),
    af_time30: milestone("af_time30"),
    af_time60: milestone("af_time60"),
  },
};
