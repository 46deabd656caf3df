import type { Feature } from "./core/feature.ts";
import { cells, day3StarConfig, qipanBetConfig } from "./tables/board.ts";

/** The dice board. Nothing moves on it yet. */
export const board = {
  login: () => ({
    qipanInfo: {
      idx: 1,
      idx2: 1,
      step: 1,
      bet: 1,
      stepStatus: "space",
      woodCapacity: { remainCnt: 0, wood: 10 },
      qipan: cells,
      witch: { type: "", des: "", cnt: 0, stepIdx: 0 },
      attackList: [],
      stealInfo: null,
      adList: [],
      redBagList: [],
      day3: { confId: 1, rewards: { gold: 3000 }, needStar: 5, star: 0, endRemain: 0, rank: 1, rankRewards: null },
      nextStealInfo: { gold: 0, headImg: "1" },
      unlockBet: { now: 1, next: 2, need: 20, name: "", des: "" },
      windfall: 0,
      windfallGold: 0,
      woodFactoryWeights: [300, 200, 100],
      lottery: { luckNum: 0, list: [], marquee: [] },
      fruit: { status: 1, backRemain: 0, boxes: [], bags: [0, 0, 0, 0], speedUpDiamond: 10, speedUpSecond: 600 },
    },
    qipanBetConfig,
    day3StarConfig,
    passBusiness: { endRemain: 0, list: [] },
    receiveRedBagList: [],
    videoEnergyVal: 5,
    dailyRemain: { energyByVideo: 0 },
  }),

  handlers: {},
} satisfies Feature;
