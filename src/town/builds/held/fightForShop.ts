import { playFight } from "#battle/fight/record.ts";
import { submit } from "#core/flows/claim.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { islandData, refreshIslandData } from "../../model/IslandProxy.ts";

/** Opens the lineup picker, fights for the shop and shows the result. `over` is called after the playback, if any. */
export function fightForShop(buildId: number, over: () => void) {
  const fight = () =>
    submit(
      ServerMsg.island_choose_build_by_fight,
      { islandId: islandData.islandIdx, buildId },
      {
        onReply: (reply) => {
          refreshIslandData(reply);
          playFight(reply, () => {
            if (reply.success) openView(ViewType.BuildLockSuccessView, { buildId });
            else openView(ViewType.BuildLockDefeatedView);
            over();
          });
        },
      },
    );
  openView(ViewType.PetLineupView, undefined, { closeCall: fight });
}
