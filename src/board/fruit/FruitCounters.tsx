import { Caption, colours, Fit } from "#core/kit/index.ts";
import { Component, type Label, Node, Sprite, tween, use } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { fruitIcon } from "./FruitBoxItem.tsx";

/** How much of each fruit the player has. */
export class FruitCounters extends Component {
  private labels: Label[] = [];

  override render() {
    return (
      <Node size={[720, 60]}>
        {[1, 2, 3, 4].map((id) => (
          <Sprite src="image/kit/pill" size={[150, 52]} x={(id - 2.5) * 176 + 6}>
            <Sprite src={fruitIcon(id)} fit={[62, 62]} x={-58} />
            <Caption
              name={`FruitCnt${id}`}
              ref={(label) => this.labels.push(label)}
              x={18}
              outlineColor={colours.pillEdge}
              components={[use(Fit, { width: 84 })]}
            />
          </Sprite>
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
