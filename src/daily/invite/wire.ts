/*
 * Types the invitation reply that `takeInvitations` stores, and the endpoint that claims a tier by
 * its id.
 */
import type { PlayerRecord } from "#core/data/wire.ts";

export type InviteReply = { inviteNew: Pick<PlayerRecord["inviteNew"], "dot" | "hasInvite" | "list"> };

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/invite-new/got-rewards": { params: { id: number }; reply: InviteReply };
  }
}
