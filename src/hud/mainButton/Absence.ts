import { DataProxy } from "#core/flows/DataProxy.ts";
import { Global } from "#core/state/Global.ts";
import { Component, clock } from "#engine";
import { front } from "#platform/front.ts";

/** After a shorter time in the background, in milliseconds, the state is not read again. */
const longAbsence = 3000;

/** Re-reads the state when the game returns to the foreground. Announcements wait until then. */
export class Absence extends Component {
  private leftAt = 0;

  override onLoad() {
    front.left.on(this.leave);
    front.returned.on(this.comeBack);
  }

  override onDestroy() {
    front.left.off(this.leave);
    front.returned.off(this.comeBack);
  }

  private leave = () => {
    this.leftAt = clock.now;
    Global.isOfflineEnd = false;
  };

  private comeBack = () => {
    if (clock.now - this.leftAt >= longAbsence) DataProxy.player_reEnter();
    else Global.isOfflineEnd = true;
  };
}
