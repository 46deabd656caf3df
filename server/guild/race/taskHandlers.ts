/*
 * Runs the life of a race task: it is accepted from a slot or taken over after being given up,
 * gains progress from the player's deeds, and is handed in, given up or torn up. Requests that
 * change something first make all their refusals, then charge, then change the team, and at last
 * push the news to the guild and reply with fresh counters or standings. countDeed and
 * handInFinished are called from elsewhere and do nothing, rather than refuse, when there is no
 * fitting task.
 */
import { outdated } from "#core/tables/limits.ts";
import { GuildPosition } from "#guild/wireRules.ts";
import type { Deed } from "../../core/deeds.ts";
import type { Handlers, Received } from "../../core/feature.ts";
import { byId, flag, whole } from "../../core/params.ts";
import { placeOf } from "../../core/places.ts";
import { Refusal } from "../../core/refusal.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import type { Visit } from "../../core/visit.ts";
import { charge } from "../../core/wallet.ts";
import { pushToGuild } from "../../social/chat/guild.ts";
import { membership } from "../guilds.ts";
import * as board from "./board.ts";
import { announceBoxes, pushDots } from "./dots.ts";
import { ownTeam } from "./enrolment.ts";
import { acceptRecord, counters, raceState, runningRecord, slotRecord, standings } from "./replies.ts";
import type { RunningTask, Task, Team } from "./state.ts";
import { lockedTexts, rules, taskKinds } from "./tables.ts";
import { findTeam, isRunning, runningTaskOf } from "./teams.ts";

/**
 * The gate for requests that change tasks. Showing the board goes through ownTeam alone, so it
 * also works between races.
 */
function racingTeam(visit: Visit) {
  const team = ownTeam(visit);
  if (!isRunning(visit)) throw new Refusal("guildMatch60");
  return team;
}

function ownTask(visit: Visit, team: Team) {
  const running = runningTaskOf(team, visit.player.uid);
  if (!running) throw new Refusal("guildMatch68");
  return running;
}

/**
 * The slot that holds a task, or the given-up task, that a request names. Refuses when another member was quicker, also
 * if the slot holds another task by now.
 */
function offerOf({ now }: Visit, team: Team, params: Received<"/guild/race-task/tear-up">) {
  const id = whole(params.id);
  // Slots are searched before given-up tasks, and a slot that is still waiting counts as not
  // there. A task that somebody is working on has no `uuid` and so cannot match.
  const offer =
    team.slots.find((slot) => slot.id === id && slot.readyAt <= now) ?? team.running.find(({ uuid }) => uuid === id);
  // The kind and level are compared only if the request names an `icon`; without one, the id alone
  // decides.
  const isOther = params.icon && offer && (params.icon !== offer.task.kind || whole(params.round) !== offer.task.level);
  if (!offer || isOther) throw new Refusal("guildMatch69", {}, outdated);
  return offer;
}

export function giveUpOwnTask(visit: Visit, team: Team, running: RunningTask) {
  const runningTask = runningRecord(visit, board.giveUp(team, running));
  pushToGuild(visit, "race:giveup-task", { runningTask });
  return { runningTask };
}

/**
 * The deed needs a place where this player can do it now; `null` means that there is none.
 */
const isPossible = (visit: Visit, kind: Task["kind"]) => placeOf(visit, taskKinds[kind].deed) !== null;

/** A new task that at least this member can do. */
const drawFor = (visit: Visit) =>
  board.drawTask(
    visit.random,
    board.allKinds.filter((kind) => isPossible(visit, kind)),
  );

function handIn(visit: Visit, team: Team, running: RunningTask) {
  // The points must be added first: the standings that are pushed and the boxes that are announced
  // are both read from the team afterwards.
  board.finishTask(team, running, visit.now);
  pushToGuild(visit, "race:finish-task", standings(visit, team));
  announceBoxes(visit, team, team.lastScore, (uid) => visit.of(uid));
}

/**
 * Does nothing without a complete task, so it can be called for any player. leaversBoxes calls it
 * before it collects the boxes, since these points may fill one more.
 */
export function handInFinished(visit: Visit) {
  const team = findTeam(visit, visit.player.guildId);
  const running = team && runningTaskOf(team, visit.player.uid);
  if (running && board.isComplete(running)) handIn(visit, team, running);
}

/**
 * Lets countDeed turn away deeds that no task asks for before it looks up a team.
 */
const countedDeeds = new Set(Object.values(taskKinds).map(({ deed }) => deed));

/** Counts a deed for the player's running task. */
export function countDeed(visit: Visit, deed: Deed, count: number) {
  const team = countedDeeds.has(deed) && findTeam(visit, visit.player.guildId);
  const running = team && runningTaskOf(team, visit.player.uid);
  // A complete task takes no more progress, so the pushes below stop once the target is reached.
  if (!running || taskKinds[running.task.kind].deed !== deed || board.isComplete(running)) return;
  const target = board.targetOf(running.task);
  // Anything above the target is lost: with a target of 40, progress 35 and a count of 10, the
  // result is 40.
  running.progress = Math.min(target, running.progress + count);
  visit.push("race:task-val", `${running.progress}/${target}`);
  if (board.isComplete(running)) pushDots(visit);
}

export const taskHandlers = {
  "/guild/race-task/show": (visit) => {
    const team = ownTeam(visit);
    // The player's own task comes first, where the list shows it without scrolling.
    const own = runningTaskOf(team, visit.player.uid);
    // Sorts a copy, so that the team's own list keeps its order. The sort is stable: the other
    // tasks stay as they were, and without an own task nothing moves.
    const running = [...team.running].sort((a, b) => Number(b === own) - Number(a === own));
    return {
      taskBoards: team.slots.map((slot) => slotRecord(visit, slot)),
      runningTask: running.map((one) => runningRecord(visit, one)),
      impossible: board.allKinds.filter((kind) => !isPossible(visit, kind)),
      ...counters(visit, team),
    };
  },

  "/guild/race-task/accept": (visit, { buy, ...choice }) => {
    const { uid } = visit.player;
    const team = racingTeam(visit);
    if (!board.mayAccept(visit, team, uid)) throw new Refusal("guild126");
    if (runningTaskOf(team, uid)) throw new Refusal("guildMatch73");
    const from = offerOf(visit, team, choice);
    const { feature } = taskKinds[from.task.kind];
    if (feature && !hasUnlocked(visit.player, feature)) throw new Refusal(lockedTexts[feature]);
    if (!isPossible(visit, from.task.kind)) throw new Refusal("guildMatch_nothingLeft");
    const { remainAccept, remainBuy, totalRemainCnt } = counters(visit, team);
    // Free tasks go first, whatever `buy` says. With all 7 used and 1 bought, the player may
    // accept one more, but only if the request agrees to pay.
    const hasOwnTurn = remainAccept > 0 || (flag(buy) && remainBuy > 0);
    // Only a task from a slot uses up the guild's total. A given-up one was counted when it left
    // its slot, so it can be taken over even when the total is 0.
    if (!hasOwnTurn || ("id" in from && !totalRemainCnt)) throw new Refusal("guildMatch_noTasks");
    // Paid first, so that the price does not count for the task.
    const paid = remainAccept > 0 ? {} : charge(visit, { diamond: rules.buyCost });
    // The slot gets its next task here, drawn from the kinds that this member can do; a given-up
    // task leaves the slots as they are.
    const running =
      "id" in from ? board.takeSlot(team, uid, from, drawFor(visit), visit.now) : board.retake(team, uid, from);
    const record = acceptRecord(visit, team, running, from);
    pushToGuild(visit, "race:accept-task", record);
    pushDots(visit);
    // The guild is sent `record` without the personal counters; these go only to the player who
    // accepted.
    return { ...paid, ...record, ...counters(visit, team) };
  },

  "/guild/race-task/refresh": (visit, { id }) => {
    const team = racingTeam(visit);
    const slot = byId(team.slots, id);
    // A slot that is already open is refused before the charge, so nobody pays for nothing.
    if (slot.readyAt <= visit.now) throw new Refusal("guildMatch72");
    const paid = charge(visit, { diamond: rules.refreshCost });
    // Zero lies before any `now`, so offerOf finds the slot at once. Only the wait ends; the task
    // in it stays the same.
    slot.readyAt = 0;
    const taskBoard = slotRecord(visit, slot);
    pushToGuild(visit, "race:refresh-task", { taskBoard });
    return { ...paid, taskBoard, ...counters(visit, team) };
  },

  "/guild/race-task/giveup": (visit) => {
    const team = racingTeam(visit);
    const reply = giveUpOwnTask(visit, team, ownTask(visit, team));
    pushDots(visit);
    return reply;
  },

  "/guild/race-task/finish": (visit) => {
    const team = racingTeam(visit);
    const running = ownTask(visit, team);
    if (!board.isComplete(running)) throw new Refusal("guildMatch_notDone");
    handIn(visit, team, running);
    return raceState(visit, team);
  },

  "/guild/race-task/tear-up": (visit, choice) => {
    membership(visit, GuildPosition.viceLeader);
    const team = racingTeam(visit);
    if (team.tornUp >= rules.tearUps) throw new Refusal("guildMatch_noTearUps");
    const offer = offerOf(visit, team, choice);
    // Counted after offerOf, so a request that comes too late uses up no tear-up.
    team.tornUp++;
    // `readyAt` is left alone, so the new task can be accepted right away.
    if ("id" in offer) offer.task = drawFor(visit);
    else {
      board.removeTask(team, offer);
      // Gives the task back to the guild's total, as it was counted when it was accepted. A task
      // torn up in its slot was never counted.
      team.taken--;
    }
    const change = "id" in offer ? { taskBoard: slotRecord(visit, offer) } : { deleteRunningTaskId: offer.uuid };
    pushToGuild(visit, "race:tear-up-task", change);
    return { ...change, ...counters(visit, team), configAcceptCnt: board.tasksPerMember };
  },
} satisfies Handlers;
