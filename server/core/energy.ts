import { energy } from "../account/tables/settings.ts";
import { secondsTo } from "./clock.ts";
import type { PlayerState } from "./state.ts";

/** Adds the energy regenerated since the player's last turn, up to the cap. */
export function regenerate(player: PlayerState, now: number) {
  const { bag } = player;
  const held = bag.energy ?? 0;
  if (held >= energy.max) {
    player.energyAt = 0;
    return;
  }
  // If the clock was moved back, regeneration must not pause until it catches up.
  const since = Math.min(player.energyAt || now, now);
  const back = Math.floor((now - since) / energy.everyMs);
  const isFull = held + back >= energy.max;
  bag.energy = isFull ? energy.max : held + back;
  player.energyAt = isFull ? 0 : since + back * energy.everyMs;
}

/** Starts the timer if a turn has taken energy from a full bar. It rests until then, so that idle turns write nothing. */
export function startRegeneration(player: PlayerState, now: number) {
  if ((player.bag.energy ?? 0) < energy.max) player.energyAt ||= now;
}

export const energyFields = ({ bag, energyAt }: PlayerState, now: number) => ({
  energy: bag.energy ?? 0,
  maxEnergy: energy.max,
  energyRemainSecond: (bag.energy ?? 0) < energy.max ? secondsTo((energyAt || now) + energy.everyMs, now) : 0,
});
