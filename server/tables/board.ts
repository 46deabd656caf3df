import type { PlayerRecord } from "#core/data/wire.ts";

/** The kinds of the 62 cells, in the order in which the figure walks. */
export const cells = [
  ["space", "gold", "wood", "gold", "attack", "petFood", "gold", "witch", "gold", "steal"],
  ["gold", "wood", "redBag", "gold", "lottery", "gold", "ad", "petFood", "gold", "woodFactory"],
  ["gold", "attack", "gold", "wood", "gold", "steal", "petFood", "gold", "witch", "gold"],
  ["ad", "gold", "wood", "gold", "redBag", "gold", "attack", "petFood", "gold", "lottery"],
  ["gold", "steal", "wood", "gold", "woodFactory", "gold", "petFood", "attack", "gold", "witch"],
  ["gold", "wood", "ad", "gold", "steal", "gold", "redBag", "petFood", "gold", "attack"],
  ["gold", "lottery"],
].flat();

/** From how much energy on a bet is offered to who has not unlocked it. */
export const qipanBetConfig: PlayerRecord["qipanBetConfig"] = [
  { bet: 1, limit: 0 },
  { bet: 2, limit: 100 },
  { bet: 3, limit: 200 },
  { bet: 5, limit: 400 },
];

/** Stars of the three-day race by deed; the client shows the first, fourth to sixth and eighth row. */
export const day3StarConfig: PlayerRecord["day3StarConfig"] = [
  { id: 1, num: 3, describe: "ui_dice40" },
  { id: 2, num: 1, describe: "ui_dice45" },
  { id: 3, num: 1, describe: "ui_dice42" },
  { id: 4, num: 2, describe: "ui_dice42" },
  { id: 5, num: 4, describe: "ui_dice41" },
  { id: 6, num: 2, describe: "ui_dice43" },
  { id: 7, num: 1, describe: "ui_dice43" },
  { id: 8, num: 5, describe: "ui_dice44" },
];
