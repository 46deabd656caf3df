/*
 * Leads the player to the board, to the fruit order on it, or to the ranking of enemies. The two
 * board routes check their locks first, and a locked one ends there without calling `done`.
 */
import type { Feature } from "#core/feature.ts";
import { isLocked, isOnBoard } from "#core/flows/navigation/ways.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openWithReply } from "#core/view/openView.ts";

const isBoardLocked = () => isLocked(FeatureType.GoOut, i18n.t("tips3"));

export const goto: Feature["goto"] = {
  dice: ({ done }) => {
    if (isBoardLocked()) return;
    // A player already on the board needs no change of view, so the reply comes at once.
    if (isOnBoard()) return done?.();
    ViewManager._ins.viewToDice(done);
  },
  fruit: ({ done }) => {
    if (isBoardLocked() || isLocked(FeatureType.FruitOrder, i18n.t("tips18"))) return;
    if (!isOnBoard()) ViewManager._ins.viewToDice();
    done?.();
  },
  enemy: ({ done }) => openWithReply(ServerMsg.attack_enemy_rank, ViewType.AttackRankView, done),
};
