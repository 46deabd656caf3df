import {
  type Children,
  clamp,
  fill,
  type Label,
  Layout,
  Node,
  type NodeProps,
  ScrollView,
  Sprite,
  stage,
  use,
} from "#engine";
import { Global } from "../../state/Global.ts";
import type { TextKey } from "../../tables/TextKey.ts";
import { colours } from "../../utils/colours.ts";
import { topEdge } from "../../utils/nodes.ts";
import { DialogAction } from "../../view/DialogAction.ts";
import { IslandCover } from "../../view/IslandCover.ts";
import { MenuCover } from "../../view/MenuCover.ts";
import { pointOut } from "../buttons/press.ts";
import { IconButton } from "../buttons/roundButtons.tsx";
import { Caption } from "../values/labels.tsx";
import { Fit } from "./Fit.ts";
import { Ground } from "./Ground.tsx";
import { notchGap } from "./NotchGap.ts";

export interface TitleProps {
  /** The key of its title, or with `titleRef` a label to be filled later. */
  title?: TextKey;
  titleRef?: (label: Label) => void;
}

interface DialogProps extends TitleProps {
  width?: number;
  /** Without it the panel is as high as its children need, one below the other. */
  height?: number;
  /** Between the children of a panel without a height. */
  spacing?: number;
  /** Without it the dialog has no close button. */
  onClose?: () => void;
  /** In place of the close button's usual sound. */
  closeSound?: string;
  /** Called at a tap beside the panel. Without it, such a tap points out how to leave. */
  onBackdrop?: () => void;
  children?: Children;
}

/** The height of the resource bar, and what the banner adds above a panel. */
const barAndBanner = 198;

/** A panel over the dimmed screen, with a title and a close button. One main button stands at its lower end. */
export function Dialog({
  width = 640,
  height,
  spacing = 32,
  onClose,
  closeSound,
  onBackdrop,
  children,
  ...title
}: DialogProps) {
  // The close button stands out over the corner, but never touches the edge of the screen.
  const out = Math.min(24, (stage.width - width) / 2 - 14);
  const exit = onClose && (
    <IconButton kind="close" name="BtnClose" margins={{ right: -out, top: -24 }} sound={closeSound} onClick={onClose} />
  );
  const pointOutExit = () => pointOut(exit?.active ? exit : panel);
  const shade = <Ground name="Backdrop" src="image/kit/item_mask" touch={{ end: onBackdrop ?? pointOutExit }} />;
  const column = use(Layout, { type: "column", align: "center", spacing, paddingTop: 108, paddingBottom: 48 });
  const panel = (
    <Node
      name="View"
      size={[width, height ?? 0]}
      touch={{}}
      components={[use(DialogAction, { duration: 0.25, shade }), ...(height ? [] : [column])]}
    >
      <Ground src="image/kit/dialog" margins={{ left: 0, right: 0, top: 0, bottom: -12 }} />
      <Banner {...title} width={Math.min(width - 110, 520)} />
      {exit}
      {children}
    </Node>
  );
  // A tall panel moves down, as far as the screen allows, so that its title stays clear of the resource bar.
  const keepClear = () => {
    const room = (stage.height - panel.height) / 2;
    panel.y = -clamp(barAndBanner + (Global.isNotchMobile ? notchGap : 0) - room, 0, Math.max(0, room - 16));
  };
  panel.resized.on(keepClear);
  keepClear();
  return (
    <Node margins={fill} touch={{}}>
      {shade}
      {panel}
    </Node>
  );
}

/** The board with the title at the upper edge of a panel. */
export const Banner = ({ title, titleRef, width }: TitleProps & { width: number }) => (
  // It reaches over the panel's edge, where a tap would close the panel.
  <Sprite name="Title" src="image/kit/title_banner" size={[width, 128]} margins={{ centerX: 0, top: -52 }} touch={{}}>
    <Caption
      ref={titleRef}
      text={title}
      y={10}
      fontSize={50}
      outlineColor={colours.orangeEdge}
      outlineWidth={5}
      components={[use(Fit, { width: width - 150 })]}
    />
  </Sprite>
);

interface FieldProps extends NodeProps {
  spacing?: number;
  /** Receives the column, to add rows later. */
  ref?: (field: Node) => void;
}

/** The darker background of a dialog's rows, which it lays out in a column. */
export const Field = ({ spacing = 16, width = 580, ref, children, ...place }: FieldProps) => (
  <Layout type="column" align="center" padding={20} width={width} {...place}>
    <Ground src="image/kit/dialog_field" />
    <Layout type="column" align="center" spacing={spacing} width={width - 40} ref={(rows) => ref?.(rows.node)}>
      {children}
    </Layout>
  </Layout>
);

interface ScrollProps extends Omit<NodeProps, "size" | "height" | "width"> {
  width?: number;
  /** The maximum height; beyond it the rows scroll. */
  most: number;
  spacing?: number;
  /** The column, for rows that come later. */
  ref?: (column: Node) => void;
  scrollRef?: (scroll: ScrollView) => void;
}

/** A `Field` whose rows may be more than the screen holds. Long lists of rows of one kind are for `BaseList`. */
export function Scroll({ width = 580, most, spacing = 16, ref, scrollRef, children, ...place }: ScrollProps) {
  const column = (
    <Layout type="column" align="center" spacing={spacing} width={width} paddingTop={8} paddingBottom={8}>
      {children}
    </Layout>
  );
  const view = (
    <ScrollView ref={scrollRef} size={[width, most]}>
      {column}
    </ScrollView>
  );
  column.resized.on(() => {
    view.height = Math.min(column.height, most);
  });
  ref?.(column);
  return (
    <Field width={width} {...place}>
      {view}
    </Field>
  );
}

interface PanelProps extends TitleProps {
  onBack: () => void;
  /** Shown at the top right, such as a `Pill`. */
  corner?: Node;
  children?: Children;
}

/** The height of a full-screen panel's top bar, including the phone's notch. */
export const panelTop = () => topEdge() + 130;

/** The height of the room below that bar. */
export const panelRoom = () => stage.height - panelTop();

/**
 * A panel that fills the screen and hides the island, the main buttons and the resource bar meanwhile. Its children
 * stand in the room below the title; the room's middle is their origin.
 */
export function Panel({ onBack, corner, children, ...title }: PanelProps) {
  const top = panelTop();
  if (corner) corner.x = stage.width / 2 - 20 - corner.width * (1 - corner.anchorX);
  return (
    <Node margins={fill} touch={{}} components={[use(MenuCover, { isWhole: true })]}>
      <Node
        name="View"
        margins={fill}
        components={[use(DialogAction, { effect: "fadeIn", duration: 0.2 }), use(IslandCover)]}
      >
        <Ground src="image/kit/panel_ground" margins={{ left: -2, right: -2, top: -2, bottom: -2 }} />
        <Node name="Room" margins={{ left: 0, right: 0, top, bottom: 0 }}>
          {children}
        </Node>
        <Node size={[750, 130]} margins={{ left: 0, right: 0, top: top - 130 }}>
          <Ground src="image/kit/panel_top" margins={{ left: -10, right: -10, top: 130 - top - 20, bottom: 8 }} />
          <IconButton kind="back" name="BtnBack" x={-318} y={4} onClick={onBack} />
          <Caption
            ref={title.titleRef}
            text={title.title}
            y={4}
            fontSize={48}
            outlineColor={colours.orangeEdge}
            outlineWidth={5}
            components={[use(Fit, { width: 380 })]}
          />
          {corner}
        </Node>
      </Node>
    </Node>
  );
}
