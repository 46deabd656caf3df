/*
 * Lays out the row of buttons under the car park and lights their dots from the player's own
 * record in ParkingProxy. Some buttons open a dialog directly, while garage and messages first
 * fetch their data and open with the reply. The button for going to park just sends an event, on
 * which ParkingView opens the friend panel.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Dot, HudButton, TextButton } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { getCostIcon } from "#core/utils/ResourceUrl.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Component, Node } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { loadCars } from "../model/requests.ts";

/**
 * The names double as keys of mineData, where drawDots looks up the count for each dot.
 */
type DotName = "msgDot" | "partDot" | "carDot" | "recallDot";

/** The buttons at the lower edge of the car park, with their red dots. */
export class SideButtons extends Component {
  /**
   * Filled by the refs while rendering, so drawDots needs no list of its own: a further dot takes
   * a name in DotName and a call in render.
   */
  private dots = new Map<DotName, Dot>();

  override render() {
    const dot = (name: DotName, x: number) => (
      <Dot name={name} x={x} y={44} ref={(made) => this.dots.set(name, made)} />
    );
    return (
      <Node size={[750, 130]}>
        <HudButton
          name="BtnMessage"
          icon="image/parking/image/message"
          text="park6"
          x={-308}
          onClick={() => this.showMessages()}
        />
        <HudButton
          name="expelCardNode"
          icon={getCostIcon("parkExpelCard")}
          text="park7"
          x={-188}
          onClick={() => openView(ViewType.ParkingExpelCardView)}
        />
        <HudButton
          name="BtnParts"
          icon={getCostIcon("parkParts")}
          text="park8"
          x={-68}
          onClick={() => openView(ViewType.ParkingPartsView)}
        />
        <HudButton
          name="carsNode"
          icon="image/parking/image/garage"
          text="park12"
          x={52}
          onClick={() => this.showGarage()}
        />
        <TextButton
          name="BtnGoPark"
          text="park13"
          colour="orange"
          size={[230, 104]}
          x={242}
          onClick={() => EventCenter.dispatchEvent("SKIP_TO_OTHER")}
        />
        {dot("msgDot", -274)}
        {dot("partDot", -34)}
        {dot("carDot", 86)}
        {dot("recallDot", 342)}
      </Node>
    );
  }

  drawDots() {
    // A missing record or field counts as 0 and puts the dot out; 1 or more lights it.
    for (const [name, dot] of this.dots) dot.count = (ParkingProxy.mineData?.[name] ?? 0) > 0;
  }

  private showGarage() {
    // The player may have left while the cars were loading, and the garage should not open then.
    loadCars((reply) => this.isValid && openView(ViewType.ParkingCarsView, reply));
  }

  private showMessages() {
    // Put out at once, without waiting for the reply.
    this.dots.get("msgDot")!.count = false;
    HttpServer._ins.getReq(ServerMsg.park_msg, {}, (reply) => {
      const { dot, msgDot, msgs } = reply;
      // Keeps the stored record in step with the reply, so that the next drawDots does not bring
      // back an old msgDot.
      if (ParkingProxy.mineData) Object.assign(ParkingProxy.mineData, { dot, msgDot });
      // With no messages the tip takes the place of the dialog, and the handling ends here.
      if (!msgs.length) return TipDefeat.show(i18n.t("park78"));
      if (this.isValid) openView(ViewType.ParkingMessageView, reply);
      // Stands outside the check for validity, so the shared state is refreshed even if the
      // buttons have gone.
      ParkingProxy.refreshCarBack(reply);
    });
  }
}
