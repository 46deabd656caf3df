import { Caption, colours, Rays } from "#core/kit/index.ts";
import { Node, Sprite } from "#engine";

/** A gift's picture in front of turning rays, with its bargain beside it. */
export function GiftFace({ src, bargain }: { src: string; bargain?: string }) {
  return (
    <Node size={[560, 270]}>
      <Rays side={380} />
      <Sprite src={src} fit={[240, 240]} />
      <Caption name="OffLabel" string={bargain ?? ""} fontSize={44} outlineColor={colours.orangeEdge} x={200} y={70} />
    </Node>
  );
}
