import type { Reply } from "#core/net/wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    SlingshotView: Reply<"/slingshot/show">;
    CardView: Reply<"/card/show">;
    CardGiftView: Reply<"/card/shop-show">;
  }
}
