import type { DiceGridType } from "#board/wire.ts";
import type { WitchCard } from "#board/witch/wire.ts";

interface Card {
  type: WitchCard;
  weight: number;
  /** Sends the figure to the next cell of this kind. */
  to?: DiceGridType;
  /** A multiple of what a roll earns on average. */
  goldRolls?: number;
  energy?: number;
  /** Drawn only while the three-day race runs, which counts its stars. */
  isForRace?: boolean;
}

export const witchCards: Card[] = [
  { type: "away_attack", weight: 12, to: "attack" },
  { type: "away_ad", weight: 12, to: "ad" },
  { type: "away_steal", weight: 8, to: "steal" },
  { type: "away_redBag", weight: 8, to: "redBag" },
  { type: "away_woodFactory", weight: 12, to: "woodFactory" },
  { type: "away_lottery", weight: 8, to: "lottery" },
  { type: "goldGush", weight: 20, goldRolls: 5 },
  { type: "dice", weight: 12, energy: 3 },
  { type: "free", weight: 6, energy: 1 },
  { type: "mysticCard", weight: 10, isForRace: true },
];
