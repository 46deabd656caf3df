import type { IslandBuild, IslandPublic, Rewards } from "../data/wire.ts";

/** The attack being played on another player's island. The reply of "/attack/attack" is copied into it key by key. */
export const IslandAttackData = {
  /** The damage shown: 1 fire, 2 leak, 3 rubbish. */
  attackType: 1,
  islandId: 1,
  buildId: 2,
  buildLvl: 2,
  success: false,
  picLevels: [] as number[],
  rewards: { gold: 0 } as Rewards,
  friendIsland: { islandBuilds: [] as IslandBuild[], publics: [] as IslandPublic[] },
};
