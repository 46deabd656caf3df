/*
 * Keeps track of who has harmed a player and lets the player put a warrant on them. Hostility is
 * stored with the time of the last contact and fades when read, so no timer has to lower it.
 * Warrants live in the world rather than with a player, which lets guild members act on the same
 * one. The enemy list, the incident view and the warrant request all draw on these two records.
 */
import type { EnemyRankEntry } from "#board/raids/wire.ts";
import type { Head } from "#core/data/wire.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { dayLength, hour, secondsTo } from "../../core/clock.ts";
import { findPerson, headOf, personOf } from "../../core/directory.ts";
import type { Handlers } from "../../core/feature.ts";
import { sendNews } from "../../core/news.ts";
import { whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Scene } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { charge } from "../../core/wallet.ts";
import { guildOf } from "../../guild/guilds.ts";
import { postToGuild } from "../../social/chat/guild.ts";
import { otherPlayer } from "../../social/otherPlayer.ts";
import { isBeginner } from "../../town/visit.ts";
import type { Enemy, Warrant } from "./state.ts";
import { hostility, warrant } from "./tables.ts";

export const findEnemy = ({ player }: Visit, uid: number) => player.raids.enemies.find((enemy) => enemy.uid === uid);

/**
 * One point fades for each full day since the last contact: 5 points after two and a half days
 * count as 3. The inner limit keeps a contact time ahead of now from adding points.
 */
export const hatredOf = (enemy: Enemy | undefined, now: number) =>
  enemy ? Math.max(0, enemy.hatred - Math.max(0, Math.floor((now - enemy.contactAt) / dayLength))) : 0;

/** The most hostile first. Those whose hostility has run out are left out. */
export const enemiesOf = ({ player, now }: Visit) =>
  player.raids.enemies
    .filter((enemy) => hatredOf(enemy, now) > 0)
    .sort((a, b) => hatredOf(b, now) - hatredOf(a, now))
    .slice(0, hostility.listed);

/** Raises the victim's hostility against a culprit, and returns the culprit's record. */
export function addHostility(victim: Visit, uid: number, points: number): Enemy {
  const { player, now } = victim;
  const totals = { hurtMeCnt: 0, attackCnt: 0, attackGold: 0, adCnt: 0, adPerson: 0 };
  const enemy = findEnemy(victim, uid) ?? { uid, hatred: 0, contactAt: now, ...totals };
  // The faded value is worked out before contactAt moves, otherwise the days gone by would be
  // forgotten. An enemy at 5 points, harmed by again after two days for 3 points, stands at 3 + 3
  // = 6.
  Object.assign(enemy, { hatred: hatredOf(enemy, now) + points, contactAt: now });
  // Puts the culprit first and removes their old place, so nobody is listed twice. Enemies whose
  // hostility has run out, or who fall beyond the listed number, are dropped with their counts.
  // The returned object is the stored one, so callers can update it directly.
  player.raids.enemies = [enemy, ...enemiesOf(victim).filter((other) => other.uid !== uid)];
  return enemy;
}

export const runningWarrants = ({ world, now }: Scene) =>
  world.warrants.filter(({ until, troublesLeft }) => until > now && troublesLeft > 0);

/** The warrants that this player may act on: their own, and those of their guild. */
export function warrantsFor(visit: Visit): Warrant[] {
  const { uid, guildId } = visit.player;
  // Players without a guild share the id 0, so the test for a positive id keeps them from seeing
  // each other's warrants. A target does not see the warrant on themselves, even if their own
  // guild issued it.
  return runningWarrants(visit).filter(
    (one) => one.target !== uid && (one.by.uid === uid || (guildId > 0 && one.guildId === guildId)),
  );
}

export const warrantOn = (visit: Visit, uid: number) => warrantsFor(visit).find(({ target }) => target === uid);

/** No list of victims has beginners, so nobody could carry out a warrant on them. */
function isSpared(visit: Visit, uid: number) {
  // Townspeople are not spared, and neither is a uid for which no player is found.
  const town = isTownsperson(uid) ? null : visit.of(uid)?.player.town;
  return town ? isBeginner(town) : false;
}

function rankEntry(visit: Visit, person: Head): EnemyRankEntry {
  const running = warrantOn(visit, person.uid);
  return {
    ...headOf(person),
    hatred: hatredOf(findEnemy(visit, person.uid), visit.now),
    canRevenge: running ? 0 : 1,
    remain: running ? secondsTo(running.until, visit.now) : 0,
    wantedRemainCnt: running?.troublesLeft ?? 0,
    isSpared: isSpared(visit, person.uid),
  };
}

export const enemyHandlers = {
  "/attack/enemy-rank": (visit) => ({
    list: enemiesOf(visit)
      .flatMap(({ uid }) => findPerson(visit, uid) ?? [])
      .map((person) => rankEntry(visit, person)),
    wantedCard: visit.player.bag.wantedCard ?? 0,
  }),

  "/attack/show-enemy": (visit, { msgId }) => {
    const id = whole(msgId);
    const entry = visit.player.raids.incidents.find((incident) => incident.msgId === id)?.entry;
    if (!entry) throw new Refusal("raid_forgotten");
    // An incident can outlast its enemy record, which is dropped when hostility fades; the counts
    // then read 0.
    const { attackCnt = 0, attackGold = 0, adCnt = 0, adPerson = 0 } = findEnemy(visit, entry.uid) ?? {};
    const beWanted = warrantOn(visit, entry.uid) !== undefined;
    return {
      msgShowItem: entry,
      attackCnt,
      attackGold,
      adCnt,
      adPerson,
      beWanted,
      isSpared: isSpared(visit, entry.uid),
    };
  },

  "/attack/wanted": (visit, { fid }) => {
    const { player, world, now } = visit;
    const other = otherPlayer(visit, fid);
    const target = other.player.uid;
    // This asks for a stored record, not for remaining hostility, so an enemy who has faded to 0
    // but is not yet dropped still qualifies. All three refusals come before the charge, so they
    // cost no card.
    if (!findEnemy(visit, target)) throw new Refusal("raid_noEnemy");
    if (warrantOn(visit, target)) throw new Refusal("raid_wantedAlready");
    if (isSpared(visit, target)) throw new Refusal("raid_beginner");
    const paid = charge(visit, { wantedCard: 1 });
    const from = personOf(visit);
    const by = { uid: from.uid, name: from.name };
    const until = now + warrant.hours * hour;
    // Building the list from the running warrants also clears out those that have expired or are
    // used up.
    world.warrants = [
      ...runningWarrants(visit),
      { by, guildId: player.guildId, target, until, troublesLeft: warrant.troubles },
    ];
    sendNews(other, { from, content: "ui_msg19", harm: "wanted" });
    if (guildOf(visit)) postToGuild(visit, { type: ChatType.ChatGuildMsgWanted, content: other.player.account.name });
    visit.did("wanted");
    // Built after the warrant is stored, so the entry already shows canRevenge as 0 and the time
    // remaining.
    return { ...paid, item: rankEntry(visit, personOf(other)) };
  },
} satisfies Handlers;
