import type { Head } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";

/** What another player has done, with that player's head. */
export interface NewsEntry extends Head {
  /** A text key; `params` fill its `{1}` to `{4}`. */
  content: TextKey;
  params: { val: string | number; isKey: boolean }[];
  /** In seconds since 1970. */
  at: number;
  /** 1 attack, 2 theft, 3 advert, 4 wanted card; 0 when no harm was meant. */
  beAttackType: number;
  /** The gold that the harm has cost. */
  loss?: number;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** With `offline`, only the harm that was done during the latest absence. */
    "/msg/show": { params: { offline?: 1 }; reply: { list: NewsEntry[] } };
  }

  interface Pushes {
    "msg:dot": "";
  }
}
