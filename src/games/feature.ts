/*
 * Gathers the navigation, entries, dots, pushes, views and per-second work of the games into one
 * feature record, and hands incoming data blocks to the jigsaw and slingshot proxies.
 */
import type { Feature } from "#core/feature.ts";
import { defaults } from "./defaults.ts";
import { goto } from "./goto.ts";
import { JigsawProxy } from "./jigsaw/JigsawProxy.ts";
import { dots, entries } from "./mainScreen.ts";
import { pushes } from "./pushes.ts";
import { rewardPlaces, views } from "./screen.ts";
import { everySecond } from "./seconds.ts";
import { SlingshotProxy } from "./slingshot/SlingshotProxy.ts";

export const games: Feature = {
  name: "games",
  goto,
  entries,
  dots,
  pushes,
  views,
  rewardPlaces,
  everySecond,
  defaults,
  takes: {
    jigsaws: (jigsaws) => JigsawProxy.refreshJigsawData({ jigsaws }),
    // A block without slingshot bags changes nothing here.
    activity: ({ slingshot }) => {
      if (slingshot?.bags) SlingshotProxy.takeBags(slingshot.bags);
    },
  },
};
