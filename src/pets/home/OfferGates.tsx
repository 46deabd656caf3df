/*
 * Stacks four gates in a column and shows each one only while its remaining seconds are above
 * zero. The times come from two places, the paid offers in `LoginData` and the merchant in the pet
 * model, and `refresh` reads both anew on each call. Nothing is counted down here; the timer only
 * looks at the values again.
 */
import { Hosted } from "#core/kit/panels/Hosted.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { Component, Layout, type Node } from "#engine";
import { PetsBusinessGate } from "../business/PetsBusinessGate.tsx";
import { pet } from "../model/PetsProxy.ts";

/** The merchant and the paid pet offers, each for as long as it runs. */
export class OfferGates extends Component {
  ePetBusinessGate!: PetsBusinessGate;
  ePetTrainingGate!: Node;
  ePetGiftGate!: Node;
  ePetRollerGate!: Node;

  override render() {
    // Gates start inactive, so none shows before `refresh` has seen its time.
    const gate = (name: string, item: string) => <Hosted name={name} item={item} size={[110, 122]} active={false} />;
    this.ePetTrainingGate = gate("ePetTrainingGate", "PaidPetTrainingGate");
    this.ePetGiftGate = gate("ePetGiftGate", "PaidPetGiftGate");
    this.ePetRollerGate = gate("ePetRollerGate", "PaidPetRollerGate");
    return (
      <Layout name="eLeftActNode" type="column" align="center" spacing={8} anchor={[0.5, 1]}>
        <PetsBusinessGate ref={(made) => (this.ePetBusinessGate = made)} name="ePetBusinessGate" active={false} />
        {this.ePetTrainingGate}
        {this.ePetGiftGate}
        {this.ePetRollerGate}
      </Layout>
    );
  }

  override onLoad() {
    // An offer that runs out must not leave a gap in the column.
    this.schedule(() => this.refresh(), 1);
  }

  refresh() {
    // Without paid data all three offers are undefined and count as 0 seconds below.
    const { trainingPetGift, petGift, petRollerGift } = LoginData.paid ?? {};
    const gates = [
      [this.ePetTrainingGate, trainingPetGift?.endRemain],
      [this.ePetGiftGate, petGift?.endRemain],
      [this.ePetRollerGate, petRollerGift?.endRemain],
      [this.ePetBusinessGate.node, pet.Data.petBusiness?.remain],
    ] as const;
    // With 1 second left a gate still shows; at 0, or without a value, it goes. The default stands
    // in for undefined only.
    for (const [gate, seconds = 0] of gates) gate.active = seconds > 0;
    this.node.active = gates.some(([gate]) => gate.active);
  }

  /**
   * The refresh brings the gate up at once instead of at the next tick, and the dot then marks it
   * as new.
   */
  announceBusiness() {
    openView(ViewType.PetsBusinessStartView);
    this.refresh();
    this.ePetBusinessGate.dot.count = true;
  }
}
