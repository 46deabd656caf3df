import type { VideoRewardType } from "#core/data/earned.ts";
import type {
  BoardBlock,
  CoinsReply,
  EnergyReply,
  Flag,
  Head,
  LoginReply,
  PaidBlock,
  PlayerRecord,
  Rewards,
  RewardsListEntry,
  UnlockReply,
} from "#core/data/wire.ts";
import type { Jigsaws } from "#games/jigsaw/wire.ts";

/** What a cell of the board holds. Kinds with a number are larger than those without. */
export const DiceGridType = {
  Space: "space",
  Gold: "gold",
  Wood: "wood",
  Attack: "attack",
  AD: "ad",
  Witch: "witch",
  RedBag: "redBag",
  Steal: "steal",
  WoodFactory: "woodFactory",
  Lottery: "lottery",
  PetFood: "petFood",
  // What drops onto empty cells and is found there.
  Jigsaw: "jigsaw",
  BoundWood: "boundWood",
  BoundWood1: "boundWood1",
  BoundWood2: "boundWood2",
  BoundWood3: "boundWood3",
  ParkGas: "parkGas",
  SlingshotStone: "slingshotStone",
  BagGold: "bagGold",
  BagGold1: "bagGold1",
  BagGold2: "bagGold2",
  BagGold3: "bagGold3",
  Fruit: "fruit",
  Fruit1: "fruit1",
  Fruit2: "fruit2",
  Fruit3: "fruit3",
  Fruit4: "fruit4",
  ChristmasBox: "christmasBox",
  SpringFestivalWord: "springFestivalWord",
  PetTicket: "petTicket",
  PetMedicine: "petMedicine",
  PetToy: "petToy",
} as const;
export type DiceGridType = (typeof DiceGridType)[keyof typeof DiceGridType];

export type WitchCard =
  | `away_${"attack" | "ad" | "steal" | "redBag" | "woodFactory" | "lottery"}`
  | "goldGush"
  | "dice"
  | "mysticCard"
  | "free";

/** A scratch card. */
export interface Lottery {
  luckNum: number;
  list: { nums: number[]; rewards: Rewards }[];
  /** Recent winners. */
  marquee: { diamond: number; name: string }[];
}

/** For a bet of 1. A row pays for each lucky number in it. */
export const diamondsWon = ({ luckNum, list }: Lottery) =>
  list.reduce(
    (sum, { nums, rewards }) => sum + nums.filter((num) => num === luckNum).length * (rewards.diamond ?? 0),
    0,
  );

export interface BusinessGood {
  id: number;
  /** One key with its amount. */
  rewards: Rewards;
  costType: "diamond" | "gold";
  costNum: number;
  originalPrice: number;
  got: Flag;
}

/** The passing trader's offer. */
export interface PassBusiness {
  endRemain: number;
  list: BusinessGood[];
}

/** Why a player is offered as a target. */
export const TargetReason = { plain: 1, revenge: 2, wanted: 4 };

/** A player whose island can be visited. */
export interface Neighbour extends Omit<Head, "isVip"> {
  /** There is nothing on the island yet. */
  isEmpty: Flag;
  /** A `TargetReason`. */
  from: number;
  /** The last interaction between the two: `steal`, `fire`, `rubbish`, `water`, `ad`, `ad1` or `wanted`. */
  lastHurt?: { type: string; params: (string | number)[] };
}

export interface AttackTarget extends Neighbour {
  hatred: number;
}

export interface AdTarget extends Neighbour {
  hurtHimCnt: number;
  hurtMeCnt: number;
}

export interface StealInfo extends Pick<Head, "headImg" | "nowAvatarFrame"> {
  /** What lies in the four safes, in the order in which they will be opened. */
  configList: number[];
  success: boolean;
}

export interface RedBagCandidate extends Omit<Head, "isVip"> {
  /** "fromGuild", "fromFriend", or empty for a stranger. */
  fromType: string;
}

/** One box of the fruit order. */
export interface FruitBox {
  id: number;
  /** 1 to 4. */
  fruitId: number;
  need: number;
  status: number;
  /** Who in the guild has filled it. */
  friend: { headImg: string } | null;
  rewards: Rewards;
}

/**
 * What a move of the figure has led to. All that the player has won is counted already; amounts are shown as they come,
 * except those of events (`attackList` and so on), which are still to be multiplied by `rollBet`.
 */
export interface DiceRollReply extends CoinsReply, EnergyReply, UnlockReply {
  /** The bet is the player's own choice, and stays as it is. */
  qipanInfo: Omit<BoardBlock, "bet">;
  gold: number;
  doubleGoldCard: number;
  speed: number;
  /** Won on the cell. */
  rewards?: Rewards;
  piggyBank?: PaidBlock["piggyBank"];
  jigsaws?: Jigsaws;
  /** Shown when the roll has ended. */
  extraRewards?: RewardsListEntry[];
  /** A trader comes when the roll has ended. */
  triggerPassBusiness?: Flag;
  passBusiness?: PassBusiness;
  /** Set by the client: a card has doubled the gold. */
  isDoubleGold?: boolean;
}

/** A client that has missed a move for good, and not read the board since, gets that move instead of a new one. */
interface Move {
  /** The number of moves that the client has seen. */
  moves: number;
}

type Granted = CoinsReply & { rewards: Rewards };

declare module "#core/data/wire.ts" {
  interface Day3 {
    confId: number;
    /** The rewards of the current tier. */
    rewards: Rewards;
    rank: number;
    /** The rank reward that waits after the race's end. */
    rankRewards: Rewards | null;
  }

  /** Every field has a default: the client stores no field that it does not have yet. */
  interface BoardBlock {
    /** How many moves the figure has made. */
    moves: number;
    /** The dice of the last move. */
    idx: number;
    idx2: number;
    /** The player's cell, 1 to 62. */
    step: number;
    /** What the last move has led to; `space` again as soon as its event is over. */
    stepStatus: DiceGridType;
    /** The bet of the last move, by which all that it brings is multiplied. `bet` is that of the next. */
    rollBet: number;
    /** What lies on every cell. */
    qipan: DiceGridType[];
    /** The next bet to be unlocked: `need` more energy has to be spent on the board. */
    unlockBet: { now: number; next: number; need: number; name: string; des: string };

    attackList: AttackTarget[];
    adList: AdTarget[];
    redBagList: RedBagCandidate[];
    stealInfo: StealInfo | null;
    nextStealInfo: { gold: number; headImg: string };
    /** `type` is empty when no card was drawn. */
    witch: { type: string; des: string; cnt: number; stepIdx: number };
    /** An advert multiplies the gold of the last move by this; 0 when none is offered. */
    windfall: number;
    windfallGold: number;
    /** The wood for a bet of 1. */
    woodCapacity: { remainCnt: number; wood: number };
    /** In percent, from the middle zone outwards. */
    woodFactoryWeights: number[];
    lottery: Lottery;
    fruit: {
      /** 1 closed, 2 may open, 3 open. */
      status: number;
      backRemain: number;
      boxes: FruitBox[];
      bags: number[];
      speedUpDiamond: number;
      speedUpSecond: number;
    };
  }

  interface LoginBlocks {
    passBusiness: PassBusiness;
  }
}

declare module "#core/state/Global.ts" {
  interface RollResult extends Partial<DiceRollReply> {}
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** `mustIds` fixes the dice, for example "3,4"; only test servers accept it. */
    "/dice/roll": { params: Move & { mustIds: string; bet: number }; reply: DiceRollReply };
    /** The witch sends the figure on. */
    "/dice/go": { params: Move; reply: DiceRollReply };
    "/dice/show": {
      reply: EnergyReply & Pick<BoardBlock, "day3"> & { superJackDot: number; dailyEnergyDot: number };
    };
    /** Unlocks the next bet, when enough energy has been spent. */
    "/system-unlock/unlock-dice-bet": { reply: UnlockReply & Pick<BoardBlock, "unlockBet"> };
    /** What an advert or a share brings. */
    "/video/add-rewards": {
      params: { type: "energy" | "gold" | "wood"; rewardType: VideoRewardType };
      reply: CoinsReply & EnergyReply & Pick<PlayerRecord, "dailyRemain" | "videoNew"> & { rewards: Rewards };
    };

    /** `per` is one of `woodFactoryWeights`. */
    "/wood-factory/click": { params: { per: number }; reply: Granted };
    "/player/got-windfall": { params: { rewardType: VideoRewardType }; reply: Granted };
    "/lottery/scrape": { reply: Granted & Pick<DiceRollReply, "qipanInfo"> };
    "/pass-business/buy": { params: { id: number; price?: number }; reply: Granted & Pick<LoginReply, "passBusiness"> };
    "/pass-business/show": { reply: Pick<LoginReply, "passBusiness"> };
  }

  interface Pushes {
    "guild:helpFruit": "";
  }
}
