import type { Feature } from "#core/feature.ts";
import { countDown } from "#core/flows/seconds.ts";
import { Global } from "#core/state/Global.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { collectAllGold } from "./builds/collectAllGold.ts";
import { buildBtnClick, openBuilds } from "./builds/openBuilds.ts";
import { goto } from "./goto.ts";
import { dots, entries, greetings, mainScreen } from "./mainScreen.ts";
import { islandData, setIslandData } from "./model/IslandProxy.ts";
import { pushes } from "./pushes.ts";
import { GuestStatus } from "./rules/statuses.ts";
import { views } from "./screen.ts";

export const town: Feature = {
  name: "town",
  dots,
  mainScreen,
  takes: { island: setIslandData },
  goto,
  pushes,
  entries,
  greetings,
  everySecond,
  services: { openBuilds, buildBtnClick, collectAllGold },
  views,
  ignoreLoading: [
    ServerMsg.island_visitor_add,
    ServerMsg.island_visitor_got_reward,
    ServerMsg.show_speed,
    ServerMsg.island_sync_gold,
    ServerMsg.video_get,
  ],
};

/** The count-downs of arriving visitors run only while the island is on screen. */
function everySecond() {
  if (!Global.islandActive) return;
  const { visitorInfo, specialVisitor } = islandData;
  countDown(visitorInfo, "remainTime");
  if (specialVisitor.status === GuestStatus.announced) countDown(specialVisitor, "remain");
}
