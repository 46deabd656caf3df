/*
 * Types the trader's offer and merges it into the shared login blocks and endpoint table, so that
 * login data and both requests use one shape.
 */
import type { CoinsReply, Flag, LoginReply, Rewards } from "#core/data/wire.ts";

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

type OfferReply = Pick<LoginReply, "passBusiness">;

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    passBusiness: PassBusiness;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/pass-business/show": { reply: OfferReply };
    "/pass-business/buy": {
      params: { id: number };
      /**
       * A purchase also answers with the offer block, so the caller need not ask for it
       * separately.
       */
      reply: OfferReply & CoinsReply & { rewards: Rewards };
    };
  }
}
