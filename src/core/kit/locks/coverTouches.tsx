import { clock, fill, Node } from "#engine";
import { UIView } from "../../view/UIView.tsx";
import { hold, type Owner, type Release } from "./hold.ts";

const name = "clickBlock";

/**
 * Blocks all touches until it is released, its owner leaves the screen, or `seconds` have passed. Each call makes its
 * own cover, so callers cannot release each other's.
 */
export function coverTouches(owner: Owner, seconds?: number): Release {
  const cover = UIView._ins.layerMap.highestLayer.add(<Node name={name} margins={fill} touch={{}} />);
  const release = hold(owner, () => cover.destroy());
  if (seconds !== undefined) clock.after(seconds * 1000, release);
  return release;
}

/** Whether any cover is up. */
export const isCovered = () => UIView._ins.layerMap.highestLayer.find(name) !== null;
