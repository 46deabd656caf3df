/*
 * Details the idle store and claims it. What is fixed for a record, the rate, the cap and the
 * bar's length, is written by draw, while showStore writes what grows and runs every second. Both
 * read the store afresh from LoginData.selectRoad, so a record that a claim or a fight brings is
 * picked up without being handed over.
 */
import { claim } from "#core/flows/claim.ts";
import { Bar, Caption, Dialog, Field, ItemRow, Line, Name, TextButton, Tile } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum, formatNumAccuracy, formatNumKeep } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Node, Sprite } from "#engine";
import { finePets } from "#pets/model/PetsProxy.ts";
import { idleNow, roadImages, takeIdleStore } from "./model.ts";
import type { IdleStore } from "./wire.ts";

/**
 * Stands in while there is no road; speed 0 keeps the food at 0.
 */
const emptyStore: IdleStore = { petFoot: 0, seconds: [0, 0], speed: 0 };

/** The idle store in detail, and its claim. */
export class PetOnHookView extends BaseView {
  private food!: Label;
  private time!: Bar;
  private rate!: Label;
  private cap!: Label;
  private finePets!: Label;

  /**
   * Read at every use and not kept, because takeIdleStore replaces the whole record.
   */
  private get store() {
    return LoginData.selectRoad?.hungUp ?? emptyStore;
  }

  override render() {
    const foodIcon = getRewardObj("petFood").icon;
    return (
      <Dialog title="ui_pets387" spacing={16} onClose={() => this.close()}>
        <Node size={[580, 220]}>
          <Sprite src={`${roadImages}idle_picnic`} />
          <Sprite src={foodIcon} fit={[150, 150]} y={14} />
          <Caption name="Food" ref={(label) => (this.food = label)} fontSize={46} y={-62} />
        </Node>
        <Name text="ui_pets388" fontSize={30} />
        <Bar
          name="Time"
          ref={(bar) => (this.time = bar)}
          size={[520, 42]}
          format={(gathered) => formatTimeUnit(1000 * gathered)}
        />
        <Field spacing={8}>
          <ItemRow size={[540, 130]} tile={<Tile src={foodIcon} size={[96, 96]} colour="blue" />}>
            <Name name="Rate" ref={(label) => (this.rate = label)} />
            <Line text="ui_pets425" fontSize={24} />
          </ItemRow>
          <ItemRow size={[540, 164]} tile={<Tile src={`${roadImages}select_clock`} size={[96, 96]} colour="orange" />}>
            <Name name="Cap" ref={(label) => (this.cap = label)} />
            <Line name="FinePets" ref={(label) => (this.finePets = label)} fontSize={24} />
            <Line text="ui_pets424" fontSize={24} />
          </ItemRow>
        </Field>
        <TextButton name="BtnReward" text="park88" onClick={() => this.onClickReward()} />
      </Dialog>
    );
  }

  override onOpen() {
    this.schedule(this.showStore, 1);
  }

  override draw() {
    const { seconds, speed } = this.store;
    this.rate.string = i18n.t("ui_build42", { 1: formatNumKeep(speed, 1) });
    // The cap arrives in seconds and is shown in hours: 28800 / 3600 = 8.
    this.cap.string = i18n.t("ui_pets389", { 1: formatNumAccuracy(seconds[1] / 3600, 1) });
    this.finePets.string = i18n.t("ui_pets390", { 1: finePets().length });
    // The bar counts in seconds and its format multiplies by 1000 for formatTimeUnit. The maximum
    // is set before showStore sets the value, so that the value is measured against the new cap.
    this.time.max = seconds[1];
    this.showStore();
  }

  /**
   * With 1800 seconds gathered at speed 2, idleNow gives 1800 / 60 * 2 = 60 food.
   */
  private showStore = () => {
    const { seconds, food } = idleNow(this.store);
    this.food.string = `x${formatNum(food)}`;
    this.time.value = seconds;
  };

  private onClickReward() {
    // The view closes without waiting for the answer. That works because the reply handler only
    // stores the new record and dispatches RefreshSelectHungUp, which IdleGauge follows; it needs
    // nothing of this view.
    claim(ServerMsg.select_road_got_hung_up_rewards, {}, { onReply: ({ hungUp }) => takeIdleStore(hungUp) });
    this.close();
  }
}
