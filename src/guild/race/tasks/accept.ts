import { lacksDiamonds } from "#core/flows/more/more.ts";
import { send } from "#core/flows/send.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { isConfirmed, ToastType } from "../BalloonGuildToastView.tsx";

/** Takes a task for free. `id` is a slot's, or the uuid of a given-up task. */
export async function acceptTask(id: number) {
  const update = await send("/guild/race-task/accept", { id });
  SoundManager._ins.playEffect(SoundType.balloon_getTask);
  return update;
}

/** Takes a task for diamonds, after asking. Returns nothing if the player cannot or does not want to pay. */
export async function buyTask(id: number, price: number) {
  if (lacksDiamonds(price) || !(await isConfirmed(ToastType.BuyTask))) return;
  return send("/guild/race-task/accept", { id, buy: 1, price });
}
