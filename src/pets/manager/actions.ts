import { smash } from "#battle/model/season.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim, submit } from "#core/flows/claim.ts";
import type { Reply } from "#core/net/wire.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { refreshIslandData } from "#town/model/IslandProxy.ts";
import type { RefundReply } from "../details/wire.ts";
import { getPetDataById, pet, takePets } from "../model/PetsProxy.ts";
import type { PetAdultData, PetsReply } from "../wire.ts";

/* What the details and the manager both do to a pet. */

/** Leaves the roster to `takePets`: with the totals it would send every list back to its top. */
export const keepingLists = { except: ["adultList" as const] };

/** Also updates the given record before calling `done`. */
export function toggleLock(adult: PetAdultData, done: (reply: PetsReply) => void) {
  const lock = adult.lock > 0 ? 0 : 1;
  const onReply = (reply: PetsReply) => {
    takePets(reply);
    EventCenter.dispatchEvent(EventConst.PetsRefreshManager, true);
    TipSuccess.show(i18n.t(lock ? "ui_pets364" : "ui_pets365"));
    adult.lock = lock;
    done(reply);
  };
  submit(ServerMsg.pet_lock, { petId: adult.id, lock }, { ...keepingLists, onReply });
}

/** Takes the shops that a reply carries because their gold pet has changed. */
export function takeShops({ islandBuilds }: Pick<RefundReply, "islandBuilds">) {
  if (islandBuilds) refreshIslandData({ islandBuilds });
}

/** Merges the reply of a release or a reset. */
export function takeRefund(reply: RefundReply) {
  takeShops(reply);
  takePets(reply);
  EventCenter.dispatchEvent(EventConst.RefreshPets);
  EventCenter.dispatchEvent(EventConst.PetsRefreshManager, true);
}

/** What a question adds for a pet that works in a shop: it would not return there. */
export const leavingShop = ({ bindBuild }: PetAdultData) =>
  bindBuild ? `<br/><br/>${i18n.t("ui_petLeavesShop", { 1: i18n.t(bindBuild) })}` : "";

/** Whether a pet cannot leave the roster, because something else counts on it; if so, a toast says what. */
export function isNeeded({ id }: PetAdultData) {
  const [isPairing, , isOnTrip] = getPetDataById(id)?.status ?? [];
  const isInLineup = smash.Data.team.list.includes(id);
  const reason = isPairing ? "ui_pets51" : isOnTrip ? "ui_pets50" : isInLineup ? "ui_petInLineup" : null;
  if (reason) TipDefeat.show(i18n.t(reason));
  return reason !== null;
}

function releaseQuestion({ quality, qualityLvl, species }: PetAdultData) {
  const [key, count = 0] = Object.entries(pet.Data.sellRewards[`${quality}${qualityLvl}`] ?? {})[0] ?? [];
  if (key !== "petTag") return i18n.t("ui_pets87");
  return i18n.t("ui_pets319", { 1: count, 2: getRewardObj(`petTag${species}`).name });
}

/** Asks, and then lets the pet go for good. */
export function askRelease(adult: PetAdultData, done: (reply: Reply<"/pet/sell">) => void) {
  if (isNeeded(adult)) return;
  const onReply = (reply: Reply<"/pet/sell">) => {
    takeRefund(reply);
    done(reply);
  };
  const func = () => claim(ServerMsg.pet_sell, { petId: adult.id }, { ...keepingLists, onReply });
  // A line for each clause.
  const desc = releaseQuestion(adult).replaceAll("，", "，<br/>");
  openView(ViewType.PetsManagerTipView, { desc: desc + leavingShop(adult), func });
}
