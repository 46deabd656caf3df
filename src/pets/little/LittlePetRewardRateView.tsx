/*
 * Tabulates the chances of each quality in two columns, for the shop's present level and the one
 * after it. Rendering creates empty labels and collects them in the columns; onOpen then writes
 * the old record into them. If a refresh is asked for and a new record is given, the labels move
 * on to its values after a short pause.
 */
import { colours, Dialog, Field, Name } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { countLabel, flipLabel } from "#core/utils/labelChanges.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Node, Sprite } from "#engine";
import { LittlePetQuality } from "../model/PetsProxy.ts";
import { percentOf } from "./LittlePetCtl.ts";
import { QualityName } from "./QualityName.tsx";
import type { LittlePetShopRecord } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** With `refresh` it moves from the old rates to the new ones. */
    LittlePetRewardRateView: { oldData: LittlePetShopRecord; newData?: LittlePetShopRecord; refresh?: boolean };
  }
}

/**
 * One column of the table. Its labels are collected by refs during render, so `heading` is unset
 * until then.
 */
interface Column {
  name: string;
  x: number;
  color: number;
  heading?: Label;
  /**
   * One label for each quality row, from top to bottom. The position is also the index into the
   * weights, so the rows and the weights must keep the same order.
   */
  rates: Label[];
}

const none = "-";
/**
 * A weight missing from the record reads as a zero rate.
 */
const rateText = (rate = 0) => `${percentOf(rate)}%`;
const currentHeading = ({ lvl }: LittlePetShopRecord) => i18n.t("guildGoldWash75", { 1: formatNum(lvl) });
const nextHeading = ({ lvl }: LittlePetShopRecord) => i18n.t("guildGoldWash76", { 1: lvl + 1 });

/**
 * Passing rateText keeps the numbers in between in the same percent format as the final one.
 */
const count = (label: Label, from = 0, to = 0) => countLabel(label, from, to, rateText);

/** The chance of each quality at the shop's level and at the next. */
export class LittlePetRewardRateView extends BaseView<"LittlePetRewardRateView"> {
  private readonly current: Column = { name: "Current", x: 0, color: colours.text, rates: [] };
  private readonly next: Column = { name: "Next", x: 194, color: colours.stamp, rates: [] };

  override render() {
    // Heading and rows both walk this array. Each render pushes labels into `rates`, so a second
    // one on the same instance would leave the old labels in front.
    const columns = [this.current, this.next];
    return (
      <Dialog title="littlePet11" width={690} onClose={() => this.close()}>
        <Field width={630} spacing={8}>
          <Node size={[590, 56]}>
            <Name text="littlePet12" x={-196} fontSize={28} />
            {columns.map((column) => (
              <Name ref={(label) => (column.heading = label)} name={`${column.name}Level`} x={column.x} fontSize={28} />
            ))}
          </Node>
          {Object.keys(LittlePetQuality).map((quality) => (
            <Sprite src="image/kit/row" size={[590, 84]}>
              <Sprite src={`image/comIcon/comIcon_randomLittlePet${quality}`} fit={[62, 62]} x={-240} y={2} />
              <QualityName quality={Number(quality)} x={-164} />
              {columns.map(({ name, x, color, rates }) => (
                <Name ref={(label) => rates.push(label)} name={`${name}Rate`} x={x} color={color} fontSize={30} />
              ))}
            </Sprite>
          ))}
        </Field>
      </Dialog>
    );
  }

  override onOpen() {
    const { oldData, newData, refresh } = this.data;
    // The weights hold the present rates and then those of the next level. Without the second
    // list, the whole next column shows dashes. At level 4 with both lists, the next heading is
    // given 5.
    const [now, next] = oldData.weights;
    this.current.heading!.string = currentHeading(oldData);
    this.next.heading!.string = next ? nextHeading(oldData) : none;
    for (const [index, label] of this.current.rates.entries()) label.string = rateText(now[index]);
    for (const [index, label] of this.next.rates.entries()) label.string = next ? rateText(next[index]) : none;
    // The old rates stay readable for 0.3 seconds before they start to move.
    if (refresh && newData) this.scheduleOnce(() => this.moveTo(newData), 0.3);
  }

  private moveTo(shop: LittlePetShopRecord) {
    const [oldNow, oldNext] = this.data.oldData.weights;
    const [now, next] = shop.weights;
    this.current.heading!.string = currentHeading(shop);
    for (const [index, label] of this.current.rates.entries()) count(label, oldNow[index], now[index]);
    // When the new level has no successor, the next column flips to dashes. When the old record
    // had no next rates, counting starts from 0.
    if (next) {
      this.next.heading!.string = nextHeading(shop);
      for (const [index, label] of this.next.rates.entries()) count(label, oldNext?.[index], next[index]);
    } else for (const label of [this.next.heading!, ...this.next.rates]) flipLabel(label, none);
  }
}
