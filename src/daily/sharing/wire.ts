/*
 * Adds the claim of a direct-share box to the endpoints.
 */
import type { PlayerRecord } from "#core/data/wire.ts";

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/invite/direct-share-big": { params: { id: number }; reply: Pick<PlayerRecord, "dailyRemain"> };
  }
}
