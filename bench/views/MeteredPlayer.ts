import type { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { isWaiting, Sprite } from "#engine";
import { Player } from "../../test/driver/Player.ts";
import { runFrame } from "../../tools/shot/playing.ts";
import { frameLength, threadTime } from "./scriptTime.ts";

/** Whether a view stands there with its data and all its pictures. */
function isComplete(view: ViewType) {
  const node = UIView._ins.getView(view);
  if (!node?.activeInTree || isWaiting()) return false;
  return node.findComponents(Sprite).every(({ isRunning, src, pictureSize }) => !isRunning || !src || pictureSize);
}

/** A player who can count the frames that a view takes to open. */
export class MeteredPlayer extends Player {
  private opening: { view: ViewType; isAsked: boolean; frames: number; time: number } | null = null;

  /**
   * The frames from the call for a view until it is drawn; one that takes longer than it may counts for several. None
   * when `open` did not call for it.
   */
  async framesToOpen(view: ViewType, open: () => Promise<unknown>) {
    const opening = (this.opening = { view, isAsked: false as boolean, frames: 0, time: await threadTime() });
    const ui = UIView._ins;
    const { showView } = ui;
    ui.showView = (...call: unknown[]) => {
      opening.isAsked ||= call[0] === view;
      Reflect.apply(showView, ui, call);
    };
    try {
      await open();
    } finally {
      ui.showView = showView;
      this.opening = null;
    }
    return opening.frames;
  }

  override async play(seconds: number) {
    let left = seconds;
    for (; left > 0 && this.opening; left -= frameLength / 1000) {
      const { opening } = this;
      await this.settle();
      runFrame(frameLength);
      const isDone = opening.isAsked && isComplete(opening.view);
      const time = await threadTime();
      if (opening.isAsked) opening.frames += Math.max(1, (time - opening.time) / frameLength);
      opening.time = time;
      if (isDone) this.opening = null;
    }
    await super.play(left);
  }
}
