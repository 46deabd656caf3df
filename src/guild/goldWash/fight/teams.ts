import { petsOf, teamSize } from "#battle/model/PetSmashProxy.ts";
import { getPetDataById } from "#pets/model/PetsProxy.ts";
import type { GoldWashBlockRecord, GoldWashFightReply, GoldWashPet, GoldWashTeamRecord } from "../wire.ts";

/** `cellData` is the block as it was before the fight. */
export interface GoldWashFightResultData {
  data: GoldWashFightReply;
  cellData: GoldWashBlockRecord;
}

/** Whether a saved team is complete, and all of its pets are still owned. */
export const isTeamReady = ({ team }: GoldWashTeamRecord) => petsOf(team).length === teamSize;

/** The pets of a saved team, up to the first that is no longer owned. */
export function savedPets({ team }: GoldWashTeamRecord): GoldWashPet[] {
  const missing = team.findIndex((id) => !getPetDataById(id));
  const owned = petsOf(missing < 0 ? team : team.slice(0, missing));
  return owned.map(({ quality, qualityLvl, species }) => [quality, qualityLvl, species]);
}
