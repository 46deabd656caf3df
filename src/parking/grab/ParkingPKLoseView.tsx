/*
 * Shows a lost duel on a dull street in the rain, and on leaving passes the site's data on.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Dialog, TextButton } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Sprite } from "#engine";
import { DuelResultView } from "./DuelResultView.tsx";

/** The other car keeps its site. */
export class ParkingPKLoseView extends DuelResultView {
  override render() {
    return (
      <Dialog title="park_title_fail" onBackdrop={() => this.leave()}>
        <Sprite src="image/parking/image/street_dull">{this.figure}</Sprite>
        <TextButton name="BtnBack" text="park91" colour="blue" onClick={() => this.leave()} />
      </Dialog>
    );
  }

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.parking_rob_lose);
  }

  override draw() {
    // The base empties the figure before it draws, so the rain has to be added afterwards.
    super.draw();
    this.figure.add(<Sprite src="image/parking/image/rain" x={120} y={90} />);
  }

  /**
   * Sends the inner site record alone, where the winning view sends the whole arrival around it.
   */
  protected override handOver() {
    EventCenter.dispatchEvent("PARKING_CAR", this.data.siteData.siteData);
  }
}
