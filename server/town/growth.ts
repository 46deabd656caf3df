/*
 * Wraps a building action, measuring the town before and after it to report gold, prestige, income
 * and rivals overtaken. The action must change the player's town and bag in place, since both are
 * read again through the same references.
 */
import type { Growth } from "#town/wire.ts";
import { titleAt } from "../account/tables/titles.ts";
import { videoNew } from "../board/free/feature.ts";
import type { Visit } from "../core/visit.ts";
import { zoneRivals } from "../core/zones.ts";
import { lastingSpeed, speedOf } from "./income.ts";

/** Runs a building action, and adds the town's gains to its reply. */
export function grow<T extends object>(visit: Visit, build: () => T): T & Growth {
  const { town, bag } = visit.player;
  // The rankings leave out what runs out.
  const ranked = () => ({ speed: lastingSpeed(town), prestige: bag.prestige ?? 0 });
  // Both measurements use the same `visit.now`, so the difference comes from the action and not
  // from passing time.
  const [before, speedBefore] = [ranked(), speedOf(town, visit.now)];
  const reply = build();
  const [after, speed] = [ranked(), speedOf(town, visit.now)];
  const { prestige } = after;
  const rivals = zoneRivals(visit);
  // With 100 before and 150 after, rivals at 100 and 120 count, but one at 150 does not.
  const overtaken = (by: keyof typeof after) =>
    rivals.filter((rival) => rival[by] >= before[by] && rival[by] < after[by]).length;
  return {
    ...reply,
    gold: bag.gold ?? 0,
    wood: bag.wood ?? 0,
    prestige,
    title: titleAt(prestige),
    addRank: overtaken("prestige"),
    speed,
    addSpeed: speed - speedBefore,
    addSpeedRank: overtaken("speed"),
    videoNew: videoNew(visit),
  };
}
