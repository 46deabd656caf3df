/*
 * Tests the rankings through whole requests on a test game, with its clock moved by passHours. The
 * cases cover which zones a list holds, the scores of townspeople, likes by day and night, and the
 * weekly prizes. The longest one follows a player through login, absence and return, where the
 * order of requests decides whether lost places are reported again. The last checks that temporary
 * income promises no rank.
 */
import { expect, it } from "vitest";
import { findPerson, personOf } from "../../core/directory.ts";
import { createPlayer } from "../../core/playerKinds.ts";
import { zoneOf } from "../../core/zones.ts";
import { testGame } from "../../testGame.ts";
import { grow } from "../../town/growth.ts";

it("lists the own zone apart from all zones, and gives a player without a score no place", () => {
  const { ask } = testGame();
  const zonesIn = (path: "/rank/zone-show" | "/rank/total-show") =>
    new Set(ask(path, { type: "speed" }).list.map(({ uid }) => zoneOf(uid)));
  // The player's own zone gives one zone number; the list of everybody mixes two.
  expect([zonesIn("/rank/zone-show").size, zonesIn("/rank/total-show").size]).toEqual([1, 2]);
  expect(ask("/rank/zone-show", { type: "pet10040" })).toMatchObject({ myRank: 0, myScore: 0 });
  // Every plain object inherits a `constructor`, so a lookup that accepted inherited names would
  // let this type through.
  expect(() => ask("/rank/zone-show", { type: "constructor" })).toThrow();
});

it("ranks townspeople by the pets that they really have", () => {
  const { ask, visit } = testGame();
  for (const { uid, score } of ask("/rank/total-show", { type: "pet10020" }).list.slice(0, 8)) {
    // The score is checked both from the person's own visit and as another player's visit finds
    // it; the two must agree with the list.
    expect(visit((one) => personOf(one.of(uid)!).petScore10020)).toBe(score);
    expect(visit((one) => findPerson(one, uid)?.petScore10020)).toBe(score);
  }
});

it("takes one like a day for each list, for the first three only, and adds up those of all players", () => {
  const { ask, passHours } = testGame();
  const { list } = ask("/rank/zone-show", { type: "speed" });
  const like = (place: number, uid?: number) =>
    ask("/rank/like", { fid: String(list[place]!.uid), type: "speed" }, uid);
  // Index 3 is the fourth place. The refusal must leave the allowance untouched, or the next like
  // would fail.
  expect(() => like(3)).toThrow();
  // Only the speed like is used up: its dot is 0, the pet dot stays 1 and the prestige like
  // remains.
  expect(like(0)).toMatchObject({ rankDotNew: [0, 1], speedRankLikeRemain: 0, rankLikeRemain: 1 });
  expect(() => like(1)).toThrow();
  // The list was read before either like, so the second player's like makes it two more.
  expect(like(0, 1002).newLikeVal).toBe(list[0]!.like + 2);
  passHours(12);
  expect(() => like(0)).not.toThrow();
});

it("brings a player among the first some likes each night", () => {
  const { ask, passHours, visit } = testGame();
  // The prestige ranking follows this item in the bag. The second player gets none and so must
  // stay without likes.
  visit(({ player }) => (player.bag.prestige = 99_999));
  const likes = () =>
    [1001, 1002].map(
      (uid) => ask("/rank/zone-show", { type: "prestige" }).list.find((one) => one.uid === uid)?.like ?? 0,
    );
  passHours(24);
  const [first] = likes();
  passHours(24);
  expect([first! > 0, likes()[0]! > first!, likes()[1]]).toEqual([true, true, 0]);
});

it("reports once the places that townspeople have taken meanwhile, and mails the listed their prize", () => {
  const { game, ask, visit, passHours } = testGame();
  createPlayer(game, 1001, "veteran");
  const decline = (path: "/basic/login" | "/player/re-enter") => ask(path).rankZoneDecline;
  // A request after the login, upon which the current places become the known ones.
  const goOn = () => ask("/player/sync-energy");
  expect(decline("/basic/login").declineVal).toBe(0);
  goOn();
  const prizes = () => visit(({ player }) => player.mail.box.filter(({ title }) => title === "mail43"));
  passHours(24 * 3);
  expect(prizes().map(({ rewards }) => rewards)).toContainEqual(expect.objectContaining({ avatarFrame5: 1 }));
  // The number of mails from the first settlement, to compare with after the long absence.
  const { length } = prizes();
  passHours(24 * 28);
  // The week in which they were last there is paid, those of their absence are not.
  expect(prizes()).toHaveLength(2 * length);
  decline("/player/re-enter");
  const { declineVal, now, type } = decline("/basic/login");
  expect(declineVal).toBeGreaterThan(0);
  // The reply may have been lost.
  expect(decline("/basic/login").declineVal).toBe(declineVal);
  goOn();
  expect(decline("/basic/login").declineVal).toBe(0);
  // The decline counts the place without ranking the others, while the list ranks everybody; both
  // must arrive at the same number.
  expect(now).toBe(ask("/rank/zone-show", { type }).myRank);
});

it("promises no places for income that runs out, since the rankings leave it out", () => {
  const { game, visit } = testGame();
  createPlayer(game, 1001, "veteran");
  const hire = () =>
    visit((one) =>
      grow(one, () => {
        // Managers with an end raise the income now, so `addSpeed` is positive, but the gained
        // rank must stay 0.
        for (const island of one.player.town.islands) island.managedUntil = one.now + 1e9;
        return {};
      }),
    );
  expect(hire()).toMatchObject({ addSpeed: expect.toSatisfy((gain) => gain > 0), addSpeedRank: 0 });
});
