import type { IslandBuild } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { send } from "#core/flows/send.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { islandData, refreshAllBuildInfo } from "#town/model/IslandProxy.ts";
import { goldPetOf } from "#town/model/shopRecord.ts";
import { refreshData } from "../model/PetsProxy.ts";
import type { PetAdultData } from "../wire.ts";

/** The steps of the gold-pet guide that the choice view takes part in. */
export const GoldGuideStep = { openChoice: 1, placed: 3 } as const;

/** The shop that a pet works in, if it is on this island. The pet's own record does not follow the shop's. */
const shopOf = ({ id }: PetAdultData) => islandData.islandBuilds.find((build) => goldPetOf(build).petId === id);

/** What that shop earns a minute, on whichever island. */
export const speedAtWork = (pet: PetAdultData) => shopOf(pet)?.buildSpeed ?? pet.bindBuildSpeed;

/** What the pet adds to it. */
export function gainAtWork(pet: PetAdultData) {
  const shop = shopOf(pet);
  return shop ? shop.petWorth * pet.goldAdd : pet.bindGain;
}

/** What it would add to another shop's, whose own pet it replaces. */
export const gainAt = (build: IslandBuild, { goldAdd }: PetAdultData) =>
  build.petWorth * (goldAdd - goldPetOf(build).rate);

/** Puts a pet into a shop of the current island. The coin bars follow the new records by themselves. */
export async function placeGoldPet(buildId: number, petId: number) {
  const reply = await send("/island/set-gold-pet", { islandId: islandData.islandIdx, buildId, petId });
  const { addSpeed, addSpeedRank, islandBuilds } = reply;
  Object.assign(LoginData, { addSpeed, addSpeedRank });
  refreshData(reply);
  refreshAllBuildInfo(islandBuilds);
  EventCenter.dispatchEvent(EventConst.RefreshGoldPetUI);
  SoundManager._ins.playEffect(SoundType.balloon_getTask);
  services.showRankChangUpView?.();
}
