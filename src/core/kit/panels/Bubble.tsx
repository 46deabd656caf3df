import { Component, clamp, Layout, Node, Sprite, stage } from "#engine";
import { Ground } from "./Ground.tsx";

/** How far the tail reaches over the thing that it points at, and the bubble's distance from the screen's edge. */
const overlap = 12;
const edge = 16;

/** A speech bubble that explains a thing on the screen. */
export class Bubble extends Component {
  /** The height at the top of the screen that it leaves free. */
  roof = 0;
  private body!: Layout;
  private tail!: Node;

  override render() {
    return (
      // The view stack animates a node of this name; here it grows from the tip of the tail.
      <Node name="effectNode">
        <Layout ref={(body) => (this.body = body)} type="column" align="center" spacing={10} padding={26} />
        <Sprite ref={(tail) => (this.tail = tail.node)} src="image/kit/info_tail" />
      </Node>
    );
  }

  /** Shows the lines in a column and points at a node. */
  show(target: Node, lines: (Node | "" | undefined)[]) {
    const { body, tail, node } = this;
    body.node.removeChildren();
    body.node.add(<Ground src="image/kit/info" />);
    for (const line of lines) if (line) body.node.add(line);
    body.refresh();

    const { x, y, width, height } = target.worldBox;
    const { width: wide, height: high } = body.node;
    const isAbove = y + height + high + 40 < stage.height - this.roof;
    const middle = clamp(x + width / 2, edge + 50, stage.width - edge - 50);
    node.position = node.parent!.toLocal({ x: middle, y: isAbove ? y + height - overlap : y + overlap });
    const side = isAbove ? 1 : -1;
    tail.y = side * 17;
    tail.scaleY = side;
    body.node.y = side * (30 + high / 2);
    body.node.x = clamp(0, edge + wide / 2 - middle, stage.width - edge - wide / 2 - middle);
  }
}
