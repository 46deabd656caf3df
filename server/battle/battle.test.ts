/*
 * Tests the pet fights from the bare rules up to the routes. The first tests call the league's and
 * the simulation's functions directly; the later ones play through requests, mostly as a
 * `champion` whose wins are certain, so that tickets, prizes, rankings and road levels can be
 * checked exactly. A lineup has to be saved before a match or a road fight.
 */
import { expect, it } from "vitest";
import { everyMonth, roundAt } from "../core/calendar.ts";
import { Random } from "../core/random.ts";
import { growPets } from "../pets/career.ts";
import { testGame } from "../testGame.ts";
import { newShop } from "../town/state.ts";
import { planOf } from "../town/values.ts";
import { currentIsland } from "../town/visit.ts";
import { mirrored, simulate } from "./fight/fight.ts";
import { wildTeam } from "./fight/teams.ts";
import { settleSeason, standingOf, townspersonStars } from "./league/season.ts";

// Stages count down from 3 to 1 and hold three stars each. The third star still belongs to the
// stage it fills, and the fourth opens the next: 3 is stage 3 with 3 stars, 4 is stage 2 with 1.
// Grade 7 has no such limit: 60 stars are 54 for the grades below and 6 on top.
it.each([
  [0, 1, 3, 0],
  [3, 1, 3, 3],
  [4, 1, 2, 1],
  [28, 4, 3, 1],
  [54, 6, 1, 3],
  [60, 7, 1, 6],
])("ranks %i stars as grade %i, stage %i with %i stars", (stars, grade, stage, star) => {
  expect(standingOf(stars)).toEqual({ grade, stage, star });
});

it.each([
  { progress: 0.2, stars: [0, 11, 15] },
  { progress: 1, stars: [28, 61, 75] },
])("lets a townsperson of progress $progress begin each season anew", ({ progress, stars }) => {
  const { begins, ends } = roundAt(everyMonth, Date.now());
  // Time is given as a share of the season, so the result does not depend on the length of the
  // current month. 0.999 stays just inside it.
  const at = (share: number) => townspersonStars({ uid: 0, index: 0, progress }, begins + share * (ends - begins));
  expect([0, 0.5, 0.999].map(at)).toEqual(stars);
});

it("lets the stronger team win from either side, and the defender a tie", () => {
  const [weak, strong] = [wildTeam(1, 0.1), wildTeam(2, 0.6)];
  const random = new Random(1);
  const won = simulate(random, strong, weak);
  // `blood` lists the attacker's side first, which is why `mirrored` swaps the pair below.
  expect([won.success, won.history.at(-1)?.blood]).toEqual([1, [strong.score, 0]]);
  expect(mirrored(won.history).at(-1)).toMatchObject({ win: -1, blood: [0, strong.score] });
  expect([simulate(random, weak, strong).success, simulate(random, weak, weak).success]).toEqual([0, 0]);
});

/** A player in the league whose pets beat anybody. */
function champion() {
  const game = testGame();
  game.visit(({ player: { pets } }) => {
    growPets(pets, 1, 0.5);
    pets.followerBonus = [500, 500, 500];
  });
  game.ask("/pet-fight/unlock");
  // Saving is left to each test, since some need a player without a lineup.
  return { ...game, save: (petIds = "2_3_4_5_6_7") => game.ask("/pet-fight/save-team", { petIds }) };
}

// In turn: empty, one pet short, six entries with a repeated pet, a pet that the player does not
// own, and one too many.
it.each(["", "2_3_4_5_6", "2_2_3_4_5_6", "2_3_4_5_6_999", "2_3_4_5_6_7_8"])("refuses the lineup '%s'", (petIds) => {
  const { ask, save } = champion();
  expect(() => save(petIds)).toThrow();
  expect(() => ask("/pet-fight/match")).toThrow();
  // All 30 tickets are left, so a refused match costs nothing.
  expect(ask("/pet-fight/show").petTicket).toBe(30);
});

it("pays the box of a win once", () => {
  const { ask, save } = champion();
  save();
  const { fightRewards, ...fight } = ask("/pet-fight/match");
  // One match costs 10 of the 30 tickets.
  expect(fight).toMatchObject({ success: 1, star: 1, petTicket: 20, fightResult: [1, 0] });
  expect(ask("/pet-fight/got-success-rewards").rewards).toEqual(fightRewards);
  expect(() => ask("/pet-fight/got-success-rewards")).toThrow();
});

it("matches by the team, however many more pets somebody has", () => {
  const { ask, visit } = testGame();
  visit(({ player: { pets } }) => growPets(pets, 1, 0.1));
  ask("/pet-fight/unlock");
  const { team } = ask("/pet-fight/save-team", { petIds: "2_3_4_5_6_7" });
  visit(({ player: { pets } }) => {
    const [first] = pets.adults;
    // 200 copies of a pet outside the lineup. Matching by everything owned would find an enemy far
    // beyond twice the team's score.
    for (let id = 1000; id < 1200; id++) pets.adults.push({ ...first!, id });
  });
  const strength = ask("/pet-fight/match").enemy!.score / team!.score;
  expect(strength).toBeGreaterThan(0.5);
  expect(strength).toBeLessThan(2);
});

it("mails the season's prize, and restarts a master at elite with some tickets", () => {
  const { ask, visit, passHours } = champion();
  visit(({ player }) => Object.assign(player.league, { stars: 40, mostStars: 40, wins: 40 }));
  // 744 hours reach past the end of even the longest month.
  passHours(31 * 24);
  const { old, ...season } = ask("/pet-fight/show");
  expect([old.grade, season.grade, season.petTicket]).toEqual([5, 4, 30]);
  const prizes = visit(({ player }) => player.mail.box.filter(({ title }) => title === "mail_petSeason1"));
  expect(prizes.map(({ rewards }) => rewards)).toEqual([old.seasonRewards]);
  expect(old.des).toContain("精英");
  // It is told again until the player has seen it.
  expect(ask("/pet-fight/show").old).toEqual(old);
  // `seen` names the month of the season that was shown; after that `old` is blank, with grade 0.
  expect(ask("/pet-fight/show", { seen: String(old.month) })).toMatchObject({ dot: 0, old: { grade: 0 } });

  // A season without a fight pays nothing, and the head start is lost.
  visit((one) => settleSeason(one, roundAt(everyMonth, one.now)));
  expect(ask("/pet-fight/show")).toMatchObject({ grade: 1, old: { grade: 4, seasonRewards: null, des: "" } });
});

it("frees a held shop by a won fight", () => {
  const { ask, visit, save } = champion();
  save();
  const params = visit((one) => {
    const island = currentIsland(one.player.town);
    const { shops } = planOf(island);
    const held = shops.findIndex(({ needWood }) => needWood);
    // Every shop before the first one that needs wood is opened, which makes that one the next to
    // build.
    island.shops = shops.slice(0, held).map(({ id }) => ({ ...newShop(id), isOpen: true }));
    return { islandId: String(island.id), buildId: String(shops[held]!.id) };
  });
  expect(ask("/island/choose-build-by-fight", params)).toMatchObject({ success: 1, nextBuilds: [{ isBuilding: 1 }] });
});

it("lists a fight in the history, and the player in the rankings once they have a star", () => {
  const { ask, save } = champion();
  save();
  // 0 means no place in the season's ranking yet, while the total ranking lists the player
  // already.
  expect(ask("/pet-fight/rank")).toMatchObject({ myNowRank: 0, myTotalRank: 1 });
  const { history } = ask("/pet-fight/match");
  expect(ask("/pet-fight/show-history").list).toMatchObject([{ win: 1, star: 1, history }]);
  const { myNowRank, nowRank } = ask("/pet-fight/rank");
  expect([myNowRank > 0, nowRank.length]).toEqual([true, 50]);
});

it("walks the road into the next chapter and to its end", () => {
  const { ask, visit, save } = champion();
  // `passed` is the number of levels already won, so the fight is for the level after it.
  const fightAfter = (passed: number) => {
    visit(({ player }) => Object.assign(player.road, { passed }));
    return ask("/select-road/fight").selectRoad;
  };
  save();
  visit(({ player }) => (player.bag.prestige = 0));
  expect(() => fightAfter(0)).toThrow();
  visit(({ player }) => (player.bag.prestige = 100));
  // A chapter has 20 levels: winning the 20th leads to level 1 of chapter 2.
  expect(fightAfter(19)).toMatchObject({ bigLvl: 2, nextFightLvl: 1 });
  // The 100th win ends the fifth and last chapter. The chapter stays 5, and level 21 stands for
  // one past its end.
  expect(fightAfter(99)).toMatchObject({ bigLvl: 5, nextFightLvl: 21, rewards: [] });
  expect(() => ask("/select-road/fight")).toThrow();
});

it("pays the idle food once, and gathers it up to the cap", () => {
  const { ask, visit, passHours } = testGame();
  visit(({ player }) => (player.bag.prestige = 100));
  const food = (hours: number) => {
    passHours(hours);
    return ask("/select-road/got-hung-up-rewards").rewards?.petFood ?? 0;
  };
  // The calls run in order on one game. The first finds a full store of 60, the second nothing,
  // one hour brings 30, and 30 hours bring 60 instead of 900.
  expect([0, 0, 1, 30].map(food)).toEqual([60, 0, 30, 60]);
});
