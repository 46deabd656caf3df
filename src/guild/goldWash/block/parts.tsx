/*
 * Building blocks shared by the dialogs about a block: a column, a label with a value, a header
 * and the odds of a find. A view keeps an empty Column as a field and passes fresh rows to
 * fillColumn whenever it draws. The parts read the block record they are given and the shared
 * state once, while they are built, so a changed block needs new rows.
 */
import { colours, Fit, Ground, Line, Name, Tile } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { type Children, Layout, Node, type NodeProps, Sprite, use } from "#engine";
import { blockNumber, configOf, cutPercent } from "../blocks.ts";
import { goldWashState } from "../GuildGoldWashCtl.ts";
import { getGoldInfoByType, goldWashImages } from "../pictures.ts";
import type { GoldWashBlockRecord } from "../wire.ts";
import { GoldType } from "../wireKinds.ts";

export const dialogWidth = 660;
export const contentWidth = 600;

/** A dialog's column, which its view fills when it opens. */
export const Column = ({ children, ...place }: NodeProps & { children?: Children }) => (
  <Layout type="column" align="center" spacing={12} width={contentWidth} {...place}>
    {children}
  </Layout>
);

/** Replaces a column's rows. */
export function fillColumn(column: Node, rows: (Node | false | undefined)[]) {
  // The old rows go first, so drawing again replaces them instead of adding a second set. Falsy
  // rows are skipped, which lets a caller write `condition && <Row />`.
  column.removeChildren();
  for (const row of rows) if (row) column.add(row);
}

/** A label with its value, left-aligned and at most `width` wide. */
export const Fact = ({ text, value, width = 440, ...place }: NodeProps & { text: TextKey; value: string }) => (
  <Line
    string={i18n.t(text) + value}
    color={colours.text}
    anchor={[0, 0.5]}
    {...place}
    components={[use(Fit, { width })]}
  />
);

export const blockTitle = (block: GoldWashBlockRecord) => `${configOf(block).name} ${blockNumber(block)}`;

/** A block's picture, kind, number and holder, and its developer if that is given. */
export function BlockHeader({ block, developer }: { block: GoldWashBlockRecord; developer?: string }) {
  // `base[1]` is the holding guild's id, and 0 on a free block. An id without an entry in
  // `guildList` leads to the fallback text below.
  const holder = goldWashState().guildList[block.base[1]];
  // Two lines sit at 22 and -20; with a developer there are three, at 38, -4 and -38.
  const top = developer === undefined ? 22 : 38;
  return (
    <Node size={[contentWidth, 116]}>
      <Tile src={`${goldWashImages}mound`} colour="orange" size={[116, 116]} share={0.86} x={-238} />
      <Name name="BlockName" string={blockTitle(block)} anchor={[0, 0.5]} x={-164} y={top} />
      <Fact
        name="Holder"
        text="guildGoldWash18"
        value={holder?.name ?? i18n.t("guildGoldWash17")}
        x={-164}
        y={top - 42}
      />
      {developer !== undefined && <Fact name="Developer" text="guildGoldWash21" value={developer} x={-164} y={-38} />}
    </Node>
  );
}

/**
 * The order must match `weights` in the block's config, as the index picks both the weight and the
 * place: x is -94, 16, 126 and 236.
 */
const sizes = [GoldType.small, GoldType.middle, GoldType.big, GoldType.oversized];

/** The chances of the four sizes of a find. */
export const Odds = ({ block }: { block: GoldWashBlockRecord }) => (
  <Node name="Odds" size={[contentWidth, 120]}>
    <Ground src="image/kit/dialog_field" />
    <Line text="guildGoldWash19" color={colours.text} anchor={[0, 0.5]} x={-280} />
    {sizes.map((size, index) => (
      <Node x={-94 + 110 * index}>
        <Sprite src={goldWashImages + getGoldInfoByType(size).icon} fit={[76, 76]} y={18} />
        <Name
          name={`Chance${size}`}
          string={`${cutPercent(configOf(block).weights[index] ?? 0)}%`}
          fontSize={26}
          y={-34}
        />
      </Node>
    ))}
  </Node>
);
