/*
 * Offers the daily tasks that give boss energy, paid with an advert, guild coins or dice used.
 * Progress comes from the player's fight and claims from the daily counters, and `taskRecords`
 * joins both afresh for each reply, dot and claim.
 */
import type { OctopusTaskRecord } from "#guild/boss/wire.ts";
import { earn } from "../../core/earn.ts";
import { byId } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { leftToday, useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant } from "../../core/wallet.ts";
import { guildOf, membership } from "../guilds.ts";
import { bossOf, refuseDefeated } from "./boss.ts";
import { energyTasks } from "./tables.ts";

const claimKey = (id: number) => `bossEnergy${id}`;

/**
 * Progress stops at the goal: 250 dice show as 100 of 100 and as 250 of 300. One claim a day is
 * allowed, so `got` is 0 while it is left and 1 afterwards.
 */
export const taskRecords = (visit: Visit): OctopusTaskRecord[] =>
  energyTasks.map((task) => ({
    ...task,
    taskVal: task.costType === "useDice" ? Math.min(visit.player.bossFight.diceUsed, task.costNum) : 0,
    got: 1 - leftToday(visit, claimKey(task.id), 1),
  }));

const isReady = ({ costType, got, taskVal, costNum }: OctopusTaskRecord) =>
  costType === "useDice" && !got && taskVal >= costNum;

/** Only energy that is already earned lights the dot, not what is for sale. */
export const taskDot = (visit: Visit) => Number(taskRecords(visit).some(isReady));

export function countDice(visit: Visit, count: number) {
  const hadDot = taskDot(visit);
  visit.player.bossFight.diceUsed += count;
  // Pushes just when the dot goes from off to on, as when 90 dice become 110. Without a guild the
  // dice still count, but silently.
  if (hadDot || !taskDot(visit) || !guildOf(visit)) return;
  visit.push("guildOctopus:dot", "");
  visit.push("guild:dot-enter", "");
}

function pay(visit: Visit, task: OctopusTaskRecord) {
  if (task.costType === "guildCoin") return charge(visit, { guildCoin: task.costNum });
  if (!isReady(task)) throw new Refusal("guildOctopus_taskOpen");
  return {};
}

/** Returns the rewards with the new totals. */
export function claimTask(visit: Visit, id: string | undefined, rewardType: string | undefined) {
  // Taken before the claim is counted: `pay` needs `got` to be 0 still, and a fresh record would
  // make every dice task look unready.
  const task = byId(taskRecords(visit), id);
  // Nothing is sold that only the next boss could use: midnight takes it away.
  if (task.costType !== "useDice") refuseDefeated(bossOf(visit, membership(visit).guild));
  useToday(visit, claimKey(task.id), 1);
  if (task.costType !== "video") return { ...pay(visit, task), ...grant(visit, task.rewards) };
  const { paid, give } = earn(visit, rewardType);
  return { ...paid, ...give(task.rewards) };
}
