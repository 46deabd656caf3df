import { Caption, Rays } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Node, Sprite, tween } from "#engine";

export const playPrizeSound = () => SoundManager._ins.playEffect(SoundType.got_reward_card);

/** What a pop-up gives: it jumps up in front of turning light, with its count below. */
export function Prize({ src, count }: { src: string; count?: number }) {
  const picture = (
    <Node scale={0.3}>
      <Sprite src={src} fit={count === undefined ? [250, 250] : [180, 180]} />
    </Node>
  );
  tween(picture).delay(0.1).to(0.4, { scale: 1 }, "backOut").start();
  return (
    <Node name="Prize" size={[300, 260]}>
      <Rays side={320} />
      {picture}
      {count !== undefined && <Caption name="Count" string={`x${count}`} fontSize={48} outlineWidth={5} y={-100} />}
    </Node>
  );
}
