import { type Node, stage, type Vec2 } from "#engine";
import { Global } from "../../data/Global.ts";
import { ViewType } from "../../tables/ViewType.ts";
import { ComponentManager } from "../../view/ComponentManager.ts";
import { UIView } from "../../view/UIView.tsx";

/** Where a reward flies: its counter, or the upper edge when `node` is null. */
export interface Place extends Vec2 {
  node: Node | null;
}

const find = (view: ViewType, name: string) => ComponentManager._ins.find(view, name);

/** The close buttons of panels that hide the counters; rewards fly to them instead. */
const exits: [view: ViewType, button: string][] = [
  [ViewType.SlingshotView, "closeBtn"],
  [ViewType.BestMayorView, "closeBtn"],
  [ViewType.ParkingView, "closeBtn"],
  [ViewType.GuildMainView, "closeBtn"],
  [ViewType.CardGiftView, "closeBtn"],
  [ViewType.RankZoneView, "eCloseBtn"],
  [ViewType.FruitOrderView, "BtnClose"],
  [ViewType.NewDiceView, "eCloseBtn"],
];

function exit(): Node | null {
  const open = exits.find(([view]) => UIView._ins.isShow(view));
  return open ? find(...open) : null;
}

/**
 * The node that stands for a kind of reward. Views take part by naming their nodes: `goldIcon` of the resource bar,
 * `exploreBtn` of the main buttons, and so on.
 */
function counter(type: string): Node | null {
  const { MainButton, MenuTop, NewDiceView, SlingshotView, ParkingView } = ViewType;
  const isOpen = (view: ViewType) => UIView._ins.isShow(view);
  const has = (...parts: string[]) => parts.some((part) => type.includes(part));
  const onBoard = isOpen(NewDiceView);
  const hasMenu = !Global.isMenuHide;
  const explore = () => (hasMenu ? find(MainButton, "exploreBtn") : null);

  if (has("redBag")) return hasMenu && (onBoard || Global.islandActive) ? find(MainButton, "hallBtn") : exit();
  if (has("jigsaw", "nbJigsaw")) return hasMenu && onBoard ? exit() : explore();
  if (type === "gold") return find(MenuTop, "goldIcon") ?? find(NewDiceView, "goldIcon");
  if (type === "wood") return find(MenuTop, "woodIcon") ?? find(NewDiceView, "woodIcon") ?? exit();
  if (type === "diamond") return find(MenuTop, "diamondIcon") ?? find(NewDiceView, "diamondIcon") ?? exit();
  if (type === "prestige") return find(MenuTop, "prestigeIcon");
  if (type === "energy") {
    if (isOpen(ViewType.FruitOrderView) || !hasMenu) return exit();
    return onBoard ? find(NewDiceView, "eDiceNode") : Global.islandActive ? explore() : exit();
  }
  if (has("slingshotStone")) return find(SlingshotView, "stoneBtn") ?? exit();
  if (has("slingshotCard")) return find(SlingshotView, "refreshBtn") ?? exit();
  if (has("slingshot")) return find(SlingshotView, "exchangeBtn");
  if (has("guildCoin")) return isOpen(ViewType.GuildGoldWashView) ? null : find(ViewType.GuildMainView, "guildCoin");
  if (has("parkExpelCard")) return find(ParkingView, "expelCardNode") ?? exit();
  if (has("parkParts", "parkGas")) return find(ParkingView, "carsNode") ?? exit();
  if (has("fruit")) return find(NewDiceView, "FruitDepot");
  if (has("doubleGoldCard")) return onBoard ? find(NewDiceView, "diceBuffItem") : explore();
  if (type === "holidaySocks" || type === "holidaySnow" || has("christmas", "char_")) return explore();
  if (type === "heart") return find(ViewType.MergeView, "eHeartIcon");
  if (has("popularizeCoin")) return find(ViewType.PopularizeView, "popIcon");
  return null;
}

export function rewardPlace(type: string): Place {
  const node = counter(type);
  return { ...(node?.toWorld() ?? { x: stage.width / 2, y: stage.height - 40 }), node };
}
