/*
 * Sets up a monthly points ladder for the season pass and turns the player's standing on it into
 * fields of the season reply.
 */
import type { Season } from "#battle/league/wire.ts";
import { everyMonth } from "../core/calendar.ts";
import { Ladder } from "../core/ladder.ts";
import type { Visit } from "../core/visit.ts";
import { passLevels, passPoints } from "./tables/league.ts";

export const pass = new Ladder("petFightPass", passLevels, { schedule: everyMonth });

/**
 * The final count is the score beyond the last level's need, held at 0 until that level is passed.
 */
export function passRecord(visit: Visit): Pick<Season, "battlePassNew" | "battlePassDot" | "battlePassTaskDot"> {
  const { score, hasReady } = pass.show(visit);
  return {
    battlePassDot: hasReady ? 1 : 0,
    battlePassTaskDot: [0, 0],
    battlePassNew: {
      totalScore: score,
      rewards: passLevels.map(({ id, need }) => ({ id, needScore: need })),
      final: { cnt: Math.max(0, score - passLevels.at(-1)!.need), max: passPoints.finalBox },
    },
  };
}
