import { clock, type Node, stopTweens, tween, type Vec2 } from "#engine";
import { UIView } from "../view/UIView.tsx";

interface Home {
  parent: Node;
  index: number;
  /** On the stage. */
  place: Vec2;
}

/** Where each icon stood before its offer opened. */
const homes = new WeakMap<Node, Home>();

/** Moves an offer's icon to the middle of the main screen, where the offer opens out of it. */
export function takeOut(icon: Node, middle: Node) {
  const { parent } = icon;
  if (!parent) return;
  homes.set(icon, { parent, index: icon.index, place: icon.toWorld() });
  middle.adopt(icon);
  tween(icon).to(0.3, { x: 0, y: 0 }, "sineIn").start();
}

/** Lets the icon fly back; `atOnce` puts it there. */
export function bringHome(icon: Node, atOnce: boolean) {
  const home = homes.get(icon);
  if (!home?.parent.isValid || !icon.isValid) return;
  const arrive = () => {
    if (!home.parent.isValid) return;
    home.parent.add(icon, Math.min(home.index, home.parent.children.length));
    icon.position = { x: 0, y: 0 };
  };
  homes.delete(icon);
  stopTweens(icon);
  if (atOnce || !icon.activeInTree) {
    arrive();
    icon.scale = 1;
    return;
  }
  const { clickBlock, effctTopNode } = UIView._ins;
  clickBlock.active = true;
  effctTopNode.active = true;
  clock.after(400, () => {
    clickBlock.active = false;
    effctTopNode.active = false;
  });
  effctTopNode.adopt(icon);
  tween(icon)
    .to(0.3, { ...effctTopNode.toLocal(home.place), scale: 0.5 }, "sineOut")
    .call(arrive)
    .to(0.1, { scale: 1 }, "backInOut")
    .start();
}
