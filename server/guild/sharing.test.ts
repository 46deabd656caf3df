/*
 * Tests what guild members share: pieces and fruit they ask for, gift boxes, the shop's draw,
 * daily tasks and weekly stars, and how townspeople take part. Each test starts from a fresh game
 * with two veterans in one guild, acts through requests, and moves the clock to let time do its
 * part. Requests without a uid come from the leader.
 */
import { beforeEach, expect, it } from "vitest";
import { ChatType } from "#social/chat/wireKinds.ts";
import { unixTime } from "../core/clock.ts";
import type { Deed } from "../core/deeds.ts";
import { findPerson } from "../core/directory.ts";
import { sumBy } from "../core/numbers.ts";
import { createPlayer } from "../core/playerKinds.ts";
import { offlineSeconds } from "../core/presence.ts";
import { isTownsperson } from "../core/townspeople.ts";
import { guildMessages } from "../social/chat/guild.ts";
import { type TestGame, withVeterans } from "../testGame.ts";
import { growTown } from "../town/growTown.ts";
import { addActivity } from "./activity.ts";
import { askForPiece } from "./asks/asks.ts";
import { membership, townspeopleIn } from "./guilds.ts";
import { guildHooks } from "./hooks.ts";
import { ownTeam } from "./race/enrolment.ts";
import { prizes } from "./shop/tables.ts";
import { taskKinds } from "./tasks/tables.ts";

let test: TestGame;
const [leader, member] = [1001, 1002];

beforeEach(() => {
  test = withVeterans(leader, member);
  // Pushes from the setup are dropped, so that a test sees just those it causes.
  test.pushes.length = 0;
});

const receivers = (type: string) => test.pushes.filter((push) => push.type === type).map(({ toUid }) => toUid);
/**
 * Boxes are compared by id, the highest being the newest.
 */
const newestBox = () => test.ask("/guild/gift-box").list.sort((a, b) => b.id - a.id)[0]!;
const ask = (uid: number) => String(test.ask("/guild/ask-jigsaw", { id: "4" }, uid).slotList[0]!.id);

function askAndGet() {
  const id = ask(member);
  // Two pieces, so that one is left after helping. A second attempt then fails because the request
  // is over, not for want of a piece.
  test.visit(({ player }) => (player.bag.jigsaw4 = 2));
  test.ask("/guild/help", { fid: "1002", id });
  return id;
}

it("moves one piece, which a late cancel does not lose", () => {
  const before = test.held("jigsaw4", member);
  const id = askAndGet();
  expect(() => test.ask("/guild/help", { fid: "1002", id })).toThrow("guild_askOver");
  // The cancel comes after the help, so the slot still shows the piece and who gave it.
  expect(test.ask("/guild/ask-cancel", { id }, member).slotList[0]).toMatchObject({ idx: 4, fid: leader });
  // The giver cannot fetch the piece. Only the one who asked can, and only once.
  expect(() => test.ask("/guild/ask-got-jigsaw", { id })).toThrow("guild_askOver");
  test.ask("/guild/ask-got-jigsaw", { id }, member);
  expect(() => test.ask("/guild/ask-got-jigsaw", { id }, member)).toThrow("guild_askOver");
  // The leader had 2 and gave 1. The member has exactly one more, despite the repeated attempts.
  expect([test.held("jigsaw4"), test.held("jigsaw4", member)]).toEqual([1, before + 1]);
});

it("mails a given piece to a member who leaves", () => {
  askAndGet();
  // The piece was given but not yet fetched, so leaving must not lose it.
  test.ask("/guild/quit", {}, member);
  expect(test.visit(({ player }) => JSON.stringify(player.mail), member)).toContain('{"jigsaw4":1}');
});

it("has two slots, and does not take a cancelled request for the one that replaced it", () => {
  const id = ask(member);
  test.ask("/guild/ask-cancel", { id }, member);
  // The push also goes to the member who cancelled.
  expect(receivers("guild:cancel")).toEqual([leader, member]);
  // These two fill both slots again, so the third is refused, and the old id must not match the
  // request now in its place.
  ask(member);
  ask(member);
  expect(() => ask(member)).toThrow("guild99");
  expect(() => test.ask("/guild/help", { fid: "1002", id })).toThrow("guild_askOver");
});

it("lists another player's request for fruit until it is given", () => {
  test.ask("/fruit/ask-to-guild", { id: String(test.visit(({ player }) => player.fruit.boxes[0]!.id)) });
  test.visit(({ player }) => (player.bag.fruit4 = 20), member);
  const { id, uid } = test.ask("/guild/help-list", {}, member).list[0]!;
  expect(uid).toBe(leader);
  const { list } = test.ask("/fruit/help-from-guild", { fid: "1001", id: String(id) }, member);
  // The reply to the help already lists what remains, without the request just answered.
  expect(list.map((entry) => entry.id)).not.toContain(id);
  expect(receivers("guild:helpFruit")).toEqual([leader]);
});

/**
 * The kinds of message that count as a townsperson talking. Others in the guild chat are ignored
 * below.
 */
const said = new Set([
  ChatType.ChatGuildMsgChat,
  ChatType.ChatGuildMsgAsking,
  ChatType.ChatGuildMsgFruitAsking,
  ChatType.ChatGuildMsgGoldWashRequest,
]);

it("lets townspeople answer a request and make their own, and talk only while they are online", () => {
  ask(leader);
  const begin = unixTime(test.visit(({ now }) => now));
  // An empty list counts as id 0, so any later request is newer.
  const [{ id: newest } = { id: 0 }] = test.ask("/guild/help-list").list;
  for (let hour = 0; hour < 10; hour++) {
    test.passHours(1);
    test.ask("/guild/show");
  }
  expect(test.ask("/guild/show").slotList[0]!.fid).toBeGreaterThan(0);
  expect(test.ask("/guild/help-list").list[0]!.id).toBeGreaterThan(newest);
  test.visit((visit) => {
    const talks = guildMessages(visit).filter(
      ({ uid, at, type }) => at > begin && isTownsperson(uid) && said.has(type),
    );
    // Now less the seconds offline is when a townsperson was last online. Anything said after that
    // is late: with 600 seconds offline, a message from 300 seconds ago would count.
    const lateTalks = talks.filter(({ uid, at }) => at > unixTime(visit.now) - offlineSeconds(visit, uid));
    // The first part makes sure there was talk at all, since an empty list of late talks would
    // otherwise prove nothing.
    expect([talks.length > 0, lateTalks]).toEqual([true, []]);
  });
});

it("lets townspeople ask for fruit however many pieces they wait for, each for one thing at a time", () => {
  test.visit((visit) => {
    const { guild } = membership(visit);
    // Three townspeople already wait for a piece before the hours pass.
    for (const { uid } of townspeopleIn(guild).slice(2, 5)) askForPiece(visit, guild, findPerson(visit, uid)!, 1);
  });
  const { list: before } = test.ask("/guild/help-list");
  for (let hour = 0; hour < 6; hour++) test.passHours(1);
  const { list } = test.ask("/guild/help-list");
  const added = list.filter(({ id }) => !before.some((ask) => ask.id === id));
  expect(added.map(({ type }) => type)).toContain("fruit");
  // As many different askers as requests means that nobody has two in the list.
  expect(new Set(list.map(({ uid }) => uid)).size).toBe(list.length);
});

it("shows townspeople as online who have just attacked the boss, raced, given or raided", () => {
  test.present.push(leader);
  const away = new Set<string>();
  for (let step = 0; step < 40; step++) {
    // Emptied before each step, so that the pushes looked at are at most 15 minutes old and their
    // senders may be offline no longer than that.
    test.pushes.length = 0;
    test.passMinutes(15);
    test.visit((visit) => {
      for (const { fromUid, type } of test.pushes)
        if (offlineSeconds(visit, fromUid) > 15 * 60) away.add(`${fromUid} ${type}`);
    });
  }
  // The names begin with the uid, which parseInt reads up to the space. The type behind it shows
  // in a failure what the townsperson did.
  expect([...away].filter((name) => isTownsperson(Number.parseInt(name, 10)))).toEqual([]);
});

it.each<[Deed, number, string]>([
  ["unlockIsland", 1, "guildGift8"],
  ["getPet:SSR", 1, "guildGift7"],
  ["topUp", 68, "guildGift11"],
])("earns a box by %s", (deed, count, name) => {
  test.visit((visit) => visit.did(deed, count), member);
  expect(newestBox()).toMatchObject({ name, from: { uid: member } });
});

it("gives each member one card of the race's box until it expires, and none to later members", () => {
  test.visit((visit) => {
    // Reports a second place through the hooks, without playing a race.
    for (const { placedInRace } of guildHooks(visit)) placedInRace?.(visit, membership(visit).guild, 2);
  });
  expect(newestBox()).toMatchObject({ name: "guildGift2", type: 2 });
  const id = String(newestBox().id);
  // Returns a function, so that expect can call it and catch the refusal. A turn that should
  // succeed needs the second pair of brackets.
  const turn = (idx: string, uid: number) => () => test.ask("/guild/gift-box-get", { id, idx }, uid);
  turn("1", leader)();
  expect(receivers("guild:gift")).toEqual([member]);
  // A different card, so the refusal is for the leader's second turn. The next line is the
  // reverse: a first turn, but on a card already taken.
  expect(turn("2", leader)).toThrow("guild190");
  expect(turn("1", member)).toThrow("guild191");
  // This player is created after the box was earned and has no share in it.
  createPlayer(test.game, 1003, "veteran");
  expect(turn("2", 1003)).toThrow("guild192");
  test.passHours(49);
  // The member has not drawn yet and picks a free card, so only the elapsed time can be the
  // reason.
  expect(turn("2", member)).toThrow("guild192");
});

it("draws tenfold from ten times the cost, doubles every fifth draw, and ends after ten", () => {
  test.visit(({ player }) => (player.bag.guildCoin = 9999));
  const factors = Array.from({ length: 10 }, () => {
    const { id, rewardsList } = test.ask("/guild/shop-roll-new");
    // What was won over the prize's plain count leaves the stake times the doubling.
    return rewardsList[0]!.val / prizes[id - 1]!.count;
  });
  // The first draw costs 5000 and leaves 4999, too little for another tenfold one. Nine draws at
  // 500 take 4500 and leave 499. The fifth and tenth are doubled.
  expect([factors, test.held("guildCoin")]).toEqual([[10, 1, 1, 1, 2, 1, 1, 1, 1, 2], 499]);
  // The coins are too few as well, but the day's limit is checked first and names the refusal.
  expect(() => test.ask("/guild/shop-roll-new")).toThrow("guild147");
  // Sums of fractions are not exact, hence the close comparison.
  expect(sumBy(prizes, ({ pro }) => pro)).toBeCloseTo(1);
});

it("pays one finished task a day", () => {
  const take = () => test.ask("/guild/task-get", { id: String(test.ask("/guild/task-show").taskList[0]!.id) });
  take();
  expect(() => test.ask("/guild/task-finish")).toThrow("guild_taskUnfinished");
  // Sets the progress directly, far enough to finish the task that was offered.
  test.visit(({ player }) => (player.guildTask.taken!.cnt = 999));
  test.ask("/guild/task-finish");
  expect(newestBox().name).toBe("guild85");
  for (const path of ["/guild/task-finish", "/guild/task-giveup"] as const)
    expect(() => test.ask(path)).toThrow("guild196");
  // A finished task still blocks a new one until the next day.
  expect(take).toThrow("guild_taskTaken");
  test.passHours(24);
  expect(take().task.got).toBe(0);
});

it("offers a finished town every task but to upgrade shops", () => {
  const offered = () => {
    const all = taskKinds.flatMap(({ needs }) => needs);
    // Refreshes once for each entry in needs and collects the first task offered each time. The
    // set drops repeats and order.
    return new Set(all.map(() => test.ask("/guild/task-refresh").taskList[0]!.desc));
  };
  const kinds = taskKinds.map(({ desc }) => desc);
  expect(offered()).toEqual(new Set(kinds));
  test.visit((visit) => growTown(visit, 1));
  expect(offered()).toEqual(new Set(kinds.filter((desc) => desc !== "guild48")));
});

it("names the week's stars when it ends, and pays only the holder, once", () => {
  test.visit((visit) => {
    const { guild, member } = membership(visit);
    addActivity(guild, member, 9000, visit.now);
    // A race score is written straight into the tallies, so the member leads in both activity and
    // the race.
    ownTeam(visit).tallies[member.uid] = { free: 0, bought: 0, finished: 1, score: 9000 };
  }, member);
  test.passHours(3 * 24);
  // The rows follow the order of starKinds: activity first, then the race.
  expect(test.ask("/guild/star-show").guildStars.slice(0, 2)).toMatchObject([{ uid: member }, { uid: member }]);
  const claim = (uid: number) => () => test.ask("/guild/star-got", { type: "1" }, uid);
  // The leader holds no star. The member's second claim below fails for another reason, that the
  // box is gone.
  expect(claim(leader)).toThrow("guild239");
  claim(member)();
  expect(claim(member)).toThrow("guild256");
});
