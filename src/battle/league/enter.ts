import { ask } from "#core/net/ask.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { pet, takePets } from "#pets/model/PetsProxy.ts";

export const hasPetsForLeague = () => pet.Data.adultList.length >= (LoginData.activity.petFight?.unlockNeedPet ?? 0);

/** Once unlocked, the league stays open to a player who has given pets away. */
export const isLeagueLocked = () => !hasPetsForLeague() && !LoginData.activity.petFight?.unlock;

/**
 * For the pet yard, whose pets are current. A player with too few pets is told so: no fight would be open to them, but
 * the tickets would be on sale.
 */
export async function openLeague(): Promise<boolean> {
  if (!isLeagueLocked()) return openView(ViewType.PetSmashView, await ask("/pet-fight/show", {})).opened;
  openView(ViewType.PetsSmashUnlockView);
  return false;
}

/** Returns whether the league has opened. The pets are fetched first, so that the lineup's ids resolve. */
export async function enterLeague(): Promise<boolean> {
  takePets(await ask("/pet/show", {}));
  return openLeague();
}
