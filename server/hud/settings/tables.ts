import type { Rewards } from "#core/data/wire.ts";

/** Each player may redeem each code once. Case does not matter. */
export const giftCodes: { code: string; rewards: Rewards }[] = [
  { code: "WELCOME", rewards: { diamond: 50, gold: 20_000 } },
  { code: "ISLAND888", rewards: { energy: 30, doubleGoldCard: 1 } },
  { code: "HELLOTOWN", rewards: { horn: 5, wood: 100 } },
];
