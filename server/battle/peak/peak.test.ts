/*
 * Plays editions in a test game whose clock the tests move by hand. Each test starts from
 * atOpening, at the first moment of preparation, and passes minutes to reach a phase: 4 to the
 * first bets, 2 more to their result, 1 more to the next round. To win or lose a bet on purpose, a
 * test looks up the stored winner of the featured fight first.
 */
import { expect, it } from "vitest";
import { Random } from "../../core/random.ts";
import { withVeterans } from "../../testGame.ts";
import { playEdition } from "./draw.ts";
import { latestEdition } from "./editions.ts";

/** The game begins on a Friday noon; this is Sunday at 20:00. */
function atOpening() {
  const test = withVeterans(1001);
  // A veteran starts with 1200 coins, which would distort the sums checked below.
  test.visit(({ player }) => void (player.peak.coins = 0));
  test.passHours(56);
  const show = () => test.ask("/pet-peak/show", { getPlayers: "1" });
  const winner = (round: number) =>
    test.visit((visit) => {
      const { fights, featured } = latestEdition(visit)!.rounds[round]!;
      return fights[featured]!.winner;
    });
  return { ...test, show, winner };
}

it("reveals no result before its time, and ends with one champion whose fights can be replayed", () => {
  const { show, ask, passMinutes, pushes } = atOpening();
  // The 240 seconds are the 4 minutes of preparation.
  expect(show()).toMatchObject({ statusInfo: { status: 2, remain: 240 }, join: 1, guessList: [] });
  passMinutes(4);
  const running = show();
  expect(pushes).toContainEqual(expect.objectContaining({ type: "petPeak:dot", toUid: 1001 }));
  expect(running.guessList.map(({ win }) => win)).toEqual([0, 0]);
  expect(running.peakList64.flatMap(({ round1 }) => round1).some(({ uid }) => uid)).toBe(false);
  expect(() => ask("/pet-peak/show-fight-detail", { fightId: running.fightId })).toThrow("tips52");

  // Together with the 4 minutes before, this makes 40: the preparation and 12 rounds of 3 minutes.
  // The edition is just over and all its results are told.
  passMinutes(36);
  const { statusInfo, peakList64, peakList8 } = show();
  expect(statusInfo.status).toBe(1);
  expect(new Set(peakList64.flatMap(({ round1 }) => round1.map(({ uid }) => uid))).size).toBe(64);
  // The winner of each group takes the place with the group's number in the last bracket.
  expect(peakList8!.round1.map(({ uid }) => uid)).toEqual(peakList64.map(({ round4 }) => round4[0]!.uid));
  for (const { uid, fightId, win } of Object.values(peakList8!).flat()) {
    const { myPlayer, history } = ask("/pet-peak/show-fight-detail", { fightId });
    expect(myPlayer.uid).toBe(uid);
    // Index 0 is the side of the player named in the id. The winner must have blood left, unless
    // both sides ended at 0.
    expect(history.at(-1)!.blood[win ? 0 : 1] > 0 || history.at(-1)!.blood.every((left) => left === 0)).toBe(true);
  }
});

it("doubles a won bet, returns half of a lost one, and refuses a second, late or uncovered one", () => {
  const { show, ask, winner, passMinutes } = atOpening();
  // Side 0 is the left one, so it is sent as isLeft 1.
  const bet = (side: number, cnt: number) => ask("/pet-peak/guess", { isLeft: String(1 - side), cnt: String(cnt) });
  expect(() => bet(0, 10)).toThrow("ui_peak_betsClosed");
  passMinutes(4);
  // The top-up gives 50, so 51 is not covered. The refused tries must leave those 50 for the next
  // bet.
  for (const cnt of [51, 0, -5]) expect(() => bet(0, cnt)).toThrow();
  bet(winner(0), 50);
  expect(show().petPeakGuessCoin).toBe(0);
  expect(() => bet(0, 1)).toThrow("ui_pets500");
  passMinutes(2);
  // A stake of 50 pays 100. Asking twice checks that the payment is not repeated.
  expect([show(), show()]).toMatchObject(Array(2).fill({ winCoin: 100, backCoin: 0, petPeakGuessCoin: 100 }));
  passMinutes(1);
  bet(1 - winner(1), 80);
  passMinutes(2);
  // Of the 100 coins 80 were staked and half of them come back: 20 + 40 = 60.
  expect(show()).toMatchObject({ winCoin: 0, backCoin: 40, petPeakGuessCoin: 60 });
  // Net gains, the newest first: 40 - 80 and 100 - 50.
  expect(ask("/pet-peak/show-guess-history").list.map(({ gotCoin }) => gotCoin)).toEqual([-40, 50]);
});

it("pays the bet and the prizes of a player who comes back weeks later", () => {
  const { show, ask, visit, winner, passMinutes, passHours } = atOpening();
  passMinutes(4);
  ask("/pet-peak/guess", { isLeft: String(1 - winner(0)), cnt: "50" });
  // Two weeks and an hour later five editions are over, the first one and four more, and each has
  // sent its mail. The 100 bet coins have become shop coins.
  passHours(14 * 24 + 1);
  expect(show()).toMatchObject({ petPeakCoin: 100, petPeakGuessCoin: 0 });
  expect(visit(({ player }) => player.mail.box.filter(({ title }) => title === "mail_petPeak1").length)).toBe(5);
});

it("asks for guesses that the stronger team does not decide", () => {
  const { entrants } = atOpening().visit(latestEdition)!;
  const power = (uid: number) => entrants[uid]!.team.score;
  // True where the stronger team won, as the powers are compared before the equality. Ten draws
  // among the same entrants keep one lucky draw from deciding the test.
  const isFavourite = Array.from({ length: 10 }, (_, seed) => playEdition(new Random(seed), entrants).rounds)
    .flat()
    .map(({ fights, featured }) => fights[featured]!)
    .map(({ uids: [left, right], winner }) => power(left) > power(right) === (winner === 0));
  expect(isFavourite.filter(Boolean).length / isFavourite.length).toBeLessThan(0.85);
});

it("sells within the week's stock and the balance", () => {
  const { ask, visit, passHours } = atOpening();
  const buy = () => ask("/pet-peak/exchange", { id: "8" });
  expect(buy).toThrow("ui_peak_noCoins");
  visit(({ player }) => (player.peak.coins = 4800));
  expect(buy()).toMatchObject({ petPeakCoin: 2400, rewards: { petBoxKey2: 1 } });
  // The 2400 coins left would pay for another, so it is the stock of 1 that refuses.
  expect(buy).toThrow("ui_peak_soldOut");
  // From Sunday at 20:00 this leads into Monday and a new week, which renews the stock.
  passHours(5);
  expect(ask("/pet-peak/show")).toMatchObject({ exchangeDot: 1 });
  expect(ask("/pet-peak/show", { shopSeen: "1" })).toMatchObject({ exchangeDot: 0 });
  expect(buy()).toMatchObject({ petPeakCoin: 0, exchangeDot: 0 });
});
