import type { AttackTarget } from "#board/raids/wire.ts";
import type { Head } from "#core/data/wire.ts";
import type { NewsEntry } from "#hud/news/wire.ts";

/** What one other player has done to this one, in total. */
export interface Enemy {
  uid: number;
  /** The hostility at `contactAt`; it falls by one each day after that. */
  hatred: number;
  contactAt: number;
  hurtMeCnt: number;
  attackCnt: number;
  attackGold: number;
  adCnt: number;
  adPerson: number;
  lastHurt?: AttackTarget["lastHurt"];
}

export interface Raids {
  enemies: Enemy[];
  /** By uid: how often this player has harmed them. */
  harmed: Record<number, number>;
  /** The incidents that notices refer to, oldest first. */
  incidents: { msgId: number; entry: NewsEntry }[];
  /** Whose safes the next robbery opens. */
  nextVictim: Pick<Head, "uid" | "headImg"> | null;
  /** The first attack always succeeds, since its guide ends on the reward. */
  hasAttacked: boolean;
  /** Nobody stops the first advert, since its guide speaks of the visitors that it brings. */
  hasPasted: boolean;
  /** Nobody is caught at the first robbery, since its guide praises it. */
  hasRobbed: boolean;
}

export interface Warrant {
  by: Pick<Head, "uid" | "name">;
  /** The issuer's guild at the time; 0 for none. */
  guildId: number;
  target: number;
  until: number;
  troublesLeft: number;
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    raids: Raids;
  }
  interface WorldParts {
    warrants: Warrant[];
  }
}

export const newRaids = (): Raids => ({
  enemies: [],
  harmed: {},
  incidents: [],
  nextVictim: null,
  hasAttacked: false,
  hasPasted: false,
  hasRobbed: false,
});
