/*
 * Adds the settings' requests and replies to the shared Endpoints interface by declaration
 * merging; it holds types alone.
 */
import type { Flag, PlayerRecord, Rewards, TotalsReply } from "#core/data/wire.ts";

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/player/setting": {
      /**
       * The wanted state is sent, not a command to flip; the reply carries the whole setting
       * object.
       */
      params: { type: keyof PlayerRecord["setting"]; isOn: Flag };
      reply: Pick<PlayerRecord, "setting">;
    };
    "/player/change-language": { params: { language: string } };
    "/player/redeem/get-reward": {
      params: { redeem: string };
      reply: TotalsReply & { rewards: Rewards; mailDot: Flag };
    };
    "/player/got-discord-rewards": { reply: TotalsReply & { rewards: Rewards } };
    "/player/del-account": { reply: object };
  }
}
