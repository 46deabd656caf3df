/*
 * Registers the pass with the main program: its entry among the activities, its red dot, the push
 * that lights the dot, its view's options and the service that opens it. `LoginData` is the shared
 * state behind them, and the entry, its countdown and the tick all use `battlePassEndRemain`.
 */
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { countDown } from "#core/flows/seconds.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { showBestMayorView } from "./BestMayorProxy.ts";

/** The mayor pass, a month of levels with prizes. */
export const mayorPass: Feature = {
  name: "mayorPass",
  entries: [
    {
      name: "act_bestMayor",
      place: "activities",
      order: 40,
      icon: "image/main/bestMayor",
      text: "ui_activity3",
      dot: "battlePass",
      onTap: () => showBestMayorView(),
      system: FeatureType.BattlePass,
      // Uses the same field as `remain`, so the entry goes once no time is left.
      isShown: () => LoginData.battlePassEndRemain > 0,
      remain: () => LoginData.battlePassEndRemain,
      isSilent: true,
    },
  ],
  dots: { battlePass: () => Boolean(LoginData.battlePassDot) && DataProxy.isUnlockFeature(FeatureType.BattlePass) },
  pushes: { "battlePass:dot": () => DataProxy.light(LoginData, "battlePassDot") },
  views: { [ViewType.BestMayorView]: { hidesTitle: true, exit: "BtnBack" } },
  everySecond: () => countDown(LoginData, "battlePassEndRemain"),
  services: { showBestMayorView },
};
