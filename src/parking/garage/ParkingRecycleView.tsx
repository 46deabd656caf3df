/*
 * Asks the player to confirm, then sends the recall. Confirming does not close the dialog: it
 * stays until a RECALL_CAR event finds the car idle in ParkingProxy, so a failed request leaves
 * the question open for another try.
 */
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { Message } from "#core/kit/dialogs/Message.tsx";
import { Dialog, TextButton } from "#core/kit/index.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { BaseView } from "#core/view/BaseView.ts";
import type { RichText } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { recallCar } from "../model/requests.ts";
import { PARKING_CAR_STATE } from "../rules/cars.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** `name` is the host's. */
    ParkingRecycleView: { name: string; carId: number };
  }
}

/** Asks before the garage takes a parked car back. */
export class ParkingRecycleView extends BaseView<"ParkingRecycleView"> {
  override readonly handlers: Handlers = { RECALL_CAR: this.closeIfBack };
  private question!: RichText;

  override render() {
    return (
      <Dialog title="park48" onClose={() => this.close()}>
        <Message ref={(text) => (this.question = text)} />
        <TextButton name="BtnSure" text="park89" onClick={() => this.confirm()} />
      </Dialog>
    );
  }

  override draw() {
    this.question.node.width = 370;
    this.question.values = { 1: ReplaceCharEx(this.data.name, 10, "...") };
    this.question.text = "park90";
  }

  /** The car may also have come back by a request whose reply was lost, or been driven off. */
  private closeIfBack() {
    // Looks the car up anew, since the event may concern another car. If the car or the whole list
    // is missing, the dialog stays open.
    const car = ParkingProxy.mineCarData?.cars.find(({ carId }) => carId === this.data.carId);
    if (car?.status === PARKING_CAR_STATE.IDLE) this.close();
  }

  private confirm() {
    recallCar(this.data.carId, (points) => {
      // ParkingCarsView answers both events: this one sets the new points and parts, the next one
      // lets the coins fly.
      EventCenter.dispatchEvent("UPDATE_MONEY_RWD", points);
      EventCenter.dispatchEvent("SHOW_MONEY_ANI_CARVIEW", points);
    });
  }
}
