/*
 * Runs red bags, gifts of rewards that wait with their receiver. A landing offers candidates as a
 * pending event, the send handler ends that event through `takeChoice`, and `sendRedBag` stores
 * the bag with the receiver and a count with the sender. Townspeople bring bags through the same
 * function, from a timed duty. A bag stays in the receiver's `waiting` list until the handler for
 * opening removes it and grants its rewards.
 */
import type { RedBagCandidate } from "#board/redBags/wire.ts";
import type { Head, Rewards } from "#core/data/wire.ts";
import { allTownspeople, findPerson, headOf, personOf } from "../../core/directory.ts";
import type { Feature } from "../../core/feature.ts";
import { sendNews } from "../../core/news.ts";
import { whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { grant, sumRewards } from "../../core/wallet.ts";
import { guildOf } from "../../guild/guilds.ts";
import { friendsOf, isFriend } from "../../social/friends/friendships.ts";
import { otherPlayer } from "../../social/otherPlayer.ts";
import { isBeginner } from "../../town/visit.ts";
import { neighbours, playersFirst, takeChoice } from "../raids/targets.ts";
import { redBags } from "./tables.ts";

interface RedBags {
  waiting: { uid: number; rewards: Rewards }[];
  /** By uid: how many this player has sent them. */
  sent: Record<number, number>;
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    redBags: RedBags;
  }
}

const { minutes, whileAway, mostWaiting } = redBags.fromTownspeople;

/** Some friends, some guild members, and strangers for the remaining places. */
function redBagCandidates(visit: Visit): RedBagCandidate[] {
  const { player } = visit;
  const members = (guildOf(visit)?.members ?? []).filter(({ uid }) => uid !== player.uid);
  const known = [
    ...playersFirst(visit, friendsOf(visit)).slice(0, redBags.friends),
    ...playersFirst(visit, members).slice(0, redBags.guildMembers),
  ];
  // A set keeps the first place of a uid, so friends and guild members stay ahead of strangers and
  // nobody appears twice.
  const chosen = new Set([...known, ...neighbours(visit, known).map(({ uid }) => uid)]);
  const isMember = (uid: number) => members.some((member) => member.uid === uid);
  // A friend who is also in the guild shows as a friend.
  const tieTo = (uid: number) => (isFriend(visit, uid) ? "fromFriend" : isMember(uid) ? "fromGuild" : "");
  // The cut comes before the lookup, so a uid without a person shortens the list instead of being
  // replaced.
  return [...chosen]
    .slice(0, redBags.candidates)
    .flatMap((uid) => findPerson(visit, uid) ?? [])
    .map((person) => ({ ...headOf(person), fromType: tieTo(person.uid) }));
}

const bagRecord = (receiver: Visit, sender: Head) => ({
  ...headOf(sender),
  cnt: 1,
  isFriend: isFriend(receiver, sender.uid) ? (1 as const) : (0 as const),
});

export const waitingBags = (visit: Visit) =>
  visit.player.redBags.waiting
    .flatMap(({ uid }) => findPerson(visit, uid) ?? [])
    .map((sender) => bagRecord(visit, sender));

export function sendRedBag(sender: Visit, receiver: Visit, rewards: Rewards, at?: number) {
  const { uid } = receiver.player;
  const { sent } = sender.player.redBags;
  sent[uid] = (sent[uid] ?? 0) + 1;
  // The count above covers townspeople as well, but they get no stored bag, no push and no news.
  if (isTownsperson(uid)) return;
  const from = personOf(sender);
  const { waiting } = receiver.player.redBags;
  // Index 29 is filled only when 30 bags wait. The new rewards then join that bag, which keeps its
  // first sender, and no push goes out.
  const last = waiting[redBags.kept - 1];
  if (last) last.rewards = sumRewards([last.rewards, rewards]);
  else {
    // The copy matters because `bringRedBag` passes an entry of the shared `redBags.contents`
    // table.
    waiting.push({ uid: from.uid, rewards: { ...rewards } });
    receiver.push("sendRedBag", bagRecord(receiver, from), from.uid);
  }
  sendNews(receiver, { from, content: "ui_msg10", at });
}

/** One of the townspeople sends a red bag. */
export function bringRedBag(visit: Visit, at: number) {
  const { player, random } = visit;
  if (isBeginner(player.town) || player.redBags.waiting.length >= mostWaiting) return;
  const sender = visit.of(random.pick(allTownspeople(visit)).uid)!;
  sendRedBag(sender, visit, random.pick(redBags.contents), at);
}

/** The bags that a player has sent outlive their account, under the name of a townsperson. */
function handOverBags(sender: Visit) {
  const { uid, redBags } = sender.player;
  const heir = sender.random.pick(allTownspeople(sender)).uid;
  for (const receiver of Object.keys(redBags.sent).map(Number)) {
    // The keys of `sent` tell whose lists can hold a bag from this account, so nobody else is
    // looked up.
    const bags = isTownsperson(receiver) ? [] : (sender.of(receiver)?.player.redBags.waiting ?? []);
    for (const bag of bags) if (bag.uid === uid) bag.uid = heir;
  }
}

export const redBagGifts = {
  player: { redBags: (): RedBags => ({ waiting: [], sent: {} }) },
  login: (visit) => ({ receiveRedBagList: waitingBags(visit) }),
  board: { landings: { redBag: (visit) => ({ event: { redBagList: redBagCandidates(visit) } }) } },
  duties: { redBag: { minutes, whileAway, run: bringRedBag } },
  deleting: handOverBags,

  handlers: {
    "/red-bag/send": (visit, { fid }) => {
      // The event ends here, before anything is paid, so a repeated request is refused instead of
      // paying twice.
      const { other, bet } = takeChoice(visit, "redBagList", fid);
      const contents = Object.entries(visit.random.pick(redBags.contents));
      // An entry of 3 energy at a bet of 5 becomes 15, for both sides.
      const rewards = Object.fromEntries(contents.map(([key, count]) => [key, count * bet]));
      sendRedBag(visit, other, rewards);
      return grant(visit, rewards);
    },

    "/friend-interact/show": (visit, { fid }) => {
      const other = otherPlayer(visit, fid);
      return {
        friend: headOf(personOf(other)),
        sendHimRedbag: visit.player.redBags.sent[other.player.uid] ?? 0,
        sendMeRedbag: other.player.redBags.sent[visit.player.uid] ?? 0,
      };
    },

    "/red-bag/got-receive-red-bag": (visit, { fid }) => {
      const { waiting } = visit.player.redBags;
      const sender = whole(fid);
      const bag = waiting.find(({ uid }) => uid === sender);
      if (!bag) throw new Refusal("tips11");
      // Removed before the reply is built, so the returned list no longer shows it. With several
      // bags from one sender, the oldest goes and the others stay.
      waiting.splice(waiting.indexOf(bag), 1);
      return { ...grant(visit, bag.rewards), receiveRedBagList: waitingBags(visit) };
    },
  },
} satisfies Feature;
