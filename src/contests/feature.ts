/*
 * Gathers the contests' entries, views, events and timers into one Feature object, so the rest of
 * the program can take them from a single export.
 */
import type { Feature } from "#core/feature.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { defaults } from "./defaults.ts";
import { goto } from "./goto.ts";
import { dots, entries, greetings, mainScreen } from "./mainScreen.ts";
import { showBestMayorView } from "./mayor/BestMayorProxy.ts";
import { pushes } from "./pushes.ts";
import { RankZoneCtl } from "./ranks/RankZoneCtl.ts";
import { views } from "./screen.ts";
import { everySecond } from "./seconds.ts";

/**
 * In services, showBestMayorView follows the spread, so it would win over a member of the same
 * name from RankZoneCtl.
 */
export const contests: Feature = {
  name: "contests",
  services: { ...RankZoneCtl, showBestMayorView },
  entries,
  mainScreen,
  goto,
  pushes,
  dots,
  greetings,
  views,
  everySecond,
  defaults,
  ignoreLoading: [ServerMsg.selection_show, ServerMsg.selection_new_show],
};
