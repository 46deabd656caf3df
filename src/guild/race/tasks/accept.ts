import { lacksDiamonds } from "#core/flows/more/more.ts";
import { send } from "#core/flows/send.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { isConfirmed, ToastType } from "../BalloonGuildToastView.tsx";
import type { RaceTaskChoice, RaceTaskSlot } from "../wire.ts";

/** The task that a slot shows now; it may hold another one when the player has answered a question. */
export const choiceOf = ({ id, icon, round }: RaceTaskSlot): RaceTaskChoice => ({ id, icon, round });

/** Takes a task for free. */
export async function acceptTask(choice: RaceTaskChoice) {
  const update = await send("/guild/race-task/accept", choice);
  SoundManager._ins.playEffect(SoundType.balloon_getTask);
  return update;
}

/** Takes a task for diamonds, after asking. Returns nothing if the player cannot or does not want to pay. */
export async function buyTask(choice: RaceTaskChoice, price: number) {
  if (lacksDiamonds(price) || !(await isConfirmed(ToastType.BuyTask))) return;
  return send("/guild/race-task/accept", { ...choice, buy: 1, price });
}
