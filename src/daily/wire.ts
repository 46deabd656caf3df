import type { Investment } from "#core/data/wire.ts";

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/invest/show": { reply: Investment };
  }
}
