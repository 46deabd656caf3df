/*
 * Plays the merge board by planning moves on a copy and sending them to the server in batches. A
 * generator proposes moves in order of preference, the shared rules pick the first that is
 * allowed, and applying it to the copy sets up the next choice. Each batch starts from a freshly
 * fetched board, so anything the plan could not foresee is corrected between batches. Free and
 * bought energy and the improvements come before the batches, and newly found items are collected
 * at the end.
 */
import {
  findKey,
  findPair,
  isFree,
  isMovable,
  isNeeded,
  isRewardItem,
  isSellable,
  needsOf,
  servingKeys,
  speedUpPrice,
  upgradeSteps,
} from "#merge/rules/items.ts";
import { applyMove, planMove } from "#merge/rules/moves.ts";
import { batchLimit } from "#merge/rules/records.ts";
import type { MergeAction, MergeGame } from "#merge/rules/types.ts";
import { tradeOf } from "../../../server/merge/producers.ts";
import { byDiamonds, byVideo } from "../../../server/merge/tables/supplies.ts";
import type { Mayor } from "../Mayor.ts";

/** Moves that make sense now, the best first. Not all of them are allowed. */
function* usefulMoves(mayor: Mayor, game: MergeGame): Generator<MergeAction> {
  // The keys line up with the order's needs, one entry per need, undefined where the board has no
  // item for it. The code below relies on that alignment.
  const served = game.orders.map((order) => ({ order, keys: servingKeys(game, order) }));
  for (const { order, keys } of served)
    yield { type: "finishOrder", id: order.id, posList: keys.filter((key) => key !== undefined) };
  // The cells set aside for orders are compared by identity, so this list must hold the board's
  // own objects, not copies.
  const kept = served.flatMap(({ keys }) => keys.map((key) => key && game.board[key]));
  const pair = findPair(game, (cell) => kept.includes(cell));
  if (pair) yield { type: "merge", pos1: pair.from, pos2: pair.to };
  const cells = Object.entries(game.board).filter(([, cell]) => isMovable(cell));
  for (const [pos1, cell] of cells) if (isRewardItem(cell)) yield { type: "gotElementReward", pos1 };
  const pos2 = findKey(game, isFree);
  // On a full board nothing new can be placed, so the remaining moves are sales of spare items,
  // lowest level first, and the generator stops here.
  if (!pos2) {
    const spare = cells.filter(([, cell]) => isSellable(game, cell) && !isNeeded(game, cell));
    for (const [pos1] of spare.sort(([, a], [, b]) => a.lvl - b.lvl)) yield { type: "sell", pos1 };
    return;
  }
  for (const [pos1, { rewardList: [newUuid] = [] }] of cells)
    if (newUuid) yield { type: "generateByRewardList", pos1, pos2, newUuid };
  yield { type: "gotBox", pos1: pos2 };
  // Keeps the needs that have no key at the same index: with keys ["12", undefined], the second
  // need remains.
  const wanted = served.flatMap(({ order, keys }) => needsOf(order).filter((_, index) => !keys[index]));
  for (const { type } of wanted.sort((a, b) => a.lvl - b.lvl)) {
    for (const [pos1, { produce }] of cells.filter(([, cell]) => tradeOf(cell)?.goods === type)) {
      // With less than 2 energy the producer is passed over entirely, so no item or gold goes into
      // speeding it up.
      if (!produce || game.mergeEnergy.energy < 2) continue;
      yield { type: "generate", pos1, pos2, newUuid: produce.list[0] ?? 0 };
      // Speed-ups come after the generate move for the same producer, so they get their turn only
      // when that move is not allowed.
      for (const [item] of cells) yield { type: "speedUpByItem", pos1: item, pos2: pos1 };
      // Gold is used if the price is at most a tenth of what the mayor has: a price of 50 needs
      // 500.
      if (speedUpPrice(produce) <= mayor.has("gold") / 10) yield { type: "speedUpByGold", pos1 };
    }
  }
}

/** Plays ahead on the client's board, as far as it can be known. */
function planMoves(mayor: Mayor, game: MergeGame): MergeAction[] {
  const moves: MergeAction[] = [];
  while (moves.length < batchLimit) {
    // A string from planMove means the move is refused. The moves are collected anew each round
    // because applyMove has changed the board.
    const move = [...usefulMoves(mayor, game)].find((one) => typeof planMove(game, one) !== "string");
    if (!move) break;
    applyMove(game, move);
    moves.push(move);
  }
  return moves;
}

/** Clouds that may be lifted, and producers whose next step can be paid in hearts. */
function improvements(mayor: Mayor, { unlock, board }: MergeGame): MergeAction[] {
  const clouds = unlock.filter(({ needPrestige }) => needPrestige <= mayor.has("prestige"));
  const steps = Object.entries(board).flatMap(([pos1, { produce }]): MergeAction[] => {
    // The values are read by position. A cell without a producer or upgrade values gets 0 hearts
    // and yields no step.
    const [, hearts = 0, stepsDone, secondsLeft] = produce?.upgradeVals ?? [];
    if (stepsDone === upgradeSteps) return [{ type: "speedUpProduceFinish", pos1 }];
    return hearts && hearts <= mayor.has("heart") && !secondsLeft
      ? [{ type: "upgradeProduce", pos1, useDiamond: 0 }]
      : [];
  });
  return [...clouds.map(({ id }): MergeAction => ({ type: "unlock", id })), ...steps];
}

/**
 * Returns false for an empty list or a reply with errTip; the loop in merge depends on this to
 * stop.
 */
function send(mayor: Mayor, moves: MergeAction[]) {
  if (!moves.length) return false;
  const { lastSeq } = mayor.player.merge;
  // Sequence numbers continue from the last one on record: after 40, three moves get 41, 42 and
  // 43.
  const actionList = JSON.stringify(moves.map((move, index) => ({ ...move, seq: lastSeq + index + 1 })));
  const { errTip } = mayor.look("/merge/action", { actionList });
  mayor.spend("mergeMove", moves.length);
  return !errTip;
}

export function merge(mayor: Mayor) {
  // Planning changes the board it is given, so each caller gets its own copy of the current state.
  const board = () => structuredClone(mayor.look("/merge/show", { actionList: "null" }));
  if (mayor.onceToday("merge")) {
    mayor.tries("claim", "/merge/got-gift-free-energy");
    mayor.tries("claim", "/merge/got-energy", { id: byVideo.id });
  }
  if (mayor.treats("mergeEnergy", byDiamonds.diamonds))
    mayor.tries("claim", "/merge/got-energy", { id: byDiamonds.id });
  send(mayor, improvements(mayor, board()));
  while (send(mayor, planMoves(mayor, board())));
  for (const [id, state] of Object.entries(mayor.player.merge.found))
    if (state === 1) mayor.tries("tap", "/merge/got-unlock-atlas-rewards", { id });
}
