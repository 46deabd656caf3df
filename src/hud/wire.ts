import type { ClientDaily, CoinsReply, PlayerRecord, UnlockReply } from "#core/data/wire.ts";

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/player/setting": { params: { type: keyof PlayerRecord["setting"] }; reply: Pick<PlayerRecord, "setting"> };
    "/player/change-language": { params: { language: string } };
    "/player/set-name": {
      params: { name: string; headImg: string; gender: number };
      reply: CoinsReply & { statRename: number };
    };
    /** Proposals for a name. */
    "/player/random-name": { params: { cnt: number }; reply: string[] };
    /** Counts one more on a counter of the day that the client keeps on the server. */
    "/player/set-client-daily": {
      params: { key: keyof ClientDaily; val: number };
      reply: Pick<PlayerRecord, "clientDaily">;
    };
    "/system-unlock/unlock": { params: { system: string }; reply: UnlockReply };
  }
}
