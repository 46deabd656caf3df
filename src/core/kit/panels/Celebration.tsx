import { type Children, fill, Label, Node, type NodeProps, Sprite, tween, use } from "#engine";
import { colours } from "../../utils/colours.ts";
import { DialogAction } from "../../view/DialogAction.ts";
import { EmergencyExit } from "../../view/EmergencyExit.ts";
import { Fit } from "./Fit.ts";
import { Ground } from "./Ground.tsx";

interface Props {
  /** Left out, a tap does nothing: the view has a button, or ends by itself. */
  onTap?: () => void;
  children?: Children;
}

/** The dimmed backdrop of a celebration; a tap anywhere continues. */
export function Celebration({ onTap, children }: Props) {
  const exit = use(EmergencyExit);
  return (
    <Node margins={fill} components={[exit]}>
      <Node name="View" margins={fill} components={[use(DialogAction, { effect: "fadeIn", duration: 0.2 })]}>
        <Ground name="bgMask" src="image/kit/deep_mask" touch={{ end: onTap ?? exit.onTap }} />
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

/** A headline that lands with a bounce, with rays behind it. */
export function Headline({ text, y = 0 }: { text: string; y?: number }) {
  const board = (
    <Sprite src="image/kit/title_banner" size={[500, 128]}>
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
  return (
    <Node y={y}>
      <Rays side={900} />
      {board}
    </Node>
  );
}

const star = (x: number, angle: number, scale: number) => {
  const node = <Sprite src="image/kit/star" x={x} y={44} angle={angle} scale={scale} />;
  tween(node).to(0.9, { angle: -angle }, "sineInOut").to(0.9, { angle }, "sineInOut").repeat().start();
  return node;
};
