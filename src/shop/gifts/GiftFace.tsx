/*
 * Draws the picture at the head of a gift view, and the swinging seal that can also be used alone,
 * as the boost competition's packs do.
 */
import { Twinkle } from "#core/kit/effects/Glow.tsx";
import { Caption, colours, Fit, Rays } from "#core/kit/index.ts";
import { Skeleton, Sprite, tween, use } from "#engine";
import { type Face, faceColours } from "./faces.ts";

/**
 * The height at which the skeleton has scale 1. A face of height 210 gets 210 / 250 = 0.84, rays
 * of side 200 and a seal at y = 49, so the parts keep to the stage's edges.
 */
const fullHeight = 250;

/** A gift's moving emblem on its stage, with its bargain at the corner. */
export function GiftFace({ face, bargain, height = fullHeight }: { face: Face; bargain?: string; height?: number }) {
  return (
    <Sprite src={`image/paid/gift/stage_${faceColours[face]}`} size={[540, height]}>
      <Rays side={height - 10} />
      <Skeleton src={`spine/gift/${face}`} animation="idle" scale={height / fullHeight} />
      <Twinkle x={-220} y={height / 2 - 44} />
      <Twinkle x={228} y={50 - height / 2} delay={0.5} />
      {bargain ? <Bargain words={bargain} x={206} y={height / 2 - 56} /> : null}
    </Sprite>
  );
}

/** A seal that says how much is saved. */
export function Bargain({ words, x, y, scale = 1 }: { words: string; x: number; y: number; scale?: number }) {
  const seal = (
    <Sprite src="image/paid/gift/bargain" x={x} y={y} scale={scale} angle={-8}>
      <Caption
        name="OffLabel"
        string={words}
        fontSize={34}
        outlineColor={colours.redEdge}
        components={[use(Fit, { width: 96 })]}
      />
    </Sprite>
  );
  // The swing ends at the angle -8 where the seal starts, so the endless repeat has no visible
  // jump.
  tween(seal).to(0.9, { angle: 6 }, "sineInOut").to(0.9, { angle: -8 }, "sineInOut").repeat().start();
  return seal;
}
