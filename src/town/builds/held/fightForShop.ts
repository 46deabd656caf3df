import { playFight } from "#battle/fight/record.ts";
import { rereadIfLost } from "#core/data/intake.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { islandData, refreshIslandData } from "../../model/IslandProxy.ts";

/** Opens the lineup picker, fights for the shop and shows the result. `over` is called after the playback, if any. */
export function fightForShop(buildId: number, over: () => void) {
  const fight = () =>
    HttpServer._ins.postReq(
      ServerMsg.island_choose_build_by_fight,
      { islandId: islandData.islandIdx, buildId },
      (reply) => {
        refreshIslandData(reply);
        playFight(reply, () => {
          if (reply.success) openView(ViewType.BuildLockSuccessView, { buildId });
          else openView(ViewType.BuildLockDefeatedView);
          over();
        });
      },
      rereadIfLost,
    );
  UIView._ins.showView(ViewType.PetLineupView, LayerType.uiLayer, { closeCall: fight });
}
