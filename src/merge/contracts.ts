import type { Reply } from "#core/net/wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    MergeView: Reply<"/merge/show">;
    MergeEnergy: Reply<"/merge/show-energy">;
    MergeWelfareView: Reply<"/merge/show-gift">;
  }
}
