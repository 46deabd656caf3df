import type { Boosts } from "#town/wire.ts";
import { minute, secondsTo } from "../core/clock.ts";
import type { Visit } from "../core/visit.ts";
import { crates } from "./cargoShip/tables.ts";
import { speedOf } from "./income.ts";
import { shopRecords } from "./shopRecord.ts";
import type { BuffType, Island, Town } from "./state.ts";

export const buffRecords = ({ buffs }: Island, now: number) =>
  buffs.map(({ type, until }) => ({ islandBuff: type, islandBuffRemain: secondsTo(until, now) }));

/** Starts a buff on all islands, or prolongs the running one of its type. */
export function startBuff({ islands }: Town, type: BuffType, minutes: number, now: number) {
  for (const { buffs } of islands) {
    const running = buffs.find((buff) => buff.type === type);
    if (running) running.until += minutes * minute;
    else buffs.push({ type, until: now + minutes * minute });
  }
}

export const goodsIcon = (shopId: number) => crates.icons[(shopId - 1) % crates.icons.length]!;

/** The crates that the island's shops still have from the cargo ship. */
export function goodsRecord({ player: { town }, now }: Visit, { id: islandId, shops }: Island): Boosts["goods"] {
  const each = crates.minutesEach * 60;
  const list = shops.flatMap(({ id, goodsUntil = 0 }) => {
    const left = secondsTo(goodsUntil, now);
    return left ? [{ id, cnt: Math.ceil(left / each), icon: goodsIcon(id), remain: left % each || each }] : [];
  });
  const others = town.islands.filter(({ id }) => id !== islandId).flatMap((island) => island.shops);
  const ends = others.map(({ goodsUntil = 0 }) => secondsTo(goodsUntil, now)).filter(Boolean);
  return { islandId, list, elsewhere: ends.length ? Math.min(...ends) : 0 };
}

/** What raises an island's income for a while, and the records that depend on it. */
export const boostsOf = (visit: Visit, island: Island): Boosts => ({
  speed: speedOf(visit.player.town, visit.now),
  islandBuffs: buffRecords(island, visit.now),
  goods: goodsRecord(visit, island),
  islandBuilds: shopRecords(visit, island),
});
