import type { UnlockReply } from "#core/data/wire.ts";

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/system-unlock/unlock": { params: { system: string }; reply: UnlockReply };
  }

  interface Pushes {
    /** A feature's key, perhaps followed by "_" and the key of its name. */
    systemUnlock: string;
  }
}
