/*
 * Puts the satisfaction button on the left of the main screen and keeps the special visitor's
 * state current between openings of the view. A server push leads to a full re-read through
 * rereadSpecialVisitor, while the seconds in between are counted here.
 */
import type { Feature } from "#core/feature.ts";
import { countDown } from "#core/flows/seconds.ts";
import { Global } from "#core/state/Global.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { islandData } from "../model/IslandProxy.ts";
import { GuestStatus } from "../rules/statuses.ts";
import { rereadSpecialVisitor } from "./specialVisitor.ts";

/**
 * While the guide is showing, a tap does nothing.
 */
function satBtnClick() {
  if (!UIView._ins.isShow(ViewType.Guide)) openView(ViewType.SatisfactionView);
}

export const satisfaction: Feature = {
  name: "satisfaction",
  entries: [
    {
      name: "satisfaction",
      place: "left",
      order: 100,
      icon: "image/main/satisfaction",
      text: "ui_unlock16",
      onTap: satBtnClick,
      system: FeatureType.Satisfaction,
    },
  ],
  // remain goes down only in the announced state, since the other states have no count-down to
  // run.
  everySecond: () => {
    const { specialVisitor } = islandData;
    if (Global.islandActive && specialVisitor.status === GuestStatus.announced) countDown(specialVisitor, "remain");
  },
  pushes: { specialVisitor: { run: rereadSpecialVisitor, isWhole: true } },
  ignoreLoading: [ServerMsg.island_visitor_got_reward],
};
