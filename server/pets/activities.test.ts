/*
 * Plays the pet activities through their requests: trips, dots, the photo wall, the index, the
 * wheel, training, the boost and the boxes. Each test starts a game of its own, mostly through
 * `withPets`, then alternates requests with passing time or direct changes to the player. Refusals
 * are checked by their text keys. The steps within a test build on each other, so their order
 * matters.
 */
import { expect, it } from "vitest";
import { PetDot } from "#pets/wire.ts";
import { sumBy } from "../core/numbers.ts";
import { grant } from "../core/wallet.ts";
import { type TestGame, testGame } from "../testGame.ts";
import { genesOfQuality } from "./breeding.ts";
import { petDots } from "./dots.ts";
import { achievements, bookPrizes } from "./index/tables.ts";
import { followers } from "./little/tables.ts";
import { trainingPrice } from "./records.ts";
import { givePets } from "./replies.ts";
import type { BornQuality } from "./tables/grades.ts";

/**
 * Species run from 10010 to 10050 and then repeat, so the sixth pet of one call shares the first
 * one's species. `give` stays available for adding pets later, and each call starts again at
 * 10010.
 */
function withPets(...grades: BornQuality[]) {
  const test = testGame();
  const give = (...qualities: BornQuality[]) =>
    test.visit((visit) =>
      givePets(
        visit,
        qualities.map((quality, index) => genesOfQuality(visit.random, quality, { species: 10010 + 10 * (index % 5) })),
      ),
    );
  return { ...test, give, ids: give(...grades).adultList.map(({ id }) => id) };
}

it("sends a pet on one trip at a time, keeps it meanwhile, and pays once after the time", () => {
  const { ask, ids, passHours } = withPets("S", "S", "S", "S", "S", "S");
  const out = (group: string, party: number[]) => ask("/pet/out", { group, petIds: JSON.stringify(party) });
  expect(() => out("3", ids.slice(0, 1))).toThrow("ui_petNoTrip");
  expect(() => out("1", [])).toThrow("ui_petNoTrip");
  expect(out("1", ids.slice(0, 4)).outings[0]).toMatchObject({ status: 3, uuid: 13, remainTime: 1800 });
  // This party is pets four to six, and the fourth is already out with the first group: one busy
  // member refuses them all.
  expect(() => out("2", ids.slice(3))).toThrow("ui_petBusy");
  expect(() => ask("/pet/sell", { petId: String(ids[0]) })).toThrow();
  const collect = () => ask("/pet/got-out-reward", { group: "1" });
  expect(collect).toThrow("ui_pets30");
  // Half an hour is exactly the 1800 seconds that the trip reported.
  passHours(0.5);
  expect(Object.values(collect().changeAdultStatus!).map(({ status }) => status[2])).toEqual([0, 0, 0, 0]);
  // The refusal differs from the earlier one: before the time the trip is still running, now there
  // is none left to collect.
  expect(collect).toThrow("ui_petNoTrip");
});

it.each<[event: string, dot: number, happens: (game: TestGame) => unknown]>([
  [
    "a party that is back",
    PetDot.trips,
    ({ passMinutes, visit }) => {
      // The trip takes 30 minutes, so the party returns while visits go on every minute. The next
      // case skips the same time in one leap, with a single visit after it.
      for (let minutes = 0; minutes < 31; minutes++) visit(() => passMinutes(1));
    },
  ],
  [
    "a party that came back while the game lay idle",
    PetDot.trips,
    ({ passMinutes, visit }) => {
      passMinutes(31);
      visit(() => {});
    },
  ],
  ["the first coin for the wheel", PetDot.wheel, ({ visit }) => visit((one) => grant(one, { petCoin: 1 }))],
  ["the last toy for a training", PetDot.training, ({ visit }) => visit((one) => grant(one, { petToy: 1 }))],
  [
    "a follower's last piece",
    PetDot.littlePets,
    ({ visit }) => visit((one) => grant(one, { [`littlePet${followers[0]!.id}`]: 99 })),
  ],
])("tells a player who is in the game of %s", (_event, dot, happens) => {
  // The S pet is there to be sent on the trip, which leaves the five SSR pets at home.
  const game = withPets(...Array<BornQuality>(5).fill("SSR"), "S");
  game.visit(({ player: { bag, pets } }) => {
    const [first] = pets.adults;
    // With one species for all, and exactly the first pet's training price less one toy in the
    // bag, a single toy is what the training still lacks.
    for (const pet of pets.adults) pet.species = first!.species;
    for (const [key, count] of Object.entries(trainingPrice(first!))) bag[key] = count;
    bag.petToy!--;
  });
  game.ask("/pet/out", { group: "1", petIds: JSON.stringify(game.ids.slice(-1)) });
  // `splice` empties the list, so each call sees what was pushed since the last one. The bare call
  // below throws away the pushes of the setup.
  const told = () => game.pushes.splice(0).flatMap(({ type, content }) => (type === "pet:dot" ? [content] : []));
  told();
  happens(game);
  expect((told().at(-1) as number[])[dot]).toBeGreaterThan(0);
});

it("replaces the weakest photo of a full wall, scores the difference, and mails the week's unclaimed gifts", () => {
  const { ask, give, visit, passHours } = withPets(...Array<BornQuality>(12).fill("N"));
  // Twelve photos fill the wall. The thirteenth request is refused while there are just N pets,
  // and succeeds once an SR pet can replace one of them.
  for (let count = 0; count < 12; count++) ask("/pet/collect/put-on-wall");
  const before = ask("/pet/collect/show");
  expect(() => ask("/pet/collect/put-on-wall")).toThrow("ui_pets202");
  give("SR");
  const after = ask("/pet/collect/put-on-wall");
  expect(after.score).toBe(sumBy(after.wallPets, ({ score }) => score));
  // The photo taken down, named by `downId`, is the one entry in the collection, so it has not
  // been lost.
  expect([after.score > before.score, after.colPets.map(({ id }) => id), after.status]).toEqual([
    true,
    [after.downId],
    3,
  ]);
  // After seven days the wall, its score and the collection are empty, and what was not claimed
  // has to be in the mailbox.
  passHours(7 * 24);
  expect(ask("/pet/collect/show")).toMatchObject({ score: 0, wallPets: [], colPets: [] });
  expect(visit(({ player }) => player.mail.box.some(({ content }) => content === "mail_petPhotos"))).toBe(true);
});

it("opens an achievement's next step, shows the change once, and pays a threshold once", () => {
  const { ask, pushes } = withPets("S");
  expect(pushes.find(({ type }) => type === "pet:book")?.content).toMatchObject({ isPet: 1 });
  const look = () => ask("/pet/book/task-show", { group: "1" });
  // Looking has an effect: the first call reports the move from step 1 to 2, and the second
  // already starts from 2. The two calls must therefore run in this order.
  expect([look(), look()]).toMatchObject([
    { oldStep: 1, step: 2 },
    { oldStep: 2, step: 2 },
  ]);
  const claim = (id: string) => ask("/pet/book/score-got", { id });
  expect(claim("1").rewards).toEqual({ petFood: 200 });
  expect(() => claim("1")).toThrow("ui_pets203");
  // The keys tell the two refusals apart: the first threshold is already paid, the second is
  // refused for another reason.
  expect(() => claim("2")).toThrow("ui_pets159");
});

it("takes a coin for each draw, and pays for an invited player once", () => {
  const { ask, visit } = withPets();
  visit(({ player }) => {
    // Nine coins are one short of the bet of ten. The same bet goes through below, after the
    // invitation's reward has been collected.
    player.bag.petCoin = 9;
    player.invitations.guests.push({ uid: 1002, at: 0 });
  });
  for (const bet of ["10", "0", "-1"]) expect(() => ask("/pet/roll/roll", { bet })).toThrow();
  const collect = (fid: string) => ask("/pet/roll/got-invite-rewards", { fid });
  collect("1002");
  // 1002 has been paid for already, and 1001 is not among the invited guests.
  for (const fid of ["1002", "1001"]) expect(() => collect(fid)).toThrow();
  const { petProp, trainDot } = ask("/pet/roll/roll", { bet: "10" });
  // The reply to a roll carries the training dot too, and it must agree with what the training
  // page itself reports.
  expect([petProp?.[2], trainDot]).toEqual([1, ask("/pet/train/show").trainDot]);
});

it("offers no threshold of the index beyond what all its tasks give", () => {
  const tasks = achievements.flatMap(({ steps }) => steps.flatMap(({ tasks }) => tasks));
  // A higher last threshold could not be reached even with every task done.
  expect(bookPrizes.at(-1)!.score).toBeLessThanOrEqual(sumBy(tasks, ({ score }) => score));
});

it("renews the photo of a pet that becomes UR, and presents the pet with its final values", () => {
  // Twenty pets over five species make four of each, all one grade below the UR that the training
  // is to reach.
  const { ask, visit } = withPets(...Array<BornQuality>(20).fill("SSR"));
  ask("/pet/collect/put-on-wall");
  const { score, wallPets } = ask("/pet/collect/show");
  const { id } = wallPets[0]!;
  visit(({ player: { bag } }) => Object.assign(bag, { petToy: 999, petMedicine: 999, petTag10010: 999 }));
  const { showAdult } = ask("/pet/train/train", { id: String(id) });
  expect(showAdult).toMatchObject({ quality: "UR", score1: showAdult!.score });
  const after = ask("/pet/collect/show");
  expect(after.wallPets[0]).toMatchObject({ id, quality: "UR" });
  // The wall's total must grow by exactly what this photo gained, which shows that it was renewed
  // in place and not added a second time.
  expect(after.score - score).toBe(after.wallPets[0]!.score - wallPets[0]!.score);
});

it("lets helpers come while nobody looks, and keeps a boosted pet past midnight, until it is collected", () => {
  const { ask, passHours, visit } = withPets();
  const { species, needCnt } = ask("/pet/boost/show");
  // No request is made during these hours, so the helpers have to be worked out from the time
  // passed. After 16 hours in all the list is full.
  passHours(11);
  expect(visit(petDots)[PetDot.boost]).toBe(1);
  passHours(5);
  expect(ask("/pet/boost/show").list).toHaveLength(needCnt);
  expect(ask("/pet/boost/got").addAdult.species).toBe(species);
  // A day after the collection a new boost has begun, with no helpers yet.
  passHours(24);
  expect(ask("/pet/boost/show")).toMatchObject({ list: [], finish: false });
});

it("opens the first box for a copper key before a video, and for a video that was watched before the key came", () => {
  const { ask, visit, held } = testGame();
  const open = (rewardType: string) => ask("/pet-box/open", { id: "1", rewardType });
  const giveKey = () => visit(({ player }) => void (player.bag.petBoxKey1 = 1));
  expect(ask("/pet-box/show").firstStatus).toBe("free");
  giveKey();
  // The free opening goes first and leaves the key in the bag, hence 1. The second call spends the
  // key and leaves the video as the next way.
  expect([open("0").firstStatus, held("petBoxKey1")]).toEqual(["key", 1]);
  expect([open("0").firstStatus, held("petBoxKey1")]).toEqual(["video", 0]);
  giveKey();
  // This opening is paid for by the video, so the new key stays and becomes the next way.
  expect([open("1").firstStatus, held("petBoxKey1")]).toEqual(["key", 1]);
});
