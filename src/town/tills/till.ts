import type { IslandBuild } from "#core/data/wire.ts";
import { Global } from "#core/state/Global.ts";
import { clamp, clock } from "#engine";

/** The coins in a shop's till now, extrapolated from its record. */
export function tillOf({ id, petVals }: Pick<IslandBuild, "id" | "petVals">) {
  const [, , , stored = 0, coins = 0, step = 0, untilFull = 0] = petVals;
  const since = clock.now / 1000 - (Global.goldPetCoinGetTime[id] ?? clock.now / 1000);
  const steps = step > 0 ? clamp(since, 0, untilFull) / step : 0;
  const isFull = since >= untilFull;
  return {
    // The step that fills the till may be a short one.
    gold: Math.floor(stored + (isFull ? steps : Math.floor(steps)) * coins),
    perMinute: step > 0 ? (60 / step) * coins : 0,
    /** How far the next coins have come, from 0 to 1. */
    progress: steps % 1,
    isFull,
  };
}
