/*
 * Plays through the daily features by sending requests to a test game whose clock the tests move
 * themselves. The tests call `testGame()` for a game of their own, use `ask` to send a request as
 * a player, and use `visit` to read or change that player's state directly. Time passes by
 * `passHours`, `passMinutes` or `game.clock.step`, so day and week limits are reached without
 * waiting. Refusals are recognised by the text key that they throw.
 */
import { expect, it } from "vitest";
import { wholeState } from "../core/join.ts";
import { mailsOf } from "../core/mail.ts";
import { grant } from "../core/wallet.ts";
import { testGame } from "../testGame.ts";
import { growTown } from "../town/growTown.ts";
import { finishedIsland } from "../town/heyday.ts";
import { lastingSpeed } from "../town/income.ts";

/**
 * The uid in base 36 serves as the share code, so 1001 becomes "rt".
 */
const codeOf = (uid: number) => uid.toString(36);

it("goes through the week of sign-ins and begins again, one a day", () => {
  const { ask, passHours } = testGame();
  // The day passes before the sign-in, so the last day is already signed when the loop ends and
  // one more request must be refused.
  const days = Array.from({ length: 8 }, () => {
    passHours(24);
    return ask("/player/sign").signDay;
  });
  expect(days).toEqual([1, 2, 3, 4, 5, 6, 7, 1]);
  expect(() => ask("/player/sign")).toThrow("ui_sign12");
  // Reward "1" can be claimed once. The loop then asks for it again, and for "2", and both must be
  // refused.
  ask("/player/got-sign-cumulative-rewards", { id: "1" });
  for (const id of ["1", "2"]) expect(() => ask("/player/got-sign-cumulative-rewards", { id })).toThrow();
});

it("pays gold that keeps its worth as the town grows", () => {
  const { ask, visit } = testGame();
  // Dividing the gold by the town's income turns it into a length of time, which can be compared
  // between small and large towns.
  const minutesAt = (progress: number) => {
    visit((one) => growTown(one, progress));
    const speed = visit(({ player }) => lastingSpeed(player.town));
    return ask("/online-reward/show").online.rewards.gold! / speed;
  };
  // With a precision of 0, `toBeCloseTo` accepts a difference below 0.5, so rounding of the prize
  // does no harm.
  for (const progress of [0.2, 0.6, 1]) expect(minutesAt(progress)).toBeCloseTo(2, 0);
});

it("goes on showing what a collected sign-in has brought, until the next week", () => {
  const { ask, visit, passHours } = testGame();
  const gold = () => visit(wholeState).signConfig[0]!.rewards.gold;
  const first = gold();
  ask("/player/sign");
  // The town grows after the sign-in, so a reward worked out afresh would now be larger than the
  // one that was collected.
  visit((one) => growTown(one, 1));
  expect(gold()).toBe(first);
  for (let day = 2; day <= 7; day++) {
    passHours(24);
    ask("/player/sign");
  }
  expect(gold()).toBe(first);
  passHours(24);
  // The eighth day begins a new week, and only then does the first day's gold follow the grown
  // town.
  expect(gold()).toBeGreaterThan(first!);
});

it("decides the energy windows by its own clock", () => {
  const { ask } = testGame();
  // Returns a function instead of asking at once, because `expect` has to make the call itself to
  // catch the refusal.
  const take = (id: number, rewardType: number) => () =>
    ask("/daily-energy/got", { id: `${id}`, rewardType: `${rewardType}` });
  // It is noon: the morning is over, and the evening has not begun.
  expect(take(1, 0)).toThrow("tips16");
  expect(take(3, 1)).toThrow("ui_dice26");
  // The first window goes by video and the second is free at noon. The first was refused above
  // without a video and can still be taken here, so a refused request must not use up the day's
  // claim.
  for (const once of [take(1, 1), take(2, 0)]) {
    once();
    expect(once).toThrow("tips25");
  }
});

it("tells a player who is in the game that the hours of free energy have begun", () => {
  const { pushes, passMinutes, visit } = testGame();
  // Time goes minute by minute because the push hangs on the deed of a passing minute; one long
  // jump would not test it.
  const playHours = (hours: number) => {
    for (let minutes = 0; minutes < 60 * hours; minutes++) visit(() => passMinutes(1));
    // `splice(0)` also empties the list, so that the next call sees only its own pushes. The four
    // stretches end at 12:06, 17:54, 18:06 and 19:06, and only the first and third contain the
    // start of a window.
    return pushes.splice(0).some(({ type }) => type === "dailyEnergy:dot");
  };
  // It is noon.
  expect([playHours(0.1), playHours(5.8), playHours(0.2), playHours(1)]).toEqual([true, false, true, false]);
});

it("counts no online time in the background, nor while the game is closed", () => {
  const { ask, game, passHours } = testGame();
  const remain = () => ask("/online-reward/show").online.remain;
  ask("/basic/login");
  // These 20 seconds count, as the login has started the clock. The 100 seconds after the pause do
  // not, which leaves 40 of the first level's 60.
  game.clock.step(20_000);
  ask("/online-reward/time-end");
  game.clock.step(100_000);
  ask("/online-reward/time-start");
  expect(remain()).toBe(40);
  // Counting was still running when the game was closed, so these two hours would finish the level
  // if absence were not left out.
  passHours(2);
  ask("/basic/login");
  expect(remain()).toBe(40);
  expect(() => ask("/online-reward/got-reward")).toThrow("limit_rank23");
});

it("counts an invitation once, only on the guest's first day, and never one's own link or one in return", () => {
  const { ask, game, passHours } = testGame();
  const follow = (guest: number, host: number) => ask("/basic/login", { shareCode: codeOf(host) }, guest);
  const guestsOf = (uid: number) => ask("/invite-new/show", {}, uid).inviteNew.hasInvite.map((guest) => guest.uid);
  // This player is admitted on the first day but follows a link only a day later, when it must no
  // longer count.
  game.admit(1003);
  // In order: one's own link, a proper invitation, the same one repeated, and a link back to one's
  // own host. Only the second may count.
  for (const [guest, host] of [
    [1001, 1001],
    [1002, 1001],
    [1002, 1001],
    [1001, 1002],
  ] as const)
    follow(guest, host);
  passHours(24);
  follow(1003, 1001);
  expect([guestsOf(1001), guestsOf(1002)]).toEqual([[1002], []]);
  ask("/invite-new/got-rewards", { id: "1" });
  expect(() => ask("/invite-new/got-rewards", { id: "1" })).toThrow("ui_pets203");
});

it("does not count a guest again who deletes their account and begins anew", () => {
  const { ask, game } = testGame();
  // The same uid lives twice. The host must still have one guest and one point on the ladder.
  for (let life = 0; life < 2; life++) {
    game.admit(1003);
    ask("/basic/login", { shareCode: codeOf(1001) }, 1003);
    game.forget(1003);
  }
  ask("/invite-new/got-rewards", { id: "1" });
  expect(
    game.visit(1001, ({ player }) => [player.invitations.guests.length, player.ladders.invitations?.score]),
  ).toEqual([1, 1]);
});

it("mails a campaign's unclaimed milestones, and its last coins as diamonds", () => {
  const { ask, visit, passHours } = testGame();
  ask("/basic/login", { shareCode: codeOf(1001) }, 1002);
  // The prestige lets the guest count towards the host's milestones.
  visit((guest) => grant(guest, { prestige: 600 }), 1002);
  expect(visit(wholeState).inviteNew.popByLogin).toBe(1);
  ask("/popularize/got-task-coin", { id: "1" });
  // Sets the coins to exactly 30, whatever the claimed stage has just brought. The letter's 250
  // diamonds are then 200 from the milestone, these 30, and 20 for the task's second stage.
  visit(({ player }) => (player.bag.popularizeCoin = 30));
  // Long enough for the campaign to end, which is when the leftovers are mailed.
  passHours(15 * 24);
  // A milestone of 200, 30 coins, and the second stage of a task.
  expect(
    visit((one) => [one.player.bag.popularizeCoin, mailsOf(one).filter(({ title }) => title === "mail29")]),
  ).toMatchObject([0, [{ rewards: { diamond: 250 } }]]);
});

it("keeps a task of the event until its day has come", () => {
  const { ask, visit, passHours } = testGame();
  const saturday = () => ask("/red-flower/got-task", { uuid: "602" });
  // Task 602 needs 60 times 6, or 360 energy. With 500 spent it is finished, so only its day can
  // still hold it back.
  visit((one) => one.did("spend:energy", 500));
  expect(saturday).toThrow("tips21");
  passHours(24);
  expect(saturday().redFlowerCoin).toBe(20);
});

it("pays the event's frame once, and diamonds in later weeks, as the track says before and after", () => {
  const { ask, visit, passHours } = testGame();
  // The second week brings the step's own 100 diamonds and another 100 in place of the frame.
  for (const prize of [{ avatarFrame14: 1, diamond: 100 }, { diamond: 200 }]) {
    const listed = () => ask("/red-flower/show").flowerRewardsList.at(-1)!.rewardsList;
    const rows = Object.entries(prize).map(([type, val]) => ({ type, val }));
    listed();
    // 300 coins reach the last step, the one with the frame.
    visit(({ player }) => (player.ladders.redFlower!.score = 300));
    expect(listed()).toEqual(rows);
    expect(ask("/red-flower/got-rewards", { id: "5" }).rewards).toEqual(prize);
    // The frame is in the bag by now, yet the claimed step must go on listing it for the rest of
    // this week.
    expect(listed()).toEqual(rows);
    passHours(24 * 7);
  }
});

it("keeps a finished replacement until it is claimed, also when the first task becomes possible again", () => {
  const { ask, visit } = testGame();
  const listed = () => ask("/daily-task/show").dailyTask.list.map(({ id }) => id);
  visit(({ player }) => {
    player.unlocks.opened.push("dailyTask");
    player.town.islands = [finishedIsland(1)];
  });
  expect(listed()).toContain(12);
  // Finishes task 12, which stands in for task 4 while the island has nothing left to upgrade.
  visit((one) => one.did("spend:energy", 120));
  // Makes an upgrade possible again. Task 4 must stay away all the same, or the finished task 12
  // would be lost before its claim.
  visit(({ player }) => (player.town.islands[0]!.shops[0]!.output = 1));
  expect(listed()).not.toContain(4);
  ask("/daily-task/finish", { id: "12" });
  expect(listed()).toContain(12);
});

it("sells no VIP days for campaign coins to who has the card for life", () => {
  const { ask, visit } = testGame();
  const sells = () => ask("/popularize/show").popularizeInfo.exchangeList.some(({ type }) => type === "vipDay");
  expect(sells()).toBe(true);
  // -1 stands for the card for life. The exchange looks the offer up before it charges anything,
  // so the refusal comes from the withdrawn offer and not from the price.
  visit(({ player }) => {
    player.vipUntil = -1;
    player.bag.popularizeCoin = 200;
  });
  expect(sells()).toBe(false);
  expect(() => ask("/popularize/exchange", { id: "4" })).toThrow("tips11");
});
