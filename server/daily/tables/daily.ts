import type { PlayerRecord, Rewards } from "#core/data/wire.ts";
import type { DailyEnergy } from "#daily/wire.ts";
import type { Step } from "../../core/ladder.ts";

export const signConfig: PlayerRecord["signConfig"] = [
  { id: 1, rewards: { gold: 20_000 } },
  { id: 2, rewards: { wood: 50 } },
  { id: 3, rewards: { energy: 20 } },
  { id: 4, rewards: { petFood: 100 } },
  { id: 5, rewards: { diamond: 30 } },
  { id: 6, rewards: { petToy: 10 } },
  { id: 7, rewards: { diamond: 100 } },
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

export const directShareRewards: PlayerRecord["directShareRewards"] = { diamond: 2 };

export const directShareRewardsBig: PlayerRecord["directShareRewardsBig"] = [
  { id: 1, shareNum: 1, rewards: { gold: 20_000, wood: 20 } },
  { id: 2, shareNum: 4, rewards: { diamond: 10, energy: 5 } },
];

export const energyWindows: DailyEnergy["configList"] = [
  { timeRange: [7, 11], rewards: { energy: 20 } },
  { timeRange: [12, 15], rewards: { energy: 45 } },
  { timeRange: [18, 22], rewards: { energy: 40 } },
];

/** The levels of a day; each waits its seconds in the game after the one before was claimed. */
export const onlineLevels: { seconds: number; rewards: Rewards }[] = [
  { seconds: 60, rewards: { gold: 3000 } },
  { seconds: 180, rewards: { energy: 5 } },
  { seconds: 300, rewards: { wood: 20 } },
  { seconds: 600, rewards: { energy: 10 } },
  { seconds: 900, rewards: { diamond: 10 } },
];

/** The id is the number of new players that a tier needs. */
export const invitationTiers: Step[] = [
  { id: 1, need: 1, free: { diamond: 50, energy: 20, avatarFrame16: 1 } },
  { id: 3, need: 3, free: { diamond: 100, energy: 40, wood: 100 } },
  { id: 5, need: 5, free: { diamond: 200, energy: 60, petBoxKey1: 2 } },
  { id: 10, need: 10, free: { diamond: 500, energy: 100, petBoxKey2: 2 } },
];

/** How many of the latest invited players are remembered. */
export const mostGuests = 50;
