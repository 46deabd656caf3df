/*
 * Registers the event with the main screen: an entry among the activities, its dot, the server
 * push that lights it, and the ticking of its time. The event has two login records, `activity`
 * and `exploreActivity`, which are kept in step here.
 */
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { countDown } from "#core/flows/seconds.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openWithReply } from "#core/view/openView.ts";

/**
 * Without a record the time is 0, so `isShown` hides the entry.
 */
const secondsLeft = () => LoginData.activity.redFlower?.endRemain ?? 0;

/** A week of tasks whose coins climb a track of rewards. */
export const redFlower: Feature = {
  name: "redFlower",
  entries: [
    {
      name: "act_redFlower",
      place: "activities",
      order: 60,
      icon: "image/main/redFlower",
      text: "redFlower_1",
      dot: "redFlower",
      onTap: () => openWithReply(ServerMsg.red_flower_show, ViewType.RedFlowerView),
      isShown: () => secondsLeft() > 0,
      remain: secondsLeft,
    },
  ],
  dots: { redFlower: () => Boolean(LoginData.activity.redFlower?.dot) },
  pushes: {
    "redFlower:dot": () => {
      // The entry's dot reads just the `activity` record, but both are lit, as `TaskEventView`
      // writes both too.
      DataProxy.light(LoginData.exploreActivity.redFlower, "dot");
      DataProxy.light(LoginData.activity.redFlower, "dot");
    },
  },
  // The entry reads its time from the first record and the open view from the second, so leaving
  // one out would freeze one of the two clocks.
  everySecond() {
    countDown(LoginData.activity.redFlower, "endRemain");
    countDown(LoginData.exploreActivity.redFlower, "endRemain");
  },
};
