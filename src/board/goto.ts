import type { Feature } from "#core/feature.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { ViewManager } from "#core/view/ViewManager.ts";
import { isLocked, isOnBoard, openWithReply } from "#core/view/ways.ts";

const isBoardLocked = () => isLocked("goOut", i18n.t("tips3"));

export const goto: Feature["goto"] = {
  dice: ({ done }) => {
    if (isBoardLocked()) return;
    if (isOnBoard()) done?.();
    else ViewManager._ins.viewToDice(done);
  },
  fruit: ({ done }) => {
    if (isBoardLocked() || isLocked("fruit", i18n.t("tips18"))) return;
    if (!isOnBoard()) ViewManager._ins.viewToDice();
    done?.();
  },
  enemy: ({ done }) => openWithReply(ServerMsg.attack_enemy_rank, ViewType.AttackRankView, done),
};
