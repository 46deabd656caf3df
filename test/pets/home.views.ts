/*
 * Describes, for each pet view, how to bring the game to a state in which that view can be seen.
 * In an entry, prepare changes the player on the server, goto enters a place, taps or open lead on
 * from there, and wait leaves time for what is moving. A view with several states has a list of
 * such entries. The helpers crowd and hireBreeder also serve the tests, which use them to set up a
 * player.
 */
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import type { Visit } from "../../server/core/visit.ts";
import { addChild } from "../../server/pets/nursery/beds.ts";
import { startGift } from "../../server/shop/gifts/runs.ts";
import type { Player } from "../driver/Player.ts";
import type { Views } from "../driver/ways.ts";

/** Fills the roster of every species, and the bin, with copies of the first pet. */
export function crowd({ player: { pets, town } }: Visit) {
  // The room per species grows with the islands: one island gives 6, four give 6 + 2 * 3 = 12.
  const limit = 6 + 2 * (town.islands.length - 1);
  // The deep clone keeps the copies from sharing nested objects with the first pet. Id and species
  // come after the spread so that they replace the cloned ones, and raising lastId keeps each id
  // unique.
  const copy = (species: number) => ({ ...structuredClone(pets.adults[0]!), id: ++pets.lastId, species });
  for (const species of [10010, 10020, 10030, 10040, 10050]) {
    // Counts again after each push, so a species that is already at its limit gets no copy.
    while (pets.adults.filter((pet) => pet.species === species).length < limit) pets.adults.push(copy(species));
  }
  while (pets.bin.length < 10) pets.bin.push(copy(10010));
}

export function hireBreeder({ player, now }: Visit) {
  // Both fields get the same end, 24 hours (86,400,000 ms) from now, and have to agree.
  player.staffUntil.breeder = player.pets.breederUntil = now + 86_400_000;
}

/** All offers run, the breeder is hired, the beds are full, and the first pets are pairing or locked. */
function busyHome(visit: Visit) {
  const { pets } = visit.player;
  hireBreeder(visit);
  for (const gift of ["petGift", "petRollerGift", "trainingPetGift"] as const) startGift(visit, gift);
  // One child is a minute ahead and the other is at the present, so the two beds look different.
  addChild(pets, pets.adults[3]!, visit.now + 60_000);
  addChild(pets, pets.adults[4]!, visit.now);
  // Three different adults take one condition each, so that all three can be seen side by side in
  // the list.
  pets.adults[0]!.pairing = { state: "offered", fid: 0 };
  pets.adults[1]!.pairing = { state: "engaged", fid: 1002 };
  pets.adults[2]!.isLocked = true;
}

const taps =
  (...paths: string[]) =>
  async (game: Player) => {
    // Waits for the view that the first part of the path names, "PetBoxView" for
    // "PetBoxView/BtnFree", because each tap may be what opens the view of the next.
    for (const path of paths) {
      await game.see(path.split("/")[0]!);
      await game.play(1);
      await game.tap(path);
    }
  };

const openBoost = () => openWithReply(ServerMsg.pet_boost_show, ViewType.PetsBoostView);

export const views: Views = {
  PetNewView: [
    { goto: "pet" },
    { state: "filter", goto: "pet", taps: ["PetNewView/BtnFilter"] },
    { state: "busy", prepare: busyHome, goto: "pet" },
    { state: "full", prepare: crowd, goto: "pet", open: (game) => game.row("PetNewView/ePetList", 40) },
  ],
  PetsCultivatingView: [
    { state: "waiting", goto: "pet", taps: ["PetNewView/FeedBtn"] },
    {
      state: "due",
      prepare: ({ player }) => (player.pets.children[0]!.upbringing = "first"),
      goto: "pet",
      taps: ["PetNewView/FeedBtn"],
    },
  ],
  PetsCultivatingFinishView: { goto: "petBoxView", taps: ["Box5/BtnKey"], wait: 9 },
  PetsSellView: {
    prepare: crowd,
    goto: "petBoxView",
    open: taps("PetBoxView/BtnFree", "PetsCultivatingFinishView/bgMask", "PetsCultivatingFinishView/BtnClose"),
  },
  PetsSellMoreView: {
    prepare: crowd,
    goto: "petBoxView",
    open: taps(
      "PetBoxView/Box2/BtnKey",
      "PetBoxMoreView/BtnMany",
      "ComAlert/BtnConfirm",
      "ComReward/bgMask",
      "ComReward/bgMask",
    ),
  },
  PetBoxView: { goto: "petBoxView" },
  PetBoxMoreView: { goto: "petBoxView", taps: ["Box3/BtnKey"] },
  PetsBusinessView: { goto: "pet", taps: ["PetNewView/ePetBusinessGate"] },
  PetsBusinessStartView: { open: () => openView(ViewType.PetsBusinessStartView), wait: 0.7 },
  PetsBoostView: [
    { state: "empty", open: openBoost },
    {
      state: "collected",
      // An openedAt of 1 is set but lies far in the past, so the boost counts as long under way.
      prepare: ({ player }) => Object.assign(player.petBoost, { openedAt: 1, isCollected: true }),
      open: openBoost,
    },
  ],
};
