/*
 * Plays the weekly race through the requests a client sends, and steps into the game's state where
 * a request cannot set up the case. Each test starts from a fresh game with known slots, then acts
 * as 1001 unless another uid is given. Time is moved by hours, so that settlements and new races
 * happen on the way. Expected scores are mostly compared with one read earlier in the test,
 * because the team may already have points when it starts.
 */
import { expect, it } from "vitest";
import type { RaceTaskSlot } from "#guild/race/wire.ts";
import { GradeStatus, PopType, TaskType } from "#guild/race/wireKinds.ts";
import { flagCount } from "#guild/wireRules.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { testGame } from "../../testGame.ts";
import { allGuilds, membership } from "../guilds.ts";
import { admit, leave, seat } from "../membership.ts";
import { makeVeteran } from "../veteran.ts";
import { tasksPerMember } from "./board.ts";
import { ownTeam } from "./enrolment.ts";
import { rules, taskKinds } from "./tables.ts";
import { crewOf, groupOf } from "./teams.ts";

/** On a Friday noon: 1001 leads a guild, 1002 is a member, and every slot holds a task of 40 dice. */
function race() {
  const game = testGame();
  for (const uid of [1001, 1002]) game.visit(makeVeteran, uid);
  game.visit((visit) => {
    visit.player.bag.diamond = 100;
    // Overwrites the randomly drawn tasks and makes every slot ready, so that progress and score
    // can be foretold.
    for (const slot of ownTeam(visit).slots)
      Object.assign(slot, { task: { kind: TaskType.Dice, level: 1 }, readyAt: 0 });
  });
  const accept = (id: number, uid?: number, buy?: string) =>
    game.ask("/guild/race-task/accept", { id: String(id), buy }, uid);
  // Reports spent energy as a deed, which is what moves a dice task forward.
  const roll = (count: number) => game.visit((visit) => visit.did("spend:energy", count));
  return { ...game, accept, roll };
}

it("gives a task to the first of two members, and scores it once when it is complete", () => {
  const { ask, accept, roll, pushes } = race();
  const before = ask("/guild/race/show").score;
  accept(1);
  // The slot went to 1001 a moment ago and now holds the next task, which is still waiting.
  expect(() => accept(1, 1002)).toThrow("guildMatch69");
  // A player runs one task at a time, even with other slots free.
  expect(() => accept(2)).toThrow("guildMatch73");
  roll(39);
  expect(() => ask("/guild/race-task/finish")).toThrow("guildMatch_notDone");
  // Progress stops at the target: 39 and 5 make 44, but the push says 40/40.
  roll(5);
  expect(pushes.filter(({ type }) => type === "race:task-val").map(({ content }) => content)).toEqual([
    "39/40",
    "40/40",
  ]);
  expect(ask("/guild/race-task/finish").score).toBe(before + 60);
  // The finished task has left the running list, so it cannot score again.
  expect(() => ask("/guild/race-task/finish")).toThrow();
  expect(pushes).toContainEqual(expect.objectContaining({ type: "race:finish-task", toUid: 1002, fromUid: 1001 }));
});

it("has a task of every kind that the client knows", () => {
  // Sorting both sides makes a missing kind fail as well as a surplus one.
  expect(Object.keys(taskKinds).sort()).toEqual(Object.values(TaskType).sort());
});

it("sells tasks only after the free ones, and only with consent", () => {
  const { ask, accept, visit } = race();
  const diamonds = () => visit(({ player }) => player.bag.diamond);
  for (let id = 1; id <= rules.freeTasks; id++) {
    // Consent to buy is sent from the start, yet the diamonds stay at 100 below, so it costs
    // nothing while free tasks remain.
    accept(id, 1001, "1");
    // Giving up clears the way for the next task but does not return the free one that was used.
    ask("/guild/race-task/giveup");
  }
  expect(diamonds()).toBe(100);
  expect(() => accept(8)).toThrow("guildMatch_noTasks");
  expect(accept(8, 1001, "1")).toMatchObject({ remainAccept: 0, remainBuy: 1 });
  // The slot just taken is waiting, so the first refresh makes it ready and the second has nothing
  // left to do.
  ask("/guild/race-task/refresh", { id: "8" });
  expect(() => ask("/guild/race-task/refresh", { id: "8" })).toThrow("guildMatch72");
  // The bought task and the one refresh together cost 80 of the 100 diamonds.
  expect(diamonds()).toBe(20);
});

it("tears up only the task that the officer has seen, and changes only the settings that a request names", () => {
  const { ask, visit } = race();
  const [{ id, icon, round }] = ask("/guild/race-task/show").taskBoards as [RaceTaskSlot];
  const seen = { id: String(id), icon, round: String(round) };
  const { tearUpRemain } = ask("/guild/race-task/tear-up", seen);
  // Puts a task of the same kind but another level in the slot: a round of 1 gives level 2. The
  // officer's request then names a task that is no longer there.
  visit((one) => (ownTeam(one).slots[0]!.task = { kind: icon, level: (round % 2) + 1 }));
  expect(() => ask("/guild/race-task/tear-up", seen)).toThrow("guildMatch69");
  // The refused request used up none of the tear-ups.
  expect(ask("/guild/race-task/show").tearUpRemain).toBe(tearUpRemain);

  // A request that names nothing returns the settings as they are, which gives the rest to compare
  // with.
  const { icon: flag, ...rest } = ask("/guild/verify-change");
  expect(ask("/guild/verify-change", { icon: String(flag + 1) })).toEqual({ icon: flag + 1, ...rest });
});

it("lets nobody sail for two guilds of a map, nor a guest under a flag that nobody has drawn", () => {
  const { visit, passHours } = race();
  // Each week draws new groups and crews, so three weeks try three different deals.
  for (let week = 0; week < 3; week++) {
    const flags = visit((one) => groupOf(one, ownTeam(one)).flatMap(({ guest }) => guest?.icon ?? []));
    expect(flags.filter((flag) => flag >= flagCount)).toEqual([]);
    const uids = visit((one) => {
      const group = groupOf(one, ownTeam(one));
      // Takes the first sailor of each guest crew, so the recruits are people who already sail for
      // a rival on this map.
      const recruits = group.flatMap(({ guest }) => guest?.uids[0] ?? []).flatMap((uid) => one.of(uid) ?? []);
      for (const recruit of recruits.filter(({ player }) => !player.guildId).slice(0, 2))
        admit(recruit, membership(one).guild);
      // Read after the admissions, since joining is what must strike a recruit from the guest's
      // crew.
      return group.flatMap((team) => crewOf(one, team).map(({ uid }) => uid));
    });
    // A uid that sails for two teams would make the set smaller than the list.
    expect(uids).toHaveLength(new Set(uids).size);
    // Guards against passing with empty crews, in which no uid could repeat.
    expect(uids.length).toBeGreaterThan(8 * 5);
    passHours(7 * 24);
  }
});

it("scores a task that its player had finished when they left", () => {
  const { ask, visit, accept } = race();
  const before = ask("/guild/race/show").score;
  accept(1, 1002);
  visit((one) => one.did("spend:energy", 40), 1002);
  // No finish request was sent, so the 60 points can come just from quitting.
  ask("/guild/quit", {}, 1002);
  expect(ask("/guild/race/show").score).toBe(before + 60);
});

it("leaves a leaver's task on the board, and keeps tear-ups and restricted tasks from plain members", () => {
  const { ask, accept, visit } = race();
  const { totalRemainCnt } = accept(1, 1002);
  const id = String(ask("/guild/race-task/giveup", {}, 1002).runningTask.uuid);
  expect(() => ask("/guild/race-task/tear-up", { id }, 1002)).toThrow("guild126");
  // Tearing up a given-up task gives it back to the guild's total, hence one more than after it
  // was accepted.
  expect(ask("/guild/race-task/tear-up", { id }).totalRemainCnt).toBe(totalRemainCnt! + 1);
  accept(2, 1002);
  // The limit of 2 shuts out a plain member such as 1002; the limit of 1 further down lets them in
  // again.
  ask("/guild/verify-change", { icon: "1", verify: "0", prestige: "0", autoQuit: "1", raceAcceptLimit: "2" });
  ask("/guild/race-task/giveup", {}, 1002);
  expect(() => accept(3, 1002)).toThrow("guild126");
  ask("/guild/verify-change", { icon: "1", verify: "0", prestige: "0", autoQuit: "1", raceAcceptLimit: "1" });
  accept(3, 1002);
  visit((member) => leave(member, ChatType.ChatGuildMsgQuit), 1002);
  const left = ask("/guild/race-task/show").runningTask.filter(({ uid }) => uid === 1002);
  // The first task was torn up. The second was given up by request and the third by leaving, so
  // two remain, both with a uuid.
  expect(left.map(({ uuid }) => Boolean(uuid))).toEqual([true, true]);
});

it("takes a leaver's tasks off the guild's total, so that the others keep theirs", () => {
  const { ask, accept, visit } = race();
  const left = () => ask("/guild/race-task/show").totalRemainCnt;
  const before = left();
  for (let id = 1; id <= 3; id++) {
    accept(id, 1002);
    visit((one) => one.did("spend:energy", 40), 1002);
    ask("/guild/race-task/finish", {}, 1002);
  }
  visit((member) => leave(member, ChatType.ChatGuildMsgQuit), 1002);
  // Three tasks lower the count by 3. Leaving takes away one member's whole allowance but also
  // gives those 3 back, so the others lose nothing by them.
  expect(left()).toBe(before - tasksPerMember);
});

it("pays a box once a race, and only in a grade that unlocks it", () => {
  const { ask, visit, passHours } = race();
  const lead = () => visit((one) => (ownTeam(one).score = 20_000));
  const open = (id: string) => ask("/guild/race/got-score-reward", { id });
  lead();
  open("1");
  expect(() => open("1")).toThrow("guildMatch61");
  // The score is high enough for box 5, so it is the grade that keeps it shut.
  expect(() => open("5")).toThrow("guildMatch58");
  passHours(7 * 24);
  // The new race starts from its own score, so the lead has to be set again. The last race's
  // 20,000 raised the grade, which unlocks box 5, and box 1 may be opened once more.
  lead();
  for (const id of ["1", "5"]) expect(open(id).scoreRewards[Number(id) - 1]!.got).toBe(1);
});

// The columns are the grade, the score, the expected status and the next grade. A score of 1 holds
// grade 3 but not grade 4, a score of 0 drops grade 2 to 1, and grade 6 is the top, so even 20,000
// leaves it there.
it.each([
  [1, 20_000, GradeStatus.LevelUp, 2],
  [3, 1, GradeStatus.None, 3],
  [4, 1, GradeStatus.LevelDown, 3],
  [2, 0, GradeStatus.LevelDown, 1],
  [6, 20_000, GradeStatus.None, 6],
])("settles a week of absence in grade %i with a score of %i", (grade, score, status, next) => {
  const { ask, visit, passHours, accept } = race();
  accept(1);
  visit((one) => {
    const team = ownTeam(one);
    // Gives the whole group the same grade, so that rivals and team are settled by the same rules.
    for (const rival of groupOf(one, team)) Object.assign(rival, { grade, nextGrade: grade });
    // Marks the team as played far beyond the week, so that its townspeople add nothing to the
    // score under test.
    Object.assign(team, { score, playedUntil: one.now + 1e9 });
  });
  // Five days after Friday noon the old race is settled and the next has begun, so both pops are
  // due at once.
  passHours(5 * 24);
  const reply = ask("/guild/race/show");
  expect(reply).toMatchObject({
    run: 1,
    grade: next,
    pops: [{ type: PopType.EndMatch, grade, status }, { type: PopType.StartMatch }],
  });
  expect(reply.groups.filter((entry) => entry.score > 0)).toHaveLength(8);
  // Pops are shown once; asking again brings none.
  expect(ask("/guild/race/show").pops).toEqual([]);
  // The task accepted before the week passed does not carry over into the new race.
  expect(ask("/guild/race-task/show").runningTask.some(({ uid }) => uid === 1001)).toBe(false);
});

it("refuses a task of a feature that is still closed, before anything is taken", () => {
  const { visit, accept } = race();
  visit((one) => (ownTeam(one).slots[0]!.task = { kind: TaskType.Fruit, level: 1 }));
  expect(() => accept(1)).toThrow("tips18");
  visit(({ player }) => player.unlocks.opened.push("fruit"));
  // One less than the free tasks, not two: the refused attempt used none.
  expect(accept(1).remainAccept).toBe(rules.freeTasks - 1);
});

it("scores a task that was done in time, and mails the boxes that nobody opened", () => {
  const { ask, visit, passHours, accept, roll } = race();
  const { score } = ask("/guild/race/show");
  accept(1);
  roll(40);
  visit((one) => Object.assign(ownTeam(one), { playedUntil: one.now + 1e9 }));
  passHours(2 * 24);
  // The task was complete but never handed in, and settlement adds its 60 points.
  expect(ask("/guild/race/show").score).toBe(score + 60);
  visit((one) => (ownTeam(one).score = 2000));
  // Opens one of the boxes that 2000 points reach, so the mail below must hold the rewards of the
  // others alone.
  ask("/guild/race/got-score-reward", { id: "1" });
  passHours(2 * 24);
  const mails = visit(({ player }) => player.mail.box.filter(({ content }) => content === "mail_raceBoxes"));
  expect(mails.map(({ rewards }) => rewards)).toEqual([{ energy: 15, guildCoin: 80 }]);
});

it("renews nothing for a player who changes guilds, and shows them no result of others", () => {
  const { ask, accept, visit, passHours } = race();
  // Lets a race end first, so that the guild joined later has a result which the newcomer must not
  // see.
  passHours(7 * 24);
  accept(1, 1002);
  visit((member) => leave(member, ChatType.ChatGuildMsgQuit), 1002);
  visit((member) => seat(member, allGuilds(member).find((guild) => guild.id === 10_005)!), 1002);
  // The task accepted in the former guild still counts in the new one.
  expect(ask("/guild/race-task/show", {}, 1002).remainAccept).toBe(rules.freeTasks - 1);
  // There is no end-of-race pop, because joining marks the new guild's last result as seen.
  expect(ask("/guild/race/show", {}, 1002).pops).toEqual([{ type: PopType.StartMatch }]);
});
