import { Node } from "#engine";
import { UIView } from "../../view/UIView.tsx";

const groups = new WeakSet<Node>();

/** Holds what flies to its counter. It is on the top layer, so the calling view may close meanwhile. */
export function flightGroup(name: string): Node {
  const group = UIView._ins.layerMap.topLayer.add(<Node name={name} />);
  groups.add(group);
  return group;
}

export const isRewardFlying = () => UIView._ins.layerMap.topLayer.children.some((node) => groups.has(node));
