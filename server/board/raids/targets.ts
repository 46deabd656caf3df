import { type AdTarget, type AttackTarget, TargetReason } from "#board/raids/wire.ts";
import { findPerson, headOf, nearest, type Person, personOf } from "../../core/directory.ts";
import { whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { prestigeOf } from "../../core/wallet.ts";
import { guildOf } from "../../guild/guilds.ts";
import { friendsOf } from "../../social/friends/friendships.ts";
import { otherPlayer } from "../../social/otherPlayer.ts";
import { canSpoil, type Mischief, putInOrder } from "../../town/trouble.ts";
import { isBeginner, openShops } from "../../town/visit.ts";
import { takeEvent } from "../rules.ts";
import { enemiesOf, findEnemy, hatredOf, warrantOn, warrantsFor } from "./enemies.ts";
import { attackKinds, targets } from "./tables.ts";

/**
 * People close to the player in prestige, in a random order; townspeople whose face came before, or belongs to one of
 * `chosen`, stand at the end.
 */
export function neighbours(visit: Visit, chosen: number[] = []): Person[] {
  const faces = new Set(chosen.map((uid) => findPerson(visit, uid)?.headImg));
  const [apart, alike]: [Person[], Person[]] = [[], []];
  for (const person of visit.random.shuffle(nearest(visit, ({ prestige }) => prestige, targets.neighbours))) {
    (isTownsperson(person.uid) && faces.has(person.headImg) ? alike : apart).push(person);
    faces.add(person.headImg);
  }
  return [...apart, ...alike];
}

/** Their uids in a random order, players before townspeople. */
export const playersFirst = ({ random }: Visit, people: readonly { uid: number }[]) =>
  random
    .shuffle(people)
    .map(({ uid }) => uid)
    .sort((a, b) => Number(isTownsperson(a)) - Number(isTownsperson(b)));

/** Now and then a friend or a member of the guild has a place, if the towns are alike. */
function companion(visit: Visit): number[] {
  const { player, random } = visit;
  if (!random.chance(targets.companion)) return [];
  const members = (guildOf(visit)?.members ?? []).flatMap(({ uid }) => findPerson(visit, uid) ?? []);
  const own = prestigeOf(visit);
  const alike = [...friendsOf(visit), ...members].filter(
    ({ uid, prestige }) => uid !== player.uid && Math.max(prestige, own) <= targets.alike * Math.min(prestige, own),
  );
  return playersFirst(visit, alike).slice(0, 1);
}

/**
 * Whether a raid of these kinds can succeed; players who are beginners are spared. Townspeople clean up in time, so that
 * a warrant on one can be carried out.
 */
function suits({ player: { uid, town } }: Visit, kinds: readonly Mischief[]): boolean {
  if (!isTownsperson(uid)) return !isBeginner(town) && canSpoil(town, ...kinds);
  if (!canSpoil(town, ...kinds)) putInOrder(town);
  return true;
}

/** The first of these players whom the raid suits; the others are not loaded. */
function choose(visit: Visit, uids: Iterable<number>, kinds: readonly Mischief[]): Visit[] {
  const chosen: Visit[] = [];
  for (const uid of uids) {
    const other = visit.of(uid);
    if (other && suits(other, kinds)) chosen.push(other);
    if (chosen.length === targets.offered) break;
  }
  return chosen;
}

/** Rows for these players, for some enemies, a companion and neighbours. Empty towns come last. */
function offer(visit: Visit, first: number[], kinds: readonly Mischief[]) {
  const enemies = visit.random.shuffle(enemiesOf(visit)).slice(0, targets.enemies);
  const known = [...first, ...enemies.map(({ uid }) => uid), ...companion(visit)];
  const uids = new Set([...known, ...neighbours(visit, known).map(({ uid }) => uid)]);
  return choose(visit, uids, kinds)
    .map((other) => {
      const enemy = findEnemy(visit, other.player.uid);
      return {
        ...headOf(personOf(other)),
        isEmpty: openShops(other.player.town).length ? (0 as const) : (1 as const),
        from: hatredOf(enemy, visit.now) ? TargetReason.revenge : TargetReason.plain,
        ...(enemy?.lastHurt && { lastHurt: enemy.lastHurt }),
      };
    })
    .sort((a, b) => a.isEmpty - b.isEmpty);
}

export function attackTargets(visit: Visit): AttackTarget[] {
  const wanted = warrantsFor(visit).map(({ target }) => target);
  return offer(visit, visit.random.shuffle(wanted).slice(0, targets.wanted), attackKinds).map((row) => {
    const hatred = hatredOf(findEnemy(visit, row.uid), visit.now);
    const by = warrantOn(visit, row.uid)?.by;
    return {
      ...row,
      hatred,
      ...(by && { from: TargetReason.wanted, lastHurt: { type: "wanted", params: [by.name] } }),
    };
  });
}

export const advertTargets = (visit: Visit): AdTarget[] =>
  offer(visit, [], ["ad"]).map((row) => ({
    ...row,
    hurtHimCnt: visit.player.raids.harmed[row.uid] ?? 0,
    hurtMeCnt: findEnemy(visit, row.uid)?.hurtMeCnt ?? 0,
  }));

/**
 * Ends the pending event with the player's choice, and counts those on the list with less prestige. Refuses a target that
 * it did not offer.
 */
export function takeChoice(visit: Visit, list: "attackList" | "adList" | "redBagList", fid: string | undefined) {
  const { event, bet } = takeEvent(visit, list);
  const chosen = event.find(({ uid }) => uid === whole(fid));
  if (!chosen) throw new Refusal("ui_dice25");
  const poorer = event.filter(({ prestige }) => prestige < chosen.prestige).length;
  return { other: otherPlayer(visit, fid), bet, poorer };
}

/** The same for a raid, which needs an open shop and counts as revenge on an enemy. */
export function beginRaid(visit: Visit, list: "attackList" | "adList", fid: string | undefined) {
  const { other: victim, ...choice } = takeChoice(visit, list, fid);
  if (!openShops(victim.player.town).length) throw new Refusal("ui_dice25");
  const { uid } = victim.player;
  // Contact keeps the hostility from falling.
  const enemy = findEnemy(visit, uid);
  const hatred = hatredOf(enemy, visit.now);
  if (enemy && hatred) Object.assign(enemy, { hatred, contactAt: visit.now });
  return { victim, culprit: personOf(visit), ...choice };
}
