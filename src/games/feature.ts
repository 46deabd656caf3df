import { LoginData } from "#core/data/LoginData.ts";
import type { Feature } from "#core/feature.ts";
import { defaults } from "./defaults.ts";
import { goto } from "./goto.ts";
import { dots, entries } from "./mainScreen.ts";
import { pushes } from "./pushes.ts";
import { rewardPlaces, views } from "./screen.ts";
import { everySecond } from "./seconds.ts";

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
  services: {
    setSlingshotBags: (bags) => {
      if (LoginData.activity.slingshot) LoginData.activity.slingshot.bags = bags;
    },
  },
};
