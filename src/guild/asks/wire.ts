import type { FruitOrderRecord } from "#board/fruit/wire.ts";
import type { Rewards } from "#core/data/wire.ts";
import type { JigsawReply } from "#games/jigsaw/wire.ts";
import type { GuildAskSlotRecord, GuildDots } from "../wire.ts";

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
}
