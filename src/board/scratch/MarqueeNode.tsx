/*
 * Scrolls rows upwards behind a mask, one winner at a time, in rounds. `run` fills the rows, plays
 * one tween chain and is called again at its end; enabling starts from the first winner, and
 * disabling stops the tweens.
 */
import { Component, Mask, Node, RichText, stopTweens, tween, use } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";

const rowCount = 3;
const rowHeight = 44;

/** A ticker of recent diamond winners. */
export class MarqueeNode extends Component {
  private content!: Node;
  private rows: RichText[] = [];
  /** The winner in the first row. */
  private index = 0;

  override render() {
    const rows = Array.from({ length: rowCount }, (_, row) => (
      <Node y={-row * rowHeight}>
        <RichText ref={(text) => this.rows.push(text)} fontSize={26} color={0xffe65c} />
      </Node>
    ));
    return (
      <Node size={[500, rowHeight]} components={[use(Mask)]}>
        <Node name="Content" ref={(content) => (this.content = content)}>
          {rows}
        </Node>
      </Node>
    );
  }

  override onEnable() {
    this.index = 0;
    this.run();
  }

  /**
   * Stops the fades as well as the scroll, whose last call would otherwise start another round.
   */
  override onDisable() {
    for (const node of [this.content, ...this.content.children]) stopTweens(node);
  }

  /** Shows one row after the other; the last one stands first in the next round. */
  private run() {
    const { content, rows } = this;
    const list = QipanInfoData.lottery.marquee;
    const filled = Math.min(rowCount, list.length);
    for (let row = 0; row < filled; row++) {
      // With 5 winners and an index of 4, the rows hold winners 4, 0 and 1.
      const { name, diamond } = list[(this.index + row) % list.length]!;
      Object.assign(rows[row]!, { text: "lottery3", values: { 1: name, 2: diamond } });
    }
    // The jump back to the top does not show, since the first row now holds the winner that was
    // visible last.
    content.y = 0;
    for (const [row, node] of content.children.entries()) node.opacity = row ? 0 : 255;
    if (filled < 2) return;
    const scroll = tween(content);
    for (let row = 1; row < filled; row++) {
      scroll
        .delay(2)
        .call(() => {
          tween(content.children[row]!).to(0.9, { opacity: 255 }).start();
          tween(content.children[row - 1]!)
            .to(0.9, { opacity: 0 })
            .start();
        })
        .to(1, { y: row * rowHeight });
    }
    scroll.call(() => {
      // Moves on by one less than the filled rows: with 5 winners the rounds start at 0, 2, 4, 1.
      this.index = (this.index + filled - 1) % list.length;
      this.run();
    });
    scroll.start();
  }
}
