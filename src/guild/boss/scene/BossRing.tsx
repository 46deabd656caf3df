/*
 * Draws the ring of cells and keeps it in step with the record. An item is a child of its cell's
 * node, so it is looked up there and not in a list of its own. After a roll, `showCells` compares
 * the record with a copy from before it and either refreshes a cell in place or animates its
 * change. The remaining methods serve the roll and the intro: step numbers, the lit path and the
 * cells popping in.
 */
import { Component, Node, Sprite, tween } from "#engine";
import { bossPicture, getEventItemObj, getOctopusEventLevel } from "../items.ts";
import { cellPlace } from "../places.ts";
import { guildOctopusData } from "../record.ts";
import type { GuildOctopusRecord } from "../wire.ts";
import { cellAfter, OctopusEventType, ringLength } from "../wireKinds.ts";
import { GuildOctopusDropItem } from "./GuildOctopusDropItem.tsx";

const longestRoll = 6;
const dropDelay = 1;

/** The cells and the items on them. Cells count from 1. */
export class BossRing extends Component {
  /**
   * Built once and reused by every redraw. A smaller y gets a larger order: y 50 gives -50, y -50
   * gives 50.
   */
  private cells = Array.from({ length: ringLength }, (_, index) => {
    const place = cellPlace(index + 1);
    return (
      <Sprite
        name={`grid_${index + 1}`}
        src={getEventItemObj(OctopusEventType.Space).gridImage}
        {...place}
        order={-place.y}
      >
        <Sprite name="step" src={bossPicture("main/step")} y={6} active={false} />
      </Sprite>
    );
  });

  override render() {
    return <Node name="GridNode">{this.cells}</Node>;
  }

  cellNode(cell: number) {
    return this.cells[cell - 1]!;
  }

  /**
   * Finds nothing on an empty cell, so callers must allow for that.
   */
  itemOn(cell: number) {
    return this.cellNode(cell).findComponent(GuildOctopusDropItem);
  }

  /** Shows the record's cells, animating what differs from `before`. */
  showCells(before: GuildOctopusRecord) {
    for (const [index, { type }] of guildOctopusData.stepList.slice(0, ringLength).entries()) {
      // An event that the old record lacks counts as level 0. When the record is compared with
      // itself, as in `begin`, each type matches and no cell is animated.
      if (type === before.stepList[index]?.type) this.redraw(index + 1, type, before.events[type]?.lvl ?? 0);
      else this.change(index + 1, type);
    }
  }

  private redraw(cell: number, kind: OctopusEventType, oldLevel: number) {
    const item = this.itemOn(cell);
    this.paint(cell, kind);
    if (kind === OctopusEventType.Space) item?.removeItemImmediately();
    else if (item) item.updateItem(kind, getOctopusEventLevel(kind) !== oldLevel);
    else this.addItem(cell, kind);
  }

  private change(cell: number, kind: OctopusEventType) {
    // The picture is swapped while the cell is smallest, 0.35 seconds in, which hides the jump.
    // The old item is gone by then.
    tween(this.cellNode(cell))
      .delay(0.2)
      .to(0.15, { scale: 0.8 })
      .call(() => this.paint(cell, kind))
      .to(0.15, { scale: 1 }, "backOut")
      .start();
    this.itemOn(cell)?.removeItemImmediately();
    if (kind !== OctopusEventType.Space) this.addItem(cell, kind).dropItem(dropDelay);
  }

  private paint(cell: number, kind: OctopusEventType) {
    this.cellNode(cell).getComponent(Sprite)!.src = getEventItemObj(kind).gridImage;
  }

  private addItem(cell: number, kind: OctopusEventType) {
    const item = GuildOctopusDropItem.create(kind);
    this.cellNode(cell).add(item.node);
    return item;
  }

  /** Lets the items within reach show how far they are. */
  showStepNumbers(from: number, layer: Node) {
    for (let steps = 1; steps <= longestRoll; steps++) this.itemOn(cellAfter(from, steps))?.showTipStep(steps, layer);
  }

  hideStepNumbers() {
    // Searches the whole ring, so it does not matter where the walker stood when the numbers were
    // shown.
    for (const item of this.node.findComponents(GuildOctopusDropItem)) item.hideTipStep();
  }

  markPath(from: number, steps: number) {
    // For 3 steps the next three cells light up after 0, 0.1 and 0.2 seconds.
    for (let step = 0; step < Math.min(steps, longestRoll); step++) {
      const mark = this.cellNode(cellAfter(from, step + 1)).find("step")!;
      Object.assign(mark, { active: true, scale: 0 });
      tween(mark)
        .delay(step * 0.1)
        .to(0.1, { scale: 1 })
        .start();
    }
  }

  /** Pops the cells in along both sides; calls back when the two arms have met. */
  popIn(done: () => void) {
    for (const [index, cell] of this.cells.entries()) {
      cell.scale = 0;
      // Cell 1 starts at once, its two neighbours both after 0.1 seconds, and the opposite cell
      // last. That cell calls `done`, so `ringLength` must be even for an index to equal its half.
      tween(cell)
        .delay(Math.min(index, ringLength - index) * 0.1)
        .to(0.3, { scale: 1 }, "backOut")
        .call(() => index === ringLength / 2 && done())
        .start();
    }
  }
}
