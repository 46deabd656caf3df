import type { PlayerRecord } from "#core/data/wire.ts";

/** What players share. A picture needs an address that everybody can reach; without one the host takes the screen. */
export const shareConfigs: PlayerRecord["shareConfigs"] = [
  { id: 1, active: 1, desc: "我的海岛小镇开张啦，快来做客！", img: "" },
  { id: 2, active: 1, desc: "镇长，下一座海岛等你来开发！", img: "" },
];

export const directShareRewards: PlayerRecord["directShareRewards"] = { diamond: 2 };

export const directShareRewardsBig: PlayerRecord["directShareRewardsBig"] = [
  { id: 1, shareNum: 1, rewards: { gold: 20_000, wood: 20 } },
  { id: 2, shareNum: 4, rewards: { diamond: 10, energy: 5 } },
];
