import { colours, Fit, Ground, Line, Name } from "#core/kit/index.ts";
import { Const } from "#core/state/Const.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { FileCtl } from "#core/utils/FileCtl.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Button, type Label, Layout, Node, Sprite, use } from "#engine";
import { aniNum2 } from "../card/riseMark.tsx";
import { attributeIcons } from "../model/PetsProxy.ts";
import type { Attributes, PetAdultData } from "../wire.ts";
import { attributeNames, formatAttribute, formatBonus } from "./parts.tsx";

interface Row {
  text: TextKey;
  of: (pet: PetAdultData) => Attributes;
  format: (value: number) => string;
  /** Shown only while the table is expanded. */
  isDetail?: boolean;
}

const rows: Row[] = [
  { text: "ui_pets381", of: ({ prop }) => prop, format: formatAttribute },
  { text: "ui_pets373", of: ({ prop1 }) => prop1, format: formatAttribute, isDetail: true },
  {
    text: "ui_pets374",
    of: ({ addProps }) => addProps[0],
    format: (value) => `${formatNum(Math.round(value * 1e8) / 1e6)}%`,
    isDetail: true,
  },
  { text: "ui_pets375", of: ({ addProps }) => addProps[1], format: formatBonus, isDetail: true },
  { text: "ui_pets376", of: ({ addProps }) => addProps[2], format: formatBonus, isDetail: true },
  { text: "ui_pets377", of: ({ prop2 }) => prop2, format: formatAttribute },
];

const columns = [-80, 80, 240];

/** A pet's three attributes; expanded, it also shows what they are made of. */
export class AttributeTable extends BaseItem<PetAdultData> {
  private readonly lines = rows.map((row) => ({ ...row, cells: [] as Label[] }));
  private readonly details: Node[] = [];
  private arrow!: Node;

  override render() {
    this.arrow = <Sprite src="image/pets/home/fold" />;
    const lines = this.lines.map(({ text, isDetail, cells }) => {
      const color = isDetail ? colours.soft : colours.text;
      const line = (
        <Node name={isDetail ? "Detail" : "Total"} size={[660, isDetail ? 36 : 44]}>
          <Line text={text} x={-316} anchor={[0, 0.5]} color={color} fontSize={isDetail ? 24 : 26} />
          {columns.map((x) => (
            <Name
              ref={(label) => cells.push(label)}
              x={x}
              color={color}
              fontSize={isDetail ? 24 : 30}
              components={[use(Fit, { width: 150 })]}
            />
          ))}
        </Node>
      );
      if (isDetail) this.details.push(line);
      return line;
    });
    return (
      <Layout type="column" align="center" width={690} paddingTop={12} paddingBottom={4}>
        <Ground src="image/kit/dialog_field" />
        <Node size={[660, 46]}>
          {columns.map((x, index) => (
            <Node x={x}>
              <Sprite src={attributeIcons[index]} fit={[38, 38]} x={-30} />
              <Line text={attributeNames[index]} x={20} color={colours.text} />
            </Node>
          ))}
        </Node>
        {lines}
        <Node name="BtnArrow" size={[660, 40]} components={[use(Button, { onClick: () => this.toggle() })]}>
          {this.arrow}
        </Node>
      </Layout>
    );
  }

  override onData() {
    for (const { of, format, cells } of this.lines) {
      for (const [index, value] of of(this.data).entries()) cells[index]!.string = format(value);
    }
    this.showDetails();
  }

  /** Floats the gains since `before` within `view`. */
  showRise(before: PetAdultData, view: Node) {
    for (const { of, cells } of this.lines.filter(({ isDetail }) => !isDetail)) {
      for (const [index, value] of of(this.data).entries())
        aniNum2(value - of(before)[index]!, cells[index]!.node, view);
    }
  }

  private get isExpanded() {
    return Number(FileCtl.getUserValue(Const.petInfoViewArrow)) > 0;
  }

  private toggle() {
    FileCtl.setUserValue(Const.petInfoViewArrow, this.isExpanded ? "0" : "1");
    this.showDetails();
  }

  private showDetails() {
    const { isExpanded } = this;
    for (const line of this.details) line.active = isExpanded;
    this.arrow.scaleY = isExpanded ? -1 : 1;
  }
}
