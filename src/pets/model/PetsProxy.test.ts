/*
 * Checks the pet model through its public functions: merging replies, building lists, and deriving
 * limits, ranges and counts. Each test feeds the model with `refreshData`, as a server reply
 * would, and then reads it back.
 */
import { beforeEach, expect, it } from "vitest";
import { LoginData } from "#core/state/LoginData.ts";
import type { PetsReply } from "../wire.ts";
import {
  changePetStatus,
  getBookNextScoreIndex,
  getCanUpPetNum,
  getPedigreeString,
  getPetAdultGenusList,
  getPetDataById,
  getPetMaxCnt,
  getPetSelectList,
  pet,
  refreshData,
  resetPets,
} from "./PetsProxy.ts";
import { samplePet } from "./pet.fixture.ts";

// The model and `LoginData` are shared by the whole module, so each test starts from an empty
// model and one genus with two species.
beforeEach(() => {
  resetPets();
  LoginData.petDetailsConfig = { 1: [10010, 10020].map((uuid) => ({ uuid, name: "ui_pets44" })) };
});

it("merges what a reply carries; only the business ends with a null", () => {
  const matingWorld = { petId: 1, msg: "hi", remain: 9 };
  refreshData({ adultList: [samplePet(1)], matingWorld, petLimitDes: "more", petBusiness: { remain: 5, list: [] } });
  // Parsed from JSON because the nulls and the unknown key do not fit the reply's type. The empty
  // string must still overwrite the old text, and `gold` must not be stored.
  refreshData(JSON.parse('{"adultList":null,"matingWorld":null,"petBusiness":null,"petLimitDes":"","gold":3}'));
  expect(pet.Data).toMatchObject({ adultList: [{ id: 1 }], matingWorld, petBusiness: null, petLimitDes: "" });
  expect(pet.Data).not.toHaveProperty("gold");
});

// The match also compares lengths, so the second row proves that a full roster gets no free place:
// two species with a limit of 1 are filled by two pets. In the third, the limit text adds a locked
// place.
it.each<[number | null, PetsReply, object[]]>([
  [null, { samePetLimit: 2 }, [{ id: 1, index: 0 }, { id: 2, index: 1, isCheck: true }, { species: null }]],
  [null, { samePetLimit: 1 }, [{ id: 1 }, { id: 2 }]],
  [10020, { samePetLimit: 1, petLimitDes: "more" }, [{ id: 2, index: 0 }, { lockIsland: true }]],
])("lists species %s with %j", (species, reply, expected) => {
  refreshData({ ...reply, adultList: [samplePet(1), samplePet(2, { species: 10020 })] });
  expect(getPetAdultGenusList(1, species, true, "2")).toMatchObject(expected);
});

it("returns copies in lists, and changes only the statuses of pets that it holds", () => {
  refreshData({ adultList: [samplePet(1)], samePetLimit: 3 });
  // Writes to the returned copy; the stored status must stay at zeros.
  getPetAdultGenusList(1, null)[0]!.status[2] = 1;
  expect(getPetDataById("1")?.status).toEqual([0, 0, 0]);
  const engaged = samplePet(7, { status: [2, 0, 0], fid: 9 });
  // Pet 7 is not held, so it must not be added, and pet 1 takes over status and partner but keeps
  // its own id.
  changePetStatus({ 1: engaged, 7: engaged });
  expect(pet.Data.adultList).toMatchObject([{ id: 1, status: [2, 0, 0], fid: 9 }]);
  expect([getPetMaxCnt(1, 10010), getPetMaxCnt(1), getPetMaxCnt(9, 10010)]).toEqual([3, 6, 6]);
});

it("derives the pedigree range from the row that the parents' average reaches", () => {
  refreshData({ adultList: [0.5, 0.7, 0.1].map((score, index) => samplePet(index + 1, { score })) });
  // The averages are 0.6 for pets 1 and 2 and 0.3 for pets 1 and 3; with one parent missing there
  // is no range.
  expect([getPedigreeString(1, 2), getPedigreeString(1, 3), getPedigreeString(1)]).toEqual([
    "56%-100%",
    "50%-100%",
    "?-?",
  ]);
});

it("offers shops no free pet that is worse than all working ones, once every shop has one", () => {
  const working = { bindBuild: "island1_shop1" } as const;
  const changes = [{ goldAdd: 0.1 }, { goldAdd: 0.2 }, { goldAdd: 0.2, ...working }, { goldAdd: 0.4, ...working }];
  refreshData({ adultList: changes.map((change, index) => samplePet(index + 1, change)) });
  expect(getPetSelectList(0)).toMatchObject({ freeArray: [{ id: 2 }, { id: 1 }], bindArray: [{ id: 4 }, { id: 3 }] });
  // The weakest working pet adds 0.2, so pet 1 with 0.1 drops out, while pet 2 equals it and
  // stays.
  expect(getPetSelectList(1).freeArray).toMatchObject([{ id: 2 }]);
});

it("counts the pets that the food would level up, but none at its top level", () => {
  // A need of 0 could be met with any amount of food, so pet 2 would be counted if its top level
  // were not ruled out.
  const top = { bet: 0, need: 0 };
  refreshData({ adultList: [samplePet(1), samplePet(2, { upgradeLvlNeed: [top, top, top] })] });
  LoginData.petProp = [15, 0, 0, 0];
  expect(getCanUpPetNum()).toBe(1);
  LoginData.petProp = [14, 0, 0, 0];
  expect(getCanUpPetNum()).toBe(0);
});

it("finds the next reward of the index", () => {
  const rows = [10, 20].map((score) => ({ score, got: true }));
  // With both rewards taken, 15 leads to the row of 20, and 20 gives 2, one past the end.
  expect([15, 20].map((score) => getBookNextScoreIndex(rows, score))).toEqual([1, 2]);
  // A reward that is reached but not yet taken comes first.
  expect(getBookNextScoreIndex([{ score: 10, got: false }], 20)).toBe(0);
});
