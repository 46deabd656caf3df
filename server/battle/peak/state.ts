import type { PetBattleTeam, PetBattleWave } from "#battle/fight/wire.ts";
import type { Head } from "#core/data/wire.ts";

export interface PeakFight {
  uids: [left: number, right: number];
  /** The index of the winner in `uids`. */
  winner: 0 | 1;
  /** As the left side sees it. */
  history: PetBattleWave[];
}

export interface PeakRound {
  fights: PeakFight[];
  /** The index of the fight on which bets are placed. */
  featured: number;
}

/** One tournament. All its fights are decided when it begins, and published round by round. */
export interface Edition {
  begins: number;
  entrants: Record<number, { head: Head; team: PetBattleTeam }>;
  rounds: PeakRound[];
  /** All entrants, the champion first. */
  places: number[];
}

export interface Bet {
  /** When its edition began. */
  edition: number;
  round: number;
  side: 0 | 1;
  stake: number;
  /** Kept here, so that the bet is paid and listed also when its edition is no longer stored. */
  winner: 0 | 1;
  players: Head[];
  isPaid: boolean;
}

export interface Peak {
  coins: number;
  betCoins: number;
  /** The edition and round of the last top-up; the bet coins belong to that edition. */
  toppedUp: { edition: number; round: number };
  /** Newest first, like `exchanges`. */
  bets: Bet[];
  bought: { week: number; counts: Record<number, number> };
  exchanges: { type: string; val: number; at: number }[];
  /** The week in which the player has last seen the shop. */
  shopSeenIn: number;
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    peak: Peak;
  }
  interface WorldParts {
    /** Of the latest edition: when it began, everybody's league place then, and the players' stakes by round and side. */
    peak: { begins: number; ranks: Record<number, number>; stakes: Record<number, [number, number]> };
  }
  interface Collections {
    /** By the time of their beginning. */
    peakEditions: Edition;
  }
}

export const newPeak = (): Peak => ({
  coins: 0,
  betCoins: 0,
  toppedUp: { edition: 0, round: 0 },
  bets: [],
  bought: { week: 0, counts: {} },
  exchanges: [],
  shopSeenIn: -1,
});
