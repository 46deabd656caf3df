import type { LoginSelectionInfo } from "#core/data/wire.ts";

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/limit-rank/show-dashboard": { reply: object };
    /** Tells how the town selection stands, and opens it when it may open. */
    "/selection/open": { reply: LoginSelectionInfo };
    "/selection/show": { reply: object };
  }
}
