type Ability = "endurance" | "astute" | "intelligence";

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    /** By nature: what it adds to a pet's abilities, as fractions. */
    natureAddConfig: Record<number, Partial<Record<Ability, number>>>;
    /** By nature: which abilities of a team it raises, and how much by the number of such pets. */
    teamNatureAddConfig: Record<number, { type: Ability[]; add: Record<number, number> }>;
  }
}

export {};
