import type { Flag, Head, Rewards } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import type { GuildRewardReply } from "../wire.ts";

export interface GuildGiftBoxRecord {
  id: number;
  /** Text keys. */
  name: TextKey;
  des: TextKey;
  /** A picture in "image/guild/merge/". */
  icon: string;
  /** 1 to 3 are the prizes of the task race. */
  type: number;
  got: Flag;
  remain: number;
  /** The uid is 0 for a box that the whole guild has earned. */
  from: Pick<Head, "uid" | "name"> & Partial<Head>;
}

export interface GiftBoxCardRecord {
  id: number;
  /** Who turned it; 0 while it lies face down. */
  uid: number;
  name: string;
  rewards: Rewards;
}

export interface GiftBoxTurnEvent extends GiftBoxCardRecord {
  boxId: number;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/guild/gift-box": { reply: { list: GuildGiftBoxRecord[] } };
    "/guild/gift-box-show": { params: { id: number }; reply: { list: GiftBoxCardRecord[] } };
    "/guild/gift-box-get": {
      params: { id: number; idx: number };
      reply: GuildRewardReply & { list: GiftBoxCardRecord[] };
    };
    "/guild/gift-box-get-all": { reply: GuildRewardReply & { list: GuildGiftBoxRecord[] } };
  }

  interface Pushes {
    "guild:dot-gift": "";
    /** Goes to all members but the one who turned the card. */
    "guild:gift": GiftBoxTurnEvent;
  }
}
