/*
 * Holds the rules of the merge board, one for each kind of move. A rule first checks the move
 * against the game and returns either a refusal or a function that makes the change. `planMove`
 * stops there, which lets `dropMove` try out moves freely, while `applyMove` runs the change at
 * once. That matters because the changes hold on to cells found during the check, so nothing may
 * replace the board in between.
 */
import {
  canRise,
  cellWith,
  emptyCell,
  energyCost,
  infoOf,
  isFree,
  isLockable,
  isMovable,
  isRewardItem,
  isSame,
  isSellable,
  itemOf,
  needsOf,
  speedUpType,
} from "./items.ts";
import {
  type MergeAction,
  type MergeCell,
  type MergeGame,
  type MoveFields,
  type MoveKind,
  mergeIconStatus,
} from "./types.ts";

/** Why a move is not allowed, as a text key. */
export const refusals = {
  impossible: "mergeDes201",
  cooling: "tips47",
  noEnergy: "tips48",
  bagFull: "mergeDes164",
} as const;

export type MoveRefusal = (typeof refusals)[keyof typeof refusals];

/** Checks a move without changing anything; returns the change that it makes, or why it is refused. */
type Rule<Fields> = (game: MergeGame, move: Fields) => (() => void) | MoveRefusal;
type CellRule = Rule<{ pos1: string }>;

const { normal, mask, autoLock } = mergeIconStatus;
const { impossible } = refusals;
const noChange = () => {};
/**
 * The key must be one of the board's cells; the rules read the result without checking that it
 * exists.
 */
const at = ({ board }: MergeGame, key: string) => board[key]!;

/**
 * Builds a rule that empties a cell if `test` accepts what lies there.
 */
const removing =
  (test: (game: MergeGame, cell: MergeCell) => boolean): CellRule =>
  (game, { pos1 }) => {
    if (!test(game, at(game, pos1))) return impossible;
    return () => {
      game.board[pos1] = emptyCell();
    };
  };

const changingStatus =
  (from: mergeIconStatus, to: mergeIconStatus, test = (_cell: MergeCell) => true): CellRule =>
  (game, { pos1 }) => {
    const cell = at(game, pos1);
    // An empty cell has type 0 and is refused, even when its status matches `from`.
    if (!cell.type || cell.status !== from || !test(cell)) return impossible;
    return () => {
      cell.status = to;
    };
  };

const endCoolDown: CellRule = (game, { pos1 }) => {
  const { produce } = at(game, pos1);
  // Refuses a cell without a producer as well as one with 0 seconds left. `speedUpForVideo` relies
  // on this to go on to the next cell.
  if (!produce?.remain) return impossible;
  return () => {
    produce.remain = 0;
  };
};

/** Upgrades follow the server's tables, so the client shows them only with the reply. */
const upgrade: CellRule = (game, { pos1 }) => (at(game, pos1).produce ? noChange : impossible);

/**
 * The mapped type demands a rule for each `MoveKind`, so a new kind does not compile until it has
 * one here.
 */
const rules: { [Kind in MoveKind]: Rule<MoveFields[Kind]> } = {
  merge(game, { pos1, pos2 }) {
    const [source, target] = [at(game, pos1), at(game, pos2)];
    // The target may be masked or auto-locked, but the source must be movable.
    if (pos1 === pos2 || !isMovable(source) || target.status === mergeIconStatus.lock) return impossible;
    if (!isSame(source, target) || !canRise(game, target)) return impossible;
    return () => {
      game.board[pos1] = emptyCell();
      // Two items of level 3 leave one of level 4. `cellWith` gives it normal status, whatever the
      // target's was.
      game.board[pos2] = cellWith({ type: target.type, lvl: target.lvl + 1 });
    };
  },

  move(game, { pos1, pos2 }) {
    const [source, target] = [at(game, pos1), at(game, pos2)];
    if (pos1 === pos2 || !isMovable(source) || !(isMovable(target) || isFree(target))) return impossible;
    // Swaps whole cells, so status, producer and rewards travel along. A free target simply ends
    // up at `pos1`.
    return () => Object.assign(game.board, { [pos1]: target, [pos2]: source });
  },

  speedUpByItem(game, { pos1, pos2 }) {
    const [item, { produce }] = [at(game, pos1), at(game, pos2)];
    if (item.type !== speedUpType || !isMovable(item) || !produce?.remain) return impossible;
    return () => {
      // With 100 seconds left, an item worth 60 leaves 40, and one worth 200 leaves 0 rather than
      // a negative time.
      produce.remain = Math.max(0, produce.remain - (infoOf(game, item)?.speedUpSecond ?? 0));
      game.board[pos1] = emptyCell();
    };
  },

  moveToBag(game, { pos1 }) {
    const cell = at(game, pos1);
    const slot = game.bags.list.find(({ type }) => type === 0);
    if (!isMovable(cell)) return impossible;
    if (!slot) return refusals.bagFull;
    return () => {
      const { type, lvl, produce, rewardList } = cell;
      // `kept` saves the producer and rewards for `moveToBoard`. The status is not kept, so an
      // auto-locked item comes back normal.
      Object.assign(slot, { type, lvl, kept: { produce, rewardList } });
      game.board[pos1] = emptyCell();
    };
  },

  moveToBoard(game, { id, pos1 }) {
    const slot = game.bags.list.find((one) => one.id === id);
    if (!slot?.type || !isFree(at(game, pos1))) return impossible;
    return () => {
      game.board[pos1] = { ...cellWith(slot), ...slot.kept };
      Object.assign(slot, { type: 0, lvl: 0, kept: undefined });
    };
  },

  generate(game, { newUuid, pos1, pos2 }) {
    const producer = at(game, pos1);
    const { produce } = producer;
    const cost = energyCost(game, producer);
    if (!produce || !isMovable(producer)) return impossible;
    // Cooling is reported before missing energy, so a player who lacks both sees the cooling text.
    if (produce.remain > 0 || produce.nowCnt <= 0) return refusals.cooling;
    // A producer that costs 0 still needs one energy to be there, though none is taken.
    if (game.mergeEnergy.energy < Math.max(1, cost)) return refusals.noEnergy;
    // The producer's list fixes what comes next, and the move must name exactly that. Id 4003
    // becomes type 40, level 3.
    if (produce.list[0] !== newUuid || !isFree(at(game, pos2))) return impossible;
    return () => {
      produce.list.shift();
      produce.nowCnt--;
      game.mergeEnergy.energy -= cost;
      game.board[pos2] = cellWith(itemOf(newUuid));
    };
  },

  generateByRewardList(game, { newUuid, pos1, pos2 }) {
    const chest = at(game, pos1);
    const { rewardList = [] } = chest;
    if (!isMovable(chest) || rewardList[0] !== newUuid || !isFree(at(game, pos2))) return impossible;
    return () => {
      rewardList.shift();
      game.board[pos2] = cellWith(itemOf(newUuid));
      // The chest goes with its last reward: a list of two survives the first take and not the
      // second.
      if (!rewardList.length) game.board[pos1] = emptyCell();
    };
  },

  unlock(game, { id }) {
    const index = game.unlock.findIndex((region) => region.id === id);
    return index < 0 ? impossible : () => game.unlock.splice(index, 1);
  },

  finishOrder(game, { id, posList }) {
    const order = game.orders.find((one) => one.id === id);
    if (!order) return impossible;
    const needs = needsOf(order);
    const serves = (key: string, index: number) => isMovable(at(game, key)) && isSame(at(game, key), needs[index]!);
    // `posList` follows the order of the needs. The lengths are compared first, so that `serves`
    // never looks past the last need, and the set keeps one cell from serving two needs.
    if (posList.length !== needs.length || new Set(posList).size < needs.length || !posList.every(serves))
      return impossible;
    return () => {
      for (const key of posList) game.board[key] = emptyCell();
      game.orders.splice(game.orders.indexOf(order), 1);
    };
  },

  gotBox(game, { pos1 }) {
    // Boxes come out in order, and only the first can be placed.
    const [box] = game.mergeRewardBoxes;
    if (!box || !isFree(at(game, pos1))) return impossible;
    return () => {
      game.mergeRewardBoxes.shift();
      game.board[pos1] = cellWith(box);
    };
  },

  // Accepted without a change, so that `mergeAction` queues it and the server gets to answer.
  sync: () => noChange,
  gotElementReward: removing((_, cell) => isMovable(cell) && isRewardItem(cell)),
  sell: removing(isSellable),
  unlockElement: changingStatus(mask, normal),
  lockAuto: changingStatus(normal, autoLock, isLockable),
  unlockAuto: changingStatus(autoLock, normal),
  speedUpByGold: endCoolDown,
  speedUpByVideo: endCoolDown,
  upgradeProduce: upgrade,
  speedUpProduceFinish: upgrade,
  speedUpProduceUpgrade: upgrade,
};

/** The one place that says what a move does to the board: the client and the server both run it. */
export const planMove = <Kind extends MoveKind>(game: MergeGame, move: MergeAction<Kind>) =>
  rules[move.type](game, move);

/** Makes a move, or changes nothing and returns why not. */
export function applyMove(game: MergeGame, move: MergeAction): MoveRefusal | undefined {
  // When `refreshData` replays the pending moves it ignores the result, so a move that no longer
  // fits the new board is just left out of the picture.
  const change = planMove(game, move);
  if (typeof change === "string") return change;
  change();
  return undefined;
}

/** What dropping one cell's item on another cell does, if anything. */
export function dropMove(game: MergeGame, pos1: string, pos2: string) {
  // The order decides: equal items merge if they can rise, a speed-up item is spent on a cooling
  // producer, and only otherwise do the cells swap. The move is returned, not made.
  return (["merge", "speedUpByItem", "move"] as const)
    .map((type) => ({ type, pos1, pos2 }))
    .find((move) => typeof planMove(game, move) !== "string");
}
