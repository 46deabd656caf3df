/*
 * Runs the life of a producer: its rounds of goods, the cool-down between them, and the paid steps
 * that raise its level. State lives in the cell's produce record, whose upgradeVals array mixes
 * fixed prices with two changing places, the steps done and the seconds left. Upkeep passes time
 * and then refills, while the replayed moves pay for steps, shorten them or finish the upgrade. A
 * level change replaces the whole record.
 */
import { cellWith, idOf, nearestFree, upgradeSteps } from "#merge/rules/items.ts";
import { refusals } from "#merge/rules/moves.ts";
import type { MergeCell, MergeItem, MergeProduce } from "#merge/rules/types.ts";
import { Refusal } from "../core/refusal.ts";
import type { Visit } from "../core/visit.ts";
import { charge } from "../core/wallet.ts";
import { scaledGold } from "../town/prizes.ts";
import { produceLvl, producerLevels, sampleLvl, speedUp, trades } from "./tables/chains.ts";

/** Places in `upgradeVals` that change. */
const stepsDone = 2;
/**
 * Zero here means that no step is running.
 */
const secondsLeft = 3;

/**
 * Level 4 reads the first entry. A lower level has none, so callers must hold an item that already
 * produces.
 */
const levelOf = ({ lvl }: MergeItem) => producerLevels[lvl - produceLvl]!;
export const tradeOf = ({ type, lvl }: MergeItem) =>
  lvl >= produceLvl ? trades.find(({ producer }) => producer === type) : undefined;

/**
 * Returns just the fields that change with a round, so that refillIfCooled can assign them over a
 * record without touching its upgrade progress.
 */
function nextRound(visit: Visit, producer: MergeItem) {
  const { count, weights } = levelOf(producer);
  const type = tradeOf(producer)!.goods;
  // The picked index is one below the level: weights of 80 and 20 give level 1 four times as often
  // as level 2.
  const draw = () => visit.random.pickBy([...weights.keys()], (index) => weights[index]!) + 1;
  return {
    nowCnt: count,
    list: Array.from({ length: count }, () => idOf({ type, lvl: draw() })),
    speedUpGold: scaledGold(visit, speedUp.goldPerSecond),
  };
}

/**
 * The round starts full and without a cool-down. The highest level has no step, and its zeros keep
 * levelUp from passing the end of the table.
 */
export function newProduce(visit: Visit, producer: MergeItem): MergeProduce {
  const { count, coolSeconds, step } = levelOf(producer);
  return {
    ...nextRound(visit, producer),
    maxCnt: count,
    remain: 0,
    maxRemain: coolSeconds,
    upgradeVals: step
      ? [step.diamond, step.heart, 0, 0, step.seconds, speedUp.diamondsPerSecond, producer.type, producer.lvl + 1]
      : [0, 0, 0, 0, 0, 0, 0, 0],
  };
}

/** Starts the cool-down of a producer that has given its last item. */
export function coolIfEmpty({ produce }: MergeCell) {
  // Must run straight after the item is taken and before the next upkeep, which would otherwise
  // find no time remaining and refill at once.
  if (produce?.nowCnt === 0) produce.remain = produce.maxRemain;
}

export function refillIfCooled(visit: Visit, cell: MergeItem & Pick<MergeCell, "produce">) {
  // Both must be zero: an empty producer with time remaining is still cooling.
  if (cell.produce?.nowCnt === 0 && cell.produce.remain === 0) Object.assign(cell.produce, nextRound(visit, cell));
}

export function passProducerTime(produce: MergeProduce, seconds: number) {
  const { upgradeVals } = produce;
  produce.remain = Math.max(0, produce.remain - seconds);
  // Without this return, an idle producer would gain a step at every call.
  if (upgradeVals[secondsLeft] === 0) return;
  upgradeVals[secondsLeft] = Math.max(0, upgradeVals[secondsLeft] - seconds);
  // Time beyond the end of the step is dropped: 90 seconds passed on a 60 second step finish that
  // one step. The level stays as it is even after the last step, until levelUp is called.
  if (upgradeVals[secondsLeft] === 0) upgradeVals[stepsDone]++;
}

/** A step paid in hearts takes its time; one paid in diamonds is done at once. */
export function payStep(visit: Visit, cell: MergeCell, useDiamond: boolean) {
  const { upgradeVals } = cell.produce!;
  const { step } = levelOf(cell);
  // Refuses at the highest level, during a running step, and when all steps are done and just the
  // level-up is due.
  if (!step || upgradeVals[secondsLeft] > 0 || upgradeVals[stepsDone] >= upgradeSteps)
    throw new Refusal(refusals.impossible);
  if (!useDiamond && (visit.player.bag.heart ?? 0) < step.heart) throw new Refusal("mergeDes200");
  charge(visit, useDiamond ? { diamond: step.diamond } : { heart: step.heart });
  if (useDiamond) endStep(visit, cell);
  else upgradeVals[secondsLeft] = step.seconds;
}

export function speedUpStep(visit: Visit, cell: MergeCell) {
  const left = cell.produce!.upgradeVals[secondsLeft];
  if (left === 0) throw new Refusal(refusals.impossible);
  // The price follows the time left: 600 seconds cost 30 diamonds.
  charge(visit, { diamond: Math.floor(left * speedUp.diamondsPerSecond) });
  endStep(visit, cell);
}

function endStep(visit: Visit, cell: MergeCell) {
  const { upgradeVals } = cell.produce!;
  upgradeVals[secondsLeft] = 0;
  // Unlike a step that runs out by itself, a last step ended by diamonds raises the level at once.
  if (++upgradeVals[stepsDone] === upgradeSteps) levelUp(visit, cell);
}

export function levelUp(visit: Visit, cell: MergeCell) {
  // The client can ask for this move directly, so the steps are checked here too.
  if (cell.produce!.upgradeVals[stepsDone] < upgradeSteps) throw new Refusal(refusals.impossible);
  cell.lvl++;
  // Comes after the level has risen, since the new record takes its count, cool-down and step
  // prices from the cell's level.
  cell.produce = newProduce(visit, cell);
}

/** Puts one of a producer's goods on the nearest free cell, and returns that cell's key; nothing on a full board. */
export function dropSample({ player }: Visit, producerKey: string): string | undefined {
  const { state } = player.merge;
  const trade = tradeOf(state.board[producerKey]!);
  const key = trade && nearestFree(state, producerKey);
  if (key) state.board[key] = cellWith({ type: trade.goods, lvl: sampleLvl });
  return key;
}
