/*
 * Counts what members do for their guild: points raise both the guild's exp and the member's total
 * for the week, and exp sets the level and unlocks boxes. Daily signatures feed the same points,
 * while box claims are tracked on each member.
 */
import type { GuildExpBoxes } from "#guild/hall/wire.ts";
import { memberLimit } from "#guild/wireRules.ts";
import { everyWeek, roundIdAt } from "../core/calendar.ts";
import { dayOf } from "../core/clock.ts";
import type { Scene } from "../core/turn.ts";
import { pushToMembers } from "../social/chat/guild.ts";
import { activity, expBoxRewards, signing } from "./hall/tables.ts";
import type { Guild, Member } from "./state.ts";

const { levels, pointsPerBox, boxesPerSet } = activity;

export const weeklyActivity = (member: Member, time: number) => member.activity[roundIdAt(everyWeek, time)] ?? 0;

export const activityLevel = (guild: Guild) => levels.filter((from) => guild.exp >= from).length;

export function addActivity(guild: Guild, member: Member, points: number, time: number) {
  const week = roundIdAt(everyWeek, time);
  guild.exp += points;
  // Rebuilding the record keeps last week and this one and drops older weeks.
  member.activity = { [week - 1]: member.activity[week - 1] ?? 0, [week]: weeklyActivity(member, time) + points };
}

/** The member with the highest score above 0; 0 when there is none. */
export function bestMember(guild: Guild, score: (member: Member) => number): number {
  const [best] = [...guild.members].sort((a, b) => score(b) - score(a));
  return best && score(best) > 0 ? best.uid : 0;
}

/**
 * Signatures of another day count as none, so nothing has to clear them when the day changes.
 */
export const signersAt = ({ signs }: Guild, time: number) => (signs.day === dayOf(time) ? signs.uids : []);

export const signCount = (guild: Guild, time: number) => Math.min(signersAt(guild, time).length, memberLimit);

/** Tells the players in the guild how many have signed in today. */
export const tellSigns = (scene: Scene, guild: Guild) =>
  pushToMembers(scene, guild, "guild:sign", signCount(guild, scene.now));

/**
 * Does not look for an earlier signature: the caller must ensure one call per member and day, or
 * the points count twice.
 */
export function signIn(guild: Guild, member: Member, time: number) {
  guild.signs = { day: dayOf(time), uids: [...signersAt(guild, time), member.uid] };
  addActivity(guild, member, signing.exp, time);
}

/** The set of activity boxes that a member has reached. The next follows when all of it is claimed. */
export function expBoxes(guild: Guild, { firstBox = 1, nextBox, gotBoxes }: Member): GuildExpBoxes {
  // With sets of 5, a firstBox of 1 and a nextBox of 7, set is 1 and the boxes are 6 to 10.
  const set = Math.floor((nextBox - firstBox) / boxesPerSet);
  const first = firstBox + set * boxesPerSet;
  const expLvl = activityLevel(guild);
  const ids = Array.from({ length: boxesPerSet }, (_, index) => first + index);
  return {
    expLvl,
    expBoxsLvl: set + 1,
    expBeginNum: (first - 1) * pointsPerBox,
    expBoxs: ids.map((id) => ({
      id,
      need: id * pointsPerBox,
      got: Number(id < nextBox || gotBoxes.includes(id)),
      unlock: Number(guild.exp >= id * pointsPerBox),
      rewards: expBoxRewards(expLvl),
    })),
  };
}

export function markBoxClaimed(member: Member, id: number) {
  member.gotBoxes.push(id);
  // Boxes may be claimed out of order. With nextBox 3 and box 4 already claimed, claiming 3 moves
  // nextBox to 5 and empties the list.
  while (member.gotBoxes.includes(member.nextBox)) member.nextBox++;
  member.gotBoxes = member.gotBoxes.filter((got) => got > member.nextBox);
}
