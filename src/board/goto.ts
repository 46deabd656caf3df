import type { Feature } from "#core/feature.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { UIView } from "#core/view/UIView.tsx";
import { ViewManager } from "#core/view/ViewManager.ts";
import { isLocked, isOnBoard, openWithReply } from "#core/view/ways.ts";

const isBoardLocked = () => isLocked("goOut", i18n.t("tips3"));

export const goto: Feature["goto"] = {
  dice: ({ done }) => {
    if (isBoardLocked()) return;
    if (isOnBoard()) return done?.();
    // Under an open panel of the town nothing new would be announced on the board. The list of ways goes with the board.
    UIView._ins.closeAllView(ViewType.SelectWayView);
    ViewManager._ins.viewToDice(done);
  },
  fruit: ({ done }) => {
    if (isBoardLocked() || isLocked("fruit", i18n.t("tips18"))) return;
    if (!isOnBoard()) ViewManager._ins.viewToDice();
    done?.();
  },
  enemy: ({ done }) => openWithReply(ServerMsg.attack_enemy_rank, ViewType.AttackRankView, done),
};
