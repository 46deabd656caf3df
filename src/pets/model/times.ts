import { secondsLeft } from "#core/data/Deadline.ts";
import type { PetAdultData, PetChildData, PetOuting } from "../wire.ts";
import { getPetDataById } from "./roster.ts";
import { pet } from "./state.ts";

/*
 * The seconds that are left now. The records keep what the server has told, counted from their arrival, so nothing ticks
 * in the model.
 */

/** Of an adult's rest after a pairing; 0 when it is free. */
export function restLeft(adult: Pick<PetAdultData, "id" | "remain">) {
  // Lists hold copies, which have no moment of arrival.
  const { remain } = getPetDataById(adult.id) ?? adult;
  return secondsLeft(remain[0], remain);
}

/** Whether an adult is free to pair; a trip does not keep it from that. */
export const canPair = (adult: PetAdultData) => adult.status[0] === 0 && restLeft(adult) === 0;

/** Until a child can be fed. */
export const careLeft = (child: PetChildData) => secondsLeft(child.remain, child);

/** Until a trip is over. */
export const tripLeft = (outing: PetOuting) => secondsLeft(outing.remainTime, outing);

/** Until the player may post in the world chat again. */
export const postLeft = () => secondsLeft(pet.Data.matingWorld.remain, pet.Data.matingWorld);
