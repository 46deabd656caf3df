import { Label, type Node, Sprite, stopTweens, tween, Widget } from "#engine";
import { Global } from "../state/Global.ts";
import { LoginData } from "../state/LoginData.ts";
import { getHeadMask } from "./heads.ts";
import { isVip } from "./vip.ts";

/** Puts an avatar frame on a head. */
export function setVipHeadMask(node: Node, frame: number) {
  const sprite = node.getComponent(Sprite);
  if (sprite) sprite.src = getHeadMask(frame);
}

function videoFace(isShare: boolean, useCard: boolean) {
  if (isShare) return "image/button/btn_share";
  if (isVip()) return "image/kit/pass_crown";
  // The space is part of the picture's name.
  return useCard ? "image/button/btn_videoCard " : "image/button/btn_video";
}

/** The icon of a rewarded-advert button: a video, what replaces it (a VIP's crown or a video card), or sharing. */
export function setVideoIcon(node: Node, isShare = false) {
  const { videoCard } = LoginData;
  const useCard = videoCard > 0 && !isShare && !isVip();
  const sprite = node.getComponent(Sprite);
  if (sprite) sprite.src = videoFace(isShare, useCard);
  const label = node.findComponent(Label);
  if (!label) return;
  label.string = `(${videoCard})`;
  label.node.active = useCard;
}

/** How far what fills the top of the screen keeps from its edge, to stay below the phone's notch. */
export const topEdge = () => (Global.isNotchMobile ? 70 : 0);

/** Moves a node at the top edge below the phone's notch. */
export function fitLiuhaiping(node: Node, distance = 90) {
  const widget = node.getComponent(Widget);
  if (!Global.isNotchMobile || !widget) return;
  widget.margins.top = (widget.margins.top ?? 0) + (distance || 90);
}

/** Bounces a node to show that its value has changed. */
export function showChangeEffect(node: Node) {
  stopTweens(node);
  tween(node).to(0.2, { scale: 1.2 }, "quadOut").to(0.1, { scale: 1 }).start();
}
