import { playFight } from "#battle/fight/record.ts";
import { pickLineup } from "#battle/lineup/pickLineup.ts";
import { send } from "#core/flows/send.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { islandData, refreshIslandData } from "../../model/IslandProxy.ts";

/** Lets the player pick a lineup, fights for the shop and shows the result. Returns whether there was a fight. */
export async function fightForShop(buildId: number): Promise<boolean> {
  if (!(await pickLineup())) return false;
  const reply = await send("/island/choose-build-by-fight", { islandId: islandData.islandIdx, buildId });
  refreshIslandData(reply);
  await playFight(reply);
  if (reply.success) openView(ViewType.BuildLockSuccessView, { buildId });
  else openView(ViewType.BuildLockDefeatedView);
  return true;
}
