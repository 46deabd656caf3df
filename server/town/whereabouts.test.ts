/*
 * Checks that the island on a player's screen affects only what replies describe, not what the
 * town gains or suffers. The first test runs the duties and most request handlers twice from the
 * same state, with a different island shown, and compares the results as text. The others check
 * that a boost counts for the whole town and that a fire ends even if requests name another
 * island. All start from `settle`, whose last island has no shop and so contrasts with the one
 * where the town earns its living.
 */
import { expect, it } from "vitest";
import { damage } from "../board/raids/harm.ts";
import { allTownspeople, personOf } from "../core/directory.ts";
import { Random } from "../core/random.ts";
import { Refusal } from "../core/refusal.ts";
import type { Visit } from "../core/visit.ts";
import { duties, handlers } from "../features.ts";
import { withVeterans } from "../testGame.ts";
import { service } from "./adService/tables.ts";
import { growTown, progressAtShop } from "./growTown.ts";
import { speedOf } from "./income.ts";
import { newIsland } from "./state.ts";
import { burnMinutes } from "./tables/trouble.ts";

type Act = (visit: Visit) => unknown;

/** These describe an island, or work on the one that they name. */
const aboutAnIsland = /^\/(island|basic\/login|player\/re-enter)/;

/** Fields that only describe the island on the screen. */
const withoutSights = (key: string, value: unknown) => {
  // As a `JSON.stringify` replacer, returning undefined drops the field. A lost item is kept but
  // its island is blanked, so a difference in anything else about it still shows.
  if (key === "visitorInfo" || key === "satisfaction") return undefined;
  return key === "lostItem" ? { ...(value as object), islandId: 0 } : value;
};

/** Three finished islands and a new one without a shop. */
function settle() {
  const test = withVeterans(1001);
  const fid = test.visit((visit) => {
    growTown(visit, progressAtShop(3, 7));
    // Having no open shop, this island is passed over by `workingIsland`. Code that wrongly used
    // the island on the screen would find nothing here.
    visit.player.town.islands.push(newIsland(4, visit.now));
    // Townspeople grow when they are loaded.
    for (const { uid } of allTownspeople(visit)) visit.of(uid);
    return allTownspeople(visit)[3]!.uid;
  });
  return { test, fid };
}

it("gives a town the same, and takes the same from it, whichever island is on the screen", () => {
  const { test, fid } = settle();
  // One set of parameters serves all handlers, and `islandId` is the same in both runs, so only
  // the screen differs.
  const params = { id: "1", fid: String(fid), islandId: "3", type: "output", rewardType: "0", bet: "1" };
  const requests = Object.entries(handlers).filter(([path]) => !aboutAnIsland.test(path));
  const acts: [name: string, Act][] = [
    ...Object.entries(duties).map(([name, { run }]): [string, Act] => [name, (visit) => run(visit, visit.now)]),
    ...requests.map(([path, handle]): [string, Act] => [path, (visit) => handle(visit, params)]),
  ];

  // Thrown even after a successful act, so that its changes are not kept and the next act starts
  // from the same town. It is recognised by identity, which keeps real errors apart.
  const undo = new Error("undo");
  let carriedOut = 0;
  const from = (islandId: number, act: Act) => {
    let found = "refused";
    try {
      test.visit((visit) => {
        // Both runs draw the same random numbers; otherwise a chance reward would look like a
        // difference.
        Object.assign(visit.random, new Random(1));
        const { board, town } = visit.player;
        // Gives the board someone to raid, so that handlers needing a target have one.
        const row = { ...personOf(visit.of(fid)!), isEmpty: 0, from: 1, hatred: 0, fromType: "" };
        Object.assign(board, { event: { attackList: [row], adList: [row], redBagList: [row] } });
        town.islandId = islandId;
        const reply = act(visit);
        // The screen itself is reset before the comparison, or the two players would differ in
        // every case.
        town.islandId = 0;
        // Stored outside the visit, as the throw below discards everything else.
        found = JSON.stringify([reply, visit.player], withoutSights);
        carriedOut++;
        throw undo;
      });
    } catch (error) {
      // A refusal is a valid result and leaves "refused", which must then be the same for both
      // islands. Any other error fails the test.
      if (error !== undo && !(error instanceof Refusal)) throw error;
    }
    return found;
  };
  const differing = acts.filter(([, act]) => from(1, act) !== from(4, act));
  expect(differing.map(([name]) => name)).toEqual([]);
  // Two refusals count as equal, so this guards against a test that compares little else. An act
  // carried out on both islands adds 2, so over 400 takes more than 200 acts.
  expect(carriedOut).toBeGreaterThan(400);
});

it("boosts the whole town's income, whichever island a request names", () => {
  const { test } = settle();
  const speed = () => test.visit(({ player, now }) => speedOf(player.town, now));
  const usual = speed();
  const boosted = ["1", "3", "4"].map((islandId) => {
    test.visit(({ player }) => {
      Object.assign(player, { today: {} });
      // Every round starts with a fresh day and the same video count, so an earlier round cannot
      // affect whether the service opens.
      player.today["adService:video"] = service.videos;
    });
    test.ask("/video/ultimate-service/open", { islandId });
    const found = speed();
    test.visit(({ player }) => {
      // Buffs left over would add to the next island's result.
      for (const island of player.town.islands) island.buffs = [];
    });
    return found / usual;
  });
  expect(Math.min(...boosted)).toBeGreaterThan(2);
  // All ratios share one divisor, so equal speeds give identical numbers and the set keeps just
  // one.
  expect(new Set(boosted).size).toBe(1);
});

it("closes a shop on an island out of sight for no longer than a fire burns", () => {
  const { test } = settle();
  test.visit((victim) => damage({ victim, culprit: allTownspeople(victim)[0]! }, "fire"));
  // Looks through all islands, since the fire need not be on the one that the requests name.
  const burning = () =>
    test.visit(({ player }) => player.town.islands.flatMap(({ shops }) => shops.filter((s) => s.harm)).length);
  test.ask("/island/show", { islandId: "1" });
  expect(burning()).toBe(1);
  // Exactly the burning time, without a spare minute: a fire counts as over at the moment it ends.
  test.passMinutes(burnMinutes);
  test.ask("/island/show", { islandId: "1" });
  expect(burning()).toBe(0);
});
