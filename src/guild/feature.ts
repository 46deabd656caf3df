import type { Feature } from "#core/feature.ts";
import { defaults, takes } from "./defaults.ts";
import { goto } from "./goto.ts";
import { showGuildInvite } from "./joining/recommend.ts";
import { dots, entries, mainScreen } from "./mainScreen.ts";
import { pushes } from "./pushes.ts";
import { balloon } from "./race/BalloonGuildProxy.ts";
import { rewardPlaces, views } from "./screen.ts";

declare module "#core/feature.ts" {
  interface Services {
    showGuildInvite: typeof showGuildInvite;
  }
}

export const guild: Feature = {
  name: "guild",
  mainScreen,
  goto,
  pushes,
  entries,
  dots,
  views,
  rewardPlaces,
  defaults,
  takes,
  services: { showGuildInvite, initGuildShowData: balloon.DataProxy.initGuildShowData },
};
