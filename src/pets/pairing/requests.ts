import { copy } from "#core/data/refreshes.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { ask } from "#core/net/ask.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { ChatProxy, chat, openPartner } from "#social/chat/ChatProxy.ts";
import { MateStatus } from "#social/chat/wireKinds.ts";
import { changePetChildByIdx, refreshData, takePets } from "../model/PetsProxy.ts";
import { chosenPet } from "./context.ts";
import type { PairingReply } from "./wire.ts";

export async function fetchAdults() {
  refreshData(await ask("/pet/show-adults", {}));
}

/** Merges the reply of a pairing into the model, and plays the parents' scene if it brings a child. */
export function takeBirth(reply: PairingReply, species1 = 0, species2 = 0) {
  const child = reply.addChild;
  copy(reply, "loginDot");
  takePets(reply);
  changePetChildByIdx(child);
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  EventCenter.dispatchEvent(EventConst.RefreshPets);
  EventCenter.dispatchEvent(EventConst.PetsRefreshManager, true);
  if (child) openView(ViewType.PetsPairAnimView, { species1, species2, child });
}

/** Merges the reply of a step with another player: into the pairing context, the model, and their conversation if open. */
export function takeStep(fid: number, reply: PairingReply, mateStatus = reply.mateStatus) {
  const changed = Object.entries(reply.pet ?? {}).filter(([, value]) => value);
  chat.privatePet = { ...chat.privatePet, ...Object.fromEntries(changed) };
  const { friendPet, myPet } = chat.privatePet;
  takeBirth(reply, chosenPet(friendPet)?.species, chosenPet(myPet)?.species);
  const partner = openPartner();
  if (partner?.uid !== fid) return;
  partner.mateStatus = mateStatus ?? partner.mateStatus;
  EventCenter.dispatchEvent(EventConst.ChatRefreshPrivateBtn);
  ChatProxy.delPetMsg(reply);
}

/** Opens the confirmation of the pairing in `chat.privatePet`. */
export async function openConfirmation() {
  await fetchAdults();
  openView(ViewType.PetsPairChatView);
}

export const collectChild = (fid: number) =>
  submit(ServerMsg.pet_mate_got_child, { fid }, { onReply: (reply) => takeStep(fid, reply, MateStatus.none) });
