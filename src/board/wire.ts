import type {
  BoardBlock,
  CoinsReply,
  EnergyReply,
  Flag,
  PaidBlock,
  Rewards,
  RewardsListEntry,
  UnlockReply,
} from "#core/data/wire.ts";
import type { Jigsaws } from "#games/jigsaw/wire.ts";
import type { PassBusiness } from "./business/wire.ts";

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

declare module "#core/data/wire.ts" {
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
  }
}
