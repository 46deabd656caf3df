/*
 * Builds the animated picture that reward pop-ups share, and plays their sound. The jump begins
 * when Prize is called, while the sound is a separate call for the view's opening.
 */
import { Caption, Rays } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Node, Sprite, tween } from "#engine";
import { goldWashImages } from "../pictures.ts";

export const playPrizeSound = () => SoundManager._ins.playEffect(SoundType.got_reward_card);

/** What a pop-up gives: it jumps up in front of turning light, with its count below. */
export function Prize({ src, count }: { src: string; count?: number }) {
  // The outer node carries the animated scale, so the fit of the sprite inside stays untouched.
  const picture = (
    <Node scale={0.3}>
      <Sprite src={src} fit={count === undefined ? [230, 230] : [180, 180]} />
    </Node>
  );
  tween(picture).delay(0.1).to(0.4, { scale: 1 }, "backOut").start();
  // Later children lie in front. A count of 0 still shows as x0, since only undefined hides the
  // caption.
  return (
    <Node name="Prize" size={[580, 280]}>
      <Sprite src={`${goldWashImages}desert`} />
      <Rays side={270} />
      {picture}
      {count !== undefined && <Caption name="Count" string={`x${count}`} fontSize={48} outlineWidth={5} y={-92} />}
    </Node>
  );
}
