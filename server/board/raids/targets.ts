import { type AdTarget, type AttackTarget, TargetReason } from "#board/raids/wire.ts";
import { findPerson, headOf, nearest, type Person, personOf } from "../../core/directory.ts";
import { whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Visit } from "../../core/visit.ts";
import { otherPlayer } from "../../social/otherPlayer.ts";
import { currentIsland } from "../../town/visit.ts";
import { takeEvent } from "../rules.ts";
import { enemiesOf, findEnemy, hatredOf, warrantOn, warrantsFor } from "./enemies.ts";
import { targets } from "./tables.ts";

export const openShopsOf = ({ player }: Visit) => currentIsland(player.town).shops.filter(({ isOpen }) => isOpen);

/**
 * People close to the player in prestige, in a random order; those whose face came before, or belongs to one of `chosen`,
 * stand at the end.
 */
export function neighbours(visit: Visit, chosen: number[] = []): Person[] {
  const faces = new Set(chosen.map((uid) => findPerson(visit, uid)?.headImg));
  const [apart, alike]: [Person[], Person[]] = [[], []];
  for (const person of visit.random.shuffle(nearest(visit, ({ prestige }) => prestige, targets.neighbours))) {
    (faces.has(person.headImg) ? alike : apart).push(person);
    faces.add(person.headImg);
  }
  return [...apart, ...alike];
}

/** The first of these players whom the raid suits; the others are not loaded. */
function choose(visit: Visit, uids: Iterable<number>, suits: (other: Visit) => boolean): Visit[] {
  const chosen: Visit[] = [];
  for (const uid of uids) {
    const other = visit.of(uid);
    if (other && suits(other)) chosen.push(other);
    if (chosen.length === targets.offered) break;
  }
  return chosen;
}

/** Rows for these players, for some enemies and for neighbours. Empty islands come last. */
function offer(visit: Visit, first: number[], suits = (_other: Visit) => true) {
  const enemies = visit.random.shuffle(enemiesOf(visit)).slice(0, targets.enemies);
  const known = [...first, ...enemies.map(({ uid }) => uid)];
  const uids = new Set([...known, ...neighbours(visit, known).map(({ uid }) => uid)]);
  return choose(visit, uids, suits)
    .map((other) => {
      const enemy = findEnemy(visit, other.player.uid);
      return {
        ...headOf(personOf(other)),
        isEmpty: openShopsOf(other).length ? (0 as const) : (1 as const),
        from: hatredOf(enemy, visit.now) ? TargetReason.revenge : TargetReason.plain,
        ...(enemy?.lastHurt && { lastHurt: enemy.lastHurt }),
      };
    })
    .sort((a, b) => a.isEmpty - b.isEmpty);
}

export function attackTargets(visit: Visit): AttackTarget[] {
  const wanted = warrantsFor(visit).map(({ target }) => target);
  return offer(visit, visit.random.shuffle(wanted).slice(0, targets.wanted)).map((row) => {
    const hatred = hatredOf(findEnemy(visit, row.uid), visit.now);
    const by = warrantOn(visit, row.uid)?.by;
    return {
      ...row,
      hatred,
      ...(by && { from: TargetReason.wanted, lastHurt: { type: "wanted", params: [by.name] } }),
    };
  });
}

/** An advert on somebody whose shops all carry one already could only fail. */
function hasRoomForAdvert(other: Visit) {
  const shops = openShopsOf(other);
  const { ads } = currentIsland(other.player.town);
  return shops.length === 0 || shops.some(({ id }) => !ads.some((ad) => ad.id === id));
}

export const advertTargets = (visit: Visit): AdTarget[] =>
  offer(visit, [], hasRoomForAdvert).map((row) => ({
    ...row,
    hurtHimCnt: visit.player.raids.harmed[row.uid] ?? 0,
    hurtMeCnt: findEnemy(visit, row.uid)?.hurtMeCnt ?? 0,
  }));

/** Ends the pending event with the player's choice. Refuses a target that it did not offer. */
export function takeChoice(visit: Visit, list: "attackList" | "adList" | "redBagList", fid: string | undefined) {
  const { event, bet } = takeEvent(visit, list);
  if (!event.some(({ uid }) => uid === whole(fid))) throw new Refusal("ui_dice25");
  return { other: otherPlayer(visit, fid), bet };
}

/** The same for a raid, which needs an open shop and counts as revenge on an enemy. */
export function beginRaid(visit: Visit, list: "attackList" | "adList", fid: string | undefined) {
  const { other: victim, bet } = takeChoice(visit, list, fid);
  if (!openShopsOf(victim).length) throw new Refusal("ui_dice25");
  const { uid } = victim.player;
  // Contact keeps the hostility from falling.
  const enemy = findEnemy(visit, uid);
  const hatred = hatredOf(enemy, visit.now);
  if (enemy && hatred) Object.assign(enemy, { hatred, contactAt: visit.now });
  return { victim, culprit: personOf(visit), bet };
}
