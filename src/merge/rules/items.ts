import {
  type MergeCell,
  type MergeGame,
  type MergeItem,
  type MergeItemId,
  type MergeOrder,
  type MergeProduce,
  type MergeState,
  mergeIconStatus,
} from "./types.ts";

export const rows = 8;
export const columns = 7;
export const chestType = 12;
export const speedUpType = 17;
export const upgradeSteps = 4;
export const mostBagSlots = 23;
const firstGoodsType = 40;

export const cellKeys = Array.from(
  { length: rows * columns },
  (_, index) => `${Math.floor(index / columns) + 1}${(index % columns) + 1}`,
);
export const rowOf = (key: string) => Number(key[0]);
export const columnOf = (key: string) => Number(key[1]);

export const idOf = ({ type, lvl }: MergeItem): MergeItemId => type * 100 + lvl;
export const itemOf = (id: MergeItemId): MergeItem => ({ type: Math.floor(id / 100), lvl: id % 100 });
export const cellWith = ({ type, lvl }: MergeItem): MergeCell => ({ type, lvl, status: mergeIconStatus.normal });
export const emptyCell = () => cellWith({ type: 0, lvl: 0 });

export const isSame = (a: MergeItem, b: MergeItem) => a.type === b.type && a.lvl === b.lvl;
export const isRewardItem = ({ type }: MergeItem) => type > chestType && type < firstGoodsType && type !== speedUpType;
export const isFree = ({ type, status }: MergeCell) => type === 0 && status === mergeIconStatus.normal;
export const isMovable = ({ type, status }: MergeCell) =>
  type > 0 && (status === mergeIconStatus.normal || status === mergeIconStatus.autoLock);
export const isLockable = (cell: MergeCell) => !isRewardItem(cell) && !cell.produce && !cell.rewardList?.length;

/** Whether the player has another item of this chain that is at least as high. */
const isSurplus = ({ board, bags }: MergeState, cell: MergeCell) =>
  [...Object.values(board).filter(isMovable), ...bags.list].some(
    (other) => other !== cell && other.type === cell.type && other.lvl >= cell.lvl,
  );

/** Producers would otherwise fill the board for good, but the best of each chain stays. */
export const isSellable = (game: MergeState, cell: MergeCell) =>
  cell.status === mergeIconStatus.normal && cell.type >= firstGoodsType && (!cell.produce || isSurplus(game, cell));

/** Whether two of this item make a higher one. */
export const canRise = (game: MergeGame, { type, lvl }: MergeItem) =>
  type !== chestType && lvl < (game.elementMaxLvlConfig[type] ?? 0);

export const infoOf = ({ atlas }: MergeGame, { type, lvl }: MergeItem) =>
  atlas.find((chain) => chain.type === type)?.list.find((info) => info.lvl === lvl);

export const energyCost = (game: MergeGame, producer: MergeItem) => infoOf(game, producer)?.cost ?? 1;
export const speedUpPrice = ({ remain, speedUpGold }: MergeProduce) => Math.ceil(remain * speedUpGold);

export const findKey = ({ board }: MergeState, test: (cell: MergeCell, key: string) => boolean) =>
  Object.keys(board).find((key) => test(board[key]!, key));

export const needsOf = (order: MergeOrder) => order.need.slice(0, 2);
export const isNeeded = ({ orders }: MergeState, item: MergeItem) =>
  orders.some((order) => needsOf(order).some((need) => isSame(need, item)));

/** The cell that serves each need of an order, if any. One cell serves one need only. */
export function servingKeys(game: MergeState, order: MergeOrder) {
  const keys: (string | undefined)[] = [];
  for (const need of needsOf(order))
    keys.push(findKey(game, (cell, key) => isMovable(cell) && isSame(cell, need) && !keys.includes(key)));
  return keys;
}

/** Orders that can be claimed come first, then those with one need served. */
export function sortOrders(game: MergeState) {
  const rank = (order: MergeOrder) => {
    const keys = servingKeys(game, order);
    return keys.every(Boolean) ? 999 : keys.filter(Boolean).length;
  };
  return game.orders.sort((a, b) => rank(b) - rank(a));
}

/** Of equally near cells, the one with the lowest key. */
export function nearestFree({ board }: MergeState, from: string): string | undefined {
  const away = (key: string) => (rowOf(key) - rowOf(from)) ** 2 + (columnOf(key) - columnOf(from)) ** 2;
  return cellKeys.filter((key) => isFree(board[key]!)).sort((a, b) => away(a) - away(b))[0];
}

/** The pair that the hint shows and auto merge takes: the lowest item first. A veiled item is only ever the partner. */
export function findPair(game: MergeGame, skips: (cell: MergeCell) => boolean = () => false) {
  const { normal, mask } = mergeIconStatus;
  const partners = Object.entries(game.board).filter(
    ([, cell]) => (cell.status === normal || cell.status === mask) && canRise(game, cell) && !skips(cell),
  );
  const sources = partners.filter(([, cell]) => cell.status === normal).sort(([, a], [, b]) => idOf(a) - idOf(b));
  for (const [from, item] of sources) {
    const partner = partners.find(([key, cell]) => key !== from && isSame(cell, item));
    if (partner) return { from, to: partner[0] };
  }
  return undefined;
}
