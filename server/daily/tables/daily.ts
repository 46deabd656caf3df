import type { PlayerRecord } from "#core/data/wire.ts";

export const signConfig: PlayerRecord["signConfig"] = [
  { id: 1, rewards: { gold: 20_000 } },
  { id: 2, rewards: { wood: 50 } },
  { id: 3, rewards: { energy: 20 } },
  { id: 4, rewards: { petFood: 100 } },
  { id: 5, rewards: { diamond: 30 } },
  { id: 6, rewards: { petToy: 10 } },
  { id: 7, rewards: { diamond: 100, petBoxKey1: 1 } },
];

export const signCumulativeConfig: PlayerRecord["signCumulativeConfig"] = [
  { id: 1, addDay: 8, rewards: { petFood: 200, petToy: 10 } },
  { id: 2, addDay: 15, rewards: { diamond: 100, wood: 100 } },
  { id: 3, addDay: 30, rewards: { diamond: 200, petBoxKey2: 1 } },
];

/** What players share. A picture needs an address that everybody can reach; without one the host takes the screen. */
export const shareConfigs: PlayerRecord["shareConfigs"] = [
  { id: 1, active: 1, desc: "我的海岛小镇开张啦，快来做客！", img: "" },
  { id: 2, active: 1, desc: "镇长，下一座海岛等你来开发！", img: "" },
];

export const directShareRewards: PlayerRecord["directShareRewards"] = { diamond: 10 };

export const directShareRewardsBig: PlayerRecord["directShareRewardsBig"] = [
  { id: 1, shareNum: 1, rewards: { gold: 20_000, wood: 20 } },
  { id: 2, shareNum: 5, rewards: { diamond: 50 } },
];
