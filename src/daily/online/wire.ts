/*
 * Types the online reward's endpoints; showing and claiming both answer with the `online` record
 * that replaces the stored one.
 */
import type { PlayerRecord, SystemUnlock } from "#core/data/wire.ts";

type OnlineReply = Pick<PlayerRecord, "online">;

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/online-reward/time-start": object;
    "/online-reward/time-end": object;
    "/online-reward/show": { reply: OnlineReply };
    "/online-reward/got-reward": { reply: OnlineReply & { systemUnlock?: SystemUnlock } };
  }
}
