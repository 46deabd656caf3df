import type { PetBattleTeam } from "#battle/fight/wire.ts";
import type { GoldWashDefenceRecord } from "#guild/goldWash/wire.ts";
import type { Turn } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";

export interface Defence {
  uid: number;
  /** A copy, so that it stands even when its pets are sold. */
  team: PetBattleTeam;
  wins: number;
}

export interface Block {
  id: number;
  /** The guild that holds it and the member who took it; 0 for none. */
  gid: number;
  developer: number;
  takenAt: number;
  /** Nobody held it before. */
  wasFree?: boolean;
  /** When each slot may be dug again. */
  slots: number[];
  defence: Defence | null;
  /** A player has invited the members to defend it. */
  isCalled?: boolean;
  /** The fights for it, whoever defended; newest first. */
  fights?: GoldWashDefenceRecord[];
}

export interface Contribution {
  gold: number;
  taken: number;
  held: number;
}

/** One guild's part in a group. Its index gives its colour and its base. */
export interface Side {
  gid: number;
  /** Copies, for a guild that is disbanded during the week. */
  name: string;
  icon: number;
  /** A guest fills a seat with its townspeople; its own week is decided in another group. */
  isGuest: boolean;
  score: number;
  /** By uid. */
  contributions: Record<number, Contribution>;
}

/** Four guilds on one map, for one week. */
export interface Group {
  /** That of the guild for which it was made. */
  id: number;
  round: number;
  arena: number;
  sides: Side[];
  blocks: Block[];
  /** The time up to which its townspeople have played. */
  playedUntil: number;
  /** The players who have the map open. */
  watchers: number[];
}

export const newProspector = () => ({
  /** Pet ids. */
  attackTeam: [] as number[],
  defenceTeam: [] as number[],
  /** By pet id: when it may attack again. */
  restsUntil: {} as Record<number, number>,
  /** Waiting to be collected: the developer's share, and guild coins for defending. */
  ownerGold: 0,
  defenceCoins: 0,
  lostDefence: null as { blockId: number; wins: number } | null,
  /** The last week's result, until it has been read. */
  result: null as { from: number; to: number; rank: number } | null,
  /** By day: the fractions that bones add to the three attributes. */
  bones: {} as Record<number, number[]>,
  wishes: 0,
});

declare module "../../core/state.ts" {
  interface PlayerParts {
    goldWash: ReturnType<typeof newProspector>;
  }
  interface Collections {
    /** By guild id. A guild without a record is still in its first arena. */
    goldWashArena: { arena: number };
    /** Read them through `groups.ts`. */
    goldWashGroup: Group;
  }
}

/** The rules run both in a player's request and in the world's ticks. */
export type Context = Turn | Visit;

/** Null for a player whose record is damaged: the others play on. */
export const visitOf = (context: Context, uid: number) => ("of" in context ? context.of(uid) : context.find(uid));
