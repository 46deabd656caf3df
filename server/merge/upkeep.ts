import { chestType, idOf, isMovable, itemOf } from "#merge/rules/items.ts";
import type { MergeEnergyRecord, MergeState } from "#merge/rules/types.ts";
import type { Visit } from "../core/visit.ts";
import { fillOrders } from "./orders.ts";
import { newProduce, passProducerTime, refillIfCooled, tradeOf } from "./producers.ts";
import { energy } from "./tables/board.ts";
import { chests } from "./tables/chains.ts";

function passEnergyTime(record: MergeEnergyRecord, seconds: number) {
  if (record.energy >= energy.max) {
    record.energyRemainSecond = 0;
    return;
  }
  const waited = energy.everySeconds - (record.energyRemainSecond || energy.everySeconds) + seconds;
  record.energy = Math.min(energy.max, record.energy + Math.floor(waited / energy.everySeconds));
  record.energyRemainSecond = record.energy < energy.max ? energy.everySeconds - (waited % energy.everySeconds) : 0;
}

/** Whether the energy has filled up by now. Changes nothing. */
export function isEnergyFull({ player: { merge }, now }: Visit): boolean {
  const record = { ...merge.state.mergeEnergy };
  passEnergyTime(record, Math.max(0, Math.floor((now - merge.countedAt) / 1000)));
  return record.energy >= energy.max;
}

/** An older board hid an item that does not exist in place of this one. */
const misprint = { type: 180, meant: 54 };

function mend({ board, bags }: MergeState) {
  for (const item of [...Object.values(board), ...bags.list])
    if (item.type === misprint.type) item.type = misprint.meant;
}

/** What a chest may hand out: no parts of a producer that the player has, since two of one kind are of no use. */
function contentsOf({ board, bags }: MergeState, items: readonly number[]) {
  const held = [...Object.values(board).filter(isMovable), ...bags.list];
  return items.filter((id) => !held.some((one) => tradeOf(one) && one.type === itemOf(id).type));
}

/** Brings the game up to now, and adds what only the server decides: producers' and chests' contents, and new orders. */
export function keepUp(visit: Visit) {
  const { merge } = visit.player;
  const { bags, board, mergeEnergy } = merge.state;
  const since = Math.min(merge.countedAt || visit.now, visit.now);
  const seconds = Math.floor((visit.now - since) / 1000);
  merge.countedAt = since + seconds * 1000;
  passEnergyTime(mergeEnergy, seconds);
  mend(merge.state);
  for (const cell of Object.values(board).filter(isMovable)) {
    merge.found[idOf(cell)] ??= 1;
    if (cell.produce) passProducerTime(cell.produce, seconds);
    else if (tradeOf(cell)) cell.produce = newProduce(visit, cell);
    refillIfCooled(visit, cell);
    if (cell.type !== chestType) continue;
    const { count, items } = chests[cell.lvl - 1]!;
    const contents = contentsOf(merge.state, items);
    cell.rewardList ??= Array.from({ length: count }, () => visit.random.pick(contents));
  }
  for (const { type, lvl, kept } of bags.list) {
    if (!kept?.produce) continue;
    passProducerTime(kept.produce, seconds);
    refillIfCooled(visit, { type, lvl, produce: kept.produce });
  }
  fillOrders(visit);
}

export function addMergeEnergy(visit: Visit, count: number) {
  keepUp(visit);
  const { mergeEnergy } = visit.player.merge.state;
  mergeEnergy.energy += count;
  passEnergyTime(mergeEnergy, 0);
}
