/*
 * Draws the backdrop and the banner of a celebration. One component darkens the whole screen,
 * fades in and passes a tap on its mask to `onTap`; the caller's children come after the mask, so
 * they lie above it. The other builds a headline whose tweens are started while it is built, so it
 * plays as soon as it is shown.
 */
import { type Children, Label, Node, Sprite, tween, use } from "#engine";
import { DialogAction } from "../view/DialogAction.ts";
import { colours } from "./colours.ts";

/**
 * Zero margins on all four sides stretch a node over its parent, so the mask can be given a size
 * of 1 by 1.
 */
const fill = { left: 0, right: 0, top: 0, bottom: 0 };

interface Props {
  onTap: () => void;
  children?: Children;
}

/** The darkened screen on which something is celebrated; a tap anywhere goes on. */
export function Celebration({ onTap, children }: Props) {
  return (
    <Node margins={fill}>
      <Node name="View" margins={fill} components={[use(DialogAction, { effect: "fadeIn", duration: 0.2 })]}>
        <Sprite name="bgMask" src="image/kit/item_mask" size={[1, 1]} margins={fill} touch={{ end: onTap }} />
        {children}
      </Node>
    </Node>
  );
}

/** The headline of good news: it lands with a bounce, and light turns behind it. */
export function Headline({ text, y = 0 }: { text: string; y?: number }) {
  const rays = <Sprite src="image/kit/rays" size={[900, 900]} />;
  // A full turn in 16 seconds ends on the picture it began with, so the repeat shows no jump.
  tween(rays).by(16, { angle: -360 }).repeat().start();
  const board = (
    <Sprite src="image/kit/title_banner" size={[500, 128]}>
      <Label text={text} y={10} font="Title" fontSize={54} outlineColor={colours.orangeEdge} outlineWidth={5} />
      {star(-190, 14, 0.9)}
      {star(190, -14, 0.9)}
    </Sprite>
  );
  // The small scale has to be set before the tween, which grows from it and overshoots 1 before it
  // settles there.
  board.scale = 0.2;
  tween(board).to(0.45, { scale: 1 }, "backOut").start();
  return (
    <Node y={y}>
      {rays}
      {board}
    </Node>
  );
}

const star = (x: number, angle: number, scale: number) => {
  const node = <Sprite src="image/kit/star" x={x} y={44} angle={angle} scale={scale} />;
  // Each round ends at the angle it began with, such as 14 to -14 and back to 14, so the star
  // rocks on without a jerk.
  tween(node).to(0.9, { angle: -angle }, "sineInOut").to(0.9, { angle }, "sineInOut").repeat().start();
  return node;
};
