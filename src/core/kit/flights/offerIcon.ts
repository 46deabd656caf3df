import { Node, stopTweens, tween, type Vec2 } from "#engine";
import { UIView } from "../../view/UIView.tsx";
import { coverTouches } from "../locks/coverTouches.tsx";

interface Home {
  /** Keeps the icon's place among its neighbours. */
  gap: Node;
  /** On the stage. */
  place: Vec2;
}

const homes = new WeakMap<Node, Home>();

/** Moves an offer's icon to the middle of the main screen, where the offer opens out of it. */
export function takeOut(icon: Node, middle: Node) {
  const { parent, index } = icon;
  if (!parent || homes.has(icon)) return;
  const gap = new Node("gap");
  gap.active = false;
  homes.set(icon, { gap, place: icon.toWorld() });
  middle.adopt(icon);
  parent.add(gap, index);
  tween(icon).to(0.3, { x: 0, y: 0 }, "sineIn").start();
}

/** Lets the icon fly back; `atOnce` puts it there. */
export function bringHome(icon: Node, atOnce: boolean) {
  const home = homes.get(icon);
  if (!home || !icon.isValid) return;
  const { gap, place } = home;
  const arrive = () => {
    // Its column was destroyed meanwhile, and the icon would have been too.
    if (!gap.isValid) return icon.destroy();
    homes.delete(icon);
    gap.parent?.add(icon, gap.index);
    gap.destroy();
    icon.position = { x: 0, y: 0 };
  };
  stopTweens(icon);
  if (atOnce || !gap.isValid || !icon.activeInTree) {
    arrive();
    icon.scale = 1;
    return;
  }
  const { effctTopNode } = UIView._ins;
  coverTouches(gap.parent ?? effctTopNode, 0.4);
  effctTopNode.adopt(icon);
  tween(icon)
    .to(0.3, { ...effctTopNode.toLocal(place), scale: 0.5 }, "sineOut")
    .call(arrive)
    .to(0.1, { scale: 1 }, "backInOut")
    .start();
}
