import type { ScratchBase } from "#core/kit/scratch/ScratchBase.tsx";
import { Component, type Touch } from "#engine";

export const twoDigits = (number: number) => String(number).padStart(2, "0");

/** Something under a cover. Once enough is scratched, the rest of the cover goes and touches are ignored. */
export abstract class ScratchField extends Component {
  isScratchEnd = false;
  protected cover!: ScratchBase;
  /** The share that must be exceeded. */
  protected abstract readonly enough: number;

  reset() {
    this.isScratchEnd = false;
    this.cover.reset();
  }

  touchStartEvent(touch: Touch) {
    if (!this.isScratchEnd) this.cover.touchStartEvent(touch);
  }

  touchMoveEvent(touch: Touch) {
    if (!this.isScratchEnd) this.cover.touchMoveEvent(touch);
  }

  /** Returns whether this touch has uncovered the field. */
  touchEndEvent(): boolean {
    if (this.isScratchEnd) return false;
    this.cover.touchEndEvent();
    this.cover.updateProgress();
    this.isScratchEnd = this.cover.getScratchProgress() > this.enough;
    if (this.isScratchEnd) this.cover.clearAll();
    return this.isScratchEnd;
  }
}
