import type { Head } from "#core/data/wire.ts";

export interface StealInfo extends Pick<Head, "headImg" | "nowAvatarFrame"> {
  /** What lies in the four safes, in the order in which they will be opened. */
  configList: number[];
  success: boolean;
}

declare module "#core/data/wire.ts" {
  interface BoardBlock {
    stealInfo: StealInfo | null;
    nextStealInfo: { gold: number; headImg: string };
  }
}
