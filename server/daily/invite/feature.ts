import { findPerson, nearest } from "../../core/directory.ts";
import type { Feature } from "../../core/feature.ts";
import { Ladder } from "../../core/ladder.ts";
import { asList, flagOf } from "../../core/replies.ts";
import { sharerOf } from "../../core/shareCodes.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { invitationTiers, mostGuests } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** `by` invited this player; `signs` and `videos` count their sign-ins and videos since. */
    invitations: { guests: { uid: number; at: number }[]; by: number; signs: number; videos: number };
  }
}

const tiers = new Ladder("invitations", invitationTiers);
const statusOf = { claimed: 1, ready: 2, locked: 3 };

function addGuest(host: Visit, uid: number) {
  const { invitations } = host.player;
  // A guest who deletes their account comes back as a new player with the same uid.
  if (invitations.guests.some((guest) => guest.uid === uid)) return;
  invitations.guests = [...invitations.guests, { uid, at: host.now }].slice(-mostGuests);
  tiers.add(host, 1);
}

/** Counts a player who has come by another's link on their first day, once. Any other link counts for nothing. */
export function followInvitation(visit: Visit, shareCode = "") {
  const { uid, invitations, account, day } = visit.player;
  if (invitations.by || account.bornOn !== day) return;
  const host = sharerOf(visit, shareCode);
  if (!host || host.player.invitations.by === uid) return;
  invitations.by = host.player.uid;
  addGuest(host, uid);
}

function invitationRecord(visit: Visit) {
  const { hasReady, rows } = tiers.show(visit);
  const guests = visit.player.invitations.guests.flatMap(({ uid }) => findPerson(visit, uid) ?? []);
  return {
    dot: flagOf(hasReady),
    hasInvite: guests.map(({ uid, name, headImg }) => ({ uid, name, headImg })),
    list: rows.map(({ id, free, state }) => ({ id, rewardsList: asList(free), status: statusOf[state.free] })),
  };
}

/** Rewards by the number of new players whom a player has brought. */
export const invitations = {
  player: { invitations: () => ({ guests: [], by: 0, signs: 0, videos: 0 }) },

  login: (visit) => {
    const record = invitationRecord(visit);
    const finish = flagOf(record.list.every(({ status }) => status === statusOf.claimed));
    // Nothing but this pop-up leads to the rewards, so it comes as long as one can be claimed. A veteran's guests are
    // townspeople, so that no test begins with it.
    const hasGuest = visit.player.invitations.guests.some(({ uid }) => !isTownsperson(uid));
    return { inviteNew: { ...record, popByLogin: flagOf(hasGuest && record.dot), finish } };
  },

  veteran: (visit) => {
    for (const { uid } of nearest(visit, ({ prestige }) => prestige, 2)) addGuest(visit, uid);
  },

  deed: ({ player }, deed, count) => {
    if (deed === "sign" && player.invitations.by) player.invitations.signs += count;
    if (deed === "video" && player.invitations.by) player.invitations.videos += count;
  },

  handlers: {
    "/invite-new/show": (visit) => ({ inviteNew: invitationRecord(visit) }),
    "/invite-new/got-rewards": (visit, { id }) => ({
      ...grant(visit, tiers.claim(visit, id)),
      inviteNew: invitationRecord(visit),
    }),
  },
} satisfies Feature;
