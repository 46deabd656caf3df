import type { Flag, Rewards } from "#core/data/wire.ts";
import { boxCount, dropsByQuality, lessonStage, type SlingshotIsland } from "#games/slingshot/wire.ts";
import { worthOf } from "../../board/worth.ts";
import { hour, secondsTo } from "../../core/clock.ts";
import type { Random } from "../../core/random.ts";
import { fixedRandom } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { boxContents, hoursToNewIsland, qualities, visits } from "./tables.ts";

export interface Island {
  quality: number;
  boxes: Flag[];
  /** When it came at the end of a wait; otherwise 0. */
  foundAt: number;
  /** When a cleared island is replaced; 0 while boxes hang. */
  replacedAt: number;
  /** The shots that guests have fired here, by their uid. */
  shots: Record<number, number>;
}

export const waitMs = hoursToNewIsland * hour;

export const newIsland = (quality: number): Island => ({
  quality,
  boxes: Array(boxCount).fill(0),
  foundAt: 0,
  replacedAt: 0,
  shots: {},
});

export const anyIsland = (random: Random) => newIsland(random.pickBy(qualities, ({ weight }) => weight).quality);

/** The player's island; one whose wait is over is replaced first. */
export function islandOf({ player: { slingshot, uid }, now }: Visit) {
  const { replacedAt } = slingshot.island;
  // A separate random source: a login gets here too, and must not change later dice rolls.
  if (replacedAt && replacedAt <= now) {
    slingshot.island = { ...anyIsland(fixedRandom(uid, `island${replacedAt}`)), foundAt: replacedAt };
  }
  return slingshot.island;
}

export const hangingBoxes = ({ boxes }: Island) => boxes.flatMap((isDown, index) => (isDown ? [] : [index + 1]));

export function showIsland(owner: Visit): SlingshotIsland {
  const { quality, boxes, replacedAt } = islandOf(owner);
  return { quality, boxes: [...boxes], refreshRemain: secondsTo(replacedAt, owner.now) };
}

/** Guests may not shoot until the owner has had the lesson, which needs its boxes. */
export const takesGuests = ({ player }: Visit) => player.slingshot.guide >= lessonStage.refreshDue;

export function shotsLeft(owner: Visit, guestUid: number) {
  const island = islandOf(owner);
  return takesGuests(owner) ? Math.min(visits.shots - (island.shots[guestUid] ?? 0), hangingBoxes(island).length) : 0;
}

/** Takes a box off the island and returns what it holds for the shooter: one kind of reward. */
export function knockDown(island: Island, number: number, shooter: Visit, random = shooter.random): Rewards {
  island.boxes[number - 1] = 1;
  if (!island.boxes.includes(0)) island.replacedAt = shooter.now + waitMs;
  const { goldRolls } = qualities.find(({ quality }) => quality === island.quality)!;
  const contents: typeof boxContents.others = [
    { weight: boxContents.goldWeight, rewards: { gold: worthOf(shooter, "gold", goldRolls) } },
    ...dropsByQuality[island.quality]!.map((kind) => ({
      weight: boxContents.collectibleWeights[kind]!,
      rewards: { [`slingshot${kind}`]: 1 },
    })),
    ...boxContents.others,
  ];
  return { ...random.pickBy(contents, ({ weight }) => weight).rewards };
}
