/*
 * Offers press, the tapping helper of several tests, and describes how to reach the views for a
 * pet's details, the bin, the manager and pairing. The small builders details, manager and
 * conversation return parts of an entry, which are spread into the table together with a state or
 * a preparation. They all end in press, so each further target may lie in a view that the one
 * before has opened.
 */
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { townspeople } from "../../server/core/townspeople.ts";
import type { Visit } from "../../server/core/visit.ts";
import { matingOf } from "../../server/pets/pairing/matings.ts";
import { cancel, offer } from "../../server/pets/pairing/steps.ts";
import type { Player } from "../driver/Player.ts";
import type { Views } from "../driver/ways.ts";
import { crowd } from "./home.views.ts";

/** Taps a path, or a row of a list, and lets what it opens come to rest. */
export async function press(game: Player, ...targets: (string | [list: string, row: number])[]) {
  for (const target of targets) {
    // A row is looked up when its turn comes, since its list may not exist until the target before
    // it has been tapped.
    await game.tap(typeof target === "string" ? target : await game.row(...target));
    await game.play(0.6);
  }
}

/**
 * Keeps the targets for later: the table is built before there is a game, and the returned
 * function gets the player when the view is wanted.
 */
const pressing =
  (...targets: (string | [string, number])[]) =>
  (game: Player) =>
    press(game, ...targets);

/**
 * Opens the pet in the second row, as rows count from 0, and then follows the further paths from
 * its details.
 */
const details = (...more: string[]) => ({ goto: "pet", open: pressing(["PetNewView/ePetList", 1], ...more) });

const manager = (...more: (string | [string, number])[]) => ({
  goto: "pet",
  open: async (game: Player) => {
    // The panel is opened by code on top of the home rather than by a tap, so its appearance has
    // to be awaited before the first target.
    openView(ViewType.PetsManagerView);
    await game.see("PetsManagerView");
    await game.play(0.6);
    await press(game, ...more);
  },
});

/** A townsperson has withdrawn one request and sent another. */
function requests(visit: Visit) {
  const other = visit.of(townspeople(visit)[3]!.uid)!;
  // Takes two pets that are not yet pairing; the townsperson must have at least two such pets.
  const [first, second] = other.player.pets.adults.filter(({ pairing }) => !pairing);
  offer(other, visit, first!, "我家小狗想和你家的做朋友");
  // The first request has to be withdrawn before the second is made. The mating is looked up here,
  // after the offer, because it is the offer that creates it.
  cancel(other, visit, matingOf(other, visit)!);
  offer(other, visit, second!, "一起玩吧");
}

const conversation = (...more: (string | [string, number])[]) => ({
  prepare: requests,
  goto: "chat",
  // Runs after requests has changed the server, and enters the first conversation before any
  // further target.
  open: async (game: Player) => {
    // The reconnect to this way's server redraws the rows.
    await game.play(5);
    await press(game, ["ChatView/Conversations", 0], ...more);
  },
});

/**
 * Two rows of the same list, tapped one after the other to fill both places of the pair.
 */
const parents: [string, number][] = [
  ["PetsPairView/PetList", 0],
  ["PetsPairView/PetList", 3],
];

export const views: Views = {
  PetInfoView: [
    { state: "roster", ...details() },
    { state: "expanded", ...details("PetInfoView/BtnArrow") },
    { state: "bin", goto: "pet", open: pressing("PetNewView/BtnRecycle", "PetRecycleView/PetCell") },
  ],
  PetHelpView: details("PetInfoView/BtnHelp"),
  PetUpQualityView: details("PetInfoView/BtnUpQuality"),
  PetsManagerChangeNameView: details("PetInfoView/BtnRename"),
  PetRecycleView: [
    { goto: "pet", taps: ["PetNewView/BtnRecycle"] },
    { state: "full", prepare: crowd, goto: "pet", taps: ["PetNewView/BtnRecycle"] },
  ],
  PetsManagerView: [
    manager("PetsManagerView/BtnHelp"),
    { state: "full", prepare: crowd, ...manager(["PetsManagerView/PetList", 40]) },
  ],
  PetsManagerInfoView: manager(["PetsManagerView/PetList", 0]),
  // Those before it are needed in the lineup.
  PetsManagerTipView: manager(["PetsManagerView/PetList", 6], "PetsManagerInfoView/BtnSell"),
  PetsPairView: { goto: "pet", open: pressing("PetNewView/AddNode", ...parents) },
  PetsPairAnimView: {
    goto: "pet",
    open: pressing("PetNewView/AddNode", ...parents, "PetsPairView/BtnPair"),
    wait: 0.1,
  },
  PetsPairInfoView: [
    { state: "empty", goto: "worldMating" },
    { state: "picker", goto: "worldMating", taps: ["PetsPairInfoView/BtnAdd"] },
    {
      state: "chosen",
      goto: "chat",
      open: pressing(["ChatView/Conversations", 0], "ChatView/BtnPet", "PetsPairInfoView/BtnAdd", [
        "PetsPairInfoView/PetList",
        0,
      ]),
    },
  ],
  PetsPairChatView: [
    { state: "picker", ...conversation("ChatView/BtnPetCard", "PetsPairChatView/BtnAdd") },
    {
      state: "chosen",
      ...conversation("ChatView/BtnPetCard", "PetsPairChatView/BtnAdd", ["PetsPairChatView/PetList", 0]),
    },
  ],
  ChatView: { state: "pairing cards", ...conversation() },
};
