import {
  Button,
  type Children,
  Label,
  Layout,
  Node,
  type NodeProps,
  type PhraseValues,
  RichText,
  Sprite,
  tween,
  use,
} from "#engine";
import type { TextKey } from "../../tables/TextKey.ts";
import { colours } from "../../utils/colours.ts";
import { pointsOut } from "../buttons/press.ts";
import { Caption, Line } from "../values/labels.tsx";
import { Fit } from "./Fit.ts";
import { Ground } from "./Ground.tsx";

type TileColour = "green" | "blue" | "purple" | "orange" | "red" | "grey";

interface TileProps extends NodeProps {
  /** The item's picture. */
  src?: string;
  colour?: TileColour;
  /** The share of the tile that the picture may fill. */
  share?: number;
  ref?: (icon: Sprite) => void;
}

/** An item on a coloured tile; `ref` receives the item's sprite. */
export function Tile({
  src = "",
  colour = "green",
  size = [130, 130],
  share = 0.78,
  ref,
  children,
  ...place
}: TileProps) {
  const [width, height] = size;
  return (
    <Sprite src={colour === "green" ? "image/kit/tile" : `image/kit/tile_${colour}`} size={size} {...place}>
      <Sprite name="Icon" ref={ref} src={src} fit={[width * share, height * share]} />
      {children}
    </Sprite>
  );
}

interface RowProps extends NodeProps {
  /** Shown at the left, usually a `Tile` or a `ComHead`. */
  tile?: Node;
  /** Shown at the right: a button, a price, a mark. */
  action?: Node;
  /** "orange" stands out, "green" is done, "grey" is locked. */
  colour?: "green" | "orange" | "grey";
  /** A tap on the row, which sounds like one on its button. Without it, such a tap points out the action's button. */
  onClick?: () => void;
  /** The texts, from top to bottom: a `Name` and one or two `Line`s. */
  children?: Children;
}

/**
 * A list row: `<ItemRow tile={<Tile src=… />} action={<PriceButton … />}><Name …/><Line …/></ItemRow>`. Texts are
 * as wide as tile and action leave them.
 */
export function ItemRow({ tile, action, colour, onClick, children, size = [540, 158], ...place }: RowProps) {
  const [width] = size;
  const left = leftOf(tile);
  const room = rowRoom(width, tile, action);
  if (tile) tile.x = -width / 2 + 14 + tile.width * tile.anchorX;
  if (action) action.x = width / 2 - 18 - action.width * (1 - action.anchorX);
  const words = (
    <Layout type="column" spacing={8} align="start" useScale x={-width / 2 + left} anchor={[0, 0.5]} width={room}>
      {children}
    </Layout>
  );
  for (const child of words.children) keepWithin(child, room);
  const components = [];
  if (onClick)
    components.push(use(Button, { onClick, pressedScale: 0.97, sound: action?.getComponent(Button)?.sound }));
  else if (action?.findComponent(Button)) components.push(pointsOut(action));
  return (
    <Node size={size} {...place} components={components}>
      <Ground src={colour ? `image/kit/row_${colour}` : "image/kit/row"} />
      {tile}
      {words}
      {action}
    </Node>
  );
}

const leftOf = (tile?: Node) => (tile ? tile.width + 14 + 20 : 28);

/** The width that an `ItemRow` leaves between its tile and its action. */
export const rowRoom = (width: number, tile?: Node, action?: Node) =>
  width - leftOf(tile) - (action ? action.width + 18 + 20 : 24);

/** A long name is scaled down, a long text wraps. */
function keepWithin(node: Node, width: number) {
  const label = node.getComponent(Label) ?? node.getComponent(RichText);
  if (!label) return;
  if (label.font === "Title") node.addComponent(use(Fit, { width }));
  else label.maxWidth = width;
}

interface TextProps extends NodeProps {
  /** A text key; `string` takes a literal text instead. */
  text?: TextKey;
  values?: PhraseValues;
  string?: string;
}

/** A heading between groups of rows. */
export function SectionTitle({ text, values, string, width = 540, ...place }: TextProps) {
  const words = text === undefined ? { string } : { text, values };
  const line = () => <Sprite src="image/kit/line" size={[60, 6]} />;
  return (
    <Layout type="row" spacing={16} align="center" height={52} justify="center" fit={false} width={width} {...place}>
      {line()}
      <Caption {...words} fontSize={32} color={colours.text} outlineWidth={0} />
      {line()}
    </Layout>
  );
}

/** The placeholder of an empty list. */
export function Empty({ text, values, string, ...place }: TextProps) {
  const words = text === undefined ? { string } : { text, values };
  return (
    <Node size={[480, 300]} {...place}>
      <Sprite src="image/kit/empty" y={50} />
      <Line {...words} y={-95} align="center" maxWidth={440} fontSize={28} />
    </Node>
  );
}

/** A spinner for content that is still loading. */
export function Waiting(place: NodeProps) {
  const wheel = <Sprite src="image/kit/img_loading" color={colours.soft} />;
  tween(wheel).by(1.2, { angle: -360 }).repeat().start();
  return (
    <Node size={[96, 96]} {...place}>
      {wheel}
    </Node>
  );
}
