/*
 * Lists the chances of each prize grade in two columns, for a wish level and the one after it. The
 * table is built with dashes and its labels are kept by column and grade, so that the numbers can
 * be written once the view opens. Given a newer state as well, it first shows the old chances and
 * after 0.3 seconds moves the labels to the new ones.
 */
import { colours, Dialog, Field } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { countLabel, flipLabel } from "#core/utils/labelChanges.ts";
import { BaseView } from "#core/view/BaseView.ts";
import type { Label } from "#engine";
import { formatPercent } from "../blocks.ts";
import { TableCell, TableRow } from "../Table.tsx";
import type { GoldWashWishState } from "../wire.ts";
import { GradeTile } from "./GradeTile.tsx";

declare module "#core/feature.ts" {
  interface Views {
    /** With `risenTo` the chances count from those of `state` to the new ones. */
    GuildGoldWashLotteryInfoView: { state: GoldWashWishState; risenTo?: GoldWashWishState };
  }
}

const grades = ["guildGoldWash64", "guildGoldWash65", "guildGoldWash66", "guildGoldWash67", "guildGoldWash68"] as const;

/** In the order of a state's `weights`. */
const columns = [
  { name: "Current", heading: "guildGoldWash75", x: 10, color: colours.text },
  { name: "Next", heading: "guildGoldWash76", x: 196, color: colours.stamp },
] as const;

const none = "-";

/**
 * The column's index doubles as the step in level: at level 4, column 0 is headed with 4 and
 * column 1 with 5.
 */
const headingOf = ({ lvl }: GoldWashWishState, column: number) => i18n.t(columns[column]!.heading, { 1: lvl + column });

/** The chances of the five grades of prizes, at this wish level and the next. */
export class GuildGoldWashLotteryInfoView extends BaseView<"GuildGoldWashLotteryInfoView"> {
  private headings: Label[] = [];
  /** By column, then by grade. */
  private chances: Label[][] = columns.map(() => []);

  override render() {
    // Makes the two cells of one row; `keep` files each label under its column, for the head or
    // for a grade.
    const cells = (keep: (label: Label, column: number) => void) =>
      columns.map(({ name, x, color }, column) => (
        <TableCell name={name} x={x} color={color} width={176} string={none} ref={(label) => keep(label, column)} />
      ));
    return (
      <Dialog title="guildGoldWash73" width={680} onClose={() => this.close()}>
        <Field width={620} spacing={8}>
          <TableRow name="Head" text="guildGoldWash74" isPlain>
            {cells((label, column) => (this.headings[column] = label))}
          </TableRow>
          {grades.map((text, grade) => (
            <TableRow name={`Grade${grade + 1}`} text={text}>
              <GradeTile rare={grade + 1} scale={0.3} x={-138} />
              {cells((label, column) => (this.chances[column]![grade] = label))}
            </TableRow>
          ))}
        </Field>
      </Dialog>
    );
  }

  override onOpen() {
    const { state, risenTo } = this.data;
    // A column for which the state has no weights is not visited and keeps its dashes, in the
    // heading too.
    for (const [column, weights] of state.weights.entries()) {
      this.headings[column]!.string = headingOf(state, column);
      for (const [grade, label] of this.chances[column]!.entries()) label.string = formatPercent(weights[grade]!);
    }
    if (risenTo) this.scheduleOnce(() => this.showRise(state, risenTo), 0.3);
  }

  private showRise(before: GoldWashWishState, after: GoldWashWishState) {
    for (const [column, labels] of this.chances.entries()) {
      const heading = this.headings[column]!;
      const [from, to] = [before.weights[column], after.weights[column]];
      // If the new state has no weights for this column, its heading and its chances turn to
      // dashes.
      if (to) {
        heading.string = headingOf(after, column);
        // A column that had no weights before counts up from 0.
        for (const [grade, label] of labels.entries()) countLabel(label, from?.[grade] ?? 0, to[grade]!, formatPercent);
      } else for (const label of [heading, ...labels]) flipLabel(label, none);
    }
  }
}
