import { HttpServer } from "#core/net/HttpServer.ts";
import type { Reply } from "#core/net/wire.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { openView } from "#core/view/ways.ts";
import { islandData, refreshIslandData } from "../../model/IslandProxy.ts";

/**
 * Lets the player line their pets up, and shows how these fight for a shop and what came of it. `over` is called when the
 * fight has been seen; not if there was none.
 */
export function fightForShop(buildId: number, over: () => void) {
  const { _ins } = UIView;
  const fight = () =>
    HttpServer._ins.postReq(
      ServerMsg.island_choose_build_by_fight,
      { islandId: islandData.islandIdx, buildId },
      (reply) => {
        refreshIslandData(reply);
        const end = () => {
          if (reply.success) openView(ViewType.BuildLockSuccessView, { buildId });
          else openView(ViewType.BuildLockDefeatedView);
          over();
        };
        _ins.showView(ViewType.PetSmashBattleView, LayerType.uiLayer, {
          data: recordOf(reply),
          closeCall: end,
          failCall: end,
        });
      },
    );
  _ins.showView(ViewType.PetLineupView, LayerType.uiLayer, { closeCall: fight });
}

const recordOf = ({ history, myTeam, enemyTeam, enemyPlayer, success }: Reply<"/island/choose-build-by-fight">) => ({
  history,
  my: myTeam,
  enemy: enemyTeam,
  enemyPlayer,
  success: success === 1,
  isRecord: true,
  isJumpPvpAni: true,
  isHideReward: true,
});
