export type WitchCard =
  | `away_${"attack" | "ad" | "steal" | "redBag" | "woodFactory" | "lottery"}`
  | "goldGush"
  | "dice"
  | "mysticCard"
  | "free";

declare module "#core/data/wire.ts" {
  interface BoardBlock {
    /** `type` is empty when no card was drawn. */
    witch: { type: string; des: string; cnt: number; stepIdx: number };
  }
}
