/*
 * Shows one upgrade track with its progress bar, its value and the button for the next level. The
 * owner sets the name, picture and handler through setters and then hands over a Track whenever
 * the figures change. `onData` spreads that record over the parts and passes it whole to the
 * button, since a Track is an Upgrade too. At the highest level a check mark takes the button's
 * place.
 */
import { Bar, Caption, colours, ItemRow, Line, Name, Tile } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { type Label, Layout, Node, Sprite } from "#engine";
import type { Stage } from "../../wire.ts";
import { IncomeGain } from "../IncomeGain.tsx";
import { type Upgrade, UpgradeButton } from "./UpgradeButton.tsx";

export interface Track extends Upgrade {
  level: number;
  stage: Stage;
  /** The current value, and what the next level adds; empty when nothing. */
  value: string;
  gain: string;
  /** What the next level brings. */
  prestige: number;
  /** What it adds to the town's income per minute. */
  income: number;
}

/** An upgrade track: its progress, its value and the button for the next level. */
export class UpgradeRow extends BaseItem<Track> {
  private button!: UpgradeButton;
  /** Shows the next level's prestige. */
  badge!: Node;
  private bar!: Bar;
  private value!: Label;
  private gain!: Label;
  private prestige!: Label;
  private income!: IncomeGain;
  private complete!: Node;
  private words!: Label;
  private picture!: Sprite;

  override render() {
    const action = (
      <Node size={[190, 104]}>
        <UpgradeButton ref={(button) => (this.button = button)} y={8} />
        <Sprite ref={(badge) => (this.badge = badge.node)} src="image/kit/star" size={[62, 62]} x={-96} y={56}>
          <Caption ref={(label) => (this.prestige = label)} y={-4} fontSize={26} outlineColor={colours.orangeEdge} />
        </Sprite>
        <IncomeGain ref={(gain) => (this.income = gain)} y={-60} />
        <Sprite name="UpgradeComplete" ref={(mark) => (this.complete = mark.node)} src="image/kit/check" />
      </Node>
    );
    return (
      <ItemRow
        size={[690, 166]}
        tile={<Tile size={[120, 120]} ref={(icon) => (this.picture = icon)} />}
        action={action}
      >
        <Name ref={(label) => (this.words = label)} />
        <Bar ref={(bar) => (this.bar = bar)} size={[270, 34]} format={() => this.levelText()} />
        <Layout type="row" spacing={10} height={32} align="center">
          <Line ref={(label) => (this.value = label)} />
          <Name ref={(label) => (this.gain = label)} fontSize={28} color={colours.greenEdge} />
        </Layout>
      </ItemRow>
    );
  }

  /** The text key of its name, and its picture. */
  set title(key: TextKey) {
    // This and the other setters write straight to parts made by `render`, so they need it to have
    // run.
    this.words.text = key;
  }
  set icon(src: string) {
    this.picture.src = src;
  }

  /** Guides find the button by this name. */
  set buttonName(name: string) {
    this.button.node.name = name;
  }
  set onClick(run: () => void) {
    this.button.onClick = run;
  }

  private levelText() {
    // Zeros are used while the row has no data yet, so that the bar can still be given a text.
    const { level, stage } = this.data ?? { level: 0, stage: [0, 0, 0] };
    const [, end, max] = stage;
    // At the maximum a fixed text replaces the two numbers, the level and the end of its stage.
    return level === max ? i18n.t("ui_build20") : i18n.t("ui_build21", { 1: level, 2: end });
  }

  override onData() {
    const { level, stage, value, gain, prestige, income, price } = this.data;
    const [start, end, max] = stage;
    const isComplete = level >= max;
    // The bar covers the current stage, not the whole track: level 30 in a stage from 25 to 50
    // gives 5 of 25. The lower limit of 1 keeps a stage without length from giving an empty range.
    this.bar.max = Math.max(end - start, 1);
    this.bar.value = level - start;
    this.value.string = value;
    this.gain.string = gain;
    this.button.node.active = !isComplete;
    this.complete.active = isComplete;
    // No badge for a level without prestige, nor once the track is complete.
    this.badge.active = !isComplete && prestige > 0;
    this.prestige.string = `+${formatNum(prestige)}`;
    // A track that is complete or has no price promises no income.
    this.income.amount = isComplete || !price ? 0 : income;
    this.button.data = this.data;
  }
}
