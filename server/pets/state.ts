import type { Attributes } from "#pets/wire.ts";
import type { upbringings } from "./nursery/tables.ts";

/** What a pet is born with. Its base attributes and its first grade follow from it. */
export interface Genes {
  species: number;
  nature: number;
  pedigree: number;
  talent: Attributes;
}

export interface Pet extends Genes {
  id: number;
  /** Empty until the player names it; then it is called after its breed. */
  name: string;
  level: number;
  /** Grades gained since its birth. */
  trainings: number;
  isLocked: boolean;
  isInYard: boolean;
  /** `fid` is the partner's uid, or 0 for a post in the world chat. */
  pairing: { state: "offered" | "engaged"; fid: number } | null;
  restsUntil: number;
  isOnTrip: boolean;
  /** The names of the lineups that it stands in; see `setTeam`. */
  teams: string[];
  /** The shop that it serves as gold pet. */
  shop: { islandId: number; buildId: number } | null;
}

export interface Child {
  pet: Pet;
  /** Counted from 1. */
  bed: number;
  upbringing: keyof typeof upbringings;
  stepsDone: number;
  /** When the next step may be fed. */
  dueAt: number;
  /** The pedigree before any bonus. */
  basePedigree: number;
}

/** A player's little pets. */
export interface Followers {
  /** By id. */
  owned: Record<number, { level: number; pieces: number }>;
  team: number[];
  /** How many were exchanged in the shop, which gives its level. */
  draws: number;
}

export interface Pets {
  /** When the hire of the breeder ends, who raises the pedigree of newborns. */
  breederUntil?: number;
  lastId: number;
  adults: Pet[];
  children: Child[];
  bin: Pet[];
  binSlotsBought: number;
  /** Adults obtained so far. */
  gotCount: number;
  followers: Followers;
  /** What the little pets add to each attribute of every adult, as fractions. */
  followerBonus: Attributes;
  /** The post in the world chat; `petId` is 0 without one. `id` counts the player's posts. */
  post: {
    id?: number;
    messageId?: number;
    petId: number;
    msg: string;
    nextAt: number;
    /** The uids of the players who have opened it. */
    viewers?: number[];
  };
}

declare module "../core/state.ts" {
  interface PlayerParts {
    pets: Pets;
  }
}
