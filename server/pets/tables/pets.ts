import type { PlayerRecord } from "#core/data/wire.ts";
import type { TextKey } from "../../core/texts.ts";

/** The breeds, in the order of their tabs. */
export const species = [
  { uuid: 10010, name: "ui_pets44" },
  { uuid: 10020, name: "ui_pets45" },
  { uuid: 10030, name: "ui_pets46" },
  { uuid: 10040, name: "ui_pets47" },
  { uuid: 10050, name: "ui_pets48" },
] as const;

/** What a pet of a grade adds to the town's prestige, and the score that the grade begins with. */
export const qualities = [
  { quality: "N", score: 0, prestige: 2 },
  { quality: "R", score: 100, prestige: 5 },
  { quality: "S", score: 200, prestige: 10 },
  { quality: "SR", score: 350, prestige: 20 },
  { quality: "SSR", score: 550, prestige: 40 },
];

/** Each training of the best grade adds a plus. */
const pluses = Array.from({ length: 11 }, (_, level) => ({
  level,
  score: 800 + 100 * level,
  prestige: 60 + 10 * level,
}));

export const petQualityConfig: PlayerRecord["petQualityConfig"] = {
  1: qualities.map(({ score, prestige }) => ({ score, pre: prestige })),
};

export const petQualityConfigPrestige: PlayerRecord["petQualityConfigPrestige"] = Object.fromEntries([
  ...qualities.map(({ quality, score, prestige }) => [`${quality}0`, { pre: prestige, score }]),
  ...pluses.map(({ level, score, prestige }) => [`UR${level}`, { pre: prestige, score }]),
]);

interface Follower {
  id: number;
  title: TextKey;
  /** 1 to 6. */
  quality: number;
  /** What owning it, and what taking it into the team strengthens. */
  des: [TextKey, TextKey];
}

const follower = <Id extends FollowerId>(id: Id, ability: 2 | 3 | 4 | 5): Follower => ({
  id,
  title: `ui_littlePet${id}`,
  quality: Math.floor(id / 100),
  des: ["ui_littlePetDes1", `ui_littlePetDes${ability}`],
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
