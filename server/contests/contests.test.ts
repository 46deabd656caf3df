/*
 * Plays the contests that run against the clock in a test game: the rounds of the limit rank, the
 * prestige race and the selection. `ask` sends requests as the client would, `visit` reads or
 * changes a player's state directly, and `passHours` moves the time. Which contest a round brings
 * depends on the calendar and on the player, so tests that need a certain one let time pass until
 * it runs.
 */
import { expect, it } from "vitest";
import { roundAt } from "../core/calendar.ts";
import { grant, prestigeOf } from "../core/wallet.ts";
import { incomeEffects, staffCards } from "../games/cards/tables.ts";
import { type TestGame, withVeterans } from "../testGame.ts";
import { growTown } from "../town/growTown.ts";
import { status } from "./comparison/race.ts";
import { rules } from "./comparison/tables.ts";
import { limitRank } from "./limitRank/feature.ts";
import { kindOf, runningRound, score } from "./limitRank/scores.ts";
import { schedule } from "./limitRank/tables.ts";

it("scores the income gained in a round, pays its stages once, tells a fall, and mails an unclaimed prize", () => {
  const { visit, ask, passHours } = withVeterans(1001);
  // Goes exactly to the end of the running round, which may be a fraction of an hour away.
  const nextRound = () => passHours(visit(({ now }) => roundAt(schedule, now).secondsLeft) / 3600);
  while (visit((one) => kindOf(one, runningRound(one)).type) !== "speed") nextRound();
  // Nothing has been gained in this round yet, which the record shows as -1.
  expect(visit(limitRank.login).limitRank.now).toBe(-1);
  // The town is grown directly, so the deed that makes the gain count is reported by hand.
  visit((one) => {
    growTown(one, 0.35);
    one.did("upgradeShop");
  });
  expect(ask("/limit-rank/got-stage-rewards").stageRewardList[0]!.got).toBe(1);
  expect(() => ask("/limit-rank/got-stage-rewards")).toThrow("limit_rank23");
  // Other competitors overtake a player who does nothing for 20 hours, and the login tells the
  // fall.
  passHours(20);
  expect(visit(limitRank.login).limitRank.declineVal).toBeGreaterThan(0);

  // After 40 days the request is too late, and the prize must be in the mail once, not once for
  // each round since.
  passHours(40 * 24);
  expect(() => ask("/limit-rank/got-end-rewards")).toThrow("limit_rank23");
  expect(visit(({ player }) => player.mail.box.filter(({ content }) => content === "mail42"))).toHaveLength(1);
});

const aPet = ({ visit }: TestGame) => visit(({ player }) => String(player.pets.adults[0]!.id));

// Each row lets the player grow in another way, by a request or by a grant, and each must reach
// the score without a further step.
it.each<[growth: string, type: string, grow: (game: TestGame) => unknown]>([
  ["a pet's new level", "petScore", (game) => game.ask("/pet/upgrade", { petId: aPet(game), bet: "1" })],
  ["a follower from a mail", "petScore", ({ visit }) => visit((one) => grant(one, { randomLittlePet6: 9 }))],
  [
    "a staff card's new level",
    "speed",
    ({ ask, visit }) => {
      const { id } = staffCards[incomeEffects[0]!];
      visit((one) => grant(one, { [`card${id}`]: 99 }));
      ask("/card/upgrade", { id: String(id) });
    },
  ],
  [
    "a facility's new level",
    "speed",
    ({ ask, visit }) => {
      const island = visit(({ player }) => player.town.islands.at(-1)!);
      const { id, level } = island.facilities[0]!;
      const params = { islandId: String(island.id), publicId: String(id), fromLvl: String(level) };
      ask("/island-public/upgrade", params);
    },
  ],
])("scores %s at once", (_growth, type, grow) => {
  const game = withVeterans(1001);
  const { visit, ask, passHours } = game;
  while (visit((one) => kindOf(one, runningRound(one)).type) !== type)
    passHours(visit(({ now }) => roundAt(schedule, now).secondsLeft) / 3600);
  // Enough gold that no upgrade in the table fails for its price.
  visit(({ player }) => (player.bag.gold = 1e15));
  // The dashboard is opened before the growth and not again after it, so the score read below must
  // come from the growth itself.
  ask("/limit-rank/show-dashboard");
  grow(game);
  expect(visit(({ player }) => player.limitRank.entry.score)).toBeGreaterThan(0);
});

it("lets players without the merge game compete for incomes while the others merge", () => {
  const { visit, ask, passHours } = withVeterans(1001, 1002);
  const isMerging = () => visit((one) => kindOf(one, runningRound(one)).type === "useMergeEnergy");
  while (!isMerging()) passHours(24);
  // The merge game is taken away six days later, and the check follows after three more, in
  // another merge round. The change thus lies before the round in which it has to show.
  passHours(24 * 6);
  visit(({ player: { unlocks } }) => {
    unlocks.opened = unlocks.opened.filter((system) => system !== "merge");
  });
  passHours(24 * 3);
  // A score so high that the first place is certain.
  visit((one) => score(one, "speed", 1e9));
  const types = [1001, 1002].map((uid) => ask("/limit-rank/show-dashboard", {}, uid).running.type);
  expect(types).toEqual(["speed", "useMergeEnergy"]);
  // The request names the round by a number one higher than `runningRound` gives.
  const { list } = ask("/limit-rank/show-players", { aid: String(visit(runningRound) + 1) });
  expect(list[0]!.uid).toBe(1001);
  // Three days later that round is over, and its prize must be offered under the player's own
  // contest, not under the merging of the others.
  passHours(24 * 3);
  expect(ask("/limit-rank/show-dashboard").rewarding).toMatchObject({ type: "speed", myRank: 1 });
});

it("lets finished towns compete for pet scores while the others raise their incomes", () => {
  const { visit, ask, passHours } = withVeterans(1001, 1002);
  // Looks at the second player, whose town stays unfinished and so tells what the round brings to
  // the others. At least one day passes before the first look.
  const toRoundOfIncomes = () => {
    do passHours(24);
    while (visit((one) => kindOf(one, runningRound(one)).type, 1002) !== "speed");
  };
  const types = () => [1001, 1002].map((uid) => ask("/limit-rank/show-dashboard", {}, uid).running.type);
  toRoundOfIncomes();
  // The result is not needed: asking for the dashboard makes both players begin this round's
  // contest, which the check after the growth relies on.
  types();
  visit((one) => growTown(one, 1));
  // A town that is finished during a round keeps the contest that it has begun.
  expect(types()).toEqual(["speed", "speed"]);
  // Leaves the running round first, as the helper alone might stop a day later in the same one.
  passHours(24 * 3);
  toRoundOfIncomes();
  expect(types()).toEqual(["petScore", "speed"]);
  visit((one) => score(one, "petScore", 1e9));
  expect(ask("/limit-rank/got-stage-rewards").stageRewardList.at(-1)!.got).toBe(1);
  passHours(24 * 3);
  expect(ask("/limit-rank/show-dashboard").rewarding).toMatchObject({
    type: "petScore",
    myRank: 1,
    endRewardStatus: 3,
  });
});

it("mails an unclaimed prize also when the next round ends before anybody comes back", () => {
  const { visit, passHours } = withVeterans(1001);
  const prizes = () => visit(({ player }) => player.mail.box.filter(({ content }) => content === "mail42"));
  // Starts at the beginning of a round, so that each step of three days below ends one.
  passHours(visit(({ now }) => roundAt(schedule, now).secondsLeft) / 3600);
  // After the first round its prize can still be claimed, so there is no mail. When the second has
  // ended too, the first prize is mailed while the second is still open, which makes one mail and
  // not two.
  for (const mails of [0, 1]) {
    visit((one) => score(one, kindOf(one, runningRound(one)).type, 1000));
    passHours(24 * 3);
    expect(prizes()).toHaveLength(mails);
  }
});

it("pays nothing for a race whose finish is reached too late, and offers the next after more prestige", () => {
  const { visit, ask, passHours } = withVeterans(1001);
  ask("/selection-new/join");
  // One hour more than the race lasts.
  passHours(25);
  // More than any race asks for, at most 200, but it comes after the end and is not collected.
  visit((one) => grant(one, { prestige: 500 }));
  expect(() => ask("/selection-new/got-rewards")).toThrow();
  expect(ask("/selection-new/leave").selectionNew?.status).toBe(10);
  // Exactly the pause that leaving has added, so the status turns from resting (10) to open (4).
  visit((one) => grant(one, { prestige: 150 }));
  expect(ask("/selection-new/show").selectionNew?.status).toBe(4);
});

// Both players gain 200 in the race and 150 after it. Within about 0.34 days that is over 1000 a
// day, so the goal is capped at 200. Within about 5.04 days it is some 69 a day, and three
// quarters of that, rounded down to tens, are 50.
it.each([
  { days: 0.3, need: 200 },
  { days: 5, need: 50 },
])("asks a player who needed $days days for the way to the next race for $need prestige", ({ days, need }) => {
  const { visit, ask, passHours } = withVeterans(1001);
  // Lifts the player to where the table's own goal is 200, so that only the pace tells the two
  // cases apart.
  visit((one) => grant(one, { prestige: 5000 }));
  ask("/selection-new/join");
  // Gets past the five seconds of waiting, since prestige gained before the start would not count.
  passHours(1);
  visit((one) => grant(one, { prestige: 200 }));
  ask("/selection-new/got-rewards");
  passHours(days * 24);
  visit((one) => grant(one, { prestige: rules.pause }));
  expect(ask("/selection-new/show").selectionNew?.needPrestige).toBe(need);
  ask("/selection-new/join");
  // The race that is joined must ask for just what the offer has shown.
  expect(visit(({ player }) => player.comparison.race!.need)).toBe(need);
});

it("offers no new race for prestige that was lost and regained, as by selling and replacing pets", () => {
  const { visit, ask, passHours } = withVeterans(1001);
  const gain = (prestige: number) => visit((one) => grant(one, { prestige }));
  const start = visit(prestigeOf);
  /** Wins a race, and falls back to the first prestige before claiming the prize. */
  const winAndSell = () => {
    ask("/selection-new/join");
    passHours(1);
    // The most that a race can ask for at this prestige, so it suffices also where the player's
    // pace has lowered the goal.
    gain(rules.need(visit(prestigeOf)));
    visit(({ player }) => (player.bag.prestige = start));
    ask("/selection-new/got-rewards");
  };
  winAndSell();
  gain(rules.pause);
  winAndSell();
  gain(rules.pause);
  // The first win sets the mark to start + 150. The second is claimed at the start level again,
  // yet moves the mark to start + 300, so regaining 150 is not enough and joining changes nothing.
  expect(ask("/selection-new/join").selectionNew?.status).toBe(status.resting);
  gain(rules.pause);
  expect(ask("/selection-new/show").selectionNew?.status).toBe(status.open);
});

it("takes the selection's fee once, raises the paper for a town that has grown, and pays once", () => {
  const { visit, ask, passHours } = withVeterans(1001);
  const gold = () => visit(({ player }) => player.bag.gold!);
  ask("/selection/open");
  const before = gold();
  const { joinGold } = ask("/selection/start");
  // Repeats the request, as after a lost reply; the gold below must have gone down by one fee
  // only.
  ask("/selection/start");
  expect(gold()).toBe(before - joinGold);
  // The selection is still running, so there is no reward to claim yet.
  expect(() => ask("/selection/got-rank-reward")).toThrow();
  // Growing while the selection runs must show in its result as a higher level.
  visit((one) => growTown(one, 0.6));
  passHours(1);
  expect(ask("/selection/show")).toMatchObject({ status: 4, myRank: 1, level: "B", isLevelUp: 1 });
  expect(ask("/selection/got-rank-reward").status).toBe(5);
  expect(() => ask("/selection/got-rank-reward")).toThrow();
});
