import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { FileCtl } from "#core/utils/FileCtl.ts";
import { formatTimeDate } from "#core/utils/times.ts";
import { clock } from "#engine";

const key = "AutoDice_Tip_Data";

/** Indexed by how often the tip showed today: the tap that shows it, and the energy required. */
const steps: [tap: number, energy: number][] = [
  [2, 20],
  [2, 20],
  [5, 30],
];

/** Decides when to tell a player who keeps tapping that the button can be held. */
export class AutoTip {
  private taps = 0;

  /** Counts a tap. Returns whether the tip is to be shown now. */
  tap(): boolean {
    const step = steps[this.seen];
    if (!step || !DataProxy.isUnlockFeature(FeatureType.AutoDice)) return false;
    this.taps++;
    const [tap, energy] = step;
    if (this.taps !== tap || LoginData.energy <= energy) return false;
    this.taps = 0;
    return true;
  }

  reset() {
    this.taps = 0;
  }

  /** The tip was shown, or the player has closed it. */
  note() {
    FileCtl.setUserValue(key, `${today()}_${this.seen + 1}`);
  }

  private get seen(): number {
    const [day, step] = (FileCtl.getUserValue(key) ?? "").split("_");
    return day === today() ? Number(step) || 0 : 0;
  }
}

const today = () => formatTimeDate(clock.now, "yyyy-MM-dd");
