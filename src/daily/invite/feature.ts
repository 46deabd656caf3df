import type { Feature } from "#core/feature.ts";
import { greetWith } from "#core/flows/greetings.ts";
import { ask } from "#core/net/ask.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { showInvite, takeInvitations } from "./InviteProxy.ts";

declare module "#core/feature.ts" {
  interface Services {
    showInvite: typeof showInvite;
  }
}

/** The server sets `popByLogin` to remind the player of the rewards. */
async function showInvitations() {
  takeInvitations(await ask("/invite-new/show", {}));
  return greetWith(ViewType.InviteView);
}

/** Rewards by the number of new players whom a player has brought. */
export const invitations: Feature = {
  name: "invitations",
  greetings: [{ order: 30, daily: "invitations", show: () => LoginData.inviteNew.popByLogin > 0 && showInvitations() }],
  services: { showInvite },
};
