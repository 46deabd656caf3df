import { type NodeProps, Sprite, tween } from "#engine";

/** The turning golden light behind something that can be claimed. */
export function Glow({ side, ...place }: NodeProps & { side: number }) {
  const glow = <Sprite name="Glow" src="image/kit/claim_glow" size={[side, side]} {...place} />;
  tween(glow).by(8, { angle: -360 }).repeat().start();
  return glow;
}

/** A star that twinkles; `delay` keeps neighbours out of step. */
export function Twinkle({ delay = 0, ...place }: NodeProps & { delay?: number }) {
  const star = <Sprite src="image/kit/claim_twinkle" scale={0} {...place} />;
  tween(star)
    .delay(delay)
    .to(0.3, { scale: 1, angle: 45 }, "quadOut")
    .to(0.4, { scale: 0, angle: 90 }, "quadIn")
    .set({ angle: 0 })
    .delay(1 - delay)
    .repeat()
    .start();
  return star;
}
