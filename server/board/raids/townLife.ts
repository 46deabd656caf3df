/*
 * Raises trouble in the name of townspeople, in two ways. In one, a random townsperson tries a
 * raid on a town, which ends as a foiled attempt or as real harm through `damage` or `paste`. In
 * the other, the running guild warrants are gone through, and a small chance lets an online guild
 * member strike the target and tell the guild chat.
 */
import { ChatType } from "#social/chat/wireKinds.ts";
import { allTownspeople, findPerson } from "../../core/directory.ts";
import { leftToday, useToday } from "../../core/today.ts";
import { fixedRandom, isTownsperson } from "../../core/townspeople.ts";
import type { Turn } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { chanceToStop } from "../../games/cards/effects.ts";
import { findGuild, townspeopleOnline } from "../../guild/guilds.ts";
import { publishToGuild } from "../../social/chat/guild.ts";
import { mischief } from "../../town/tables/trouble.ts";
import { troublesOf } from "../../town/trouble.ts";
import { isBeginner, openShops, workingIsland } from "../../town/visit.ts";
import { strike } from "./attack.ts";
import { runningWarrants } from "./enemies.ts";
import { damage, foil, paste } from "./harm.ts";
import { advert, warrant } from "./tables.ts";

/** One of the townspeople tries to make trouble. */
export function makeMischief(victim: Visit, at: number) {
  const { player, random } = victim;
  if (!openShops(player.town).length || troublesOf(workingIsland(player.town)) >= mischief.atMost) return;
  if (!leftToday(victim, "mischief", mischief.perDay)) return;
  // A beginner only sees attempts fail, and none while away.
  if (isBeginner(player.town) && at < victim.now) return;
  const attempt = { victim, culprit: random.pick(allTownspeople(victim)), at };
  if (isBeginner(player.town)) return foil(attempt, "attack");
  const { kind } = random.pickBy(mischief.kinds, ({ weight }) => weight);
  const raid = kind === "ad" ? "ad" : "attack";
  if (random.chance(chanceToStop(player, raid, mischief.prevented))) return foil(attempt, raid);
  const isDone = kind === "ad" ? paste(attempt, random.whole(1, advert.mostOfKind)) : damage(attempt, kind);
  // A foiled attempt has returned before this, and `damage` or `paste` gives null or false when
  // nothing was left to spoil, so neither uses up the day's allowance.
  if (isDone) useToday(victim, "mischief", mischief.perDay);
}

/** Now and then a member who is online carries out a part of their guild's warrant. Towns of players are left to players. */
export function followWarrants(turn: Turn, at: number) {
  for (const running of runningWarrants(turn)) {
    const { guildId, target } = running;
    const guild = findGuild(turn, guildId);
    const random = fixedRandom(target, `warrant${at}`);
    // These checks come before the town is looked up. With a try every 10 minutes for 24 hours,
    // 144 tries at 0.04 make about 5.8 strikes on average, below the 8 troubles of a warrant.
    if (!guild || !isTownsperson(target) || !random.chance(warrant.followChance)) continue;
    const members = townspeopleOnline(guild, at).filter(({ uid }) => uid !== target);
    // The length check keeps `pick` from an empty list; it gives false, which the next line skips.
    const [victim, culprit] = [turn.find(target), members.length > 0 && findPerson(turn, random.pick(members).uid)];
    if (!victim || !culprit || !strike({ victim, culprit })) continue;
    running.troublesLeft--;
    const content = `${victim.player.account.name}的店，我也去打了一下|emoji4|`;
    publishToGuild(turn, guild, culprit, { type: ChatType.ChatGuildMsgChat, content });
  }
}
