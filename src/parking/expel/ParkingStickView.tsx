/*
 * Shows how many tickets a guest's car carries and lets the player add one. GuestView's draw calls
 * drawState, which lands in the override here, so the first draw and each CAR_PROP_CHANGE update
 * the button and the tickets along with the shared rows.
 */
import type { Handlers } from "#core/EventCenter.ts";
import { Dialog, Line, TextButton } from "#core/kit/index.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { type Button, Layout, Sprite } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { mostTickets } from "../rules/cars.ts";
import type { ParkingSite } from "../wire.ts";
import { GuestView } from "./GuestView.tsx";

/** Sticks a ticket on a guest's car. */
export class ParkingStickView extends GuestView {
  /**
   * Built before render runs and kept, so that drawState can switch these same sprites on and off.
   */
  private marks = Array.from({ length: mostTickets }, () => <Sprite name="Ticket" src="image/parking/image/ticket" />);
  private button!: Button;

  override render() {
    return (
      <Dialog title="park81" spacing={20} onClose={() => this.close()}>
        {this.renderGuest()}
        <Layout type="row" align="center" spacing={20} height={100}>
          {this.marks.map((mark) => (
            <Sprite src="image/kit/tile_grey" size={[100, 100]}>
              <Sprite src="image/parking/image/ticket" grey opacity={70} />
              {mark}
            </Sprite>
          ))}
        </Layout>
        <Line text="park83" />
        <TextButton
          name="BtnStick"
          text="park81"
          refusal="park137"
          ref={(button) => (this.button = Object.assign(button, { sound: null }))}
          onClick={() => this.act(ServerMsg.park_paste)}
        />
      </Dialog>
    );
  }

  override readonly handlers: Handlers = { CAR_PROP_CHANGE: this.drawState };

  protected override get gain() {
    return { text: "park82" as const, share: ParkingProxy.mineData?.configPastePer ?? 0 };
  }

  protected override drawState(site: ParkingSite) {
    // Comes first, as it may put a new site into this.data, which the lines below read.
    super.drawState(site);
    this.button.interactable = !this.isProtected;
    // With a pasteCnt of 2 the first two tickets show in colour, and the other tiles keep just
    // their faint grey one.
    for (const [index, mark] of this.marks.entries()) mark.active = index < this.data.pasteCnt;
  }
}
