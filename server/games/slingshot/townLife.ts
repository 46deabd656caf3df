import { lessonStage } from "#games/slingshot/wire.ts";
import { unixTime } from "../../core/clock.ts";
import { flagOf } from "../../core/replies.ts";
import { fixedRandom, townspeople } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { blockBetween } from "../../social/chat/conversations.ts";
import { anyIsland, hangingBoxes, islandOf, knockDown, takesGuests, waitMs } from "./island.ts";
import { isPlaying } from "./records.ts";
import { announceHit } from "./shots.ts";
import { townShots } from "./tables.ts";

/** Once in each waiting period a townsperson finds a new island and shoots down some of its boxes, or all. */
export function playAsTownsperson({ player: { slingshot, uid }, now }: Visit) {
  const period = Math.floor(now / waitMs);
  slingshot.guide = lessonStage.over;
  if (slingshot.seenRound === period) return;
  slingshot.seenRound = period;
  const random = fixedRandom(uid, `slingshot${period}`);
  const island = anyIsland(random);
  const isCleared = random.chance(townShots.clearedChance);
  island.boxes = island.boxes.map(() => flagOf(isCleared || random.chance(townShots.boxDownChance)));
  if (!island.boxes.includes(0)) island.replacedAt = (period + 1) * waitMs;
  slingshot.island = island;
}

/** A townsperson shoots down one of the player's boxes. Uses its own random source, so that dice rolls stay the same. */
export function shootAtPlayer(owner: Visit, at: number) {
  const island = islandOf(owner);
  const hanging = hangingBoxes(island);
  if (!isPlaying(owner) || !takesGuests(owner) || hanging.length <= townShots.boxesLeft) return;
  // A shot during the player's absence may date from before this island.
  if (at < island.foundAt) return;
  const random = fixedRandom(unixTime(at), "slingshot");
  const shooter = owner.of(random.pick(townspeople(owner)).uid);
  if (!shooter || blockBetween(shooter, owner)) return;
  const number = random.pick(hanging);
  announceHit(owner, shooter.player.uid, number, knockDown(island, number, shooter, random), at);
}
