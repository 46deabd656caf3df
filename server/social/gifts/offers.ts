import type { Rewards } from "#core/data/wire.ts";
import { acceptAllOffers, ChatType, mostPerOffer } from "#social/chat/wireKinds.ts";
import { hour } from "../../core/clock.ts";
import { whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Turn } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant, sumRewards } from "../../core/wallet.ts";
import { jigsawDot } from "../../games/jigsaw/pieces.ts";
import { blockBetween, messagesWith, postPrivate, updatePrivateMessage } from "../chat/conversations.ts";
import type { Message } from "../chat/messages.ts";
import { itemGifts } from "../friends/tables.ts";

declare module "../../core/state.ts" {
  interface WorldParts {
    /** The gifts that wait to be accepted, the oldest first. */
    openOffers: { id: number; from: number; to: number; expiresAt: number }[];
  }
}

/** What can be given: the bag's keys are `item` and a number from 1 to `count`. The rest are the message's kinds. */
export const jigsawOffer = {
  item: "jigsaw",
  count: 9,
  waiting: ChatType.ChatMsgRequestSendJigsaw,
  revoked: ChatType.ChatMsgRevokeSendJigsaw,
  accepted: ChatType.ChatMsgAgreeSendJigsaw,
  expired: ChatType.ChatMsgExpireSendJigsaw,
};
export type OfferKind = typeof jigsawOffer;

export const slingshotOffer: OfferKind = {
  item: "slingshot",
  count: 4,
  waiting: ChatType.ChatMsgRequestSendSlingshot,
  revoked: ChatType.ChatMsgRevokeSendSlingshot,
  accepted: ChatType.ChatMsgAgreeSendSlingshot,
  expired: ChatType.ChatMsgExpireSendSlingshot,
};

export const giftKinds = [jigsawOffer, slingshotOffer];

const kindOf = ({ type }: Message) => giftKinds.find(({ waiting }) => waiting === type);
const itemsOf = (offer: Message): Rewards => ({ [`${kindOf(offer)!.item}${offer.content}`]: offer.cnt ?? 1 });

/** The waiting gifts of one of the two in a conversation. */
export const offersBy = (giver: Visit, receiver: Visit) =>
  messagesWith(giver, receiver.player.uid).filter((message) => message.uid === giver.player.uid && kindOf(message));

/** Takes the items from the giver, and keeps them in the message until it is settled. */
export function makeOffer(giver: Visit, receiver: Visit, kind: OfferKind, index: number, cnt: number) {
  if (blockBetween(giver, receiver)) throw new Refusal("friend_blocked");
  if (offersBy(giver, receiver).length >= itemGifts.waitingPerConversation) throw new Refusal("friend_offersWaiting");
  charge(giver, { [`${kind.item}${index}`]: cnt });
  const { id } = postPrivate(giver, receiver, { type: kind.waiting, content: String(index), cnt });
  const expiresAt = giver.now + itemGifts.hoursToAccept * hour;
  giver.world.openOffers.push({ id, from: giver.player.uid, to: receiver.player.uid, expiresAt });
  return id;
}

/** Ends an offer in both copies of the conversation and tells the partner. Returns its items. */
function settle(visit: Visit, partner: Visit, offer: Message, outcome: "revoked" | "accepted" | "expired") {
  const items = itemsOf(offer);
  updatePrivateMessage(visit, partner, offer.id, { type: kindOf(offer)![outcome] });
  visit.world.openOffers = visit.world.openOffers.filter(({ id }) => id !== offer.id);
  return items;
}

/** Not a `grant`: tasks must not count items that only come back. */
function putBack({ player: { bag } }: Visit, items: Rewards) {
  for (const [key, count] of Object.entries(items)) bag[key] = (bag[key] ?? 0) + count;
}

function offerOf(giver: Visit, receiver: Visit, msgId: string | undefined) {
  const id = whole(msgId, 1);
  const offer = offersBy(giver, receiver).find((message) => message.id === id);
  if (!offer) throw new Refusal("friend_offerGone");
  return offer;
}

export function acceptOffers(receiver: Visit, giver: Visit, offers = offersBy(giver, receiver)) {
  if (blockBetween(receiver, giver)) throw new Refusal("friend_blocked");
  for (const offer of offers) if (kindOf(offer) === jigsawOffer) giver.did("giveJigsaw", offer.cnt);
  return grant(receiver, sumRewards(offers.map((offer) => settle(receiver, giver, offer, "accepted"))));
}

function expire(giver: Visit, receiver: Visit, offer: Message) {
  const hadJigsawDot = jigsawDot(giver);
  putBack(giver, settle(giver, receiver, offer, "expired"));
  // Despite its name, this push lights the jigsaw's dot.
  if (!hadJigsawDot && jigsawDot(giver)) giver.push("dot:newGoal", "");
  // Neither side has a reply, so the giver gets a push too.
  updatePrivateMessage(receiver, giver, offer.id, {});
}

/** Gives back all that waits between two players, and tells the partner. */
export function returnOffers(visit: Visit, partner: Visit) {
  const pairs = [
    [visit, partner],
    [partner, visit],
  ] as const;
  for (const [giver, receiver] of pairs) {
    for (const offer of offersBy(giver, receiver)) putBack(giver, settle(visit, partner, offer, "revoked"));
  }
}

/** Lets all of the giver's waiting gifts of a kind expire now. */
export function expireOffersOf(giver: Visit, kind: OfferKind) {
  const own = giver.world.openOffers.filter(({ from }) => from === giver.player.uid);
  for (const receiver of new Set(own.flatMap(({ to }) => giver.of(to) ?? []))) {
    for (const offer of offersBy(giver, receiver)) if (kindOf(offer) === kind) expire(giver, receiver, offer);
  }
}

export function expireOffers(turn: Turn) {
  for (const { id, from, to } of turn.world.openOffers.filter(({ expiresAt }) => expiresAt <= turn.now)) {
    const [giver, receiver] = [turn.find(from), turn.find(to)];
    // It waits for a damaged record to be repaired, so that the giver gets it back.
    if (!giver || !receiver) continue;
    const offer = offersBy(giver, receiver).find((message) => message.id === id);
    if (offer) expire(giver, receiver, offer);
    else turn.world.openOffers = turn.world.openOffers.filter((other) => other.id !== id);
  }
}

type Params = Partial<Record<"idx" | "cnt" | "msgId", string>>;
type Action = (visit: Visit, partner: Visit, params: Params) => { msgId?: number; rewards?: Rewards };

/** By the `type` of a private request. */
export const offerActions = new Map<number, Action>([[acceptAllOffers, (visit, giver) => acceptOffers(visit, giver)]]);

for (const kind of giftKinds) {
  offerActions.set(kind.waiting, (visit, partner, { idx, cnt = "1" }) => ({
    msgId: makeOffer(visit, partner, kind, whole(idx, 1, kind.count), whole(cnt, 1, mostPerOffer)),
  }));
  offerActions.set(kind.revoked, (visit, partner, { msgId }) => {
    putBack(visit, settle(visit, partner, offerOf(visit, partner, msgId), "revoked"));
    return {};
  });
  offerActions.set(kind.accepted, (visit, giver, { msgId }) =>
    acceptOffers(visit, giver, [offerOf(giver, visit, msgId)]),
  );
}
