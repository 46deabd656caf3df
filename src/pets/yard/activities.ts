/*
 * Describes the yard's buttons as data, which `PetsUI` turns into nodes and places by group. An
 * entry's `open` shows a view directly, asks the server first and opens the view with the reply,
 * or calls into another feature. Training and the manager have functions of their own, because a
 * check or a fetch comes before their views.
 */
import { openLeague } from "#battle/league/enter.ts";
import { submit } from "#core/flows/claim.ts";
import { services } from "#core/plugins.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { showPetBoxView } from "../box/feature.ts";
import { openLittlePets } from "../little/feature.ts";
import { finePets, pet } from "../model/PetsProxy.ts";
import { fetchAdults } from "../pairing/requests.ts";
import { showLottery } from "../wheel/feature.ts";
import { PetDot } from "../wire.ts";

/** A button of the yard. Its dot follows some entries of `petDot`, or the badge of another feature. */
export interface Activity {
  /** Also the name of its icon. */
  name: string;
  text: TextKey;
  open: () => void;
  /**
   * Indexes into `petDot`; one truthy entry among them is enough to light the dot.
   */
  dots?: number[];
  badge?: string;
}

const enterTrain = () => openWithReply(ServerMsg.pet_train_show, ViewType.PetsTrainView);

/** The first visit with enough good pets unlocks the training. */
function openTraining() {
  const { unlockTrain, unlockTrainNeedSSR } = pet.Data;
  if (unlockTrain) return enterTrain();
  // With a need of 3, two good pets bring up the tip and no request goes out.
  if (finePets().length < unlockTrainNeedSSR) return TipDefeat.show(i18n.t("ui_pets286", { 1: unlockTrainNeedSSR }));
  const onReply = () => {
    // Written to `pet.Data` itself, since the `unlockTrain` above is a copy. The next click then
    // enters directly instead of submitting again.
    pet.Data.unlockTrain = 1;
    enterTrain();
  };
  submit(ServerMsg.pet_train_unlock, {}, { onReply });
}

async function openManager() {
  // The view waits for the adults; if the fetch rejects, it does not open.
  await fetchAdults();
  openView(ViewType.PetsManagerView);
}

export const care: Activity[] = [
  { name: "btn_trips", text: "ui_pets01", open: () => openView(ViewType.PetsEgressView), dots: [PetDot.trips] },
  {
    name: "btn_book",
    text: "ui_pets04",
    open: () => openWithReply(ServerMsg.pet_book_show, ViewType.PetsDexView),
    dots: [PetDot.index],
  },
  { name: "btn_train", text: "ui_pets05", open: openTraining, dots: [PetDot.training] },
  { name: "btn_pair", text: "ui_pets02", open: () => openView(ViewType.PetsPairInfoView) },
  { name: "btn_manager", text: "ui_pets03", open: openManager },
];

/**
 * The calls on `services` are optional: where no feature supplies the function, a click does
 * nothing.
 */
export const contests: Activity[] = [
  { name: "btn_smash", text: "ui_pets274", open: openLeague, badge: "petSmash" },
  { name: "btn_peak", text: "ui_pets460", open: () => services.enterPetPeak?.(), badge: "petPeak" },
  { name: "btn_rank", text: "ui_pets508", open: () => services.showRankPetView?.("pet") },
];

/**
 * Kept out of the groups because `PetsUI` adds the key count to this button.
 */
export const box: Activity = { name: "btn_box", text: "petBox01", open: showPetBoxView, dots: [PetDot.box] };

export const treats: Activity[] = [
  { name: "btn_little_pet", text: "littlePet01", open: openLittlePets, dots: [PetDot.littlePets] },
  { name: "btn_wheel", text: "ui_pets211", open: showLottery, dots: [PetDot.wheel, PetDot.wheelInvites] },
  {
    name: "btn_photo",
    text: "ui_pets196",
    open: () => openWithReply(ServerMsg.pet_collect_show, ViewType.PetsActivityPhotoView),
    dots: [PetDot.photos, PetDot.photoRewards],
  },
];

/**
 * Stands apart from `treats` because `PetsUI` shows it only when `isMiniGame()` holds.
 */
export const boost: Activity = {
  name: "btn_boost",
  text: "ui_pets195",
  open: () => openWithReply(ServerMsg.pet_boost_show, ViewType.PetsBoostView),
  dots: [PetDot.boost],
};
