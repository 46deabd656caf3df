import { record } from "#core/data/record.ts";
import type { Feature } from "#core/feature.ts";
import { more } from "#core/flows/more/more.ts";
import { platformFeature } from "#platform/feature.ts";
import { town } from "#town/feature.ts";
import { explore } from "../battle/explore/feature.ts";
import { league } from "../battle/league/feature.ts";
import { leaguePass } from "../battle/pass/feature.ts";
import { petPeak } from "../battle/peak/feature.ts";
import { road } from "../battle/road/feature.ts";
import { board } from "../board/feature.ts";
import { contests } from "../contests/feature.ts";
import { daily } from "../daily/feature.ts";
import { invest } from "../daily/invest/feature.ts";
import { games } from "../games/feature.ts";
import { guide } from "../guide/feature.ts";
import { guildBoss } from "../guild/boss/feature.ts";
import { guild } from "../guild/feature.ts";
import { goldWash } from "../guild/goldWash/feature.ts";
import { guildRace } from "../guild/race/feature.ts";
import { hud } from "../hud/feature.ts";
import { merge } from "../merge/feature.ts";
import { parking } from "../parking/feature.ts";
import { petBoxes } from "../pets/box/feature.ts";
import { pets } from "../pets/feature.ts";
import { littlePets } from "../pets/little/feature.ts";
import { petWheel } from "../pets/wheel/feature.ts";
import { shop } from "../shop/feature.ts";
import { social } from "../social/feature.ts";

/** All features of the game. */
export const features: Feature[] = [
  record,
  more,
  platformFeature,
  town,
  hud,
  board,
  guide,
  pets,
  petWheel,
  petBoxes,
  littlePets,
  league,
  leaguePass,
  petPeak,
  explore,
  road,
  social,
  guild,
  guildBoss,
  guildRace,
  goldWash,
  shop,
  games,
  contests,
  daily,
  invest,
  merge,
  parking,
];
