import { EventCenter } from "#core/EventCenter.ts";
import { Retry } from "#core/net/Retry.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Component } from "#engine";

/** Fetches and redraws a page of the day after each re-entry, which follows midnight and a long absence. */
export class KeepFresh extends Component {
  fetch!: (done: () => void, failed: () => void) => void;
  redraw!: () => void;

  private retry = new Retry((ended) => {
    const done = () => {
      ended(true);
      if (this.isRunning) this.redraw();
    };
    this.fetch(done, () => ended(false));
  }, this);

  override onEnable() {
    EventCenter.onEvent(EventConst.initDayAndNight, this.reread, this);
  }

  override onDisable() {
    EventCenter.offEvent(EventConst.initDayAndNight, this.reread, this);
    this.retry.stop();
  }

  private reread() {
    this.retry.start();
  }
}
