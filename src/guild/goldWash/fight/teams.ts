import { petsOf, teamSize } from "#battle/model/PetSmashProxy.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { getPetDataById } from "#pets/model/PetsProxy.ts";
import type { GoldWashBlockRecord, GoldWashFightReply, GoldWashPet, GoldWashTeamRecord } from "../wire.ts";

/** `cellData` is the block as it was before the fight. */
export interface GoldWashFightResultData {
  data: GoldWashFightReply;
  cellData: GoldWashBlockRecord;
}

/**
 * Lets the player pick a team, from the given pets or else from the league's lineup. Returns whether it was saved.
 */
export async function pickTeam(type: "attack" | "defense", team?: number[]) {
  let isSaved = false;
  await openView(ViewType.GuildGoldWashPetLineupView, { type, team, callback: () => (isSaved = true) }).closed;
  return isSaved;
}

/** Whether a saved team is complete, and all of its pets are still owned. */
export const isTeamReady = ({ team }: GoldWashTeamRecord) => petsOf(team).length === teamSize;

/** The pets of a saved team, up to the first that is no longer owned. */
export function savedPets({ team }: GoldWashTeamRecord): GoldWashPet[] {
  const missing = team.findIndex((id) => !getPetDataById(id));
  const owned = petsOf(missing < 0 ? team : team.slice(0, missing));
  return owned.map(({ quality, qualityLvl, species }) => [quality, qualityLvl, species]);
}
