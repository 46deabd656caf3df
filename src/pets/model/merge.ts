import { accept } from "#core/data/freshness.ts";
import { copy } from "#core/data/refreshes.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { LittlePetData, PetAdultData, PetChildData, PetsReply, PetsState } from "../wire.ts";
import { getPetDataById } from "./roster.ts";
import { pet } from "./state.ts";

/** Merges the fields of `pet.Data` that a reply carries, and its total pet score. */
export function refreshData(reply: PetsReply | null | undefined) {
  if (!reply) return;
  for (const field of Object.keys(pet.Data) as (keyof PetsState)[]) {
    const value = reply[field];
    // Only the business can end with a null; a null list would lose the roster.
    const isCarried = value !== undefined && (value !== null || field === "petBusiness");
    if (!isCarried || !accept(reply, field)) continue;
    Object.assign(pet.Data, { [field]: value });
  }
  if (reply.totalPetScore !== undefined && copy(reply, "totalPetScore")) {
    EventCenter.dispatchEvent(EventConst.RefreshPetMark);
  }
}

/** The usual handling of a pet reply: the statuses, the model, the last rise of the score, and the red dots. */
export function takePets(reply: PetsReply) {
  changePetStatus(reply.changeAdultStatus);
  refreshData(reply);
  copy(reply, "addPetScore", "addPetScoreRank");
  if (reply.petDot || reply.adultList) EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

/** Replaces all red dots, if there are any. */
export function takePetDots(petDot: number[] | undefined) {
  if (!petDot) return;
  pet.Data.petDot = petDot;
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

/** Sets one red dot; `index` is a `PetDot`. */
export function setPetDot(index: number, count: number) {
  pet.Data.petDot[index] = count;
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

export function changePetStatus(changes: PetsReply["changeAdultStatus"]) {
  for (const [id, { isShow, status, remain, fid }] of Object.entries(changes ?? {})) {
    const adult = getPetDataById(id);
    if (adult) Object.assign(adult, { isShow, status, remain, fid });
  }
}

function replaceOrAppend<T>(list: T[], record: T, isSame: (other: T) => boolean): T[] {
  return list.some(isSame) ? list.map((other) => (isSame(other) ? record : other)) : [...list, record];
}

export function changePetById(adult: PetAdultData | null | undefined) {
  if (adult?.id) pet.Data.adultList = replaceOrAppend(pet.Data.adultList, adult, ({ id }) => id === adult.id);
}

export function changePetChildByIdx(child: PetChildData | null | undefined) {
  if (child) pet.Data.childList = replaceOrAppend(pet.Data.childList, child, ({ idx }) => idx === child.idx);
}

/** Takes the fields that are present. A 0 counts: it puts the dot out, and is the bonus of an emptied team. */
export function refreshLittlePetData(reply: Partial<LittlePetData> & Pick<PetsReply, "adultList">) {
  const known = pet.littlePetData;
  known.littlePetDot = reply.littlePetDot ?? known.littlePetDot;
  known.littlePets = reply.littlePets ?? known.littlePets;
  known.hasAddScorePer = reply.hasAddScorePer ?? known.hasAddScorePer;
  known.onBattleList = reply.onBattleList ?? known.onBattleList;
  if (reply.adultList && accept(reply, "adultList")) pet.Data.adultList = reply.adultList;
}
