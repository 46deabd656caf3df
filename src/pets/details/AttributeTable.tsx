/*
 * Shows a pet's attributes as a row of cards, each with a total, the power it gives and a foldable
 * breakdown. The `parts` table drives the breakdown: it says where each share is read, how it is
 * written and which colour it has in the card, the bar and the legend. New data refills the cards
 * and applies the stored fold state, which a tap on the cards or the arrow flips. After an upgrade
 * `showRise` compares the current record with an earlier one.
 */
import { colours, Fit, Ground, Line, Name } from "#core/kit/index.ts";
import { Const } from "#core/state/Const.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { FileCtl } from "#core/utils/FileCtl.ts";
import { formatNum, toPercent } from "#core/utils/numbers.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Button, type Label, Layout, Node, Sprite, use } from "#engine";
import { aniNum2 } from "../card/riseMark.tsx";
import { attributeIcons } from "../model/PetsProxy.ts";
import type { Attributes, PetAdultData } from "../wire.ts";
import { attributeNames, formatAttribute, formatBonus } from "./parts.tsx";

interface Part {
  text: TextKey;
  color: number;
  /**
   * Picks the array of one part from the record. The caller then takes the entry for its own
   * attribute.
   */
  of: (pet: PetAdultData) => Attributes;
  format: (value: number) => string;
}

/** What an attribute is made of: the base, and three bonuses as fractions of it. */
const parts: Part[] = [
  { text: "ui_pets373", color: 0xff9d4a, of: ({ prop1 }) => prop1, format: formatAttribute },
  {
    text: "ui_pets374",
    color: 0x7fd35c,
    of: ({ addProps }) => addProps[0],
    format: (value) => `${formatNum(toPercent(value))}%`,
  },
  { text: "ui_pets375", color: 0x62bdf5, of: ({ addProps }) => addProps[1], format: formatBonus },
  { text: "ui_pets376", color: 0xa97bf0, of: ({ addProps }) => addProps[2], format: formatBonus },
];

/**
 * Three cards of 224 with two gaps of 10 make 692, inside the table's 700.
 */
const cardWidth = 224;
const inner = cardWidth - 32;
const barGap = 3;

/** A number at the card's right edge, within `width`. */
const value = (ref: (label: Label) => void, fontSize: number, width: number) => (
  <Name ref={ref} fontSize={fontSize} x={inner / 2} anchor={[1, 0.5]} components={[use(Fit, { width })]} />
);

/** One attribute and the battle power that it gives; expanded, also its parts. */
class AttributeCard {
  total!: Label;
  power!: Label;
  /**
   * The refs in `details` push the labels in the order of `parts`, two to a line, and `show`
   * relies on that order. It has to be declared above `details`, as fields are initialised from
   * top to bottom and the refs need the array.
   */
  private readonly values: Label[] = [];
  private bar = <Node size={[inner, 18]} />;
  readonly details = (
    <Layout name="Detail" type="column" align="center" width={inner} spacing={2} paddingTop={6} paddingBottom={4}>
      {this.bar}
      {[0, 2].map((first) => (
        <Node size={[inner, 36]}>
          {parts.slice(first, first + 2).map(({ color }, index) => (
            <Node x={(index * inner) / 2}>
              <Sprite src="image/pets/details/part" color={color} x={9 - inner / 2} />
              <Name
                ref={(label) => this.values.push(label)}
                fontSize={27}
                anchor={[0, 0.5]}
                x={24 - inner / 2}
                components={[use(Fit, { width: inner / 2 - 26 })]}
              />
            </Node>
          ))}
        </Node>
      ))}
    </Layout>
  );
  readonly node: Node;

  constructor(private index: number) {
    this.node = (
      <Layout type="column" align="center" width={cardWidth} paddingTop={10} paddingBottom={8}>
        <Ground src="image/kit/row" />
        <Node name="Total" size={[inner, 46]}>
          <Sprite src={attributeIcons[index]} fit={[38, 38]} x={20 - inner / 2} />
          <Line text={attributeNames[index]} x={46 - inner / 2} anchor={[0, 0.5]} color={colours.text} />
          {value((label) => (this.total = label), 34, 90)}
        </Node>
        {this.details}
        <Node name="Power" size={[inner, 38]}>
          <Line text="ui_pets377" x={-inner / 2} anchor={[0, 0.5]} fontSize={22} />
          {value((label) => (this.power = label), 26, 98)}
        </Node>
      </Layout>
    );
  }

  show(pet: PetAdultData) {
    const { index } = this;
    this.total.string = formatAttribute(pet.prop[index]!);
    this.power.string = formatAttribute(pet.prop2[index]!);
    // The first entry is the base as an amount, and the other three are fractions of it.
    const values = parts.map(({ of }) => of(pet)[index]!);
    for (const [row, { format }] of parts.entries()) this.values[row]!.string = format(values[row]!);
    // The base counts as 1, so that it is on the same scale as the bonuses, whatever its amount.
    this.showBar([1, ...values.slice(1)]);
  }

  private showBar(shares: number[]) {
    const sum = shares.reduce((total, share) => total + share, 0);
    let x = -inner / 2;
    // The bar is built anew at each call, so the segments of the last pet have to go first.
    this.bar.removeChildren();
    for (const [part, share] of shares.entries()) {
      // A bonus of nothing gets no segment, which the minimum width of 4 would otherwise give it.
      if (share <= 0) continue;
      // Shares of 1, 0.5, 0.3 and 0.2 add up to 2, so with 192 to divide they get 96, 48, 28.8 and
      // 19.2.
      const width = (inner * share) / sum;
      const size: [number, number] = [Math.max(width - barGap, 4), 18];
      this.bar.add(
        <Sprite src="image/pets/details/part" color={parts[part]!.color} size={size} anchor={[0, 0.5]} x={x} />,
      );
      // The full width is added and not the drawn one, which leaves the gap of 3 before the next
      // segment.
      x += width;
    }
  }
}

/** What the colours of the bars stand for. */
const Legend = () => (
  <Layout name="Legend" type="row" align="center" spacing={18} height={40}>
    {parts.map(({ text, color }) => (
      <Layout type="row" align="center" spacing={7} height={30}>
        <Sprite src="image/pets/details/part" color={color} />
        <Line text={text} fontSize={24} color={colours.text} />
      </Layout>
    ))}
  </Layout>
);

/** A pet's three attributes; expanded, it also shows what they are made of. */
export class AttributeTable extends BaseItem<PetAdultData> {
  private readonly cards = attributeNames.map((_, index) => new AttributeCard(index));
  private arrow!: Node;
  private readonly legend = <Legend />;

  override render() {
    this.arrow = <Sprite src="image/pets/home/fold" />;
    const toggle = () => this.toggle();
    return (
      <Layout type="column" align="center" width={700}>
        <Layout type="row" spacing={10} components={[use(Button, { onClick: toggle, pressedScale: 0.97 })]}>
          {this.cards.map(({ node }) => node)}
        </Layout>
        {this.legend}
        <Node name="BtnArrow" size={[660, 40]} components={[use(Button, { onClick: toggle })]}>
          {this.arrow}
        </Node>
      </Layout>
    );
  }

  override onData() {
    for (const card of this.cards) card.show(this.data);
    this.showDetails();
  }

  /** Floats the gains since `before` within `view`. */
  showRise(before: PetAdultData, view: Node) {
    // `data` must already be the new record here, as the gains are its values minus those of
    // `before`. An attribute that did not rise shows nothing, because `aniNum2` ignores
    // differences below 0.01.
    for (const [index, { total, power }] of this.cards.entries()) {
      aniNum2(this.data.prop[index]! - before.prop[index]!, total.node, view);
      aniNum2(this.data.prop2[index]! - before.prop2[index]!, power.node, view);
    }
  }

  private get isExpanded() {
    // The setting is kept as "0" or "1". A value that is missing or not a number fails the
    // comparison, so the table starts folded.
    return Number(FileCtl.getUserValue(Const.petInfoViewArrow)) > 0;
  }

  private toggle() {
    // The choice is stored under one key and not per pet, so it also holds for the next pet shown.
    FileCtl.setUserValue(Const.petInfoViewArrow, this.isExpanded ? "0" : "1");
    this.showDetails();
  }

  private showDetails() {
    const { isExpanded } = this;
    // Each card has its own breakdown, so they are switched together to keep the row even.
    for (const { details } of this.cards) details.active = isExpanded;
    this.legend.active = isExpanded;
    // A negative scale flips the one arrow picture upside down for the expanded state.
    this.arrow.scaleY = isExpanded ? -1 : 1;
  }
}
