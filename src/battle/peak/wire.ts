import type { Flag, Head, Rewards, RewardsListEntry } from "#core/data/wire.ts";
import type { PetAdultData } from "#pets/wire.ts";
import type { BattlePlayer, PetBattleTeam, PetBattleWave } from "../fight/wire.ts";

export interface PetPeakStatusInfo {
  /** A `PeakStatus`. */
  status: number;
  remain: number;
}

export interface PetPeakGuessSide {
  /** The share of this round's bets on this side, in percent. */
  support: number;
  win: Flag;
  player: Head;
  pet: {
    score: number;
    list: Pick<PetAdultData, "species" | "name" | "quality" | "qualityLvl" | "nature">[];
  };
}

export interface PetPeakBracketEntry {
  /** 0 while the place has no player. */
  uid?: number;
  fightId: string;
  win: Flag;
}

/** A knockout of eight: its columns have 8, 4, 2 and 1 places. */
export type PetPeakBracket = Record<`round${1 | 2 | 3 | 4}`, PetPeakBracketEntry[]>;

export interface PetPeakExchangeEntry {
  id: number;
  rewardList: RewardsListEntry[];
  cost: number;
  /** Exchanges left this week. */
  remain: number;
}

export interface PetPeakRankReward {
  id: number;
  name: string;
  rewardsList: RewardsListEntry[];
}

export interface PetPeakData {
  statusInfo: PetPeakStatusInfo;
  join: number;
  joinRankLimit: number;
  /** The place in the league; 0 without one. */
  nowRank?: number;
  petPeakCoin: number;
  petPeakGuessCoin: number;
  /** The side that the player has backed in this round: 0 none, 1 left, 2 right. */
  guess: number;
  winCoin: number;
  backCoin: number;
  level: number;
  levelName: string;
  levelLimit: number;
  /** The round's featured fight, on which bets are placed. */
  fightId: string;
  guessList: PetPeakGuessSide[];
  is8: Flag;
  peakList64: PetPeakBracket[];
  peakList8: PetPeakBracket | null;
  players: Record<number, Head>;
  exchangeList: PetPeakExchangeEntry[];
  rankRewards: PetPeakRankReward[];
}

interface RoundFight {
  levelName: string;
  level: number;
  fightId: string;
  win: Flag;
}

export interface PetPeakMatchRecord extends RoundFight {
  friend: Head;
  /** The fight is still being played. */
  run: Flag;
}

export interface PetPeakGuessRecord extends RoundFight {
  players: (Head & { win: Flag })[];
  /** What the bet has gained or lost. */
  gotCoin: number;
}

declare module "#core/data/wire.ts" {
  interface Activities {
    petPeak?: { guessDot: Flag; exchangeDot: Flag; isShow: Flag; statusInfo: object };
  }
}

declare module "#core/net/wire.ts" {
  interface Pushes {
    "petPeak:dot": "";
  }
  interface Endpoints {
    "/pet-peak/show": {
      /** `shopSeen` puts the shop's dot out for this week. */
      params: { getPlayers: Flag; shopSeen?: Flag };
      reply: Omit<PetPeakData, "players"> & Partial<PetPeakData> & { guessDot: Flag; exchangeDot: Flag };
    };
    "/pet-peak/get-guess-info": { reply: Pick<PetPeakData, "guessList"> };
    "/pet-peak/get-my-rank": { reply: { rank: number } };
    "/pet-peak/guess": {
      params: { isLeft: Flag; cnt: number };
      reply: Pick<PetPeakData, "guess" | "guessList" | "petPeakGuessCoin"> & { guessDot: Flag };
    };
    "/pet-peak/show-guess-history": { reply: { list: PetPeakGuessRecord[] } };
    "/pet-peak/show-fight-history": { reply: { list: PetPeakMatchRecord[] } };
    "/pet-peak/show-fight-detail": {
      params: { fightId: string; fromMyHistory: Flag };
      reply: {
        history: PetBattleWave[];
        my: PetBattleTeam;
        myPlayer: BattlePlayer;
        enemy: PetBattleTeam;
        enemyPlayer: BattlePlayer;
      };
    };
    "/pet-peak/exchange": {
      params: { id: number };
      reply: Pick<PetPeakData, "petPeakCoin" | "exchangeList"> & { rewards: Rewards; exchangeDot: Flag };
    };
    /** `at` is in seconds since 1970. */
    "/pet-peak/exchange-history": { reply: { list: { type: string; val: number; at: number }[] } };
  }
}
