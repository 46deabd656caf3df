import type { Flag, PlayerRecord } from "#core/data/wire.ts";

type Ability = "endurance" | "astute" | "intelligence";

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    /** By nature: what it adds to a pet's abilities, as fractions. */
    natureAddConfig: Record<number, Partial<Record<Ability, number>>>;
    /** By nature: which abilities of a team it raises, and how much by the number of such pets. */
    teamNatureAddConfig: Record<number, { type: Ability[]; add: Record<number, number> }>;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/activity/show": { reply: Pick<PlayerRecord, "exploreActivity"> };
    "/pet-fight/battle-pass-show": { reply: { dot: Flag } };
    "/pet-fight/show": { reply: object };
  }
}
