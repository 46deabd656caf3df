import type { CoinsReply, Head, IslandBlock, PastedAd, Rubbish } from "#core/data/wire.ts";

/** An attack on the player's town. */
export interface AttackReport {
  islandId: number;
  buildId: number;
  status: number;
  fixGold: number;
  attackPlayer: Head;
  rubbishes?: Rubbish[];
  /** The id with which the notice requests the attacker. */
  msgId: number;
}

/** An advert that somebody has put up in the player's town, or tried to. */
export interface AdReport extends PastedAd {
  islandId: number;
  msgId: number;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** Clears a heap of rubbish, or begins a repair. */
    "/island/fix-island": {
      params: {
        islandId: number;
        /** 1 fire, 2 leak, 3 rubbish. */
        attackType: number;
        attackBuildId: number;
        rubbishId?: number;
        /** Repairs cannot be paid with an advert. */
        useVideo?: "false";
      };
      reply: CoinsReply & Pick<IslandBlock, "islandBuilds" | "publics">;
    };
    "/island/fix-island-speed-up": {
      params: { islandId: number; buildId: number };
      reply: CoinsReply & Pick<IslandBlock, "islandBuilds" | "publics">;
    };
    /** `id` is the shop. Without an island, it is the one on which the server has the player. */
    "/island/clean-ad": { params: { id: number; islandId?: number }; reply: CoinsReply & Pick<IslandBlock, "beAd"> };
  }

  interface Pushes {
    "attack:success": AttackReport;
    "attack:fail": AttackReport;
    "ad:success": AdReport;
    "ad:fail": AdReport;
  }
}
