/*
 * Describes how to reach the pet views for the wheel, trips, index, photos and training. Shared
 * starting points are extended with further taps, so a deeper view repeats the path of the one
 * before it. Views that depend on a server reply are opened with that reply, and trips are planted
 * on the server beforehand.
 */
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import type { Visit } from "../../server/core/visit.ts";
import type { Player } from "../driver/Player.ts";
import type { Views } from "../driver/ways.ts";

const index = { goto: "pet", taps: ["PetNewView/btn_book"] };
const wheel = { goto: "petRoller" };
/**
 * Carries the whole path from the wheel to the trips, so entries that go deeper can spread
 * `trips.taps` and add to it.
 */
const trips = { ...wheel, taps: ["PetsLotteryView/BtnPlus", "PetsGetGoldView/BtnGoOut"] };

function withTrips({ player: { pets, petTrips }, now }: Visit) {
  // The last three pets go on a trip. The flag on each pet and the ids in the trip are set
  // together, so both sides agree.
  const party = pets.adults.slice(-3);
  for (const member of party) member.isOnTrip = true;
  // The first trip still has 1,500,000 ms, or 25 minutes, to run. The second ends right now, so it
  // is ready to be collected, and it needs no pets.
  petTrips[2] = { petIds: party.map(({ id }) => id), level: 2, endsAt: now + 1_500_000, finds: { petFood: 90 } };
  petTrips[3] = { petIds: [], level: 3, endsAt: now, finds: { petFood: 260, petToy: 7, petSpeBox: 1 } };
}

const photos =
  (...buttons: string[]) =>
  async (game: Player) => {
    // The view opens once the reply is in. The pause before each tap leaves time for that and for
    // the effect of the previous tap. With no buttons the wall stays as it is.
    openWithReply(ServerMsg.pet_collect_show, ViewType.PetsActivityPhotoView);
    for (const button of buttons) {
      await game.play(1.5);
      await game.tap(`PetsActivityPhotoView/${button}`);
    }
  };

export const openTraining = () => openWithReply(ServerMsg.pet_train_show, ViewType.PetsTrainView);

export const views: Views = {
  PetsLotteryView: wheel,
  PetsGetGoldView: { ...wheel, taps: ["PetsLotteryView/BtnPlus"] },
  PetsEgressView: { ...trips, prepare: withTrips },
  PetsEgressDispatchView: {
    ...wheel,
    prepare: withTrips,
    taps: [...trips.taps, "PetsEgressView/BtnGoto", "PetsEgressDispatchView/BtnOnekey"],
    wait: 4,
  },
  PetsDexView: index,
  PetsDexPreviewView: { ...index, taps: [...index.taps, "PetsDexView/BtnScorePreview"] },
  PetsDexTaskView: { ...index, open: async (game) => game.tap(await game.row("PetsDexView", 0)), wait: 3 },
  PetsTaskComplete: {
    open: () => openView(ViewType.PetsTaskComplete, { desc: "ui_pets133", values: ["2", "SR"], score: 20, isPet: 0 }),
  },
  PetsActivityPhotoView: [
    { state: "empty", open: photos() },
    { open: photos(...Array<string>(6).fill("BtnAdd")), wait: 2 },
  ],
  PetsActivityPhotoHelpView: { open: photos("BtnHelp") },
  PetsTrainView: { goto: "pet", open: openTraining },
};
