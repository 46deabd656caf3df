import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { type Node, stage } from "#engine";
import { shownStep } from "#guide/machine/machine.ts";
import { guideView } from "../driver/guides.ts";
import { obstacleTo, shownNodes } from "../driver/screen.ts";

const allViews = Object.values(ViewType);

const shownViews = () => allViews.filter((view) => UIView._ins.isShow(view));

export const openViews = () => shownViews().map((view) => view.slice(view.lastIndexOf("/") + 1));

/** The guide's step that the player sees: while another view lies over its target, it waits unseen. */
export const seenStep = () => (guideView()?.node.opacity ? shownStep() : null);

const numbers = new WeakMap<Node, number>();
let lastNumber = 0;

/** Names the open views by their nodes, so that ten pop-ups of one kind in a row are ten screens. */
export const openings = () =>
  shownViews().map((view) => {
    const node = UIView._ins.getView(view);
    if (node && !numbers.has(node)) numbers.set(node, ++lastNumber);
    return node && numbers.get(node);
  });

/** The nodes with a touch listener, from the front one that covers the screen on. Some of them may be covered too. */
export function listening(): Node[] {
  const nodes = shownNodes().filter((node) => node.touchListeners?.some(({ watch }) => !watch));
  return nodes.slice(Math.max(nodes.findLastIndex(coversAll), 0));
}

function coversAll(node: Node) {
  if (node.width < stage.width || node.height < stage.height) return false;
  const swallows = node.touchListeners?.some(({ watch, hit, swallow = true }) => !watch && !hit && swallow === true);
  return swallows && node.hit({ x: 1, y: 1 }) && node.hit({ x: stage.width - 1, y: stage.height - 1 });
}

/** Whether the bare town shows, and its buttons can be tapped. */
export function isHome() {
  const buttons = UIView._ins.getView(ViewType.MainButton);
  if (!buttons || shownStep() || !UIView._ins.isHideAllView()) return false;
  return listening().some((node) => buttons.contains(node) && !obstacleTo(node));
}

export function pathOf(node: Node | null): string {
  if (!node?.parent || node.name.endsWith("Layer")) return "";
  return [pathOf(node.parent), node.name].filter(Boolean).join("/");
}
