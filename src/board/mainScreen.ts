/*
 * Adds a menu entry for the ranking of enemies, and a greeting that resumes a pending board event.
 * The greeting gives false when nothing is pending, otherwise a promise that settles after the
 * resumed roll.
 */
import type { Feature } from "#core/feature.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openWithReply } from "#core/view/openView.ts";
import { diceRoll } from "./diceRoll.ts";
import { DiceProxy } from "./model/DiceProxy.ts";

export const entries: Feature["entries"] = [
  {
    name: "m_wanted",
    place: "menu",
    order: 70,
    icon: "image/main/enemies",
    text: "ui_set_enter6",
    onTap: () => openWithReply(ServerMsg.attack_enemy_rank, ViewType.AttackRankView),
  },
];

/** Opens the board, and plays the event that was left unfinished there. */
async function takeUp() {
  // The board must be open first, since the resumed event plays there.
  await ViewManager._ins.viewToDice();
  await diceRoll.resume();
}

export const greetings: Feature["greetings"] = [
  { order: 50, show: () => DiceProxy.pendingEvent() !== undefined && takeUp() },
];
