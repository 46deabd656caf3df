/*
 * Shows one player's card to another and changes what the viewer has set on it: blocks and
 * remarks. Each handler finds the other player first, and the block handlers then change both
 * sides where needed, leave a note in the conversation and answer with the same reply. That reply
 * is built last, because it reads the block list, the open requests and the gift counts as the
 * change has left them.
 */
import type { LeagueStanding } from "#social/card/wire.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { defenceOf } from "../battle/fight/teams.ts";
import { standingOf } from "../battle/league/season.ts";
import { headOf, personOf } from "../core/directory.ts";
import type { Handlers } from "../core/feature.ts";
import { text, whole } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import { flagOf } from "../core/replies.ts";
import type { Visit } from "../core/visit.ts";
import { zoneOf } from "../core/zones.ts";
import { endPairing } from "../pets/pairing/steps.ts";
import { hasBlocked } from "./blocks.ts";
import { deliver, noteInConversation } from "./chat/conversations.ts";
import { newMessage } from "./chat/messages.ts";
import { isFriend } from "./friends/friendships.ts";
import { dropRequest, requestObstacle } from "./friends/requests.ts";
import { limits } from "./friends/tables.ts";
import { expectAnswer } from "./friends/townLife.ts";
import { giftCounts } from "./gifts/actions.ts";
import { returnOffers } from "./gifts/offers.ts";
import { otherPlayer } from "./otherPlayer.ts";

declare module "../core/state.ts" {
  interface PlayerParts {
    /** By uid: the player's private names for others. */
    friendRemarks: Record<number, string>;
  }
}

const noStanding = { grade: 0, stage: 0, star: 0 };

function leagueStanding(visit: Visit): LeagueStanding {
  const { stars, wins, losses, best } = visit.player.league;
  // A player who has only lost has no stars but is in the season all the same, so wins and losses
  // count too.
  const isInSeason = stars + wins + losses > 0;
  // The running season may already have passed the stored best, so the higher of the two counts.
  // Without any stars or fights the history stays at zeros.
  const highest = isInSeason || best.stars > 0 ? standingOf(Math.max(stars, best.stars)) : noStanding;
  const { score, list } = isInSeason ? defenceOf(visit) : { score: 0, list: [] };
  return {
    ...(isInSeason ? standingOf(stars) : noStanding),
    historyHighGrade: highest.grade,
    historyHighStage: highest.stage,
    historyHighStar: highest.star,
    score,
    list,
  };
}

/**
 * The player's own uid is ruled out here because `/friend/show-player` does not refuse it.
 */
const canRequest = (visit: Visit, other: Visit) =>
  flagOf(other.player.uid !== visit.player.uid && !requestObstacle(visit, other));

const blockReply = (visit: Visit, other: Visit) => ({
  blackIds: visit.player.blackIds,
  canRequest: canRequest(visit, other),
  ...giftCounts(visit),
});

/** The player card, and the blocks and remarks that are set on it. */
export const cardHandlers = {
  "/friend/show-player": (visit, { fid }) => {
    const uid = whole(fid, 1);
    const shown = visit.of(uid);
    if (!shown) throw new Refusal("tips16");
    const person = personOf(shown);
    return {
      ...headOf(person),
      zoneId: zoneOf(uid),
      totalPetScore: person.petScore,
      guildName: person.guildName,
      isFriend: flagOf(isFriend(visit, uid)),
      canRequest: canRequest(visit, shown),
      black: flagOf(hasBlocked(visit, uid)),
      params: "",
      pet: leagueStanding(shown),
    };
  },

  "/friend/block": (visit, { fid }) => {
    const other = otherPlayer(visit, fid);
    const { uid, name } = personOf(other);
    const { blackIds } = visit.player;
    // A repeated block changes nothing, which keeps each uid in the list once and spares the
    // partner a second round of clearing up.
    if (hasBlocked(visit, uid)) return blockReply(visit, other);
    // Checked before the pairing and the offers are touched, so a full list refuses the block with
    // nothing undone.
    if (blackIds.length >= limits.blocks) throw new Refusal("friend_listFull");
    endPairing(visit, other);
    returnOffers(visit, other);
    blackIds.push(uid);
    // Requests are dropped in both directions, whichever of the two had asked.
    dropRequest(visit, uid);
    dropRequest(other, visit.player.uid);
    expectAnswer(visit, uid);
    // Kept on the blocker's side only; the other player gets no message about it.
    noteInConversation(visit, uid, { type: ChatType.ChatMsgBlock, name });
    return blockReply(visit, other);
  },

  "/friend/cancel-block": (visit, { fid }) => {
    const other = otherPlayer(visit, fid);
    const { uid, name } = personOf(other);
    const { player } = visit;
    if (hasBlocked(visit, uid)) {
      // This makes a new array, so `blockReply` has to read the list from the player again rather
      // than use one taken earlier.
      player.blackIds = player.blackIds.filter((id) => id !== uid);
      noteInConversation(visit, uid, { type: ChatType.ChatMsgCancelBlock, name });
      const notice = { type: ChatType.ChatMsgCancelBlockByFriend };
      // The player's own block is gone by now, so only one from the other side can still stand in
      // the way. If there is one, the notice is neither stored nor pushed.
      if (!hasBlocked(other, player.uid)) deliver(visit, other, newMessage(visit, personOf(visit), notice));
    }
    return blockReply(visit, other);
  },

  "/friend/set-remark": (visit, params) => {
    const { uid } = otherPlayer(visit, params.fid).player;
    const { friendRemarks } = visit.player;
    // A missing remark counts as an empty one, and trimming makes one of mere spaces empty too;
    // either way the stored name is removed.
    const remark = text(params.remark ?? "", 0, limits.remarkLength).trim();
    if (remark) friendRemarks[uid] = remark;
    else delete friendRemarks[uid];
    if (Object.keys(friendRemarks).length > limits.remarks) throw new Refusal("friend_listFull");
    return { friendRemarks };
  },
} satisfies Handlers;
