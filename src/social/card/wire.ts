import type { BattlePet } from "#battle/fight/wire.ts";
import type { Flag, Head, PlayerRecord } from "#core/data/wire.ts";
import type { GiftCounts } from "#social/chat/wire.ts";

/** A player's place in the pet battle league. Grade 0 means that they have not taken part. */
export interface LeagueStanding {
  grade: number;
  stage: number;
  star: number;
  historyHighGrade: number;
  historyHighStage: number;
  historyHighStar: number;
  /** The lineup and its score. */
  list: BattlePet[];
  score: number;
}

/** A block returns the gifts that wait between the two. */
interface BlockReply extends GiftCounts {
  blackIds?: number[];
  canRequest?: Flag;
}

declare module "#core/view/wire.ts" {
  interface PlayerCard extends Head {
    zoneId: number;
    totalPetScore: number;
    guildName: string;
    isFriend: Flag;
    canRequest: Flag;
    /** Whether the viewer has blocked the player. */
    black: Flag;
    /** A query for a private conversation with the player. */
    params: string;
    pet?: LeagueStanding;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/friend/block": { params: { fid: number }; reply: BlockReply };
    "/friend/cancel-block": { params: { fid: number }; reply: BlockReply };
    /** An empty remark removes it. */
    "/friend/set-remark": { params: { fid: number; remark: string }; reply: Pick<PlayerRecord, "friendRemarks"> };
  }
}
