import { EventCenter } from "#core/EventCenter.ts";
import { Message } from "#core/kit/dialogs/Message.tsx";
import { Dialog, TextButton } from "#core/kit/index.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { BaseView } from "#core/view/BaseView.ts";
import type { RichText } from "#engine";
import { recallCar } from "../model/requests.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** `name` is the host's. */
    ParkingRecycleView: { name: string; carId: number };
  }
}

/** Asks before the garage takes a parked car back. */
export class ParkingRecycleView extends BaseView<"ParkingRecycleView"> {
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

  private confirm() {
    recallCar(this.data.carId, (points) => {
      EventCenter.dispatchEvent("UPDATE_MONEY_RWD", points);
      EventCenter.dispatchEvent("SHOW_MONEY_ANI_CARVIEW", points);
      if (this.isValid) this.close();
    });
  }
}
