/*
 * Shows what a renovation costs and brings, and lets the player confirm or leave. The opener
 * computes the figures and hands them over with a callback, so the dialog itself neither checks
 * the price nor sends a request. `render` sets up an empty field and `draw` fills it with rows
 * from the data, so `render` has to come first.
 */
import { colours, Dialog, Field, ItemRow, Name, TextButton, Tile } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getCostIcon } from "#core/utils/ResourceUrl.ts";
import { BaseView } from "#core/view/BaseView.ts";
import type { Node } from "#engine";

export interface ExtendData {
  cnt: number;
  costType: string;
  /** What it adds to the shop's income and to the visitors that are served, per minute. */
  addSpeed: number;
  addServer: number;
  addPrestige: number;
  /**
   * Runs on confirmation; closing the dialog by its button or backdrop skips it.
   */
  callback: () => void;
}

declare module "#core/feature.ts" {
  interface Views {
    BuildExtendTipView: ExtendData;
  }
}

/** Asks before a shop is renovated, and tells what that brings. */
export class BuildExtendTipView extends BaseView<"BuildExtendTipView"> {
  private rows!: Node;

  override render() {
    return (
      <Dialog title="ui_build8" onClose={() => this.hide()} onBackdrop={() => this.hide()}>
        <Field ref={(rows) => (this.rows = rows)} spacing={10} />
        <TextButton name="BtnConfirm" text="ui_build8" colour="orange" onClick={() => this.confirm()} />
      </Dialog>
    );
  }

  override draw() {
    const { cnt, costType, addSpeed, addServer, addPrestige } = this.data;
    const gain = (key: TextKey, amount: number) => `+${i18n.t(key, { 1: formatNum(amount, 1) })}`;
    // Old rows go first, so that drawing again does not double them.
    this.rows.removeChildren();
    for (const row of [
      line("ui_build22", getCostIcon(costType), formatNum(cnt), colours.text),
      line("ui_build23", "image/main/income", gain("ui_build42", addSpeed)),
      line("ui_build24", "image/build/image/staff", gain("ui_build18", addServer)),
      addPrestige > 0 && line("ui_build35", "image/kit/star", `+${formatNum(addPrestige)}`),
    ]) {
      // The prestige entry is false when nothing is gained, and then its row is left out.
      if (row) this.rows.add(row);
    }
  }

  private confirm() {
    this.data.callback();
    this.hide();
  }
}

/**
 * Gains keep the green default; the cost row passes the plain text colour.
 */
const line = (name: TextKey, icon: string, amount: string, color = colours.greenEdge) => (
  <ItemRow
    size={[540, 92]}
    tile={<Tile src={icon} size={[68, 68]} />}
    action={<Name string={amount} color={color} align="right" />}
  >
    <Name text={name} fontSize={30} />
  </ItemRow>
);
