import { systemUnlock } from "../../../server/hud/unlock/feature.ts";
import type { Mayor } from "../Mayor.ts";

/** Opens what can be opened, as the announcements have the player do. */
export function unlocks(mayor: Mayor) {
  const due = systemUnlock(mayor.player).running.filter(({ canUnlock }) => canUnlock);
  mayor.mostAnnounced = Math.max(mayor.mostAnnounced, due.length);
  for (const { system } of due) if (mayor.tries("choice", "/system-unlock/unlock", { system })) mayor.reach(system);
}

/** Null when there are none left. */
export function currentGoal(mayor: Mayor) {
  const { newGoal } = mayor.look("/new-goal/show");
  return newGoal?.finish ? null : newGoal;
}

/** Collects what the goals pay, also in the middle of building. */
export function goals(mayor: Mayor) {
  const { place } = mayor;
  mayor.place = "goals";
  mayor.repeats("claim", "/new-goal/got-reward");
  if (!currentGoal(mayor)) mayor.reach("last goal");
  mayor.place = place;
}

export function investment(mayor: Mayor) {
  if (!mayor.player.invest.got1) mayor.tries("claim", "/invest/got1");
  if (!mayor.player.invest.got2) mayor.tries("claim", "/invest/got2");
}
