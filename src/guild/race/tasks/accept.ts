import { submit } from "#core/flows/claim.ts";
import { lacksDiamonds } from "#core/flows/more/more.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { balloon } from "../BalloonGuildProxy.ts";
import { confirmFirst, ToastType } from "../BalloonGuildToastView.tsx";
import type { RaceTaskUpdate } from "../wire.ts";

/** Takes a task for free. `id` is a slot's, or the uuid of a given-up task. */
export function acceptTask(id: number, done: (update: RaceTaskUpdate) => void) {
  const onReply = (update: RaceTaskUpdate) => {
    SoundManager._ins.playEffect(SoundType.balloon_getTask);
    done(update);
  };
  submit(ServerMsg.guild_race_task_accept, { id }, { onReply });
}

/** Takes a task for diamonds, after asking. */
export function buyTask(id: number, onReply: (update: RaceTaskUpdate) => void) {
  if (lacksDiamonds(balloon.Data.buyCost)) return;
  confirmFirst(ToastType.BuyTask, () => submit(ServerMsg.guild_race_task_accept, { id, buy: 1 }, { onReply }));
}
