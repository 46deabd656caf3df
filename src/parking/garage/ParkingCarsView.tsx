/*
 * Shows the player's cars in a list under a header with the parts, the number of cars, the fuel
 * and the points progress. The cars given on opening are stored in ParkingProxy, and the list,
 * count and parts are redrawn from that model, not from event payloads. An event that redraws them
 * must therefore be sent after the model has changed. Points work the other way: they arrive with
 * the event and go straight to the progress piece.
 */
import type { Handlers } from "#core/EventCenter.ts";
import { Counter, Dialog, Name } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { services } from "#core/plugins.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { i18n } from "#core/text/i18n.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Node } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { FuelGauge } from "../pieces/FuelGauge.tsx";
import { GiftPackButton } from "../pieces/GiftPackButton.tsx";
import { PointsProgress } from "../pieces/PointsProgress.tsx";
import { PARKING_CAR_STATE } from "../rules/cars.ts";
import type { ParkingCarRecord, ParkingPoints } from "../wire.ts";
import { ParkingCarsItem } from "./ParkingCarsItem.tsx";

declare module "#core/feature.ts" {
  interface Views {
    ParkingCarsView: { cars: ParkingCarRecord[] };
  }
}

const rowsInSight = 4;

/** The garage: the player's cars, to unlock, upgrade and take back. */
export class ParkingCarsView extends BaseView<"ParkingCarsView"> {
  override readonly hasBanner = true;
  private list!: BaseList<ParkingCarRecord>;
  private progress!: PointsProgress;
  private count!: Label;
  private parts!: Label;

  override render() {
    return (
      <Dialog title="park12" width={700} spacing={8} onClose={() => this.close()}>
        <Node size={[650, 246]}>
          <Counter
            type="parkParts"
            labelName="Parts"
            labelRef={(label) => (this.parts = label)}
            width={200}
            x={-210}
            y={-34}
          />
          <Name name="Count" ref={(label) => (this.count = label)} x={-90} y={-34} anchor={[0, 0.5]} fontSize={30} />
          <FuelGauge x={-310} y={-94} anchor={[0, 0.5]} />
          <GiftPackButton name="BtnAddPark" x={256} y={-62} scale={0.9} />
          <PointsProgress y={66} scale={0.94} ref={(progress) => (this.progress = progress)} />
        </Node>
        <ListField width={650} ref={(list) => (this.list = list)} item={ParkingCarsItem} size={[620, 640]} />
      </Dialog>
    );
  }

  override readonly handlers: Handlers = {
    UPDATE_CAR_PARTS: this.drawParts,
    UPDATE_PARK: this.drawParts,
    RECALL_CAR: this.drawCars,
    UPGRADE_CAR: this.drawCars,
    UNLOCK_CAR: ({ data: { cars } }) => {
      // Redraws first, so that the scroll below acts on the list with the new car in it.
      this.drawCars();
      // With four records or fewer the list stays where it is; from five on it scrolls.
      if (cars.length > rowsInSight) this.list.scrollView.scrollToPercentVertical(0);
    },
    CLICK_MY_HOME: this.close,
    CLICK_OTHER_HOME: this.close,
    // Plays the flight alone; the figures change by UPDATE_MONEY or UPDATE_MONEY_RWD.
    SHOW_MONEY_ANI_CARVIEW: (points) => this.progress.flyCoins(this.node, points),
    UPDATE_MONEY: this.drawProgress,
    UPDATE_MONEY_RWD: (points) => {
      this.drawProgress(points);
      // A milestone may have paid parts.
      this.drawParts();
    },
  };

  override draw() {
    // Must come before drawCars, which reads the cars from the model and not from this.data.
    ParkingProxy.mineCarData = this.data;
    // The player's own car park may not have been loaded yet; the progress is then left undrawn.
    if (ParkingProxy.mineData) this.drawProgress(ParkingProxy.mineData.money);
    this.drawCars();
    this.drawParts();
  }

  override onEffectComplete() {
    services.showGuide?.(GuideEventType.GuideParking, 8);
  }

  private drawCars() {
    const cars = ParkingProxy.mineCarData?.cars ?? [];
    // A record in the LOCK state has its row in the list but is not a car the player has.
    const hasLocked = cars.some(({ status }) => status === PARKING_CAR_STATE.LOCK);
    // Takes off one when there is a locked record: five records with one locked count as 4, five
    // without a locked one as 5.
    this.count.string = i18n.t("park47", { 1: cars.length - Number(hasLocked), 2: ParkingProxy.MAX_CAR_NUM });
    this.list.refreshItems(cars);
  }

  private drawParts() {
    this.parts.string = String(ParkingProxy.parts);
  }

  private drawProgress(points: ParkingPoints) {
    this.progress.data = points;
  }
}
