import type { Rewards } from "#core/data/wire.ts";
import type { TextKey } from "../../core/texts.ts";

export const trips = {
  party: 5,
  speedUpSecond: 600,
  speedUpDiamond: 2,
  /** By level: the party's experience, the share of the place's rewards, and the chance of the special box. */
  levels: [
    { exp: 10, share: 1, special: 0 },
    { exp: 60, share: 1.25, special: 0 },
    { exp: 130, share: 1.5, special: 0.05 },
    { exp: 220, share: 1.75, special: 0.1 },
    { exp: 340, share: 2, special: 0.15 },
  ],
  /** What the special box holds: one of these. */
  box: [{ petCoin: 1 }, { petToy: 20 }, { petMedicine: 2 }] as Rewards[],
};

/** `effort` multiplies the experience that the levels need; `unlock` counts the pets obtained. */
export const places: {
  group: number;
  name: TextKey;
  unlock: number;
  effort: number;
  minutes: number;
  finds: Rewards;
}[] = [
  { group: 1, name: "ui_petPlace1", unlock: 1, effort: 1, minutes: 30, finds: { petFood: 25, petToy: 1 } },
  { group: 2, name: "ui_petPlace2", unlock: 6, effort: 1.2, minutes: 60, finds: { petFood: 35, wood: 15 } },
  { group: 3, name: "ui_petPlace3", unlock: 12, effort: 1.5, minutes: 120, finds: { petFood: 45, petToy: 2 } },
  { group: 4, name: "ui_petPlace4", unlock: 25, effort: 2, minutes: 240, finds: { petFood: 60, petMedicine: 1 } },
];
