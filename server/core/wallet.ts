import type { PlayerRecord, Rewards, RewardsListEntry } from "#core/data/wire.ts";
import { type Holding, holdingNames, petProps } from "#core/tables/holdings.ts";
import { outdated } from "#core/tables/limits.ts";
import { energyFields } from "./energy.ts";
import { sumOf } from "./numbers.ts";
import { Refusal } from "./refusal.ts";
import type { TextKey } from "./texts.ts";
import type { Visit } from "./visit.ts";

/** The new totals that a reply carries after the bag has changed. */
export type Totals = Partial<ReturnType<typeof holdings> & { petTicket: number }>;

const petKeys = ["petBoxKey1", "petBoxKey2", "petBoxKey3"];

const shortage: Record<string, TextKey> = {
  gold: "ui_build28",
  diamond: "ui_shop27",
  wood: "ui_build29",
  energy: "tips12",
  horn: "ui_main26",
  heart: "mergeDes200",
  petFood: "ui_pets415",
  petCoin: "ui_pets228",
  guildCoin: "guild149",
};

export const prestigeOf = ({ player }: Pick<Visit, "player">) => player.bag.prestige ?? 0;

/** The fields of the player record that come from the bag. */
export function holdings({ player, now }: Visit) {
  const count = (key: string) => player.bag[key] ?? 0;
  const tags = Object.entries(player.bag).filter(([key]) => key.startsWith("petTag"));
  return {
    ...energyFields(player, now),
    ...(Object.fromEntries(holdingNames.map((name) => [name, count(name)])) as Record<Holding, number>),
    prestige: count("prestige"),
    petProp: petProps.map(count),
    petBoxKeys: petKeys.map(count),
    petTag: Object.fromEntries(tags.map(([key, value]) => [key.slice("petTag".length), value])),
  } satisfies Partial<PlayerRecord>;
}

/**
 * Takes a price: all of it, or nothing and a refusal. It is refused too when the request names a lower one, since the
 * player has agreed to that only. Returns the new totals for the reply.
 */
export function charge(visit: Visit, costs: Rewards): Totals {
  visit.price -= sumOf(Object.values(costs));
  if (visit.price < 0) throw new Refusal("price_changed", {}, outdated);
  return useUp(visit, costs);
}

/** Takes what is used up without a price on the screen, such as a video card. */
export function useUp(visit: Visit, costs: Rewards): Totals {
  const { bag } = visit.player;
  for (const [key, cost] of Object.entries(costs)) {
    if (checked(key, cost) > (bag[key] ?? 0)) throw new Refusal(shortage[key] ?? "ui_chat37");
  }
  for (const [key, cost] of Object.entries(costs)) {
    bag[key] = (bag[key] ?? 0) - cost;
    visit.did(`spend:${key}`, cost);
  }
  return totals(visit, Object.keys(costs));
}

/** Gives rewards. Returns them with the new totals, for the reply. */
export function grant(visit: Visit, rewards: Rewards): { rewards: Rewards } & Totals {
  for (const [key, count] of Object.entries(rewards)) receive(visit, key, count);
  return { rewards, ...totals(visit, Object.keys(rewards)) };
}

/** Gives rewards whose order matters, or some of which were doubled. */
export function grantList(visit: Visit, rewardsList: RewardsListEntry[]): { rewardsList: RewardsListEntry[] } & Totals {
  for (const { type, val } of rewardsList) receive(visit, type, val);
  const keys = rewardsList.map(({ type }) => type);
  return { rewardsList, ...totals(visit, keys) };
}

function receive(visit: Visit, key: string, count: number) {
  checked(key, count);
  const act = visit.features.find((feature) => feature.rewards?.[key])?.rewards?.[key];
  const { bag } = visit.player;
  if (act) act(visit, count);
  // Gold grows for ever once the town is finished.
  else bag[key] = Math.min((bag[key] ?? 0) + count, Number.MAX_SAFE_INTEGER);
  visit.did(`gain:${key}`, count);
}

/** An invalid amount is a bug in the server, so it throws an error rather than a refusal. */
function checked(key: string, amount: number): number {
  if (Number.isSafeInteger(amount) && amount >= 0) return amount;
  throw new Error(`${amount} ${key} is no amount`);
}

/** The totals to send after these reward keys have changed. */
export function totals(visit: Visit, keys: string[]): Totals {
  const all = { ...holdings(visit), petTicket: visit.player.bag.petTicket ?? 0 };
  const fields = new Set(keys.flatMap(fieldsOf));
  return Object.fromEntries(Object.entries(all).filter(([field]) => fields.has(field)));
}

function fieldsOf(key: string): string[] {
  if (key === "energy") return ["energy", "energyRemainSecond", "maxEnergy"];
  if (petProps.includes(key)) return ["petProp"];
  if (petKeys.includes(key)) return ["petBoxKeys"];
  return [key.startsWith("petTag") ? "petTag" : key];
}

/** Several rewards as one. */
export function sumRewards(list: readonly Rewards[]): Rewards {
  const sum: Rewards = {};
  for (const [key, count] of list.flatMap(Object.entries<number>)) sum[key] = (sum[key] ?? 0) + count;
  return sum;
}
