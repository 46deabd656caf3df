/*
 * Lets the player spend an expel card on a guest's car, or leads to the card shop when none is
 * left. GuestView draws the car and sends the request; this class adds the button with the card
 * count. Changes to the car and to the cards come in through separate handlers, so new cards
 * redraw just the button.
 */
import type { Handlers } from "#core/EventCenter.ts";
import { Dialog, TextButton } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { getCostIcon } from "#core/utils/ResourceUrl.ts";
import { openView } from "#core/view/openView.ts";
import type { Label } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { GuestView } from "./GuestView.tsx";

/** Sends a guest's car away for an expel card. */
export class ParkingExpelView extends GuestView {
  override readonly hasBanner = true;
  private buttonText!: Label;

  override render() {
    return (
      <Dialog title="park43" onClose={() => this.close()}>
        {this.renderGuest()}
        <TextButton
          name="BtnExpel"
          string=""
          colour="red"
          icon={getCostIcon("parkExpelCard")}
          size={[320, 96]}
          labelRef={(label) => (this.buttonText = label)}
          onClick={() => this.onClickExpel()}
        />
      </Dialog>
    );
  }

  override readonly handlers: Handlers = { CAR_PROP_CHANGE: this.drawState, UPDATE_EXPEL: this.drawCards };

  protected override get gain() {
    // The share comes from the player's own car park record; without one the gain shows as 0.
    return { text: "park97" as const, share: ParkingProxy.mineData?.configExpelPer ?? 0 };
  }

  override draw() {
    super.draw();
    // The button starts with an empty string and gets its text here.
    this.drawCards();
  }

  private drawCards() {
    this.buttonText.string = i18n.t("park98", { 1: ParkingProxy.expelCards });
  }

  private onClickExpel() {
    // With a card in hand the car is expelled at once. With none, the shop dialog opens only after
    // the server has answered.
    if (ParkingProxy.expelCards > 0) this.act(ServerMsg.park_expel);
    else HttpServer._ins.getReq(ServerMsg.park_buy_expel_show, {}, () => openView(ViewType.ParkingExpelCardView));
  }
}
