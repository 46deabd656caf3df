/*
 * Shows the gas and the time to the next barrel by polling the model instead of listening for
 * events. Each drawing brings the stored fuel record up to now through `countGas`, so the gauge
 * also moves that record on.
 */
import { Counter, Line } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { openView } from "#core/view/openView.ts";
import { Component, type Label, Layout } from "#engine";
import { countGas } from "../model/counting.ts";
import { ParkingProxy } from "../model/ParkingProxy.ts";

/** The barrels of gas, a button for more, and the time until the next one. It follows the model by itself. */
export class FuelGauge extends Component {
  private barrels!: Label;
  private refill!: Label;

  override render() {
    return (
      <Layout name="Fuel" type="row" align="center" spacing={20} height={54}>
        <Counter
          type="parkGas"
          labelName="Barrels"
          labelRef={(label) => (this.barrels = label)}
          onPlus={() => openView(ViewType.ParkingAddOilView)}
          width={200}
        />
        <Line name="Refill" ref={(label) => (this.refill = label)} />
      </Layout>
    );
  }

  /**
   * Draws at once, so the labels are not empty until the first tick, then ten times a second.
   */
  override onEnable() {
    this.draw();
    this.schedule(this.draw, 0.1);
  }

  /**
   * An arrow function keeps `this` when it is handed to `schedule`.
   */
  private draw = () => {
    if (!ParkingProxy.mineData) return;
    const { gas, max, remain } = countGas(ParkingProxy.mineData.gas);
    this.barrels.string = `${gas}/${max}`;
    // A full tank has no next barrel, so the time is hidden.
    this.refill.node.active = gas < max;
    this.refill.string = i18n.t("park112") + formatTimeUnit(remain * 1000);
  };
}
