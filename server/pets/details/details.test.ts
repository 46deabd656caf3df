/*
 * Tests run a test game with one adult pet and drive it through the same requests a client sends.
 * The helper stocks the bag, adopts a pet of the wanted quality and hands back the request
 * function along with the pet's id. Requests and direct visits share one game, so a test can set
 * state by hand, ask, and then read the bag or the pet again.
 */
import { expect, it } from "vitest";
import { testGame } from "../../testGame.ts";
import { genesOfQuality, newPet } from "../breeding.ts";
import { adopt } from "../roster.ts";
import type { Pet } from "../state.ts";
import type { BornQuality } from "../tables/grades.ts";

function owner(quality: BornQuality, fields: Partial<Pet> = {}) {
  const game = testGame();
  const id = game.visit((visit) => {
    const { pets, bag } = visit.player;
    // The given fields are spread last, so they win over those of the new pet, as `isOnTrip: true`
    // does in the busy cases.
    const pet = { ...newPet(pets, genesOfQuality(visit.random, quality, { species: 10010 })), ...fields };
    Object.assign(bag, { petFood: 5000, petToy: 500, petMedicine: 50, petTag10010: 50, diamond: 100 });
    adopt(visit, pet);
    return String(pet.id);
  });
  // The bag is copied at each call, so a snapshot taken before some requests stays as it was and
  // can be compared afterwards.
  return { ...game, id, bag: () => game.visit(({ player }) => ({ ...player.bag })) };
}

it("refunds food, toys and medicine at a reset, takes back the prestige of the trainings, and keeps the shop", () => {
  const { ask, id, bag, visit } = owner("S");
  const shop = { islandId: 1, buildId: 1 };
  visit(({ player }) => void (player.pets.adults[0]!.shop = shop));
  const before = bag();
  ask("/pet/train/train", { id });
  // A bet of -1 means as many levels as possible. The training has lifted the top level from 30 to
  // 40, so one request goes from 1 to 40 and a further level is refused.
  expect(ask("/pet/upgrade", { petId: id, bet: "-1" }).adultList).toMatchObject([{ quality: "SR", lvls: [40, 40] }]);
  expect(() => ask("/pet/upgrade", { petId: id, bet: "1" })).toThrow("ui_petTopLevel");
  expect(ask("/pet/reset", { petId: id }).adultList).toMatchObject([{ quality: "S", lvls: [1, 30] }]);
  // Diamonds fall from 100 to 50 as the price of the reset, and the 6 badges spent on the training
  // stay spent. The rest of the bag, prestige included, must equal the snapshot.
  expect(bag()).toEqual({ ...before, diamond: 50, petTag10010: 44 });
  expect(visit(({ player }) => player.pets.adults[0]!.shop)).toEqual(shop);
  expect(() => ask("/pet/reset", { petId: id })).toThrow("ui_petNothingToReset");
});

it("trains no lone SSR pet to UR", () => {
  const { ask, id } = owner("SSR");
  expect(() => ask("/pet/train/train", { id })).toThrow("ui_petNeedPeers");
});

it.each<Partial<Pet>>([{ isOnTrip: true }, { teams: ["league"] }, { pairing: { state: "offered", fid: 0 } }])(
  "neither sells nor bins a pet with %j",
  (fields) => {
    const { ask, id } = owner("R", fields);
    expect(() => ask("/pet/sell", { petId: id })).toThrow("ui_petBusy");
    expect(() => ask("/pet/put-in-trask-can", { id })).toThrow("ui_petBusy");
  },
);
