/*
 * Builds the board record from the player's stored board and a set of defaults. The order of the
 * spreads decides the result, as later fields win: fixed values first, then what the features'
 * `record` functions give, then the pending event. So a pending `redBagList` replaces the empty
 * one, and `nextStealInfo` from the robberies replaces the gold of 0.
 */
import type { BoardBlock } from "#core/data/wire.ts";
import type { Visit } from "../core/visit.ts";
import { nextBet } from "./bet/feature.ts";
import { cellsOf } from "./cells.ts";
import { gather } from "./rules.ts";
import { factory } from "./woodFactory/tables.ts";

/**
 * `takeEvent` empties `board.event`, so these empty lists show again once an event is over.
 */
const quiet = {
  attackList: [],
  adList: [],
  redBagList: [],
  stealInfo: null,
  witch: { type: "", des: "", cnt: 0, stepIdx: 0 },
  windfall: 0,
  windfallGold: 0,
  woodCapacity: { remainCnt: 0, wood: 0 },
  lottery: { luckNum: 0, list: [], marquee: [] },
} satisfies Partial<BoardBlock>;

/** The race and the fruit order: neither has begun. */
const closed = {
  day3: { confId: 1, rewards: { gold: 3000 }, needStar: 5, star: 0, endRemain: 0, rank: 1, rankRewards: null },
  nextStealInfo: { gold: 0, headImg: "1" },
  fruit: { status: 1, backRemain: 0, boxes: [], bags: [0, 0, 0, 0], speedUpDiamond: 10, speedUpSecond: 600 },
} satisfies Partial<BoardBlock>;

/** The board as the client draws it. */
export function boardRecord(visit: Visit): BoardBlock {
  const { player } = visit;
  const { board } = player;
  const [idx, idx2] = board.dice;
  return {
    moves: board.moves,
    idx,
    idx2,
    step: board.step,
    stepStatus: board.kind,
    bet: board.bet,
    rollBet: board.bet,
    qipan: cellsOf(board),
    unlockBet: nextBet(player),
    woodFactoryWeights: factory.weights,
    ...closed,
    ...quiet,
    ...gather(visit, ({ record }) => record?.(visit)),
    ...board.event,
  };
}
