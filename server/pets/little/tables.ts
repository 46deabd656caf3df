import type { LittlePetExchangeOffer } from "#pets/little/wire.ts";
import type { TextKey } from "../../core/texts.ts";

export interface Follower {
  id: number;
  title: TextKey;
  /** 1 to 6. */
  quality: number;
  /** What owning it, and what taking it into the team strengthens. */
  des: [TextKey, TextKey];
  /** The indices of the attributes that it raises in the team. */
  boosts: number[];
}

const follower = <Id extends FollowerId>(id: Id, ability: 2 | 3 | 4 | 5): Follower => ({
  id,
  title: `ui_littlePet${id}`,
  quality: Math.floor(id / 100),
  des: ["ui_littlePetDes1", `ui_littlePetDes${ability}`],
  boosts: ability === 5 ? [0, 1, 2] : [ability - 2],
});

type FollowerId = TextKey extends infer Key
  ? Key extends `ui_littlePet${infer Id extends number}`
    ? Id
    : never
  : never;

/** The little pets. The hundreds of an id are its quality. */
export const followers: Follower[] = [
  follower(101, 2),
  follower(102, 3),
  follower(103, 4),
  follower(104, 2),
  follower(105, 3),
  follower(201, 4),
  follower(202, 2),
  follower(203, 3),
  follower(204, 4),
  follower(205, 2),
  follower(301, 3),
  follower(302, 4),
  follower(303, 2),
  follower(304, 3),
  follower(305, 4),
  follower(401, 2),
  follower(402, 3),
  follower(403, 4),
  follower(404, 2),
  follower(405, 3),
  follower(501, 4),
  follower(502, 2),
  follower(503, 3),
  follower(504, 4),
  follower(505, 5),
  follower(601, 5),
  follower(602, 5),
  follower(603, 5),
];

/** Bonuses are fractions of an attribute. */
export const growth = {
  /** The pieces from a level to the next. */
  pieces: (level: number) => Math.min(1 + level, 20),
  /** At level 1, by quality from 1. */
  ownBonus: [0.002, 0.004, 0.007, 0.012, 0.02, 0.035],
  teamBonus: [0.01, 0.02, 0.03, 0.05, 0.08, 0.1],
  /** The share of that which each further level adds. */
  perLevel: 0.25,
};

export const exchanges = {
  gotCnt: [3, 10] as [number, number],
  list: [
    { costType: "heart", costCnt: [30, 90] },
    { costType: "diamond", costCnt: [60, 180] },
  ] as LittlePetExchangeOffer[],
};

/** `draws` lead on to the next level; `weights` are the chances of the qualities and add up to 1. */
export const shopLevels = [
  { draws: 20, weights: [0.7, 0.24, 0.05, 0.01, 0, 0] },
  { draws: 50, weights: [0.6, 0.28, 0.09, 0.025, 0.005, 0] },
  { draws: 100, weights: [0.5, 0.3, 0.14, 0.047, 0.012, 0.001] },
  { draws: 200, weights: [0.42, 0.3, 0.18, 0.075, 0.022, 0.003] },
  { draws: 400, weights: [0.35, 0.29, 0.21, 0.11, 0.034, 0.006] },
  { draws: 800, weights: [0.28, 0.27, 0.24, 0.15, 0.05, 0.01] },
];

/** One place in the team is free, some can be upgraded, and a large exchange raises the shop's level. */
export const veteranLittlePets = {
  copies: { 101: 7, 102: 3, 103: 1, 105: 2, 201: 4, 203: 1, 302: 3, 401: 1 },
  team: [401, 302],
  draws: 15,
};
