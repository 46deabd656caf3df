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
