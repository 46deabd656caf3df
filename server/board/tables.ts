import type { DiceGridType } from "#board/wire.ts";

/** What lies on the 62 cells, in the order in which the figure walks. Things drop onto the empty ones. */
const rows: DiceGridType[][] = [
  ["space", "gold", "wood", "gold", "attack", "gold", "petFood", "gold", "space", "witch"],
  ["gold", "steal", "gold", "wood", "gold", "redBag", "space", "gold", "lottery", "gold"],
  ["ad", "gold", "wood", "space", "gold", "woodFactory", "gold", "petFood", "gold", "attack"],
  ["gold", "space", "gold", "redBag", "gold", "wood", "ad", "gold", "space", "gold"],
  ["attack", "gold", "petFood", "gold", "steal", "space", "gold", "wood", "gold", "witch"],
  ["gold", "redBag", "wood", "gold", "ad", "space", "gold", "petFood", "gold", "attack"],
  ["woodFactory", "lottery"],
];
export const cells = rows.flat();

/**
 * How much gold and wood the kinds bring, compared with each other. What a roll earns on average stays the same: where
 * one kind brings more, the others bring less. Drops come on top.
 */
export const shares = {
  gold: { gold: 1, bagGold: 2, bagGold1: 1, bagGold2: 1.5, bagGold3: 2 },
  wood: { wood: 1, boundWood: 2, boundWood1: 1, boundWood2: 1.5, boundWood3: 2 },
} satisfies Record<string, Partial<Record<DiceGridType, number>>>;

/** How far single amounts deviate from the average, as a fraction. */
export const spread = 0.25;

/** What else is found, for a bet of 1. */
export const finds = { petFood: { petFood: 10 }, petToy: { petToy: 1 }, petMedicine: { petMedicine: 1 } };

/** After a roll an item drops onto the board with this chance, until `most` lie there. */
export const drops: { chance: number; most: number; kinds: { kind: DiceGridType; weight: number }[] } = {
  chance: 0.3,
  most: 5,
  kinds: [
    { kind: "bagGold1", weight: 20 },
    { kind: "bagGold2", weight: 15 },
    { kind: "bagGold3", weight: 10 },
    { kind: "bagGold", weight: 5 },
    { kind: "boundWood1", weight: 20 },
    { kind: "boundWood2", weight: 15 },
    { kind: "boundWood3", weight: 10 },
    { kind: "boundWood", weight: 5 },
    { kind: "petToy", weight: 5 },
    { kind: "petMedicine", weight: 3 },
  ],
};

/** A gift on top of the cell's reward, once every `moves` moves; the bet does not multiply it. */
export const milestone = { moves: 200, rewards: { diamond: 5 } };
