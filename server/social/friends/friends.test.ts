/*
 * Plays through friendships, gifts, offers and townspeople's behaviour by sending requests as
 * players 1001 and 1002. Requests without a uid come from 1001. Each test starts with a new game,
 * reaches into the state with `test.visit` where requests would take too long, and moves the clock
 * with `passHours` so that timed jobs run. Results are read from replies, bags and recorded
 * pushes.
 */
import { beforeEach, expect, it } from "vitest";
import { pieceNumbers } from "#games/jigsaw/wire.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { joinRace } from "../../contests/comparison/race.ts";
import { unixTime } from "../../core/clock.ts";
import { createPlayer } from "../../core/playerKinds.ts";
import { townspeople } from "../../core/townspeople.ts";
import { emptySlots } from "../../games/jigsaw/pieces.ts";
import { findGuild } from "../../guild/guilds.ts";
import { recruitPost } from "../../guild/members/recruiting.ts";
import { type TestGame, testGame } from "../../testGame.ts";
import { guildMessages } from "../chat/guild.ts";
import { postToWorld } from "../chat/world.ts";
import { befriend } from "./friendships.ts";
import { askFriendship } from "./requests.ts";
import { energyGift, itemGifts, limits } from "./tables.ts";

let test: TestGame;
beforeEach(() => {
  test = testGame();
});

/**
 * Named by whom the request is about, not by who sends it: 1001 sends `second`, and 1002 sends
 * `first`.
 */
const [first, second] = [{ fid: "1001" }, { fid: "1002" }];
const show = (uid = 1001) => test.ask("/friend/show", {}, uid);
const townUids = () => test.visit((visit) => townspeople(visit).map(({ uid }) => uid));

function makeFriends() {
  test.ask("/friend/request", second);
  test.ask("/friend/accept", first, 1002);
}

it("makes friends only of one who has asked, and tells the asker", () => {
  expect(() => test.ask("/friend/accept", second)).toThrow("friend_gone");
  // Here 1001 asks themselves.
  expect(() => test.ask("/friend/request", first)).toThrow("tips16");
  test.ask("/friend/request", second);
  expect(() => test.ask("/friend/request", second)).toThrow("friend7");
  // The request is open now, but only the one asked may accept it, not the asker.
  expect(() => test.ask("/friend/accept", second)).toThrow("friend_gone");
  test.ask("/friend/accept", first, 1002);
  // Status 2 tells the asker of the acceptance and lights their dot; 1002 keeps no entry, since
  // the request is settled.
  expect(show()).toMatchObject({ friendList: [{ uid: 1002 }], friendRequests: [{ status: 2 }], requestDot: 1 });
  expect(show(1002)).toMatchObject({ friendList: [{ uid: 1001 }], friendRequests: [] });
});

it("makes friends of two who ask each other", () => {
  test.ask("/friend/request", second);
  // The second request meets an open one in the other direction and acts as its acceptance. Only
  // 1001, who asked first, gets a notice.
  expect(test.ask("/friend/request", first, 1002).isFriend).toBe(1);
  expect([show().friendRequests, show(1002).friendRequests]).toMatchObject([[{ uid: 1002, status: 2 }], []]);
});

it("tells of a refusal, but not of an ignored request", () => {
  test.ask("/friend/request", second);
  // `reject-all` clears the request without a word to the asker, so the same request can be made
  // again below. The single `reject` leaves a notice with status 3.
  test.ask("/friend/reject-all", {}, 1002);
  expect(show().friendRequests).toEqual([]);
  test.ask("/friend/request", second);
  test.ask("/friend/reject", first, 1002);
  expect(show().friendRequests).toMatchObject([{ status: 3 }]);
});

it("drops a request at a block, and allows no new one in either direction", () => {
  test.ask("/friend/request", second);
  test.ask("/friend/block", first, 1002);
  expect(show(1002).friendRequests).toEqual([]);
  expect(() => test.ask("/friend/request", second)).toThrow("friend_blocked");
  expect(() => test.ask("/friend/request", first, 1002)).toThrow("friend_blocked");
});

it("pays one gift a day for a friend, even when the friendship is renewed", () => {
  makeFriends();
  // Status 3 means sent but not yet collected. When 1002 then collects, it turns to 4, finished
  // for today.
  expect(test.ask("/friend/donate", second).friendList).toMatchObject([{ status: 3 }]);
  expect(test.ask("/friend/donate", first, 1002).rewards).toEqual({ energy: energyGift.energy });
  expect(show().friendList).toMatchObject([{ status: 4 }]);
  test.ask("/friend/del", second);
  expect(() => test.ask("/friend/donate", second)).toThrow("friend_notFriend");
  makeFriends();
  // Sends nothing: the day's count for 1002 is kept under `friendGiftTo1002` in 1001's own
  // counters, which outlive the friendship. So 1002 has no gift to collect on the next line.
  test.ask("/friend/donate-all");
  expect(test.ask("/friend/donate-all", {}, 1002).rewards).toBeUndefined();
});

it("keeps a gift that is over the day's limit, and says why", () => {
  makeFriends();
  test.ask("/friend/donate", first, 1002);
  // Sets the day's counter to its limit directly, in place of collecting from that many friends.
  // No collections are left, so the gift stays waiting with status 1.
  test.visit(({ player }) => (player.today.friendGifts = energyGift.collectedPerDay));
  const reply = test.ask("/friend/donate", second);
  expect([reply.rewards, reply.friendList[0]!.status, Boolean(reply.tip)]).toEqual([undefined, 1, true]);
});

/**
 * Player 1001 offers all three of their pieces to 1002. The returned function settles that offer
 * as either side, always naming the other one as partner.
 */
function offerPieces() {
  test.visit(({ player }) => (player.bag.jigsaw4 = 3));
  const { msgId } = test.ask("/chat/send-private-msg", { ...second, type: "11", idx: "4", cnt: "3" });
  return (type: number, uid: number) =>
    test.ask("/chat/send-private-msg", { ...(uid === 1001 ? second : first), type: `${type}`, msgId: `${msgId}` }, uid);
}

it.each([
  { outcome: "taken back", type: 12, by: 1001, wrong: 1002, counts: [3, 0] },
  { outcome: "collected", type: 13, by: 1002, wrong: 1001, counts: [0, 3] },
])("lets an offer be $outcome once, and only by its own side", ({ type, by, wrong, counts }) => {
  const settle = offerPieces();
  // The wrong side tries first, which must leave the offer open for the right one.
  expect(() => settle(type, wrong)).toThrow("friend_offerGone");
  settle(type, by);
  expect(() => settle(12, 1001)).toThrow("friend_offerGone");
  expect(() => settle(13, 1002)).toThrow("friend_offerGone");
  // Passes the deadline as well, so that the expiry job would show up in the counts if it returned
  // a settled offer again.
  test.passHours(itemGifts.hoursToAccept + 1);
  expect([test.held("jigsaw4"), test.held("jigsaw4", 1002)]).toEqual(counts);
});

it.each([
  { by: 1001, fid: "1002" },
  { by: 1002, fid: "1001" },
])("returns an offer when $by blocks the other, and tells them", ({ by, fid }) => {
  offerPieces();
  test.ask("/friend/block", { fid }, by);
  expect(test.held("jigsaw4")).toBe(3);
  const content = expect.objectContaining({ type: ChatType.ChatMsgRevokeSendJigsaw });
  // `fid` is the one who was blocked, so the notice is expected there, whichever side made the
  // offer.
  expect(test.pushes).toContainEqual(expect.objectContaining({ toUid: Number(fid), content }));
});

it("returns an expired offer, and tells both sides", () => {
  offerPieces();
  // `expireOffers` runs every ten minutes, so an hour past the deadline leaves it ample time.
  test.passHours(itemGifts.hoursToAccept + 1);
  expect(test.held("jigsaw4")).toBe(3);
  const content = expect.objectContaining({ type: ChatType.ChatMsgExpireSendJigsaw });
  for (const toUid of [1001, 1002]) expect(test.pushes).toContainEqual(expect.objectContaining({ toUid, content }));
});

it("lights the jigsaw's dot when a piece that fits comes back", () => {
  createPlayer(test.game, 1001, "veteran");
  offerPieces();
  // Emptied after the offer is made: with no slot filled and no piece in the bag, the returned
  // pieces are sure to fit. Clearing earlier would be undone by `offerPieces`, which puts pieces
  // into the bag.
  test.visit(({ player }) => {
    player.jigsaw.slots = emptySlots();
    for (const number of pieceNumbers) delete player.bag[`jigsaw${number}`];
  });
  test.passHours(itemGifts.hoursToAccept + 1);
  // Matching an array also checks its length, so exactly one push is allowed.
  expect(test.pushes.filter(({ type }) => type === "dot:newGoal")).toMatchObject([{ toUid: 1001 }]);
});

it("lets a townsperson refuse a player whose list has filled up, and leave one who blocks them", () => {
  const [asked, blocked, ...others] = townUids();
  test.ask("/friend/request", { fid: `${asked}` });
  test.visit((visit) => {
    // The request to `asked` is already open when the list fills up. `blocked` comes first in the
    // slice, so they are among the friends before the block.
    for (const uid of [blocked!, ...others].slice(0, limits.friends)) befriend(visit, visit.of(uid)!);
  });
  test.ask("/friend/block", { fid: `${blocked}` });
  // 0.05 hours are three minutes, enough for the answers to arrive. The order of the notices
  // matters in the match below.
  test.passHours(0.05);
  expect(show().friendRequests).toMatchObject([
    { uid: blocked, status: 4 },
    { uid: asked, status: 3 },
  ]);
});

it("lets the rivals of a prestige race answer, and whoever has overlooked a request", () => {
  test.visit((visit) => joinRace(visit));
  const rivals = test.visit(({ player }) => player.comparison.race!.rivals.map(({ uid }) => uid));
  // Picked from outside the rivals, so that an answer from them cannot come from the race's own
  // requests.
  const [forgotten] = townUids().filter((uid) => !rivals.includes(uid));
  test.visit((visit) => askFriendship(visit, visit.of(forgotten!)!));
  test.ask("/selection-new/add-friend");
  test.passHours(1.1);
  // Visits the townsperson after more than an hour, which concerns the `answerOverlooked` hook;
  // the three minutes that follow let the answer arrive.
  test.visit((visit) => void visit.of(forgotten!));
  test.passHours(0.05);
  const answered = show().friendRequests.map(({ uid }) => uid);
  expect([...rivals, forgotten].filter((uid) => !answered.includes(uid!))).toEqual([]);
});

it("brings from friends only what the player can use already", () => {
  // Calls share one game and its conversations, so they must run from the fewest unlocks to the
  // most: the empty set could not be expected after a call that brought requests.
  const kindsGiven = (...unlocked: string[]) => {
    test.visit((visit) => {
      visit.player.unlocks.opened = unlocked;
      for (const uid of townUids().slice(0, 20)) befriend(visit, visit.of(uid)!);
    });
    for (let count = 0; count < 12; count++) {
      test.game.runDuty(1001, "friendItem");
      test.passMinutes(1);
    }
    return new Set(test.visit(({ player }) => player.conversations.map(({ type }) => type)));
  };
  const { ChatMsgRequestSendJigsaw: piece, ChatMsgRequestSendSlingshot: collectible } = ChatType;
  expect([kindsGiven(), kindsGiven("jigsaw"), kindsGiven("jigsaw", "slingshot")]).toEqual([
    new Set(),
    new Set([piece]),
    new Set([piece, collectible]),
  ]);
  // On Sunday evening the treasure hunt rests.
  test.passHours(57);
  expect([...kindsGiven("jigsaw", "slingshot")]).not.toContain(collectible);
});

it("is asked for friendship again by nobody who was refused, ignored or removed in the last days", () => {
  test.present.push(1001);
  const said: number[] = [];
  const refusals = [
    (uid: number) => test.ask("/friend/reject", { fid: `${uid}` }),
    () => test.ask("/friend/reject-all"),
    (uid: number) => {
      test.ask("/friend/accept", { fid: `${uid}` });
      test.ask("/friend/del", { fid: `${uid}` });
    },
  ];
  // One request an hour is turned down, and the hour picks the way: at count 4, 4 % 3 is 1, so
  // `reject-all` is used. Hours without an open request are skipped.
  for (let count = 0; count < 30; count++) {
    test.passHours(1);
    const asker = show().friendRequests.find(({ status }) => status === 1);
    if (!asker) continue;
    said.push(asker.uid);
    refusals[count % refusals.length]!(asker.uid);
  }
  // Without enough askers, the check for repeats below would pass without proving anything.
  expect(said.length).toBeGreaterThan(10);
  expect(new Set(said).size).toBe(said.length);
});

it("shows townspeople as online who have just answered", () => {
  for (const uid of townUids().slice(0, 8)) test.ask("/friend/request", { fid: String(uid) });
  test.passHours(0.05);
  const now = unixTime(test.visit((visit) => visit.now));
  const { friendList } = show();
  expect(friendList.length).toBeGreaterThan(3);
  // Times are in seconds, so 180 covers just the three minutes passed above. The length check
  // before it keeps an empty list from passing.
  expect(friendList.filter(({ offlineAt }) => offlineAt < now - 180)).toEqual([]);
});

it("tells each reader of a recruitment post whether they have applied, and how many members there are now", () => {
  test.visit((visit) => {
    const guild = findGuild(visit, 10_002)!;
    // The post is stored before the applicant is added and a member leaves, so correct replies
    // must be worked out for each reader at the time of reading.
    postToWorld(visit, recruitPost(guild, "come"));
    guild.applicants.push(1002);
    guild.members.pop();
  });
  // The list is sorted by time, so the last entry is the new post. Without `showWorldMsg` the
  // reply would hold no list.
  const postFor = (uid: number) =>
    test.ask("/chat/show-world-msg", { showWorldMsg: "true" }, uid).worldChatList!.at(-1)!;
  expect([postFor(1001).status, postFor(1002).status]).toEqual([0, 1]);
  const size = test.visit((visit) => findGuild(visit, 10_002)!.members.length);
  expect(JSON.parse(postFor(1001).params!).memberLen).toBe(size);
});

it("shows a single player every kind of request and report from townspeople", () => {
  createPlayer(test.game, 1001, "veteran");
  test.present.push(1001);
  test.ask("/guild-gold-wash/enter");
  const seen = new Set<number>();
  // Looks thirty times, every four hours over five days. Collecting along the way matters, as the
  // world keeps only 50 messages and the guild 100, so early kinds may be gone by the end.
  for (let hours = 0; hours < 120; hours += 4) {
    test.passHours(4);
    test.visit((visit) => {
      const { world, player } = visit;
      for (const { type } of [...world.worldChat, ...guildMessages(visit), ...player.conversations])
        seen.add(type ?? 0);
    });
  }
  // Lists the kinds that never appeared, so a failure names them. A message without a type counts
  // as 0, which is not among those expected.
  expect([2, 5, 11, 91, 43, 54, 101, 102, 103, 104].filter((type) => !seen.has(type))).toEqual([]);
}, 30_000);
