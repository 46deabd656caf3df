/*
 * Wraps the VIP offer in a dialog and redraws it with the view's data.
 */
import { Dialog } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { VipOffer } from "./VipOffer.tsx";

declare module "#core/feature.ts" {
  interface Views {
    PaidVIPView: "BestMayor" | undefined;
  }
}

/** The month card's offer in a dialog of its own. */
export class PaidVIPView extends BaseView<"PaidVIPView"> {
  private offer!: VipOffer;

  override render() {
    return (
      <Dialog title="ui_shop8" onClose={() => this.close()}>
        <VipOffer ref={(offer) => (this.offer = offer)} />
      </Dialog>
    );
  }

  override draw() {
    // Set before the offer draws, so that this drawing already uses it. Any data but "BestMayor"
    // turns it off.
    this.offer.isForPass = this.data === "BestMayor";
    this.offer.draw();
  }
}
