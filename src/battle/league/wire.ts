import type { Flag, PlayerRecord, Rewards, TimedEvent } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import type { PetBattleRecord, PetBattleTeam, PropertyName } from "../fight/wire.ts";
import type { PassRecord, TaskStep } from "../pass/wire.ts";

/** The saved team, which fights in the league, on the road and for held shops. */
export interface PetLineup extends Pick<PetBattleTeam, "score" | "nature" | "littlePets"> {
  /** Pet ids in slot order. */
  list: number[];
}

export interface Standing {
  grade: number;
  stage: number;
  /** In the king grade there is no limit to them. */
  star: number;
}

/** The season that has just ended; `grade` is 0 when there is nothing to show. */
export interface Settlement extends Standing {
  month: number;
  seasonRewards: Rewards | null;
  des: string;
}

/** `limit` and `cnt` are per day; `ticket` is what one use gives. */
interface TicketOffer {
  limit: number;
  cnt: number;
  ticket: number;
}

export interface Season extends Standing, PassRecord {
  dot: Flag;
  petTicket: number;
  ticketCost: number;
  /** The season's number. */
  month: number;
  highGrade: number;
  highStage: number;
  historyHighMonth: number;
  historyHighGrade: number;
  historyHighStage: number;
  historyHighStar: number;
  fightResult: [wins: number, losses: number];
  /** Won, but not yet picked. */
  fightRewards: Rewards;
  video: TicketOffer;
  diamondTicket: TicketOffer & { cost: number };
  seasonRewards: { id: number; grade: number; name: TextKey; rewards: Rewards }[];
  team: PetLineup;
  old: Settlement;
}

interface TaskProgress {
  /** The tasks that have moved, for the task tip. */
  battlePassTaskAnimation?: TaskStep[];
}

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    /** By nature: what it adds to a pet's abilities, as fractions. */
    natureAddConfig: Record<number, Partial<Record<PropertyName, number>>>;
    /** By nature: which abilities of a team it raises, and how much by the number of such pets. */
    teamNatureAddConfig: Record<number, { type: PropertyName[]; add: Record<number, number> }>;
    /** The picker also opens from the town, before the league has been fetched. */
    petFightTeam: PetLineup;
    /** The league's tickets. */
    petTicket: number;
  }

  interface Activities {
    petFight?: TimedEvent & { unlock: Flag; unlockNeedPet: number };
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** `old` comes until a request names its month as seen. */
    "/pet-fight/show": { params: { seen?: number }; reply: Season };
    "/pet-fight/unlock": { reply: Partial<Pick<PlayerRecord, "exploreActivity">> };
    /** The ids are joined with "_". */
    "/pet-fight/save-team": { params: { petIds: string }; reply: Pick<Season, "team"> };
    "/pet-fight/match": { reply: PetBattleRecord & Partial<Season> & TaskProgress };
    "/pet-fight/got-success-rewards": {
      reply: { rewards: Rewards } & Pick<Season, "dot" | "fightRewards"> & TaskProgress;
    };
    "/pet-fight/got-ticket": {
      params: { rewardType: number; costType: "video" | "diamond" };
      reply: { rewards: Rewards } & Pick<Season, "petTicket" | "video" | "diamondTicket">;
    };
  }

  interface Pushes {
    "petFight:dot": "";
  }
}
