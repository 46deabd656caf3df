/** The shape of a block. `name` is a guild's base. */
export enum CellType {
  normal = 1,
  normal2 = 2,
  normal3 = 3,
  horizontal2 = 4,
  horizontal3 = 5,
  vertical2 = 6,
  vertical3 = 7,
  name = 9,
}

/** How many grid units each shape covers. */
export const cellUnits: Record<CellType, [wide: number, high: number]> = {
  [CellType.normal]: [1, 1],
  [CellType.normal2]: [2, 2],
  [CellType.normal3]: [3, 2],
  [CellType.horizontal2]: [2, 1],
  [CellType.horizontal3]: [3, 1],
  [CellType.vertical2]: [1, 2],
  [CellType.vertical3]: [1, 3],
  [CellType.name]: [2, 1],
};

/** The size of a find. */
export enum GoldType {
  small = 1,
  middle = 2,
  big = 3,
  oversized = 4,
}

/** What a team of six is picked for. */
export type GuildPetType = "attack" | "defense" | "changeDefense";

export type GuildResourceType = "goldWashBone" | "goldWashFlag" | "goldWashGold" | "goldWashShovel" | "diamond";

/** The most characters of a request for defenders. */
export const invitationLength = 60;

/** How many wishes can be made, or bones fed, at once. */
export const bets = [1, 10] as const;

/** Further draws that ten wishes bring. */
export const extraWishes = 1;
