import type { PaidBlock } from "#core/data/wire.ts";

/** The pieces of the paid record that no feature fills. The client expects every key. */
export const idleOffers = {
  jigsawGift: { id: "", costNum: 0, rewards: {} },
} satisfies Partial<PaidBlock>;
