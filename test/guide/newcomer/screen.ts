import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { Node } from "#engine";
import { middleOf, obstacleTo, shownNodes } from "../../driver/screen.ts";
import type { Game } from "../../driver.ts";

const viewNames = new Set(Object.keys(ViewType));
/** Always there, or gone by themselves without covering anything. */
const backdrop = [
  ...["MainButton", "MenuTop", "UserID", "NewGuideNode"],
  ...["VideoNewday", "NewGoalComplete", "RankUpView", "ComReward3", "TipDrupItem"],
];

/** The open views that a player has to deal with, the front one last. */
export const openViews = () =>
  Object.values(UIView._ins.layerMap)
    .flatMap((layer) => layer.children)
    .filter(({ active, name }) => active && viewNames.has(name) && !backdrop.includes(name));

export const tappableIn = (view: Node) =>
  shownNodes(view).filter((node) => node.touchListeners?.some(({ watch }) => !watch) && !obstacleTo(node));

/** Taps the first of these that can be tapped now; returns whether there was one. */
export async function press(game: Game, within: Node, ...paths: string[]): Promise<boolean> {
  const node = paths.flatMap((path) => game.findAll(path, within)).find((one) => !obstacleTo(one));
  if (node) await game.tapAt(middleOf(node)!);
  return Boolean(node);
}

/** Taps a view's way out, or else its backdrop. */
export async function leave(game: Game, view: Node) {
  const exit = tappableIn(view).findLast(({ name }) => /close|back$|cancel$|skip/i.test(name));
  await game.tapAt(exit ? middleOf(exit)! : { x: 10, y: 10 });
}
