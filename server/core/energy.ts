import { energy } from "../account/tables/settings.ts";
import { hiredUntil } from "../shop/privileges/perks.ts";
import { staff } from "../shop/privileges/tables.ts";
import { minute, secondsTo } from "./clock.ts";
import type { PlayerState } from "./state.ts";

/** The cap and the pace of regeneration, which a hired dice master improves. */
function limitsAt(player: PlayerState, now: number) {
  if (hiredUntil(player, "diceMaster") <= now) return energy;
  const { addEnergyMax, cutEnergyMinutes } = staff.diceMaster.skills;
  return { max: energy.max + addEnergyMax, everyMs: energy.everyMs - cutEnergyMinutes * minute };
}

/** Adds the energy regenerated since the player's last turn, up to the cap. */
export function regenerate(player: PlayerState, now: number) {
  const lastHired = hiredUntil(player, "diceMaster") - 1;
  if (player.energyAt && player.energyAt < lastHired && lastHired < now) regenerateUntil(player, lastHired);
  regenerateUntil(player, now);
}

function regenerateUntil(player: PlayerState, now: number) {
  const { max, everyMs } = limitsAt(player, now);
  const { bag } = player;
  const held = bag.energy ?? 0;
  if (held >= max) {
    player.energyAt = 0;
    return;
  }
  // If the clock was moved back, regeneration must not pause until it catches up.
  const since = Math.min(player.energyAt || now, now);
  const back = Math.floor((now - since) / everyMs);
  const isFull = held + back >= max;
  bag.energy = isFull ? max : held + back;
  player.energyAt = isFull ? 0 : since + back * everyMs;
}

/** Starts the timer if a turn has taken energy from a full bar. It rests until then, so that idle turns write nothing. */
export function startRegeneration(player: PlayerState, now: number) {
  if ((player.bag.energy ?? 0) < limitsAt(player, now).max) player.energyAt ||= now;
}

export function energyFields(player: PlayerState, now: number) {
  const { bag, energyAt } = player;
  const { max, everyMs } = limitsAt(player, now);
  return {
    energy: bag.energy ?? 0,
    maxEnergy: max,
    energyRemainSecond: (bag.energy ?? 0) < max ? secondsTo((energyAt || now) + everyMs, now) : 0,
  };
}
