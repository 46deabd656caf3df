/*
 * Takes the player through the guild's activities: membership, sign-in, tasks, help, the octopus
 * and the race. The functions share no state beyond the mayor and can run separately. They mostly
 * fetch a list, skip what is already collected and claim what has reached its threshold.
 */
import type { Mayor } from "../Mayor.ts";

export function guildHall(mayor: Mayor) {
  if (!mayor.player.guildId) mayor.tries("choice", "/guild/join-auto");
  mayor.tries("claim", "/guild/sign");
  const { signBoxs, signCnt, expBoxs, guildDot } = mayor.look("/guild/show");
  for (const { id, got, need } of signBoxs)
    if (!got && signCnt >= need) mayor.tries("claim", "/guild/got-sign-box", { id });
  for (const { id, got, unlock } of expBoxs) if (!got && unlock) mayor.tries("claim", "/guild/got-exp-box", { id });
  if (guildDot.gift) mayor.tries("choice", "/guild/gift-box-get-all");
  if (guildDot.star)
    for (const { type } of mayor.look("/guild/star-show").guildStars) mayor.tries("claim", "/guild/star-got", { type });
}

export const guildDraw = (mayor: Mayor) => mayor.repeats("wheel", "/guild/shop-roll-new");

/** The day's task, and the requests of other members. */
export function guildTasks(mayor: Mayor) {
  const { task, taskList } = mayor.look("/guild/task-show");
  // A player without a task takes the first on the list and leaves finishing it to a later call.
  // For a task already held, finishing is tried without checking its progress.
  if (!task) mayor.tries("choice", "/guild/task-get", { id: taskList[0]?.id });
  else if (!task.got) mayor.tries("claim", "/guild/task-finish");
  // Fruit requests are answered by their own id, the others by slotId; fid is the member who asked
  // in both cases.
  for (const { id, uid: fid, type, slotId } of mayor.look("/guild/help-list").list) {
    if (type === "fruit") mayor.tries("claim", "/fruit/help-from-guild", { fid, id });
    else mayor.tries("claim", "/guild/help", { fid, id: slotId });
  }
}

export function guildBoss(mayor: Mayor) {
  for (const { id, got, costType } of mayor.look("/guild/octopus/show-task").tasks) {
    if (got) continue;
    if (costType === "video") mayor.watches("/guild/octopus/got-task-rewards", { id });
    else mayor.tries("claim", "/guild/octopus/got-task-rewards", { id });
  }
  // Runs until the server refuses, with a new random id each time. The loop has no other end.
  while (mayor.tries("wheel", "/guild/octopus/run", { id: mayor.random.whole(1, 5) }));
}

export function guildRace(mayor: Mayor) {
  const { run, score, scoreRewards } = mayor.look("/guild/race/show");
  // Score boxes are claimed before the check on run, so they can still be collected when no race
  // is on.
  for (const box of scoreRewards)
    if (!box.got && score >= box.score) mayor.tries("claim", "/guild/race/got-score-reward", { id: box.id });
  if (!run) return;
  mayor.tries("claim", "/guild/race-task/finish");
  // Tasks with time remaining are left out, and the lowest score wins: of 30, 10 and 20, the task
  // with 10 is accepted.
  const ready = mayor.look("/guild/race-task/show").taskBoards.filter(({ remain }) => !remain);
  const [easiest] = ready.sort((a, b) => a.score - b.score);
  if (easiest) mayor.tries("choice", "/guild/race-task/accept", { id: easiest.id });
}
