import { type Children, fill, Label, Node, type NodeProps, Particles, Sprite, stage, tween, use } from "#engine";
import type { TextKey } from "../../tables/TextKey.ts";
import { colours } from "../../utils/colours.ts";
import { DialogAction } from "../../view/DialogAction.ts";
import { EmergencyExit } from "../../view/EmergencyExit.ts";
import { press } from "../buttons/press.ts";
import { confetti } from "../flights/gush.tsx";
import { Fit } from "./Fit.ts";
import { Ground } from "./Ground.tsx";

interface Props {
  onTap?: () => void;
  /** The view's only button: a tap beside it does the same. Without this and `onTap`, a tap does nothing. */
  button?: Node;
  children?: Children;
}

/** The dimmed backdrop of a celebration; a tap anywhere continues. */
export function Celebration({ button, onTap, children }: Props) {
  const exit = use(EmergencyExit);
  const tapped = () => {
    if (button) press(button);
    exit.onTap();
  };
  return (
    <Node margins={fill} components={[exit]}>
      <Node name="View" margins={fill} components={[use(DialogAction, { effect: "fadeIn", duration: 0.2 })]}>
        <Ground name="bgMask" src="image/kit/deep_mask" touch={{ end: onTap ?? tapped }} />
        <Sprite src="image/kit/halo" size={[1500, 1500]} />
        {children}
      </Node>
    </Node>
  );
}

/** Slowly rotating rays behind a prize. */
export function Rays({ side, ...place }: NodeProps & { side: number }) {
  const rays = <Sprite src="image/kit/rays" size={[side, side]} {...place} />;
  tween(rays).by(16, { angle: -360 }).repeat().start();
  return rays;
}

/** A short rain of confetti from the screen's upper edge; `y` is where its parent's origin lies above the middle. */
export function Confetti({ y = 0 }: { y?: number }) {
  const pieces = use(Particles, {
    pictures: confetti,
    rate: 26,
    life: [3, 4.4],
    speed: [120, 320],
    angle: [250, 290],
    gravity: -150,
    spin: [-320, 320],
    size: [0.8, 1.4],
    area: [stage.width, 160],
    fade: 0.15,
  });
  pieces.stream(48);
  return <Node name="Confetti" y={stage.height / 2 + 100 - y} components={[pieces]} />;
}

/** A headline on a ribbon, which lands with a bounce. */
export function Ribbon({ text, y = 0 }: { text: TextKey; y?: number }) {
  const board = (
    <Sprite src="image/kit/title_banner" size={[500, 128]} y={y}>
      <Label
        text={text}
        y={10}
        font="Title"
        fontSize={54}
        outlineColor={colours.orangeEdge}
        outlineWidth={5}
        components={[use(Fit, { width: 310 })]}
      />
      {star(-190, 14, 0.9)}
      {star(190, -14, 0.9)}
    </Sprite>
  );
  board.scale = 0.2;
  tween(board).to(0.45, { scale: 1 }, "backOut").start();
  return board;
}

/** A ribbon with rays and confetti behind it. */
export const Headline = ({ text, y = 0 }: { text: TextKey; y?: number }) => (
  <Node y={y}>
    <Rays side={900} />
    <Confetti y={y} />
    <Ribbon text={text} />
  </Node>
);

const star = (x: number, angle: number, scale: number) => {
  const node = <Sprite src="image/kit/star" x={x} y={44} angle={angle} scale={scale} />;
  tween(node).to(0.9, { angle: -angle }, "sineInOut").to(0.9, { angle }, "sineInOut").repeat().start();
  return node;
};
