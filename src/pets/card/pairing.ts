import { submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { services } from "#core/plugins.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { endFinger } from "#core/view/hands.ts";
import { UIView } from "#core/view/UIView.tsx";
import { getPetDataById, takePets } from "../model/PetsProxy.ts";
import type { PetAdultData } from "../wire.ts";

/** Withdraws a pet's pairing offer, and updates the given copy of its record before calling `redraw`. */
export function recallOffer(listed: PetAdultData, redraw: () => void) {
  submit(
    ServerMsg.pet_mate_cancel,
    { petId: listed.id, fid: listed.fid },
    {
      onReply: (reply) => {
        takePets(reply);
        const stored = getPetDataById(listed.id);
        if (stored) Object.assign(listed, { status: [...stored.status], fid: stored.fid });
        redraw();
      },
    },
  );
}

const pairingViews = [
  ViewType.PetsPairView,
  ViewType.PetsManagerView,
  ViewType.PetsPairInfoView,
  ViewType.PetsPairChatView,
];

/** Leaves the pairing screens for the chat with the pet's partner. */
export function goToPartner(petId: number) {
  for (const view of pairingViews) if (UIView._ins.isShow(view)) UIView._ins.hideView(view);
  const fid = getPetDataById(petId)?.fid;
  const opened = () => {
    if (fid) services.addPrivate?.(fid);
  };
  DataProxy.gotoAimNew("chat", { opened });
  endFinger();
}
