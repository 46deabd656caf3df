/*
 * Pops a prestige star out of a node, lets it hang briefly and flies it to the counter or a given
 * target, 1.1 seconds in all. The star lives on the top layer, so both ends are converted to that
 * layer's space before the flight.
 */
import { type Node, Sprite, tween, type Vec2 } from "#engine";
import { EventCenter } from "../../EventCenter.ts";
import { SoundManager } from "../../sound/SoundManager.ts";
import { SoundType } from "../../sound/SoundType.ts";
import { Const } from "../../state/Const.ts";
import { EventConst } from "../../tables/EventConst.ts";
import { UIView } from "../../view/UIView.tsx";
import { rewardPlace } from "../rewards/rewardPlace.ts";
import { popShred } from "./gush.tsx";

export interface PrestigeOptions {
  /**
   * Applies to the hop only; the star always lands at 0.75.
   */
  scale?: number;
  callback?: () => void;
  hasSound?: boolean;
  /** The payload of `RefreshPrestige`. */
  argument?: number;
  /** On the stage; without it the prestige counter. */
  target?: Vec2;
}

export function flyPrestige(start: Node, { scale = 1, callback, hasSound, argument, target }: PrestigeOptions) {
  const layer = UIView._ins.layerMap.topLayer;
  const star = <Sprite src={Const.urlPrestige} scale={0.2} />;
  star.position = layer.toLocal(start.toWorld());
  layer.add(star);
  const { y } = star;
  // Fixed at the start: a target that moves during the flight is not followed.
  const end = layer.toLocal(target ?? rewardPlace("prestige"));
  tween(star)
    .to(0.2, { y: y + 70, scale: 0.75 * scale }, "sineOut")
    .to(0.2, { y: y - 30, scale: 0.6 * scale }, "sineIn")
    .delay(0.3)
    .to(0.4, { ...end, scale: 0.75 }, "sineIn")
    .call(() => {
      star.destroy();
      popShred(end.x, end.y, layer);
      // Runs before `RefreshPrestige` is dispatched, so listeners already find what the callback
      // has changed.
      callback?.();
      if (hasSound) SoundManager._ins.playEffect(SoundType.get_prestige_star);
      EventCenter.dispatchEvent(EventConst.RefreshPrestige, argument);
    })
    .start();
}
