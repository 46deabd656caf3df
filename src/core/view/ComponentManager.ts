import type { Component, Node } from "#engine";
import { ViewType } from "../tables/ViewType.ts";
import { UIView } from "./UIView.tsx";

/**
 * The classes of the main screen's long-lived parts. Each feature declares its own, so that others may use it:
 *
 *     declare module "#core/view/ComponentManager.ts" {
 *       interface LiveComponents {
 *         MenuTop: MenuTop;
 *       }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface LiveComponents {}

type Live<Name extends string> = Name extends keyof LiveComponents ? LiveComponents[Name] : Component;

/** The registry of the main screen's long-lived parts; null for one that does not exist now. */
export class ComponentManager {
  static readonly _ins = new ComponentManager();

  /** Both are set by the town. */
  IslandScene: Live<"IslandScene"> | null = null;
  IslandComponent: Live<"IslandComponent"> | null = null;

  get MenuTop() {
    return UIView._ins.getViewComponent<Live<"MenuTop">>(ViewType.MenuTop);
  }

  get MainButton() {
    return UIView._ins.getViewComponent<Live<"MainButton">>(ViewType.MainButton);
  }

  get NewDiceView() {
    return UIView._ins.getViewComponent<Live<"NewDiceView">>(ViewType.NewDiceView);
  }

  /** A visible node of an open view, by its name. */
  find(view: ViewType, name: string): Node | null {
    const root = UIView._ins.getView(view);
    if (!root?.activeInTree) return null;
    for (const node of root.walk()) if (node.name === name && node.activeInTree) return node;
    return null;
  }
}
