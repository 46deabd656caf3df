/*
 * Holds the requests that move a pet into the recycle bin, bring it back or reset it. Each one
 * prepares an `onReply` that first takes the reply into the model and then announces the change,
 * as the listeners read from there. The two moves also call `done`, which closes the details, and
 * delay one list refresh until the fade is over. A reset leaves the details open and has them read
 * the pet again.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim, submit } from "#core/flows/claim.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { clock } from "#engine";
import { isNeeded, keepingLists, leavingShop, takeRefund, takeShops } from "../manager/actions.ts";
import { takePets } from "../model/PetsProxy.ts";
import { PetNewCtl } from "../PetNewCtl.ts";
import type { PetAdultData } from "../wire.ts";

/** The list below changes once the details have faded, so that the player sees it happen. */
const fadeMs = 200;

export function askPutInBin(adult: PetAdultData, done: () => void) {
  if (isNeeded(adult)) return;
  // With no room left, the player is told so, the details close and the bin opens, where space can
  // be made. This comes before the question, so nobody confirms a move that can't happen.
  if (LoginData.trashCanFree < 1) {
    TipDefeat.show(i18n.t("ui_petBinFull"));
    done();
    PetNewCtl.openRecycle();
    return;
  }
  const onReply = (reply: Reply<"/pet/put-in-trask-can">) => {
    takeShops(reply);
    takePets(reply);
    TipSuccess.show(i18n.t("ui_pets454"));
    done();
    clock.after(fadeMs, () => EventCenter.dispatchEvent(EventConst.PetsRefreshManager));
  };
  openView(ViewType.CommonConfirmView, {
    desc: `${i18n.t("ui_pets416")}<br/><br/>${i18n.t("ui_pets417")}${leavingShop(adult)}`,
    size: 35,
    // Nothing is sent until the player confirms.
    func: () => submit(ServerMsg.pet_put_in_trask_can, { id: adult.id }, { ...keepingLists, onReply }),
  });
}

export function restore({ id }: PetAdultData, done: () => void) {
  const onReply = (reply: Reply<"/pet/take-out-from-trask-can">) => {
    takePets(reply);
    // The roster is refreshed at once; the bin, from which the pet disappears, waits for the fade.
    EventCenter.dispatchEvent(EventConst.PetsRefreshManager);
    TipSuccess.show(i18n.t("ui_pets455"));
    done();
    clock.after(fadeMs, () => EventCenter.dispatchEvent(EventConst.PetRefreshRecycle, reply));
  };
  submit(ServerMsg.pet_take_out_from_trask_can, { id }, { ...keepingLists, onReply });
}

/**
 * The pattern picks single entries: the first of `vals` is the amount shown in the question, and
 * the first of the first `addProps` entry tells whether the pet was trained.
 */
export function askReset({ id, vals: [cnt], lvls, addProps: [[trained]] }: PetAdultData) {
  // Both conditions must hold: a pet at level 1 that has been trained can still be reset.
  if (lvls[0] === 1 && !trained) return TipDefeat.show(i18n.t("ui_petNothingToReset"));
  const onReply = (reply: Reply<"/pet/reset">) => {
    takeRefund(reply);
    EventCenter.dispatchEvent(EventConst.RefreshPetInfoView);
  };
  openView(ViewType.CommonConfirmByDiamondView, {
    title: i18n.t("ui_pets536"),
    desc: i18n.t("ui_pets537"),
    cnt,
    func: () => claim(ServerMsg.pet_reset, { petId: id }, { ...keepingLists, onReply }),
  });
}
