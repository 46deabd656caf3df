/*
 * Prepares a duel for a taken site. Opening it asks the server which cars can fight the one on the
 * site, lists them by chance and chooses one in advance. The choice is held in ParkingProxy, where
 * the rows change it and begin reads it. The server decides the duel in its reply; the wheel view
 * opened from here merely plays that outcome.
 */
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { Dialog, Line, TextButton } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Reply } from "#core/net/wire.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { Node } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { takeReply } from "../model/requests.ts";
import { CarTile } from "../pieces/cars.tsx";
import { FuelGauge } from "../pieces/FuelGauge.tsx";
import type { ParkingSite, ParkingVsCar } from "../wire.ts";
import { ParkingPKSelectItem, selectCar } from "./ParkingPKSelectItem.tsx";

declare module "#core/feature.ts" {
  interface Views {
    ParkingPKSelectView: ParkingSite;
  }
}

/** Lets the player choose the car that fights for a taken site. */
export class ParkingPKSelectView extends BaseView<"ParkingPKSelectView"> {
  private target!: Node;
  private list!: BaseList<ParkingVsCar>;

  override render() {
    return (
      <Dialog title="park20" spacing={20} onClose={() => this.close()}>
        <Node size={[560, 140]}>
          <Node x={-210} ref={(node) => (this.target = node)} />
          <Line text="park21" x={-116} y={38} anchor={[0, 0.5]} maxWidth={390} />
          <FuelGauge x={-108} y={-28} anchor={[0, 0.5]} />
        </Node>
        <ListField ref={(list) => (this.list = list)} item={ParkingPKSelectItem} size={[540, 430]} empty="park116" />
        <TextButton name="BtnBegin" text="park117" colour="orange" onClick={() => this.begin()} />
      </Dialog>
    );
  }

  override readonly handlers: Handlers = {
    // Closes when the site has got another owner or car, since the listed chances were computed
    // against the old one. Changes on other sites, or of the same car, are ignored.
    CAR_PROP_CHANGE: ({ siteId, fid, carId }) => {
      const target = this.data;
      if (siteId === target.siteId && (fid !== target.fid || carId !== target.carId)) this.close();
    },
  };

  override draw() {
    const { lvl } = this.data;
    this.target.removeChildren();
    this.target.add(<CarTile lvl={lvl} side={140} />);
    HttpServer._ins.getReq(ServerMsg.park_show_car_for_vs, { lvl }, ({ carForVs }) => {
      // The reply may come after the view has gone. The best chance is put first, which showCars
      // relies on for its default.
      if (this.isValid) this.showCars(carForVs.sort((a, b) => b.weight - a.weight));
    });
  }

  private showCars(cars: ParkingVsCar[]) {
    // Keeps an earlier choice if that car is still listed, else takes the one with the best
    // chance. An empty list gives undefined, and nothing is chosen.
    const chosen = cars.find(({ carId }) => carId === ParkingProxy.SelectCarId) ?? cars[0];
    this.list.replaceAll(cars);
    // Goes through selectCar, so that the rows mark the chosen car and the model gets its weight
    // and level too.
    if (chosen) selectCar(chosen);
  }

  override onClose() {
    // An id of 0 means that no car is chosen, so a choice does not carry over to the next site.
    ParkingProxy.SelectCarId = ParkingProxy.SelectCarWeight = 0;
  }

  private begin() {
    // Read before the request goes out: onClose resets the id and weight, and the reply must still
    // show the chance and level of the car that was sent.
    const { SelectCarId: carId, SelectCarWeight: weight, SelectCarLv: lvl, visitedUid: fid } = ParkingProxy;
    // Without a chosen car, as with an empty list, a hint is shown and no request is sent.
    if (!carId) return TipSuccess.show(i18n.t("park20"));
    const { siteId, headImg: otherHead, nowAvatarFrame, lvl: otherCarLv } = this.data;
    const onReply = (reply: Reply<"/park/parking-friend">) => {
      const { success, addMoney, money, friendParkSite } = reply;
      openView(ViewType.ParkingPKView, {
        weight,
        success,
        addMoney,
        money,
        otherHead,
        nowAvatarFrame,
        otherCarLv,
        mineHead: LoginData.headImg,
        mineCarLv: lvl,
        siteData: { siteId, lvl, siteData: friendParkSite },
      });
      takeReply(reply);
      EventCenter.dispatchEvent("REFRESH_PARKING_LIST");
      this.close();
    };
    SoundManager._ins.playEffect(SoundType.parking_rob_btn);
    submit(ServerMsg.park_parking_friend, { fid, carId, siteId, grab: true }, { onReply });
  }
}
