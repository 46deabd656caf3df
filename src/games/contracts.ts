import type { Reply } from "#core/net/wire.ts";

declare module "#core/feature.ts" {
  interface Services {
    /** Takes the counts of the slingshot items from a reply of another feature. */
    setSlingshotBags(bags: number[]): void;
  }
  interface Views {
    SlingshotView: Reply<"/slingshot/show">;
  }
}
