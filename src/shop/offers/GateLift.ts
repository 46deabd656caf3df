import { ViewManager } from "#core/flows/ViewManager.ts";
import { Button, Component, type Node } from "#engine";
import type { OfferGate } from "./OfferGate.tsx";

export const shownGates = new Set<OfferGate>();

/** Put on an offer's view: lifts the offer's gate to the middle of the screen, and lets it fly back at the closing. */
export class GateLift extends Component {
  /** The name that the gate has in its host, such as "ePiggyBankGate". */
  gate = "";
  /** True at the closing puts the gate back without the flight. */
  isOver: () => boolean = () => false;
  private lifted?: Node;

  override onEnable() {
    const found = [...shownGates].find(({ node }) => [node.name, node.parent?.name].includes(this.gate));
    this.lifted = found?.button;
    if (!this.lifted) return;
    this.lifted.getComponent(Button)!.enabled = false;
    ViewManager._ins.limitGiftIconActionIn(this.lifted);
  }

  override onDisable() {
    if (!this.lifted?.isValid) return;
    this.lifted.getComponent(Button)!.enabled = true;
    ViewManager._ins.limitGiftIconActionOut(this.lifted, this.isOver());
  }
}
