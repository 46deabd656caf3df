import type { FruitOrderRecord } from "#board/fruit/wire.ts";
import type { Rewards } from "#core/data/wire.ts";
import type { JigsawReply } from "#games/jigsaw/wire.ts";
import type { GuildDots } from "../wire.ts";

/** One of the player's two requests for a jigsaw piece. */
export interface GuildAskSlotRecord {
  /** New with every request; 0 for an empty slot. */
  id: number;
  /** The piece, 1 to 9; 0 for an empty slot. */
  idx: number;
  type: string;
  /** The member who helped; 0 while nobody has. */
  fid: number;
  name: string;
}

/** A member's open request, for a jigsaw piece or for fruit. */
export interface GuildHelpAskEntry {
  /** The id of its chat message. */
  id: number;
  uid: number;
  type: "jigsaw" | "fruit";
  /** The piece and the asker's slot; both 0 for fruit. */
  idx: number;
  slotId: number;
  extraData?: { fruitId: number; cnt: number };
}

export interface GuildHelpListReply {
  list: GuildHelpAskEntry[];
}

export interface GuildSlotsReply {
  slotList: GuildAskSlotRecord[];
}

declare module "../wire.ts" {
  interface GuildRecord extends GuildSlotsReply {}
}

declare module "#core/data/wire.ts" {
  interface LoginGuildInfo extends Partial<GuildSlotsReply> {}
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/guild/help-list": { reply: GuildHelpListReply };
    /** `id` is the piece. */
    "/guild/ask-jigsaw": { params: { id: number; type: "jigsaw" }; reply: GuildSlotsReply };
    /** In these three, `id` is the slot. */
    "/guild/ask-cancel": { params: { id: number; type: "jigsaw" }; reply: GuildSlotsReply };
    "/guild/ask-got-jigsaw": {
      params: { id: number };
      reply: GuildSlotsReply & JigsawReply & GuildDots & { rewards: Rewards };
    };
    "/guild/help": { params: { fid: number; id: number }; reply: GuildHelpListReply & JigsawReply };
    "/fruit/help-from-guild": {
      params: { fid: number; id: number };
      reply: GuildHelpListReply & { fruit?: FruitOrderRecord };
    };
  }

  interface Pushes {
    /** The id of a request's line in the guild's chat. */
    "guild:cancel": number;
    "guild:help": number;
    "guild:dot-jigsaw": "";
  }
}
