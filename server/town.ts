/*
 * Answers the login with a town in which nothing has been built, and two small requests about
 * income and the cargo ship. Nearly all that it sends is a constant of this module. The player's
 * own part holds just the unlocked island and the speed, which `login` and `/island/show-speed`
 * read and nothing here changes. A duty adds some life by pushing attacks that fail.
 */
import type { IslandBlock, IslandBuild, IslandPublic } from "#core/data/wire.ts";
import type { Feature } from "./core/feature.ts";
import { facilities as allFacilities, dayClock, type facilities, firstTask, videoBuffNum } from "./tables/town.ts";

declare module "./core/state.ts" {
  // Merged into the shared interface by declaration, so that `player.town` is typed wherever the
  // state is used. The shape has to agree with what the `player.town` factory below returns.
  interface PlayerParts {
    town: { unlockedIsland: number; speed: number };
  }
}

/**
 * The shop is neither finished nor extended, and `firstTask` is the one step on offer out of
 * `confDecorateCnt` 7.
 */
const firstShop: IslandBuild = {
  id: 1,
  type: 1,
  status: 0,
  finish: false,
  name: "island1_shop1",
  lvls: [0, 0, 0],
  costNum: [0, 0, 0],
  costType: ["gold", "gold", "wood"],
  vals: [0, 0, 0],
  nextVals: [0, 0, 0, 0],
  extendVals: [0, 0],
  stages: [
    [0, 10, 100],
    [0, 5, 20],
  ],
  addPrestige: [0, 0, 0],
  canExtend: 0,
  extendConf: [],
  speedVals: [0, 0, 0, 0, 0],
  petVals: [0, 0, 0, 0, 0, 0, 0],
  buildSpeed: 0,
  next: [],
  confDecorateCnt: 7,
  decorate: [],
  nextDecorate: [firstTask],
  rubbishes: [],
  fixGold: 0,
  repairTime: 0,
  confRepairTime: 0,
  attackPlayer: null,
};

/**
 * The table's one price serves twice, for unlocking and for the first upgrade: facility 101 costs
 * 5,000 gold in both places, and needs one shop. The upgrade shown leads from capacity 1 to 2 and
 * from time 10 to 9.
 */
const facility = ({ id, name, needBuild, gold }: (typeof facilities)[number]): IslandPublic => ({
  id,
  name,
  des: "island_public_des1",
  abilityNum: 0,
  abilityType: "speed",
  status: 0,
  fixGold: 0,
  repairTime: 0,
  attackPlayer: null,
  unlock: { unlock: 0, needBuild, costNum: gold, costType: "gold" },
  upgrade: { lvl: 1, maxLvl: 4, costNum: gold, costType: "gold", capacity: 1, time: 10, nextCapacity: 2, nextTime: 9 },
});

/** The first island as the storm has left it. */
const island: IslandBlock = {
  islandIdx: 1,
  status: 2,
  confBuildCnt: 7,
  islandBuilds: [firstShop],
  nextBuilds: [],
  publics: allFacilities.map(facility),
  publicRewards: [{ id: 105, second: 0, rewardType: "gold", rewardNum: 0, max: 7200 }],
  visitorInfo: {
    lvl: 1,
    lvls: [1, 1],
    costNum: [0, 0],
    costType: ["gold", "gold"],
    addPrestige: [0, 0],
    vals: [0, 0],
    nextVals: [0, 0, 0],
    stages: [
      [0, 10, 100],
      [0, 10, 100],
    ],
    remainTime: 0,
    buff: "",
    buffRemain: 0,
    listNew: [],
    listOld: [],
    hasTip: 0,
  },
  offlineInfo: { gold: 0, steal: 0, ad: 0, attack: 0, time: 0, maxTime: 7200, extraGold: 0 },
  islandBuffs: [],
  beAd: [],
  satisfaction: [0, 0],
  happy: 0,
  specialVisitor: { status: 1, remain: 0, arriveId: 0, list: [] },
  cargoShip: { status: 1, islandId: 1, showRemain: 0, hideRemain: 0, cnt: 0, limit: 0, list: [] },
  lostItem: {
    id: 0,
    name: "",
    status: 1,
    showRemain: 0,
    endRemain: 0,
    params: ["", ""],
    pos: 1,
    rewards: {},
    islandId: 1,
  },
  unlockIslandPetScore: 0,
  unlockIslandPrestige: 0,
  unlockIslandGold: 0,
};

const noVideo = {
  id: 0,
  type: "",
  videoName: "",
  videoNum: 0,
  videoEffect: "",
  showTime: 0,
  rewardCnt: 0,
  preGold: 0,
  buffTime: 0,
  coolTime: 0,
  group: 0,
  nextRemain: 0,
  weights: 0,
};

/** The islands. Nothing can be built yet, and the sun stands still. */
export const town = {
  player: {
    // A function and not an object, so that two players never share one mutable town.
    town: () => ({ unlockedIsland: 1, speed: 0 }),
  },

  // The same `island` object goes into the reply for all players, so nothing may write to it. The
  // time of day is computed from constants, (1050 + 2850) / 2 = 1950, the middle of the bright
  // part, and is therefore equal at each login.
  login: ({ player: { town } }) => ({
    island,
    unlockIsland: town.unlockedIsland,
    speed: town.speed,
    goods: { islandId: 1, list: [] },
    dayNight: { ...dayClock, now: (dayClock.begin + dayClock.end) / 2 },
    video: noVideo,
    videoNew: { gold: 0, wood: 0, remain: 0 },
    videoScore: 0,
    videoBuffNum,
    ultimateServiceDot: 0,
    ultimateServiceVideo: 0,
    ultimateServiceLimit: 1,
  }),

  duties: {
    /** One of the townspeople tries to make trouble; as long as no shop stands, they never get far. */
    attack: {
      minutes: 30,
      // Just a message: no gold is taken and no state of the town changes, as `fixGold` 0 tells
      // the client.
      run: (visit) => {
        const attacker = visit.random.pick(visit.world.townspeople);
        visit.push(
          "attack:fail",
          { islandId: 1, buildId: 1, status: 0, fixGold: 0, attackPlayer: attacker, msgId: visit.now },
          attacker.uid,
        );
      },
    },
  },

  handlers: {
    "/island/show-speed": ({ player }) => ({ speed: player.town.speed }),
    "/cargo-ship/show": () => ({ cargoShip: island.cargoShip }),
  },
} satisfies Feature;
