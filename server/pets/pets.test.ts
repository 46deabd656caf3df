/*
 * Checks the pet rules on a test game: breeding, attributes, roster and bin limits, the nursery,
 * and the pets that new players, townspeople and veterans have. `visit` works directly on a
 * player's state, while `ask` calls a route and looks at the reply. Most setups give huskies with
 * chosen scores, so that one species' limit applies and it is predictable which pet has to go.
 */
import { expect, it } from "vitest";
import { findPerson } from "../core/directory.ts";
import { sumOf } from "../core/numbers.ts";
import { Random } from "../core/random.ts";
import { townspeople } from "../core/townspeople.ts";
import type { Visit } from "../core/visit.ts";
import { testGame } from "../testGame.ts";
import { gradeOf, rankOf, totalScore } from "./attributes.ts";
import { breed, genesOfQuality, genesOfScore, newPet } from "./breeding.ts";
import { addChild } from "./nursery/beds.ts";
import { givePets } from "./replies.ts";
import { putInBin, release, restore, setTeam } from "./roster.ts";
import type { Pet } from "./state.ts";
import { bin, roster } from "./tables/pets.ts";
import { veteran } from "./veteran.ts";

const husky = 10010;
/**
 * Pets are adopted in the order of the scores, so in an empty roster the first score becomes
 * adults[0]. The reply is that of givePets, with one rollPets entry for each score.
 */
const give = (visit: Visit, ...scores: number[]) =>
  givePets(
    visit,
    scores.map((score) => genesOfScore(visit.random, score, { species: husky })),
  );
/**
 * Also serves as a plain loop counter. The fill matters there too, since map skips the holes of a
 * bare Array(count).
 */
const many = (count: number, score: number) => Array<number>(count).fill(score);

it.each(["N", "R", "S", "SR", "SSR"] as const)("draws %s pets that really have that grade", (quality) => {
  // A fixed seed makes the 500 draws the same in every run.
  const random = new Random(1);
  const drawn = many(500, 0).map(() => gradeOf(newPet({ lastId: 0 }, genesOfQuality(random, quality))).quality);
  expect(new Set(drawn)).toEqual(new Set([quality]));
});

it("breeds within the parents' pedigree range, and better children from better parents", () => {
  const random = new Random(1);
  const litter = (score: number, mate = husky) =>
    many(300, 0).map(() => newPet({ lastId: 0 }, breed(random, { species: husky, score }, { species: mate, score })));
  const [plain, noble] = [litter(99), litter(8000, 10020)];
  // Gives the lowest and the highest pedigree of a litter. Both are compared exactly, so the 300
  // children have to reach both ends of the range.
  const span = (pets: Pet[]) => [Math.min, Math.max].map((end) => end(...pets.map(({ pedigree }) => pedigree)));
  expect([span(plain), span(noble)]).toEqual([
    [0.1, 0.5],
    [0.25, 0.85],
  ]);
  expect(sumOf(noble.map(rankOf))).toBeGreaterThan(1.5 * sumOf(plain.map(rankOf)));
  expect(noble.some((pet) => gradeOf(pet).quality === "SR")).toBe(true);
  // Parents of one species have children of that species only; the mixed pair's litter shows five
  // species.
  expect([plain, noble].map((pets) => new Set(pets.map(({ species }) => species)).size)).toEqual([1, 5]);
});

it("adds level, training and little pets to the base attributes", () => {
  const { visit, ask } = testGame();
  visit((one) => {
    give(one, 400);
    Object.assign(one.player.pets.adults[0]!, { level: 11, trainings: 2 });
    one.player.pets.followerBonus = [0.5, 0, 0];
  });
  const { adultList: [adult] = [], totalPetScore } = ask("/pet/show");
  expect(adult).toMatchObject({ quality: "UR", qualityLvl: 0, score1: 400, lvls: [11, 60], score: totalPetScore });
  const { prop, prop1, prop2, trainNext, upgradeLvlNeed } = adult!;
  // Training gives 0.3 and level 11 the other 0.2, so an attribute grows to 1 + 0.3 + 0.2 = 1.5
  // times its base. The little pets add 0.5 to the first one alone, which makes it 2.
  expect(prop.map((value, index) => (value / prop1[index]!).toFixed(2))).toEqual(["2.00", "1.50", "1.50"]);
  expect(sumOf(prop2)).toBeCloseTo((10 * sumOf(prop)) ** 2, 1);
  expect(trainNext).toEqual(["UR", 1, expect.any(Number), 64, 0.3, 0.45]);
  // Steps of 1, 10 and up to the top level; the last is cut to the levels left, 60 - 11 = 49.
  expect(upgradeLvlNeed.map(({ bet }) => bet)).toEqual([1, 10, 49]);
});

// The roster holds a 60, a 150 and otherwise 300s. Any status but free protects the 60, so the 150
// goes in its place.
it.each<[string, Partial<Pet>, number]>([
  ["free", {}, 60],
  ["locked", { isLocked: true }, 150],
  ["away", { isOnTrip: true }, 150],
  ["in a team", { teams: ["league"] }, 150],
  ["offered", { pairing: { state: "offered", fid: 0 } }, 150],
  ["in a shop", { shop: { islandId: 1, buildId: 1 } }, 150],
])("makes room in a full roster when the weakest pet is %s", (_what, status, binned) => {
  testGame().visit((visit) => {
    give(visit, 60, 150, ...many(roster.perSpecies - 2, 300));
    Object.assign(visit.player.pets.adults[0]!, status);
    const reply = give(visit, 400);
    // The new pet counts and the binned one no longer does: the total rises by 400 - 60 = 340, or
    // by 400 - 150 = 250 when the weakest is protected.
    expect(reply.rollPets).toMatchObject([{ addAdult: { score: 400 }, delAdult: { score: binned, sellType: 1 } }]);
    expect(reply).toMatchObject({ addPetScore: 400 - binned, trashCanFree: bin.slots - 1 });
    expect(reply.adultList).toHaveLength(roster.perSpecies);
  });
});

it("releases the weakest unlocked pet of a full bin, for badges and less its prestige", () => {
  const { visit, ask } = testGame();
  visit((one) => {
    // The 400s fill the roster, so each weaker pet that follows goes straight to the bin and fills
    // it, the 60 first.
    const { prestige } = give(one, ...many(roster.perSpecies, 400), 60, 150, ...many(bin.slots - 2, 300));
    one.player.pets.bin[0]!.isLocked = true;
    const reply = give(one, 600);
    // The 600 pushes a 400 into the full bin. The 60 there is locked, so the 150 has to make room
    // and turns into a badge.
    expect(reply.rollPets).toMatchObject([{ delAdult: { score: 150, sellType: 2 }, rewards: { petTag10010: 1 } }]);
    expect(reply).toMatchObject({ prestige: prestige + 40 - 5, petTag: { 10010: 1 }, trashCanFree: 0 });
  });
  // The locked 60 is listed first although it is the weakest; the others follow by falling score.
  expect(ask("/pet/show-trash-can").trashCanList.map(({ score }) => score)).toEqual([60, 400, ...many(8, 300)]);
});

it("refuses to give up a busy pet, and to overfill roster, bin or nursery", () => {
  testGame().visit((visit) => {
    const { pets } = visit.player;
    // Exactly enough to fill both roster and bin.
    give(visit, ...many(roster.perSpecies + bin.slots, 100));
    const pet = pets.adults[0]!;
    setTeam(pets, "league", [pet.id]);
    expect(() => release(visit, pet)).toThrow("ui_petBusy");
    expect(() => putInBin(pets, pets.adults[1]!)).toThrow("ui_petBinFull");
    expect(() => restore(visit, pets.bin[0]!)).toThrow("ui_pets360");
    // An empty team makes the pet free again. Its release then opens the one roster place that
    // restore needs.
    setTeam(pets, "league", []);
    release(visit, pet);
    restore(visit, pets.bin[0]!);
    expect([pets.adults.length, pets.bin.length]).toEqual([roster.perSpecies, bin.slots - 1]);
    // Bed 1 already holds the puppy that every player starts with.
    expect(many(2, 0).map(() => addChild(pets, pet, visit.now).bed)).toEqual([2, 3]);
    expect(() => addChild(pets, pet, visit.now)).toThrow("ui_petBedsFull");
  });
});

it("starts a player with a puppy that can be fed at once", () => {
  const childList = [{ idx: 1, stage: [0, 2], remain: 0, costNum: 0, quality: "R" }];
  expect(testGame().ask("/pet/show")).toMatchObject({ isInit: 1, adultList: [], childList });
});

it("gives townspeople a team whose score is what the directory said, and lets others ask for a pairing", () => {
  testGame().visit((visit) => {
    // Every 17th townsperson is enough of a sample.
    for (const { uid } of townspeople(visit).filter(({ index }) => index % 17 === 0)) {
      // Read before the townsperson's own state is opened, so that the two scores come from
      // separate sources.
      const listed = findPerson(visit, uid)!.petScore;
      const { pets, unlocks } = visit.of(uid)!.player;
      expect(unlocks.opened).toContain("pet");
      expect(pets.adults.length).toBeGreaterThanOrEqual(6);
      expect(totalScore(pets)).toBe(listed);
    }
  });
});

it("gives a veteran pets of every grade, and lets only a species with enough peers train to UR", () => {
  const { visit, ask } = testGame();
  visit((one) => {
    veteran(one);
    one.player.bag.petToy = 200;
  });
  const { adultList = [], isInit } = ask("/pet/show");
  expect([new Set(adultList.map(({ quality }) => quality)).size, isInit]).toEqual([6, 0]);
  // The dot comes from canTrain, which asks for the goods as well as for the peers.
  const ready = adultList.filter(({ quality, dot }) => quality === "SSR" && dot);
  expect(ready.map(({ species }) => species)).toEqual([husky, husky]);
});
