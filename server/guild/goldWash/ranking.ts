/*
 * Answers two requests: the ranking of guilds in an arena, and the list of people behind one
 * side's score on the player's own map. Both start from the player's group, so a player without a
 * guild is refused. Looking at an arena makes its missing groups, since groupsOfArena creates
 * them.
 */
import type { GoldWashMemberContribution } from "#guild/goldWash/wire.ts";
import { findPerson } from "../../core/directory.ts";
import type { Handlers } from "../../core/feature.ts";
import { oneOf, whole } from "../../core/params.ts";
import type { Visit } from "../../core/visit.ts";
import { findGuild, townspeopleIn } from "../guilds.ts";
import { arenaRanking, groupsOfArena, ownGroup } from "./groups.ts";
import { guildEntry } from "./replies.ts";
import type { Side } from "./state.ts";
import { arenaNames } from "./tables/battle.ts";
import { sideOf } from "./territory.ts";

/** All who play for a side, and former members who have contributed; most gold first. */
function contributors(visit: Visit, side: Side): GoldWashMemberContribution[] {
  const guild = findGuild(visit, side.gid);
  // The players of a guest guild do not play on this map, so just its townspeople are listed.
  const members = guild ? (side.isGuest ? townspeopleIn(guild) : guild.members) : [];
  // The set keeps a current member who has also contributed from appearing twice. Uids for which
  // no person is found drop out below.
  const uids = new Set([...members.map(({ uid }) => uid), ...Object.keys(side.contributions).map(Number)]);
  return [...uids]
    .flatMap((uid) => findPerson(visit, uid) ?? [])
    .map((person) => ({ person, gold: 0, taken: 0, held: 0, ...side.contributions[person.uid] }))
    .sort((a, b) => b.gold - a.gold || b.taken - a.taken || b.held - a.held)
    .map(({ person: { uid, name, headImg, nowAvatarFrame }, gold, taken, held }, index) => ({
      uid,
      name,
      headImg,
      nowAvatarFrame,
      rank: index + 1,
      scores: [gold, taken, held],
    }));
}

export const rankingHandlers = {
  "/guild-gold-wash/rank": (visit, { gradeConfigId }) => {
    const arena = whole(gradeConfigId, 1, arenaNames.length);
    const own = sideOf(ownGroup(visit), visit.player.guildId);
    const list = arenaRanking(visit, groupsOfArena(visit, arena)).map((side, index) => ({
      ...guildEntry(visit, side),
      rank: index + 1,
    }));
    // A guild that plays in another arena than the one asked for is not in the list, so its rank
    // is -1 and its score undefined.
    const entry = list.find(({ gid }) => gid === own.gid);
    return { list, myRank: entry?.rank ?? -1, myScore: entry?.score };
  },

  "/guild-gold-wash/contribution": (visit, { gid }) => {
    const group = ownGroup(visit);
    const gids = group.sides.map((side) => side.gid);
    const side = sideOf(group, oneOf(gid, gids));
    return { ...guildEntry(visit, side), list: contributors(visit, side) };
  },
} satisfies Handlers;
