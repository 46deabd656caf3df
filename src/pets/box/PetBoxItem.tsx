/*
 * Lays out a fixed number of cells side by side and fills them from a slice of boxes. The cells
 * are built once and start hidden, so a row can be reused for other boxes.
 */
import { Component, Layout } from "#engine";
import { PetBoxCell } from "./PetBoxCell.tsx";
import type { BoxState, PetBoxConfig } from "./wire.ts";

export const boxesPerRow = 3;

/** A row of up to three boxes. */
export class PetBoxItem extends Component {
  private readonly cells: PetBoxCell[] = [];

  override render() {
    return (
      <Layout name="PetBoxItem" type="row" spacing={12} align="center" height={360}>
        {Array.from({ length: boxesPerRow }, () => (
          <PetBoxCell ref={(cell) => this.cells.push(cell)} active={false} />
        ))}
      </Layout>
    );
  }

  init(boxes: PetBoxConfig[], state: BoxState) {
    for (const [index, cell] of this.cells.entries()) {
      const box = boxes[index];
      // A slice of two boxes fills two cells and hides the third. A cell is filled before it is
      // shown, because its event handlers need its box.
      if (box) cell.init(box, state);
      cell.node.active = Boolean(box);
    }
  }
}
