/*
 * Shows one pet with its grade, pedigree, nature, attributes and score. `onData` fills in what
 * follows directly from the record, but leaves the attribute values and the score to the methods
 * below. The owner then picks a state: `showStart` hides the secrets, `showAttribute` and `dress`
 * disclose single parts, and `showFinal` shows everything at once. The parts without `private` are
 * open to the owner, so that it can animate them in between.
 */
import { colours, Fit, Line, Name, PetFigure, PetsQualityItem, Rays } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { formatNumAccuracy } from "#core/utils/numbers.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Button, type Label, Node, Sprite, use } from "#engine";
import { attributeIcons, formatPedigree, getPetQualityConfig } from "../model/PetsProxy.ts";
import { PetTip } from "../nursery/PetTip.tsx";
import { PetNewCtl } from "../PetNewCtl.ts";
import { ScoreMeter } from "./ScoreMeter.tsx";
import type { PetRevealData } from "./wire.ts";

/**
 * The order is shared: the same index picks the text here, the icon in `attributeIcons`, the label
 * in `propLabels` and the value in `firstProp` and `prop1`.
 */
const attributeTexts = [
  { name: "ui_pets14", tip: "ui_pets104" },
  { name: "ui_pets15", tip: "ui_pets105" },
  { name: "ui_pets16", tip: "ui_pets106" },
] as const;

/** A pet on its stage above a card with its values. Pedigree, nature and attributes explain themselves on a tap. */
export class PetSheet extends BaseItem<PetRevealData> {
  figure!: PetFigure;
  light!: Node;
  quality!: PetsQualityItem;
  pedigree!: Label;
  natureNode!: Node;
  meter!: ScoreMeter;
  tip!: PetTip;
  /**
   * Filled by the refs in `render`, in the order of `attributeTexts`.
   */
  readonly propLabels: Label[] = [];
  private natureIcon!: Sprite;
  private natureLabel!: Label;

  override render() {
    this.light = (
      <Node name="LightNode" y={250}>
        <Rays side={820} />
      </Node>
    );
    // The text is worked out at the tap, so it fits the pet shown at that time: nature 1 gives
    // `ui_pets80`.
    this.natureNode = this.explained("NatureNode", 150, -48, () => `ui_pets${79 + this.data.nature}` as TextKey, [
      <Sprite ref={(icon) => (this.natureIcon = icon)} fit={[54, 54]} x={-56} />,
      <Name ref={(label) => (this.natureLabel = label)} name="Nature" fontSize={40} x={26} />,
    ]);
    return (
      <Node>
        {this.light}
        <Sprite src="image/pets/home/podium" y={76} />
        <PetFigure ref={(figure) => (this.figure = figure)} y={90} scale={1.55} />
        <Node x={214} y={360} scale={1.7} angle={-8}>
          <PetsQualityItem ref={(badge) => (this.quality = badge)} name="Quality" />
        </Node>
        <Sprite src="image/kit/dialog" size={[660, 460]} y={-212} />
        {this.explained("BtnPedigree", -150, -48, () => "ui_pets220", [
          <Name text="ui_pets07" x={-56} />,
          <Name
            ref={(label) => (this.pedigree = label)}
            name="Pedigree"
            fontSize={42}
            x={44}
            color={colours.pinkEdge}
          />,
        ])}
        {this.natureNode}
        {attributeTexts.map(({ name, tip }, index) =>
          this.explained(`Prop${index + 1}`, (index - 1) * 200, -152, () => tip, [
            <Sprite src="image/kit/row" size={[190, 112]} />,
            <Sprite src={attributeIcons[index]} x={-52} y={2} />,
            <Line text={name} x={32} y={26} />,
            <Name
              ref={(label) => this.propLabels.push(label)}
              name="Value"
              x={32}
              y={-14}
              fontSize={38}
              components={[use(Fit, { width: 104 })]}
            />,
          ]),
        )}
        <ScoreMeter ref={(meter) => (this.meter = meter)} y={-262} />
        <PetTip ref={(tip) => (this.tip = tip)} />
      </Node>
    );
  }

  /**
   * Makes a group of parts tappable. The tip appears at 0.6 of the button's height above its
   * origin, which is 50.4 for a height of 84.
   */
  private explained(name: string, x: number, y: number, text: () => TextKey, parts: Node[]): Node {
    const onClick = () => this.tip.showTip(button.toWorld({ x: 0, y: 0.6 * button.height }), text());
    const button = (
      <Node name={name} x={x} y={y} size={[190, 84]} components={[use(Button, { onClick })]}>
        {parts}
      </Node>
    );
    return button;
  }

  override onData() {
    const { data } = this;
    // Only the species is passed, so the figure stands without its outfit until `dress` hands over
    // the whole record.
    this.figure.data = { species: data.species };
    this.quality.data = data;
    this.pedigree.string = formatPedigree(data.pedigree);
    PetNewCtl.setNewNature(this.natureIcon, this.natureLabel, data.nature);
    this.meter.thresholds = getPetQualityConfig(data.genus);
    // A pet with `isUR` has no progress to show, and its meter moves down by 48.
    this.meter.progressNode.active = !data.isUR;
    this.meter.node.y = data.isUR ? -310 : -262;
  }

  showAttribute(index: number, value: number) {
    // An index without a label is ignored, so a longer list of values does no harm.
    const label = this.propLabels[index];
    if (label) label.string = `${formatNumAccuracy(value, 1)}`;
  }

  /** The values before pedigree and nature, with all that is still a secret hidden. */
  showStart() {
    // The pedigree stays visible, unlike the three parts hidden here.
    this.light.active = this.quality.node.active = this.natureNode.active = false;
    this.meter.show(0);
    // A record without `firstProp` starts every attribute at 0.
    for (const [index, label] of this.propLabels.entries()) label.string = `${this.data.firstProp?.[index] ?? 0}`;
  }

  /**
   * Can follow any state, even a reveal broken off halfway, because it sets every value itself
   * instead of relying on earlier steps.
   */
  showFinal() {
    const { data } = this;
    for (const node of [this.light, this.quality.node, this.natureNode, this.pedigree.node]) {
      // Scale and opacity are reset too, as an animation may have left them in between.
      Object.assign(node, { active: true, scale: 1, opacity: 255 });
    }
    this.dress();
    // A tip opened earlier would otherwise stay over the finished sheet.
    this.tip.hideTip(true);
    for (const [index, value] of data.prop1.entries()) this.showAttribute(index, value);
    this.meter.show(data.score1);
  }

  /** Puts on the outfit of the pet's grade. */
  dress() {
    this.figure.data = this.data;
  }
}
