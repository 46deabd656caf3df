import type { Feature } from "../core/feature.ts";
import type { Birth } from "../core/state.ts";
import type { Visit } from "../core/visit.ts";
import { speedOf } from "../town/income.ts";
import { names } from "./tables/people.ts";

/** What everybody may know of somebody: a player, or one of the townspeople whom the server plays. */
export interface Person {
  uid: number;
  name: string;
  headImg: string;
  gender: number;
  nowAvatarFrame: number;
  isVip: number;
  prestige: number;
  /** The island that they are building, and their town's income per minute. */
  island: number;
  speed: number;
  petScore: number;
}

declare module "../core/state.ts" {
  interface WorldParts {
    townspeople: Person[];
  }
}

const firstUid = 10_000_001;

/** Their uids are longer than those that players sign in with. */
export const isTownsperson = (uid: number) => uid >= firstUid && uid < firstUid + names.length;

/** From newcomers to old hands, so that every player finds their equals. */
function settle({ random }: Birth): Person[] {
  return names.map((name, index) => {
    const progress = index / (names.length - 1);
    const spread = 0.8 + 0.4 * random.next();
    return {
      uid: firstUid + index,
      name,
      headImg: String(random.whole(1, 12)),
      gender: random.whole(0, 1),
      nowAvatarFrame: 1,
      isVip: random.chance(0.2) ? 1 : 0,
      prestige: Math.round(20 * 300 ** progress * spread),
      island: 1 + Math.floor(progress * 5.99),
      speed: Math.round(100 * 100_000 ** progress * spread),
      petScore: Math.round(50 * 400 ** progress * spread),
    };
  });
}

const personOf = ({ player, now }: Visit): Person => {
  const { uid, account, bag, town, vipUntil } = player;
  return {
    uid,
    name: account.name,
    headImg: account.headImg,
    gender: account.gender,
    nowAvatarFrame: account.frame,
    isVip: vipUntil === -1 || vipUntil > now ? 1 : 0,
    prestige: bag.prestige ?? 0,
    island: town.islands.length,
    speed: speedOf(town, now),
    petScore: 0,
  };
};

export function findPerson(visit: Visit, uid: number): Person | null {
  if (isTownsperson(uid)) return visit.world.townspeople.find((person) => person.uid === uid) ?? null;
  const other = visit.of(uid);
  return other && personOf(other);
}

/** The neighbours that rankings, friends, attacks and the chat draw from. */
export const people = {
  world: {
    clock: () => ({ offset: 0 }),
    townspeople: settle,
  },
} satisfies Feature;
