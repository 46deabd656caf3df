import { ViewType } from "#core/tables/ViewType.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { UIView } from "#core/view/UIView.tsx";
import type { Component, Node } from "#engine";

/** Finds a step's target. It may be called again while the target is missing, so it changes nothing. */
export type Target = () => Node | null | undefined;

type ViewName = keyof typeof ViewType;

/**
 * A visible node of an open view. A name in the path is the first such node anywhere below; a number is that row of a
 * list, or else that visible child.
 */
export const at =
  (view: ViewName, ...path: (string | number)[]): Target =>
  () =>
    path.reduce<Node | null | undefined>(
      (node, part) => node && below(node, part),
      UIView._ins.getView(ViewType[view]),
    );

function below(node: Node, part: string | number) {
  if (typeof part === "string") return [...node.walk()].find(({ name, activeInTree }) => activeInTree && name === part);
  const list = node.getComponent(BaseList);
  return list ? list.getItemByIndex(part) : node.children.filter(({ active }) => active)[part];
}

/** The first of several targets that is there. */
export const either =
  (...targets: Target[]): Target =>
  () =>
    targets.map((target) => target()).find(Boolean);

/** What a view may offer to its guide. */
interface GuidedView extends Component {
  /** Starts the view's own hint for a step, such as a swiping finger. */
  startGuideFinger?(step: number): void;
  /** For a target that depends on the view's data. */
  getGuideNode?(): Node | null;
}

const guided = (view: ViewName) => UIView._ins.getViewComponent<GuidedView>(ViewType[view]);

/** The node that a view's `getGuideNode` returns. */
export const chosenBy =
  (view: ViewName): Target =>
  () =>
    guided(view)?.getGuideNode?.();

/** For a step that uses the view's own hint instead of the guide's finger. */
export const ownFinger = (view: ViewName, step: number) => ({
  IsFinger: false,
  hasOwnFinger: true,
  onShow: () => guided(view)?.startGuideFinger?.(step),
});

export const goalCard = at("MainButton", "newGoalNode", "Info");
export const exploreButton = at("MainButton", "menu_btn_explore");
/** A row of the explore hub, named after its activity. */
export const exploreRow = (activity: string) => at("SelectWayView", activity, "eBtnNode");
