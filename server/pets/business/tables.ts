import type { Rewards } from "#core/data/wire.ts";
import type { BoxType } from "../box/tables.ts";

export const business = {
  /** The chance that the merchant comes when a child grows up. He comes once a day at most. */
  chance: 0.4,
  hours: 4,
  /** Each offer is one of these boxes, at one of its prices. */
  offers: [
    { box: "petBox1", prices: [{ petFood: 120 }, { petToy: 10 }, { diamond: 20 }] },
    { box: "petBox2", prices: [{ petFood: 220, petToy: 10 }, { diamond: 60 }, { wood: 100, petFood: 300 }] },
    { box: "petBox3", prices: [{ diamond: 180 }, { petFood: 550, diamond: 80 }, { petToy: 50, diamond: 80 }] },
  ] as { box: BoxType; prices: Rewards[] }[],
};
