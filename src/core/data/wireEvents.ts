import type { Flag, Rewards, RewardsListEntry } from "./wire.ts";

interface TimedEvent {
  dot: Flag;
  endRemain: number;
}

/** The timed events that run or will run. */
export interface Activities {
  slingshot?: { beginRemain: number; endRemain: number; bags?: unknown };
  park?: { beginRemain: number; endRemain: number; carBackRemain: number; dot: Flag };
  petFight?: TimedEvent & { unlock: Flag; unlockNeedPet: number };
  petPeak?: { guessDot: Flag; exchangeDot: Flag; isShow: Flag; statusInfo: object };
  popularize?: TimedEvent;
  redFlower?: TimedEvent;
  christmas?: TimedEvent;
  holiday?: TimedEvent;
  springFestival?: TimedEvent;
  jigsaw?: { beginRemain: number; endRemain: number };
  nian?: { nianDot: Flag; endRemain: number };
}

/** A row of the explore list. */
export interface ExploreEntry {
  sortId: number;
  beginRemain: number;
  endRemain: number;
  title: string;
  dot: Flag;
}

export interface LoginGuildInfo {
  /** 0 without a guild; 1 while its number is not known yet. */
  gid: number;
  name: string;
  guildEnterDot: Flag;
  guildTaskDot?: Flag;
  /** Thresholds offered to who founds a guild. */
  joinPrestigious: number[];
  recommendRemain: number;
  /** Chance, 0 to 1, that a guild is recommended. */
  recommendPro: number;
  slotList?: unknown[];
}

/** The player's part in the guild's task race. */
export interface LoginRaceInfo {
  /** The accepted task's kind; empty without one. */
  icon: string;
  val: number;
  nowVal: number;
  /** Match, reward, task. */
  raceDot: Flag[];
}

export interface LoginLimitRankInfo {
  limitRankStageDot: Flag;
  limitRankRewardDot: Flag;
  /** -1 outside the list. */
  now: number;
  declineVal: number;
}

export interface LoginRankDeclineInfo {
  title: string;
  now: number;
  declineVal: number;
  type: "speed" | "pet";
}

export interface LoginSelectionInfo {
  /** 1 may open, 2 waits, 3 runs, 4 has a result, 5 rests. */
  status: number;
  canBeginRemain: number;
  hideRemain: number;
  endRemain: number;
  des: string;
}

export interface LoginSelectionNewInfo {
  /** 1, 2 not unlocked; 3 needs prestige; 4 may join; 5 waits; 6, 7 run; 8 rewards; 9 ended; 10 rests. */
  status: number;
  startPrestige: number;
  needPrestige: number;
  unlockPrestige: number;
  nextShowPrestige: number;
  startRemain: number;
  endRemain: number;
  rank: number;
  hasGuide: Flag;
}

export interface NewGoal {
  id: number;
  name?: string;
  taskType: string;
  /** A text key; {1} is `taskValue`. */
  taskDescribe: string;
  taskValue: number;
  cnt: number;
  rewards: Rewards;
  goto?: string;
  /** A navigation code. */
  gotoNew: string;
  /** Every goal is done. */
  finish: Flag;
  guide: number;
  handCoolSecond: number;
}

export interface Investment {
  config: {
    id: number;
    prestige: number;
    second: number;
    gold1: number;
    gold2: number;
    superRewards: Rewards;
    rewards1: Rewards;
  };
  remainSecond: number;
  canBegin: Flag;
  got1: Flag;
  got2: Flag;
  showSuper: Flag;
}

export interface Invitations {
  popByLogin: Flag;
  dot: Flag;
  finish: Flag;
  hasInvite: unknown[];
  /** Status 2 and 3 count as reached. */
  list: { id: number; rewardsList: RewardsListEntry[]; status: number }[];
}

export interface SelectRoad {
  array: unknown[];
  bigLvl: number;
  bigLvlTitle: string;
  lvlCnt: number;
  nextFightLvl: number;
  enemyTeam: {
    score: number;
    rewardsList: RewardsListEntry[];
    list: { quality: string; qualityLvl: number; uuid: number }[];
  };
  myTeam: unknown;
  /** What gathers while the player is away. `seconds`: gathered, and the most that can be; `speed`: food per minute. */
  hungUp: { petFoot: number; seconds: number[]; speed: number };
}

/** The island's advert offer. */
export interface VideoOffer {
  id: number;
  /** Empty without an offer. */
  type: string;
  videoName: string;
  videoNum: number;
  videoEffect: string;
  showTime: number;
  rewardCnt: number;
  preGold: number;
  buffTime: number;
  coolTime: number;
  group: number;
  nextRemain: number;
  weights: number;
}

export interface ChatLine {
  at: number;
  type: number;
  content: unknown;
  uid: number;
  name: string;
  headImg: string;
  gender: number;
  isVip: Flag;
  prestige: number;
  /** The writer's guild; told with lines to the whole world. */
  guildName?: string;
}

/** A line of any chat, as the main screen shows it. */
export interface PreviewLine extends Partial<ChatLine> {
  type: number;
  uid: number;
  /** 1 world, 2 guild, 3 private. */
  chatType?: number;
  /** The text of a private line. */
  msg?: string;
}
