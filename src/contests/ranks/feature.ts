/*
 * Registers the rankings as a feature: menu entry with its dot, daily greeting, view options, and
 * the services by which other features open them.
 */
import type { Feature } from "#core/feature.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { RankZoneCtl, showRankChangeDownView } from "./RankZoneCtl.ts";

/** Opens the ranking that has likes left. */
function open() {
  // With [0, 2] the pet ranking opens; [1, 2], [0, 0] and an empty list all lead to "speed".
  const [speedDot, petDot = 0] = LoginData.rankDotNew;
  RankZoneCtl.showRankView(!speedDot && petDot > 0 ? "pet" : "speed");
}

/** The standing rankings of output and pets. */
export const rankings: Feature = {
  name: "rankings",
  entries: [
    {
      name: "m_rank",
      place: "menu",
      order: 10,
      icon: "image/main/main_icon_menu_rank",
      text: "ui_set_enter1",
      dot: "rank",
      onTap: open,
    },
  ],
  dots: { rank: () => LoginData.rankDotNew.some((count) => count > 0) },
  greetings: [{ order: 60, daily: "lostRanks", show: showRankChangeDownView }],
  views: {
    [ViewType.RankZoneView]: { exit: "BtnBack" },
    [ViewType.RankUpView]: { leavesScreenFree: true },
  },
  services: RankZoneCtl,
};
