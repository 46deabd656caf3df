/*
 * Claims contest rewards and moves the player on through the stages of a contest. Where the next
 * request depends on progress, the function looks up the state first; elsewhere it just tries and
 * ignores the result.
 */
import { status } from "../../../server/contests/comparison/race.ts";
import type { Mayor } from "../Mayor.ts";

export function limitRank(mayor: Mayor) {
  mayor.tries("claim", "/limit-rank/got-stage-rewards");
  mayor.tries("claim", "/limit-rank/got-end-rewards");
}

export function prestigeRace(mayor: Mayor) {
  // The status is read once, so a call takes at most one of these steps: after an unlock, joining
  // waits for the next call.
  const now = mayor.look("/selection-new/show").selectionNew?.status;
  if (now === status.unlockable && mayor.tries("choice", "/selection-new/unlock")) mayor.reach("prestige race");
  if (now === status.open) mayor.tries("choice", "/selection-new/join");
  if (now === status.finished) mayor.tries("choice", "/selection-new/got-rewards");
  if (now === status.failed) mayor.tries("tap", "/selection-new/leave");
}

export function selection(mayor: Mayor) {
  mayor.tries("choice", "/selection/got-rank-reward");
  if (mayor.look("/selection/open").hideRemain) mayor.tries("choice", "/selection/start");
}

export function mayorPass(mayor: Mayor) {
  mayor.watches("/battle-pass/video");
  const { level, video, rewardsList } = mayor.look("/battle-pass/show");
  // A row counts once its id is below the level: at level 5 that is row 4, not row 5. Its special
  // reward also needs enough videos, so with 3 watched, a row asking for 4 is due only if its free
  // reward is still open.
  const isDue = rewardsList.some(
    ({ id, got: [free, special], ...row }) => id < level && (!free || (!special && row.video <= video)),
  );
  if (isDue) mayor.tries("claim", "/battle-pass/got-all-reward");
}

export function rankings(mayor: Mayor) {
  if (!mayor.onceToday("likes")) return;
  for (const type of ["prestige", "speed", "pet"])
    mayor.tries("claim", "/rank/like", { type, fid: mayor.look("/rank/zone-show", { type }).list[0]?.uid });
}
