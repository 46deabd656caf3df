import type { TextKey } from "../tables/TextKey.ts";
import type { Flag, RewardsListEntry } from "./wire.ts";

export interface TimedEvent {
  dot: Flag;
  endRemain: number;
}

/** The timed events that run or will run. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface Activities {}

/** A row of the explore list. */
export interface ExploreEntry {
  sortId: number;
  beginRemain: number;
  endRemain: number;
  title: string;
  /** Shown in place of the count-down: why the row is locked. */
  des?: string;
  lock?: number;
  dot: Flag;
}

export interface LoginGuildInfo {
  /** 0 without a guild; 1 while its number is not known yet. */
  gid: number;
  name: string;
  guildEnterDot: Flag;
  guildTaskDot?: Flag;
  /** The prestige thresholds that a guild's founder can choose from. */
  joinPrestigious: number[];
  recommendRemain: number;
  /** Chance, 0 to 1, that a guild is recommended. */
  recommendPro: number;
}

export interface LoginSelectionInfo {
  /** 1 can be opened, 2 waiting, 3 running, 4 result ready, 5 hidden for a while. */
  status: number;
  canBeginRemain: number;
  hideRemain: number;
  endRemain: number;
  des: TextKey;
}

export interface LoginSelectionNewInfo {
  /** 1, 2 not unlocked; 3 needs prestige; 4 can join; 5 waiting; 6, 7 running; 8 rewards ready; 9 ended; 10 idle. */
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

export interface Invitations {
  popByLogin: Flag;
  dot: Flag;
  finish: Flag;
  hasInvite: { uid: number; name: string; headImg: string }[];
  /** The id is the number of new players that a tier needs. Status 1 is claimed, 2 claimable, 3 pending. */
  list: { id: number; rewardsList: RewardsListEntry[]; status: number }[];
}

/** The island's advert offer. */
export interface VideoOffer {
  id: number;
  /** Empty without an offer. */
  type: string;
  videoName: TextKey | "";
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
