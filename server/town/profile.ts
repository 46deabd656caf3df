import type { ProfileFields } from "../core/directory.ts";
import { fixedRandom, isTownsperson, type Townsperson } from "../core/townspeople.ts";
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

/** Townspeople whose towns are equally old run them more or less well, so that no two earn the same. */
function earned(uid: number, speed: number) {
  return isTownsperson(uid) ? Math.round(speed * (0.95 + 0.1 * fixedRandom(uid, "income").next())) : speed;
}

/** The town's fields of the public profile. */
export const townProfile = {
  prestige: { of: ({ player }) => player.bag.prestige ?? 0, typical: (who) => figuresOf(who).prestige },
  island: { of: ({ player }) => player.town.islands.length, typical: (who) => figuresOf(who).island },
  speed: {
    of: ({ player: { uid, town } }) => earned(uid, speedOf(town, Infinity)),
    typical: (who) => earned(who.uid, figuresOf(who).speed),
  },
} satisfies Partial<ProfileFields>;
