import type { ProfileFields } from "../core/directory.ts";
import type { Townsperson } from "../core/townspeople.ts";
import { townFiguresAt } from "./growTown.ts";
import { speedOf } from "./income.ts";

declare module "../core/directory.ts" {
  interface Profile {
    /** The last island that is open. */
    island: number;
    /** The town's income per minute, without the buffs of adverts. */
    speed: number;
  }
}

/** By progress, which has a limited number of steps. */
const cache = new Map<number, ReturnType<typeof townFiguresAt>>();

function figuresOf({ progress }: Townsperson) {
  const figures = cache.get(progress) ?? townFiguresAt(progress);
  cache.set(progress, figures);
  return figures;
}

/** The town's fields of the public profile. */
export const townProfile = {
  prestige: { of: ({ player }) => player.bag.prestige ?? 0, typical: (who) => figuresOf(who).prestige },
  island: { of: ({ player }) => player.town.islands.length, typical: (who) => figuresOf(who).island },
  speed: { of: ({ player }) => speedOf(player.town, Infinity), typical: (who) => figuresOf(who).speed },
} satisfies Partial<ProfileFields>;
