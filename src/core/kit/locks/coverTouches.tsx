import { clock, fill, Node } from "#engine";
import { UIView } from "../../view/UIView.tsx";
import { hold, type Owner, type Release } from "./hold.ts";

const name = "clickBlock";
/** Milliseconds between two checks whether the owner's code has failed under a cover. */
const faultCheck = 3000;

/**
 * Blocks all touches until it is released, its owner leaves the screen, or `seconds` have passed. Each call makes its
 * own cover, so callers cannot release each other's.
 */
export function coverTouches(owner: Owner, seconds?: number): Release {
  const release = holdCover(
    owner,
    UIView._ins.layerMap.highestLayer.add(<Node name={name} margins={fill} touch={{}} />),
  );
  // A timer of NaN would never run.
  if (seconds !== undefined) clock.after(seconds * 1000 || 0, release);
  return release;
}

/** Destroys a cover when the hold ends, or when a callback of its owner has thrown, which may have been to release it. */
export function holdCover(owner: Owner, cover: Node): Release {
  const node = owner instanceof Node ? owner : owner.node;
  const hasFailed = () => [...node.walk()].some((part) => part.hasFailed);
  const watch = clock.every(faultCheck, () => hasFailed() && release());
  const release = hold(owner, () => {
    clock.cancel(watch);
    cover.destroy();
  });
  return release;
}

/** Whether any cover is up. */
export const isCovered = () => UIView._ins.layerMap.highestLayer.find(name) !== null;
