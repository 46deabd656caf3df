import type { LoginReply } from "#core/data/wire.ts";
import { account } from "./account.ts";
import { battle } from "./battle.ts";
import { board } from "./board.ts";
import { contests } from "./contests.ts";
import type { Duty, Handlers } from "./core/feature.ts";
import { join, joinLogin } from "./core/join.ts";
import type { Beginnings, PlayerParts, WorldParts } from "./core/state.ts";
import type { Visit } from "./core/visit.ts";
import { daily } from "./daily.ts";
import { games } from "./games.ts";
import { guide } from "./guide.ts";
import { guild } from "./guild.ts";
import { hud } from "./hud.ts";
import { merge } from "./merge.ts";
import { parking } from "./parking.ts";
import { people } from "./people.ts";
import { pets } from "./pets.ts";
import { platform } from "./platform.ts";
import { resources } from "./resources.ts";
import { shop } from "./shop.ts";
import { social } from "./social.ts";
import { town } from "./town.ts";

/** Every feature of the server. */
export const features = [
  account,
  battle,
  board,
  contests,
  daily,
  games,
  guide,
  guild,
  hud,
  merge,
  parking,
  people,
  pets,
  platform,
  resources,
  shop,
  social,
  town,
];

/*
 * A line below that does not compile names what a feature has forgotten to give.
 */

export const handlers: Handlers = join(features, "handlers");
export const playerParts: Beginnings<PlayerParts> = join(features, "player");
export const worldParts: Beginnings<WorldParts> = join(features, "world");
export const duties: Record<string, Duty> = join(features, "duties");
export const wholeState = (visit: Visit): LoginReply => joinLogin(features, visit);
