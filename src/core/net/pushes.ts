import type { ChatLine, Flag, Head, PastedAd, Rubbish } from "../data/wire.ts";

/*
 * Everything that the server tells unasked. Types without a record carry nothing but their name; records that single
 * features read are completed in their `wire.ts`.
 */

/** An attack on the player's town. */
export interface AttackReport {
  islandId: number;
  buildId: number;
  status: number;
  fixGold: number;
  attackPlayer: Head;
  rubbishes?: Rubbish[];
  /** By which the notice asks for the attacker. */
  msgId: number;
}

/** An advert that somebody has put up in the player's town, or tried to. */
export interface AdReport extends PastedAd {
  islandId: number;
  msgId: number;
}

export interface PrivateMsg {
  id: number;
  type: number;
  content: string;
}

/** A line of a private talk, or a change in it. */
export interface PrivateEvent {
  type: number;
  name: string;
  headImg: string;
  gender: number;
  prestige: number;
  isVip: Flag;
  privateMsg?: PrivateMsg;
  privateMsgList?: PrivateMsg[];
  pet?: { myPet?: object };
  mateStatus?: number;
}

export interface FriendRequest {
  uid: number;
  requestDot: Flag;
}

/** A line of the guild's chat, or something that has happened in the guild. */
export interface GuildChatLine {
  id: number;
  type: number;
  uid: number;
  content: string;
  slotId?: number;
  extraData?: object;
}

export interface GuildGift {
  boxId: number;
  id: number;
}

/** Changes of the guild's task race. */
export interface RaceTasks {
  taskBoard?: object[];
  remainAccept?: number;
  remainBuy?: number;
}

declare module "./wire.ts" {
  interface Pushes {
    world: ChatLine;
    private: PrivateEvent;
    "chat:dot": "";
    "friend:dot": { donateDot: Flag; requestDot: Flag };
    "friend:request": FriendRequest;

    "guild:chat": GuildChatLine;
    /** The id of a line of the guild's chat. */
    "guild:cancel": number;
    "guild:help": number;
    "guild:gift": GuildGift;
    "guild:dot-enter": "";
    "guild:dot-gift": "";
    "guild:dot-jigsaw": "";
    "guild:dot-task": "";
    "guild:dot-member": "";
    "guild:verify": { memberDot: Flag };
    "guild:helpFruit": "";
    "guildOctopus:attack": { totalHurt: number; player: object };
    "guildOctopus:dot": "";

    "race:accept-task": RaceTasks & { id: number; uid: number; totalRemainCnt: number };
    "race:tear-up-task": RaceTasks & { deleteRunningTaskId?: number };
    "race:giveup-task": { runningTask: object };
    "race:refresh-task": RaceTasks;
    "race:finish-task": object;
    /** Progress and goal: "3/10". */
    "race:task-val": string;
    "race:dot": Flag[];
    "race:del-task": "";
    "goldWash:sync": object;

    "attack:success": AttackReport;
    "attack:fail": AttackReport;
    "ad:success": AdReport;
    "ad:fail": AdReport;
    sendRedBag: { cnt: number; headImg: string; name: string; uid: number };
    lostItem: "";
    "video:buff": "";

    "slingshot:attack": { ownerId: number; idx: number; canAttackCnt: number };
    "slingshot:refresh": { quality: number; canAttackCnt: number };

    /** Whose car park has changed. */
    "park:refresh": number;
    "park:dot": "";

    /** A feature's key, perhaps followed by "_" and the key of its name. */
    systemUnlock: string;
    "dot:newGoal": "";
    "newGoal:task": number;
    "battlePass:dot": "";
    "msg:dot": "";
    "notice:dot": "";
    "card:dot": "";
    "dailyTask:dot": "";
    "shop:prestigeDot": "";
    "shop:monthDiamondCardDot": "";
    "shop:mailDot": "";
    "avatarFrame:dot": "";
    "weekVip:show": "";
    "ultimateService:dot": "";
    "ultimateService:cnt": number;
    "redFlower:dot": "";
    /** Whether the ranking has something for the player, and their place; -1 outside the list. */
    limitRank: [dot: number, place: number];

    "pet:dot": Flag[];
    "pet:book": object;
    "petFight:dot": "";
    "petFight:bpTask": object;

    /** The key of a gift pack. */
    "limitGift2:unlock": string;
    "limitGift3:unlock": string;
    "pay:fundPetDot": "";
    "pay:fundPrestigeDot": "";

    /** The server's day has changed: fetch the whole state. */
    zeroTime: "";

    af_lv40: "";
    af_time30: "";
    af_time60: "";
  }
}
