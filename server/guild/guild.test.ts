/*
 * Plays guild requests through a whole test game and checks refusals, joining, recruiting, removal
 * for absence and succession. Each test starts from a fresh game with a leader and an ordinary
 * member of guild 10001 and an outsider who has no guild. Requests go through `test.ask`, direct
 * changes to a player through `test.visit`, and time moves when a test passes it. Calls that name
 * no player act as the leader.
 */
import { beforeEach, expect, it } from "vitest";
import { GuildPosition } from "#guild/wireRules.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { dayLength } from "../core/clock.ts";
import { isTownsperson } from "../core/townspeople.ts";
import { type TestGame, withVeterans } from "../testGame.ts";
import { findGuild, leaderOf } from "./guilds.ts";

let test: TestGame;
const settings = { icon: "1", verify: "0", prestige: "0", autoQuit: "1", raceAcceptLimit: "1" };
const [leader, member, outsider] = [1001, 1002, 1003];

// The outsider needs the guild feature unlocked, or joining and founding would be refused with
// "tips10" before the rule under test is reached. The diamonds are for founding.
beforeEach(() => {
  test = withVeterans(leader, member);
  test.game.admit(outsider);
  test.visit(({ player }) => {
    player.unlocks.opened.push("guild");
    player.bag.diamond = 100;
  }, outsider);
});

// Each row holds who asks, the path, the parameters and the expected refusal. Most of the member's
// rows fail on their post, while joining fails because they already have a guild.
it.each([
  [member, "/guild/fire", { fid: "1001" }, "guild126"],
  [member, "/guild/update-post", { fid: "1002", position: "1" }, "guild126"],
  [member, "/guild/rename", { name: "ours" }, "guild126"],
  [member, "/guild/edit-notice", { notice: "hi" }, "guild126"],
  [member, "/guild/edit-contact", { content: "hi" }, "guild126"],
  [member, "/guild/verify-change", settings, "guild126"],
  [member, "/guild/verify-list", {}, "guild126"],
  [member, "/guild/recruit", { notice: "hi" }, "guild126"],
  [member, "/guild/join", { id: "10003" }, "guild248"],
  [leader, "/guild/quit", {}, "guild181"],
  [leader, "/guild/verify", { agree: "true", fid: "1003" }, "guild_noApplication"],
  [leader, "/guild/got-sign-box", { id: "3" }, "guild_boxLocked"],
  [leader, "/guild/rename", { name: "海".repeat(9) }, "guild_badName"],
  [leader, "/guild/edit-notice", { notice: "a\nb" }, "tips16"],
  [outsider, "/guild/sign", {}, "guild282"],
  [outsider, "/guild/join", { id: "10004" }, "guild223"],
  [outsider, "/guild/join", { id: "10007" }, "guild_lowPrestige"],
  [outsider, "/guild/join", { id: "10008" }, "guild_closed"],
  [outsider, "/guild/found", { ...settings, name: "海豚之家" }, "guild_nameTaken"],
] as const)("refuses %i %s %j", (uid, path, params, refusal) => {
  expect(() => test.ask(path, params as never, uid)).toThrow(refusal);
});

// The daily limit belongs to the player, so it outlasts the change of guild.
it("does not pay the sign-in twice to a player who changes guilds", () => {
  test.ask("/guild/sign", {}, member);
  test.ask("/guild/quit", {}, member);
  test.ask("/guild/join", { id: "10005" }, member);
  expect(() => test.ask("/guild/sign", {}, member)).toThrow("guild153");
  // Nor may the new guild's earlier activity leave a box to claim, since a new member's first box
  // lies beyond the points it already has.
  expect(test.ask("/guild/show", {}, member).expBoxs.filter(({ got, unlock }) => unlock && !got)).toEqual([]);
});

it("shows who came and went to officers only", () => {
  // These settings let the outsider in at once instead of filing an application.
  test.ask("/guild/verify-change", settings);
  test.ask("/guild/join", { id: "10001" }, outsider);
  const seesJoin = (uid: number) =>
    test.ask("/guild/chat-show", {}, uid).list?.some(({ type }) => type === ChatType.ChatGuildMsgJoin);
  expect([seesJoin(leader), seesJoin(member)]).toEqual([true, false]);
});

it("gives one free recruitment post, and disbands a guild with its last member", () => {
  const { id } = test.ask("/guild/found", { ...settings, verify: "1", name: "ours" }, outsider).guild;
  // Without horns, the first post has to go through on the free allowance.
  test.visit(({ player }) => (player.bag.horn = 0), outsider);
  const recruit = () => test.ask("/guild/recruit", { notice: "come", free: "1" }, outsider);
  recruit();
  // A second free request is refused rather than charged.
  expect(recruit).toThrow("guild_noFreeRecruit");
  // The guild asks for approval, so those whom the post attracts wait as applicants.
  expect(test.ask("/guild/verify-list", {}, outsider).list).toHaveLength(2);
  // A leader may quit here because nobody else is in the guild.
  test.ask("/guild/quit", {}, outsider);
  expect(test.visit((visit) => findGuild(visit, id))).toBeUndefined();
});

it("fills every guild that a player has founded", () => {
  const founders = [outsider, 1004];
  test.game.admit(1004);
  for (const uid of founders) {
    test.visit(({ player }) => {
      player.unlocks.opened.push("guild");
      player.bag.diamond = 100;
    }, uid);
    test.ask("/guild/found", { ...settings, name: `ours${uid}` }, uid);
  }
  const sizes = () => founders.map((uid) => test.ask("/guild/show", {}, uid).members.length);
  // Four steps of 12 hours make two days, and both founders look at their guild after each step.
  for (let halfDay = 0; halfDay < 4; halfDay++) {
    test.passHours(12);
    sizes();
  }
  expect(sizes()).toEqual([18, 18]);
});

it("sees none of those again for some days whom it has expelled or refused", () => {
  const refused = new Set<number>();
  // Collects repeats instead of failing at the first, so that the last check names all of them.
  const again: number[] = [];
  const refuse = (uid: number) => {
    if (refused.has(uid)) again.push(uid);
    refused.add(uid);
  };
  for (let step = 0; step < 12; step++) {
    // Switches between open joining and approval, so that both expelled members and refused
    // applicants occur over the 60 hours.
    test.ask("/guild/verify-change", { ...settings, verify: step % 2 ? "1" : "0" });
    test.passHours(5);
    for (const { uid } of test.ask("/guild/verify-list").list) {
      test.ask("/guild/verify", { agree: "false", fid: `${uid}` });
      refuse(uid);
    }
    const { members } = test.ask("/guild/show");
    // Keeps the first four ordinary townspeople and expels the rest, which leaves seats for
    // newcomers.
    for (const { uid } of members.filter((one) => isTownsperson(one.uid) && one.position === 4).slice(4)) {
      test.ask("/guild/fire", { fid: `${uid}` });
      refuse(uid);
    }
  }
  // Without enough people turned away, an empty list of repeats would prove nothing.
  expect(refused.size).toBeGreaterThan(15);
  expect(again).toEqual([]);
});

/**
 * Goes day by day, because one long step counts as time in which the server was off.
 */
const passDays = (days: number) => {
  for (let day = 0; day < days; day++) test.passHours(24);
};
/**
 * Looks through the outsider's visit, as a visit by the player in question would end their
 * absence.
 */
const post = (uid: number) =>
  test.visit((visit) => findGuild(visit, 10_001)!.members.find((one) => one.uid === uid)?.position, outsider);
const letters = (uid: number) => test.visit(({ player }) => player.mail.box.map(({ content }) => content), uid);

it("removes absent members where the guild asks for it, but lets only players replace an absent leader", () => {
  test.ask("/guild/verify-change", { ...settings, autoQuit: "2" });
  passDays(4);
  expect([post(leader), post(member)]).toEqual([1, undefined]);
  expect(letters(member)).toContain("mail_guildLeft2");
  passDays(15);
  // After 19 days the leader still holds the post, since the other members left are townspeople.
  // Once the outsider has joined, a day is enough to replace them.
  expect(post(leader)).toBe(1);
  test.ask("/guild/join", { id: "10001" }, outsider);
  passDays(1);
  expect([post(leader), post(outsider)]).toEqual([4, 1]);
  expect(letters(leader)).toContain("mail_guildHeir");
});

it("lets nobody inherit a guild who is about to be removed from it", () => {
  passDays(11);
  test.visit(() => {}, member);
  test.ask("/guild/verify-change", { ...settings, autoQuit: "2" });
  // The request above counted as a visit by the leader, so their absence is set back by hand. Four
  // days later the leader has been away for 15 days and the member for four, which gets the member
  // removed before they can inherit.
  test.visit(({ player, now }) => (player.presence.seenAt = now - 11 * dayLength));
  passDays(4);
  expect([post(leader), post(member)]).toEqual([1, undefined]);
});

it("gives everybody a day to return after the server was off", () => {
  test.ask("/guild/verify-change", { ...settings, autoQuit: "2" });
  passDays(1);
  // A single step of five days stands for the server being off. The member has then been away for
  // six days but keeps their seat.
  test.passHours(5 * 24);
  expect(post(member)).toBeGreaterThan(0);
  // This visit starts the count anew: still a member after two days, gone after the third.
  test.visit(() => {}, member);
  passDays(2);
  expect(post(member)).toBeGreaterThan(0);
  passDays(1);
  expect(post(member)).toBeUndefined();
});

it("gives a leader to a guild that has lost its own", () => {
  const ids = [10_001, 10_002];
  test.visit((visit) => {
    // Demotes both leaders directly, which leaves the guilds in a state that the requests do not
    // produce.
    for (const id of ids) leaderOf(findGuild(visit, id)!).position = GuildPosition.member;
  });
  test.passMinutes(10);
  const leaders = test.visit((visit) => ids.map((id) => leaderOf(findGuild(visit, id)!).uid));
  // The first guild gets its player back as leader; for the second it matters only that somebody
  // leads.
  expect(leaders).toEqual([leader, expect.any(Number)]);
});

it("shows a new member no activity box that the guild had reached before", () => {
  test.ask("/guild/verify-change", settings);
  test.ask("/guild/join", { id: "10001" }, outsider);
  const { exp, expBeginNum, expBoxs } = test.ask("/guild/show", {}, outsider);
  expect(expBoxs).toMatchObject(Array(4).fill({ got: 0, unlock: 0 }));
  // 500 is `activity.pointsPerBox`, so the progress shown begins within the box that the guild is
  // filling now.
  expect(exp - expBeginNum).toBeLessThan(500);
});
