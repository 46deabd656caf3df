import { everyWeek, roundAt, roundIdAt } from "../../core/calendar.ts";
import { fixedRandom } from "../../core/townspeople.ts";
import type { Scene } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { allGuilds, findGuild, membership, playersIn, townspeopleIn } from "../guilds.ts";
import type { Guild } from "../state.ts";
import { firstGuildId } from "../tables.ts";
import { basePlots, plots, slotCount } from "./layout.ts";
import { playUntil } from "./rivals.ts";
import type { Context, Group, Side } from "./state.ts";
import { firstArenas, rankedArenas } from "./tables/battle.ts";

const arenaOf = (scene: Scene, gid: number) =>
  scene.records("goldWashArena").get(gid)?.arena ?? firstArenas[gid - firstGuildId] ?? 1;

/** The groups that have been made this week. */
export const runningGroups = (scene: Scene) =>
  scene
    .records("goldWashGroup")
    .values()
    .filter(({ round }) => round >= roundIdAt(everyWeek, scene.now));

export const findGroup = (scene: Scene, gid: number) =>
  runningGroups(scene).find(({ sides }) => sides.some((side) => side.gid === gid && !side.isGuest));

/** Guilds of the same arena that have no group yet, those of players first. Guests fill the seats that are left. */
function makeGroup(context: Context, first: Guild): Group {
  const { id: round, begins } = roundAt(everyWeek, context.now);
  const arena = arenaOf(context, first.id);
  const others = fixedRandom(first.id, `group${round}`).shuffle(allGuilds(context).filter(({ id }) => id !== first.id));
  const peers = others
    .filter(({ id }) => arenaOf(context, id) === arena && !findGroup(context, id))
    .sort((a, b) => playersIn(b).length - playersIn(a).length);
  // A guild with players would be seen on two maps, so it is the last choice.
  const guests = others
    .filter((guild) => !peers.includes(guild) && townspeopleIn(guild).length > 0)
    .sort((a, b) => playersIn(a).length - playersIn(b).length);
  const sides = [first, ...peers, ...guests].slice(0, basePlots.length).map((guild) => ({
    gid: guild.id,
    name: guild.name,
    icon: guild.icon,
    isGuest: guests.includes(guild),
    score: 0,
    contributions: {},
  }));
  const blocks = plots.map((plot) => ({
    id: plot.id,
    gid: sides[basePlots.indexOf(plot)]?.gid ?? 0,
    developer: 0,
    takenAt: 0,
    defence: null,
    slots: Array<number>(slotCount(plot)).fill(0),
  }));
  const group = { id: first.id, round, arena, sides, blocks, playedUntil: begins, watchers: [] };
  playUntil(context, group, context.now, Number.POSITIVE_INFINITY);
  context.records("goldWashGroup").set(group.id, group);
  return group;
}

/** A guild's group of this week. It is made when first asked for, with the week so far already played. */
export function groupOf(context: Context, guild: Guild): Group {
  const found = findGroup(context, guild.id);
  if (found) return found;
  const group = makeGroup(context, guild);
  // Where the arena's ranking decides, all of its guilds must play, whether or not anybody looks at them.
  if (group.arena >= rankedArenas.from) groupsOfArena(context, group.arena);
  return group;
}

/** This week's groups of an arena; those that are missing are made. */
export function groupsOfArena(context: Context, arena: number): Group[] {
  const guilds = allGuilds(context).filter(({ id }) => arenaOf(context, id) === arena);
  return [...new Set(guilds.map((guild) => groupOf(context, guild)))];
}

/** The ranking over an arena's groups, best first, without guests and disbanded guilds. */
export const arenaRanking = (scene: Scene, groups: Group[]): Side[] =>
  [...groups]
    .sort((a, b) => a.id - b.id)
    .flatMap(({ sides }) => sides)
    .filter(({ gid, isGuest }) => !isGuest && findGuild(scene, gid))
    .sort((a, b) => b.score - a.score);

/** The player's group. Refuses a player without a guild. */
export const ownGroup = (visit: Visit) => groupOf(visit, membership(visit).guild);
