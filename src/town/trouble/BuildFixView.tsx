/*
 * Shows how long a building's repair still takes and sells its immediate end. Time and price both
 * come from fixBuildTimes, which BuildFixTip keeps filled, so the view needs no clock of its own
 * and closes once nothing is left. A tap on the price leads through a confirmation to the server.
 * The reply goes into the model first and is then announced, so that BuildingStates can play the
 * repair.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Dialog, Field, ItemRow, Line, Name, PriceButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { formatTime } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Sprite } from "#engine";
import { fixBuildTimes, islandData, refreshIslandData } from "../model/IslandProxy.ts";
import { type Building, findBuilding } from "./buildings.ts";

/** By the harm: once its repair has begun, the fire is out and the leak has stopped. */
const reasons = ["", "ui_build26", "ui_build27"] as const;

declare module "#core/feature.ts" {
  interface Views {
    BuildFixView: Building;
  }
}

/** Offers to end a building's repair at once, for diamonds. */
export class BuildFixView extends BaseView<"BuildFixView"> {
  private title!: Label;
  private icon!: Sprite;
  private reason!: Label;
  private time!: Label;
  private fixPay!: PriceButton;

  override render() {
    return (
      <Dialog titleRef={(title) => (this.title = title)} spacing={22} onClose={() => this.close()}>
        <Sprite ref={(icon) => (this.icon = icon)} size={[560, 230]} />
        <Name ref={(label) => (this.reason = label)} />
        <Field width={560}>
          <ItemRow
            size={[520, 130]}
            action={
              <PriceButton
                ref={(button) => (this.fixPay = button)}
                name="fixPay"
                onClick={(price) => this.ask(price)}
              />
            }
          >
            <Name text="ui_build61" />
            <Line ref={(label) => (this.time = label)} />
          </ItemRow>
        </Field>
      </Dialog>
    );
  }

  override onOpen() {
    this.schedule(this.refresh, 1);
  }

  override draw() {
    // A reply may have replaced the records since the opening, so the model's current one goes
    // first. The one the view was opened with is the fallback.
    const { name, status } = findBuilding(this.data.id) ?? this.data;
    this.title.text = name;
    this.icon.src = `image/build/image/img${status}`;
    this.reason.text = reasons[status] ?? "";
    this.refresh();
  }

  private get left() {
    // A building without a stored time counts as finished, so the next refresh closes the view.
    return fixBuildTimes.get(this.data.id) ?? 0;
  }

  private get price() {
    // Each started unit costs a full diamond: 90500 ms at 60 seconds per diamond is 90.5 / 60,
    // rounded up to 2. The fallback to 1 prevents a division by zero when the setting is missing
    // or 0.
    return Math.ceil(this.left / 1000 / (LoginData.constConfig.fixSpeedUpPerSecond || 1));
  }

  /**
   * An arrow function, because schedule receives it as a bare value and it must keep its `this`.
   */
  private refresh = () => {
    if (this.left <= 0) return this.close();
    this.time.values = { 1: formatTime(this.left, true) };
    this.time.text = "ui_build25";
    this.fixPay.data = { type: "diamond", val: this.price };
  };

  /**
   * The price from the tap is passed on to the request, so what the player confirms is what is
   * sent, even if the count-down has lowered the button's price meanwhile.
   */
  private ask(price: number) {
    ViewManager._ins.showAlert({
      desc: i18n.t("ui_build62", { 1: formatNum(price), 2: i18n.t(this.data.name) }),
      confirmBtnLabel: i18n.t("ui_build61"),
      confirmCallback: () => this.finish(price),
    });
  }

  private finish(price: number) {
    const { id } = this.data;
    const params = { islandId: islandData.islandIdx, buildId: id, price };
    submit(ServerMsg.island_fix_island_speed_up, params, {
      onReply: (reply) => {
        refreshIslandData(reply);
        const building = findBuilding(id);
        // The flag goes on a copy, which keeps it out of the model's record. If the building is
        // not found, the event carries null and BuildingStates ignores it.
        EventCenter.dispatchEvent(EventConst.RefreshBuildingStatus, building && { ...building, isFix: true });
        this.close();
      },
    });
  }
}
