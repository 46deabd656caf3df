/*
 * Puts the enemy list into the menu and makes it a `goto` destination. Both ways run showEnemies,
 * which requests the ranking and opens the view with the reply.
 */
import type { Feature } from "#core/feature.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openWithReply } from "#core/view/openView.ts";

const showEnemies = (done?: () => void) => openWithReply(ServerMsg.attack_enemy_rank, ViewType.AttackRankView, done);

/** Attacks and adverts, and the enemies that they make. */
export const raids: Feature = {
  name: "raids",
  entries: [
    {
      name: "m_wanted",
      place: "menu",
      order: 70,
      icon: "image/main/enemies",
      text: "ui_set_enter6",
      // Wrapped, so that no argument of the tap is taken for `done`.
      onTap: () => showEnemies(),
    },
  ],
  goto: { enemy: ({ done }) => showEnemies(done) },
  views: { [ViewType.AttackRankView]: { hidesTitle: true } },
};
