/*
 * Builds the frame that dialogs put their content into: a mask over the screen and, above it, a
 * panel with a banner and an optional close button. It keeps no state, and closing is left to
 * `onClose`. Only the panel carries the `DialogAction`; the mask lies outside it.
 */
import { Button, type Children, Label, Node, Sprite, use } from "#engine";
import { DialogAction } from "../view/DialogAction.ts";
import { colours } from "./colours.ts";

interface Props {
  title: string;
  width?: number;
  height?: number;
  /** Without it the dialog has no close button. */
  onClose?: () => void;
  /**
   * Placed from the panel's middle: at a height of 520, y runs from 260 at the top to -260 at the
   * bottom.
   */
  children?: Children;
}

const fill = { left: 0, right: 0, top: 0, bottom: 0 };

/** A panel over the dimmed screen, with its title and its way out. */
export function Dialog({ title, width = 640, height = 760, onClose, children }: Props) {
  // Banner and close button follow the panel's size. A width of 640 gives a banner of 520, its
  // maximum, and 500 gives one of 380; at 640 by 760 the close button sits at 310, 370.
  return (
    <Node margins={fill} touch={{}}>
      <Sprite src="image/kit/item_mask" size={[1, 1]} margins={fill} />
      <Node name="View" size={[width, height]} components={[use(DialogAction)]}>
        <Sprite src="image/kit/dialog" size={[width, height]} />
        <Sprite src="image/kit/title_banner" size={[Math.min(width - 120, 520), 128]} y={height / 2 - 12}>
          <Label text={title} y={10} font="Title" fontSize={50} outlineColor={colours.orangeEdge} outlineWidth={5} />
        </Sprite>
        {onClose && (
          <Sprite
            name="BtnClose"
            src="image/kit/btn_close"
            x={width / 2 - 10}
            y={height / 2 - 10}
            components={[use(Button, { onClick: onClose, sound: "normal_close_btn" })]}
          />
        )}
        {children}
      </Node>
    </Node>
  );
}
