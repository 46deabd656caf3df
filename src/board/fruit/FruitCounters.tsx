/*
 * Shows the four fruit counts in a row and animates what is spent. `show` writes the stored counts
 * at once. `spend` compares new counts with the stored ones, floats the difference, and rewrites a
 * label from the shared record only when its pill has finished pulsing, so the new record must be
 * stored by then.
 */
import { Caption, Counter, colours } from "#core/kit/index.ts";
import { Component, type Label, Node, Sprite, tween } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { fruitIcon } from "./FruitBoxItem.tsx";

/** How much of each fruit the player has. */
export class FruitCounters extends Component {
  /**
   * Filled in the order of rendering, so index 0 belongs to fruit 1, as in `bags`.
   */
  private labels: Label[] = [];

  override render() {
    return (
      <Node size={[720, 60]}>
        {[1, 2, 3, 4].map((id) => (
          <Counter
            type={`fruit${id}`}
            labelName={`FruitCnt${id}`}
            labelRef={(label) => this.labels.push(label)}
            width={150}
            x={(id - 2.5) * 176 + 6}
          />
        ))}
      </Node>
    );
  }

  show() {
    for (const index of this.labels.keys()) this.showCount(index);
  }

  private showCount(index: number) {
    this.labels[index]!.string = String(QipanInfoData.fruit.bags[index] ?? 0);
  }

  /** Floats what is used up. Call it before the record takes the new counts. */
  spend(bags: number[]) {
    for (const [index, { node }] of this.labels.entries()) {
      const before = QipanInfoData.fruit.bags[index] ?? 0;
      // With 12 stored and 7 new, 5 are used and -5 floats up. A missing new count gives 0, and a
      // gain is negative; both are skipped.
      const used = before - (bags[index] ?? before);
      if (used <= 0) continue;
      const pill = node.parent!;
      const lost = this.node.add(
        <Node name="FruitLost" x={pill.x} y={30}>
          <Sprite name="icon" src={fruitIcon(index + 1)} fit={[48, 48]} x={-28} />
          <Caption name="cnt" string={`-${used}`} x={28} fontSize={36} outlineColor={colours.redEdge} />
        </Node>,
      );
      tween(pill)
        .to(0.1, { scale: 1.3 })
        .to(0.1, { scale: 1 })
        .call(() => this.showCount(index))
        .start();
      tween(lost)
        .to(0.4, { y: 130, opacity: 0 })
        .call(() => lost.destroy())
        .start();
    }
  }
}
