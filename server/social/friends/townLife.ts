/*
 * Makes townspeople behave as friends, in two ways. Answers are driven by a queue: expectAnswer
 * adds an entry when a player has done something, and sendAnswers later empties the queue and lets
 * each townsperson react. The duties at the end start things themselves: they pick a townsperson
 * who asks for friendship or gives energy or an item. Both ways use the same functions as players
 * do, so the same limits and refusals apply, and conditions that would throw are tested
 * beforehand.
 */
import { unixTime } from "../../core/clock.ts";
import { allTownspeople, nearest } from "../../core/directory.ts";
import type { Duty } from "../../core/feature.ts";
import { noteDeed } from "../../core/presence.ts";
import { fixedRandom, isTownsperson } from "../../core/townspeople.ts";
import type { Turn } from "../../core/turn.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { swap } from "../../games/jigsaw/help.ts";
import { isPlaying } from "../../games/slingshot/records.ts";
import { blockBetween } from "../chat/conversations.ts";
import { acceptOffers, giftKinds, jigsawOffer, makeOffer, offersBy, slingshotOffer } from "../gifts/offers.ts";
import { isTurnedDown } from "../turnedDown.ts";
import { collectEnergy, sendEnergy } from "./energy.ts";
import { befriend, friendshipWith, hasRoom, isFriend } from "./friendships.ts";
import {
  acceptRequest,
  askFriendship,
  endFriendship,
  hasRequestFrom,
  rejectRequest,
  requestersOf,
  requestObstacle,
} from "./requests.ts";
import { townFriends, veteranFriends } from "./tables.ts";

declare module "../../core/state.ts" {
  interface WorldParts {
    /** Townspeople who have a player's request, gift or block to answer. */
    friendAnswers: { from: number; to: number }[];
  }
}

/** Lets a townsperson answer the player's request, gift or block within a minute. Players answer for themselves. */
export function expectAnswer({ world, player }: Visit, uid: number) {
  // The entry names only the pair, not the deed. The answer works from the state it finds later,
  // so a second entry for one request finds it already settled.
  if (isTownsperson(uid)) world.friendAnswers.push({ from: uid, to: player.uid });
}

/** Older databases hold requests that no townsperson was told of. */
export function answerOverlooked(townsperson: Visit) {
  for (const to of requestersOf(townsperson))
    townsperson.world.friendAnswers.push({ from: townsperson.player.uid, to });
}

function answerRequest(townsperson: Visit, player: Visit) {
  // Seeded by the townsperson and the time, so the same request answered at the same moment gets
  // the same result.
  const random = fixedRandom(townsperson.player.uid, `request${player.now}`);
  // Room is tested first because acceptRequest would throw for a player with 50 friends; such a
  // player is rejected. Otherwise about one request in ten is refused.
  if (hasRoom(player) && !random.chance(townFriends.refuseChance)) acceptRequest(townsperson, player);
  else rejectRequest(townsperson, player);
}

function answer(townsperson: Visit, player: Visit) {
  const { uid } = player.player;
  // A block ends the friendship and leaves the rest undone; acceptOffers would throw between
  // blocked players.
  if (blockBetween(townsperson, player)) return endFriendship(townsperson, player);
  if (hasRequestFrom(townsperson, uid)) answerRequest(townsperson, player);
  // Must be gathered before acceptOffers, which changes the type of the messages so that offersBy
  // no longer finds them.
  const pieces = offersBy(player, townsperson).filter((offer) => offer.type === jigsawOffer.waiting);
  acceptOffers(townsperson, player);
  swap(
    townsperson,
    player,
    pieces.map(({ content }) => String(content)),
  );
  const friendship = friendshipWith(townsperson, uid);
  // Energy is returned only for energy received.
  if (!friendship?.hasGift) return;
  collectEnergy(townsperson, [friendship]);
  sendEnergy(townsperson, player);
}

export function sendAnswers(turn: Turn) {
  // The splice empties the queue before the first answer, so entries added meanwhile wait for the
  // next call. An entry whose townsperson or player is not found is dropped.
  for (const { from, to } of turn.world.friendAnswers.splice(0)) {
    const [townsperson, player] = [turn.find(from), turn.find(to)];
    if (!townsperson || !player) continue;
    noteDeed(turn, from, turn.now);
    answer(townsperson, player);
  }
}

/** Townspeople of about the player's prestige who are not yet friends. */
function strangers(visit: Visit, count: number) {
  // Leaves out those with a request already waiting and those turned down within the last seven
  // days.
  const among = allTownspeople(visit).filter(
    ({ uid }) => !isFriend(visit, uid) && !hasRequestFrom(visit, uid) && !isTurnedDown(visit, visit.player.uid, uid),
  );
  return nearest(visit, ({ prestige }) => prestige, count, among).map(({ uid }) => uid);
}

/** These choices have random numbers of their own, so that they do not change anybody's dice. */
const randomAt = (at: number) => fixedRandom(unixTime(at), "friends");

function chooseActor(visit: Visit, uids: number[], at: number) {
  if (uids.length === 0) return null;
  const uid = randomAt(at).pick(uids);
  // Noted at the duty's own time, which is passed in apart from the visit's.
  noteDeed(visit, uid, at);
  return visit.of(uid);
}

const townFriendUids = ({ player }: Visit) => player.friends.map(({ uid }) => uid).filter(isTownsperson);

function askPlayer(visit: Visit, at: number) {
  // Waiting requests count too: 5 friends and 3 requests make 8, and nobody asks.
  if (visit.player.friends.length + requestersOf(visit).length >= townFriends.askUpTo) return;
  const asker = chooseActor(visit, strangers(visit, townFriends.askUpTo), at);
  // The candidates may include somebody blocked, which askFriendship would refuse by throwing. If
  // the player's own request still waits with this townsperson, asking accepts it.
  if (asker && !requestObstacle(asker, visit)) askFriendship(asker, visit);
}

function giveEnergy(visit: Visit, at: number) {
  const friend = chooseActor(visit, townFriendUids(visit), at);
  if (friend) sendEnergy(friend, visit);
}

function giveItem(visit: Visit, at: number) {
  // While the treasure hunt rests, its collectibles are of no use; jigsaw pieces can always be placed.
  const kinds = giftKinds.filter((kind) =>
    kind === slingshotOffer ? isPlaying(visit) : hasUnlocked(visit.player, kind.item),
  );
  if (kinds.length === 0) return;
  const friend = chooseActor(visit, townFriendUids(visit), at);
  // A friend whose earlier item still waits gives no other. The block is tested here because
  // makeOffer throws on it.
  if (!friend || blockBetween(friend, visit) || offersBy(friend, visit).length > 0) return;
  const random = randomAt(at);
  const kind = random.pick(kinds);
  const index = random.whole(1, kind.count);
  // makeOffer takes the item from the giver's bag, so the townsperson is given it first: for
  // jigsaw and index 4, one jigsaw4 comes in and goes out again.
  grant(friend, { [`${kind.item}${index}`]: 1 });
  makeOffer(friend, visit, kind, index, 1);
}

export const friendDuties = {
  friendRequest: { minutes: townFriends.askMinutes, whileAway: 2, run: askPlayer },
  friendEnergy: { minutes: townFriends.giftMinutes, whileAway: 5, run: giveEnergy },
  friendItem: { minutes: townFriends.itemMinutes, whileAway: 1, run: giveItem },
} satisfies Record<string, Duty>;

/** Gives a veteran friends, gifts to collect, requests to answer and items to give. */
export function seedFriends(visit: Visit) {
  const { friends, gifts, requests, items } = veteranFriends;
  // Chosen in one go so that nobody is both friend and asker: of 8 people the first 6 become
  // friends and the last 2 ask. If fewer are found, the askers run short first.
  const people = strangers(visit, friends + requests).map((uid) => visit.of(uid)!);
  for (const friend of people.slice(0, friends)) befriend(visit, friend);
  for (const friendship of visit.player.friends.slice(0, gifts)) friendship.hasGift = true;
  for (const asker of people.slice(friends)) askFriendship(asker, visit);
  // Fills only counts that are missing or zero: a bag with 5 of jigsaw1 keeps them, an empty one
  // gets 3.
  for (const [key, count] of Object.entries(items)) visit.player.bag[key] ||= count;
}
