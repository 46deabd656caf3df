import type { Rewards } from "#core/data/wire.ts";
import type { Visit } from "../core/visit.ts";
import { fixedGoldUpTo, neat } from "./tables/shops.ts";
import { rollWorth } from "./values.ts";

/** A prize from a table, with its gold raised for a town that has outgrown the amount. */
export function scaledPrize({ player }: Visit, rewards: Rewards): Rewards {
  const factor = rollWorth(player.town).gold / fixedGoldUpTo;
  return rewards.gold && factor > 1 ? { ...rewards, gold: neat(rewards.gold * factor) } : rewards;
}
