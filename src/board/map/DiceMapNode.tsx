import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, Component, instantiate, Node, Sprite, type Touch, tween, use } from "#engine";
import { cellKindOf } from "../cellKinds.ts";
import { getDropItemObj, QipanInfoData } from "../model/DiceProxy.ts";
import { TargetStealHead } from "../safes/TargetStealHead.tsx";
import type { DiceGridType } from "../wire.ts";
import { DiceDescView } from "./DiceDescView.tsx";
import { DiceDropItem } from "./DiceDropItem.tsx";
import { cellPlaces, mapHeight, mapWidth, treePlaces } from "./places.ts";

const image = (name: string) => `image/dice/map/images/${name}`;
export const mapPictures = ["image/dice/map/north", "image/dice/map/south", image("grid_space")];

/** How far a cell's lower edge lies under its place. */
const foot = 46;
/** Where a thing lies on a cell, over its lower edge. */
const surface = 56;

/** The board's map: 62 cells, and trees that sway when touched. */
export class DiceMapNode extends Component {
  gridNode!: Node;
  /** Holds the trees and the figure; lower ones are drawn in front. */
  standing!: Node;
  effectNode!: Node;
  mapEffectNode!: Node;
  /** Explains cells. The board shows it above its buttons, which would cover the words. */
  readonly notes = <Node name="Notes" />;
  private grids: Node[] = [];
  /** What was last drawn on each cell. */
  private kinds: DiceGridType[] = [];
  private trees: Node[] = [];
  private swaying = new Set<Node>();

  override render() {
    const order = cellPlaces.map((_, index) => index).sort((one, other) => cellPlaces[other]![1] - cellPlaces[one]![1]);
    for (const index of order) {
      const [x, y] = cellPlaces[index]!;
      this.grids[index] = (
        <Sprite name={`grid_${index + 1}`} src={image("grid_space")} x={x} y={y - foot} anchor={[0.5, 0]} />
      );
    }
    this.trees = treePlaces.map(([kind, x, y], index) => (
      <Sprite name={`adorn_tree_${index + 1}`} src={image(`adorn_tree_${kind}`)} x={x} y={y} anchor={[0.47, 0.13]} />
    ));
    return (
      <Node size={[mapWidth, mapHeight]} touch={{ move: (touch) => this.sway(touch), watch: true }} apart>
        <Sprite src="image/dice/map/north" anchor={[0.5, 0]} />
        <Sprite src="image/dice/map/south" anchor={[0.5, 1]} />
        <Node name="GridNode" ref={(node) => (this.gridNode = node)}>
          {order.map((index) => this.grids[index])}
        </Node>
        <Node name="Adorns_1" ref={(node) => (this.standing = node)}>
          {this.trees}
        </Node>
        <Node name="EffectNode" ref={(node) => (this.effectNode = node)} />
        <Node name="MapEffectNode" ref={(node) => (this.mapEffectNode = node)} />
      </Node>
    );
  }

  override onLoad() {
    this.sortStanding();
    this.updateGrid(true);
    const safes = this.grids[QipanInfoData.qipan.indexOf("steal")];
    if (!safes) return;
    // The victim's head covers the cell, and answers for it.
    const button = use(Button, { onClick: () => this.explain(safes, "steal"), swallow: false });
    const place = { x: safes.x, y: safes.y + surface + 130 };
    this.effectNode.add(<TargetStealHead {...place} size={[170, 190]} components={[button]} />);
  }

  // --- Cells ---

  /** The node of a cell; after the last one comes the first. */
  getGridByNum(number: number): Node {
    const { length } = this.grids;
    return this.grids[(number - 1 + length) % length]!;
  }

  getGridsCnt() {
    return this.grids.length;
  }

  /** Draws the cells whose kind has changed. Items fall onto them, except at the first drawing. */
  updateGrid(isFirst = false) {
    for (const [index, kind] of QipanInfoData.qipan.entries()) {
      const grid = this.grids[index];
      if (!grid) continue;
      if (kind !== this.kinds[index]) {
        this.kinds[index] = kind;
        this.drawGrid(grid, index, isFirst);
      }
      grid
        .find("DiceDropItem")
        ?.getComponent(DiceDropItem)
        ?.updateGoldStatus(LoginData.doubleGoldCard > 0);
    }
  }

  private drawGrid(grid: Node, index: number, isFirst: boolean) {
    const kind = this.kinds[index]!;
    const { skin, icon, explanation } = cellKindOf(kind);
    // The trail begins on a green cell, whatever lies there.
    grid.getComponent(Sprite)!.src = image(`grid_${index ? skin : "green"}`);
    this.drawIcon(grid, icon);
    grid.find("DiceDropItem")?.getComponent(DiceDropItem)?.removeItem(this.effectNode);
    if (getDropItemObj(kind).des) this.layItem(grid, kind, isFirst);
    let button = grid.getComponent(Button);
    if (!button) {
      button = use(Button, { pressedScale: 0.9, swallow: false });
      grid.addComponent(button);
    }
    // Gold and wood speak for themselves: such a cell only dips.
    button.onClick = explanation ? () => this.explain(grid, kind) : null;
  }

  private drawIcon(grid: Node, icon: string | undefined) {
    const src = icon ? image(`icon_${icon}`) : "";
    const known = grid.find("icon")?.getComponent(Sprite);
    if (known) known.src = src;
    else if (src) grid.add(<Sprite name="icon" src={src} anchor={[0.5, 0]} />, 0);
  }

  private layItem(grid: Node, kind: DiceGridType, isFirst: boolean) {
    const item = instantiate(DiceDropItem);
    item.node.y = surface;
    grid.add(item.node);
    item.updateItem(kind);
    if (isFirst) return;
    UIView._ins.showView(ViewType.TipDrupItemView, LayerType.uiLayer, { data: kind, ignoreLoading: true });
    item.dropItem(1);
  }

  private explain(grid: Node, kind: DiceGridType) {
    const layer = this.notes;
    let view = layer.find(grid.name)?.getComponent(DiceDescView);
    if (!view) {
      view = instantiate(DiceDescView);
      view.node.name = grid.name;
      layer.add(view.node);
    }
    view.explain(grid, kind);
  }

  // --- Scenery ---

  /** To be called when the figure has moved. */
  sortStanding() {
    this.standing.sort((node) => -node.y);
  }

  private sway(touch: Touch) {
    const angle = touch.x < touch.last.x ? 6 : -6;
    for (const tree of this.trees) {
      if (this.swaying.has(tree) || !tree.hit(touch)) continue;
      this.swaying.add(tree);
      tween(tree)
        .to(0.2, { angle }, "sineOut")
        .to(0.4, { angle: 0 }, "elasticOut")
        .call(() => this.swaying.delete(tree))
        .start();
    }
  }
}
