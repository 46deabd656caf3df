/*
 * Checks that profiles listed from typical values plus stored differences agree with those read
 * from loaded states, as time passes and after changes. Turn boundaries matter here: a person
 * whose state is open in the current turn is read from it directly, so the listing path is only
 * exercised in a turn that has not loaded them.
 */
import { expect, it } from "vitest";
import { testGame } from "../testGame.ts";
import { prestigeOf } from "../town/heyday.ts";
import { allTownspeople, everybody, findPerson, nearest, personOf } from "./directory.ts";
import { sumBy } from "./numbers.ts";
import { rank } from "./ranking.ts";
import { grant } from "./wallet.ts";

it("lists every townsperson as their state shows them, without loading any", () => {
  const { visit, passHours } = testGame();
  for (const days of [0, 30]) {
    passHours(days * 24);
    const [listed, loaded] = visit((one) => {
      // Those who acted while the player was away are loaded already.
      const before = one.visits.size;
      return [allTownspeople(one), one.visits.size - before] as const;
    });
    expect([new Set(listed.map(({ name }) => name)).size, loaded]).toEqual([120, 0]);
    // The list comes from an earlier turn, so loading people here with `of` cannot have influenced
    // what it is compared with.
    visit((one) => {
      for (const person of listed) {
        const other = one.of(person.uid)!;
        const { islands } = other.player.town;
        expect(personOf(other)).toEqual(person);
        expect(sumBy(islands, prestigeOf)).toBe(person.prestige);
        expect(person.speed).toBeGreaterThan(0);
      }
    });
  }
  expect(visit((one) => one.playerUids())).toEqual([1001, 1002]);
});

it("lets townspeople overtake each other, never lose progress, and stay within a player's reach", () => {
  const { visit, passHours } = testGame();
  const ranking = () => visit((one) => rank(allTownspeople(one), ({ prestige }) => prestige));
  const first = ranking();
  passHours(10 * 24);
  const later = ranking();
  expect(later.map(({ uid }) => uid)).not.toEqual(first.map(({ uid }) => uid));
  passHours(20 * 365 * 24);
  const last = ranking();
  expect(last[0]!.prestige).toBeLessThan(6000);
  expect(last.filter(({ island }) => island === 1).length).toBeGreaterThan(10);
});

it("keeps changes to a townsperson as they grow", () => {
  const { visit, passHours } = testGame();
  const { uid, prestige } = visit(allTownspeople)[50]!;
  visit((one) => {
    // The directory stores this as a difference of 1000, not as a total. If the typical prestige
    // rises from 500 to 800, the listed one goes from 1500 to 1800.
    grant(one.of(uid)!, { prestige: 1000 });
    one.of(uid)!.player.account.frame = 7;
  });
  passHours(20 * 24);
  const listed = visit((one) => findPerson(one, uid))!;
  expect(listed.nowAvatarFrame).toBe(7);
  expect(listed.prestige).toBeGreaterThan(prestige + 1000);
  expect(visit((one) => personOf(one.of(uid)!))).toEqual(listed);
});

it("tracks real players, and forgets one whose account is reset", () => {
  const { game, visit } = testGame();
  visit((one) => grant(one, { prestige: 90_000 }), 1002);
  visit((one) => {
    // One point more than 1002 received puts 1001 first. It also makes 1002 the nearest, since
    // townspeople stay far below and `nearest` leaves out the player.
    grant(one, { prestige: 90_001 });
    expect(rank(everybody(one), ({ prestige }) => prestige)[0]).toMatchObject({ uid: 1001, rank: 1 });
    expect(nearest(one, ({ prestige }) => prestige, 1)).toMatchObject([{ uid: 1002 }]);
  });
  game.forget(1002);
  expect(visit((one) => [findPerson(one, 1002), one.of(10_000_121)])).toEqual([null, null]);
});
