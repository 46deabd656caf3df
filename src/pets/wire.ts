import type { CoinsReply, Flag, LoginReply } from "#core/data/wire.ts";

interface PetData {
  id: number;
  name: string;
  /** 1 is the dog. */
  genus: number;
  species: number;
  /** 1 brave, 2 lively, 3 gentle, 4 loyal. */
  nature: number;
  quality: string;
  /** Endurance, astuteness, intelligence: in all, at first, and added. */
  prop: number[];
  prop1: number[];
  prop2: number[];
  pedigree: number;
  score: number;
  score1: number;
  /** The name of the shop that it works in; empty when it is free. */
  bindBuild: string;
  bindBuildSpeed: number;
}

export interface PetAdultData extends PetData {
  qualityLvl: number;
  /** Now, and the most that its grade allows. */
  lvls: number[];
  upgradeLvlNeed: { bet: number; need: number }[];
  upgradeQualityNeed: { type: string; num: number }[];
  upgradeQualityBtnName: string;
  trainNext: (string | number)[];
  addProps: number[][];
  baseProp: number[];
  trainAdd: { endurance: number; astute: number; intelligence: number };
  vals: number[];
  dot: number;
  lock: number;
  isShow: Flag;
  /** Pairing, resting, on a trip. */
  status: number[];
  remain: number[];
  fid: number;
  exp: number;
  goldAdd: number;
}

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    adultList: PetAdultData[];
    /** By place: 1 trips, 2 index, 3 boost, 4 and 5 wheel, 6 and 7 photos, 8 training, 10 box, 11 little pets. */
    petDot: number[];
  }
}

/** What the replies of the pets carry besides their own. */
export type PetsReply = Partial<Pick<LoginReply, "adultList" | "petDot">>;

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/little-pet/shop-show": { reply: object };
    "/little-pet/show": { reply: { littlePetDot?: Flag } };
    "/pet-box/show": { reply: CoinsReply };
    "/pet/roll/show": { reply: PetsReply };
    "/pet/show": { reply: PetsReply };
  }

  interface Pushes {
    "pet:dot": Flag[];
    "pet:book": object;
  }
}
