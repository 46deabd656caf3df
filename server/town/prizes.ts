import type { Rewards } from "#core/data/wire.ts";
import type { Visit } from "../core/visit.ts";
import { lastingSpeed } from "./income.ts";
import { fixedGoldUpTo } from "./tables/income.ts";
import { neat } from "./tables/shops.ts";

/** An amount of gold from a table, raised for a town that has outgrown it. */
export function scaledGold({ player }: Visit, gold: number): number {
  const factor = lastingSpeed(player.town) / fixedGoldUpTo;
  return gold && factor > 1 ? neat(gold * factor) : gold;
}

/** A prize from a table, with its gold raised likewise. */
export const scaledPrize = (visit: Visit, rewards: Rewards): Rewards =>
  rewards.gold ? { ...rewards, gold: scaledGold(visit, rewards.gold) } : rewards;
