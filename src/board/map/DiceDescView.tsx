import { Ground, Line, Name } from "#core/kit/index.ts";
import { Component, clamp, Layout, Node, Sprite, stopTweens, tween } from "#engine";
import { cellKindOf } from "../cellKinds.ts";
import type { DiceGridType } from "../wire.ts";
import { mapWidth } from "./places.ts";

/** The minimum distance between a bubble and the map's edge. */
const edge = 12;

/** Explains a cell; its tail stands at the origin. Once open, any touch closes it. */
export class DiceDescView extends Component {
  private viewNode!: Node;
  private body!: Layout;
  private maskNode = (
    <Node name="maskNode" active={false} touch={{ watch: true, hit: () => true, start: () => this.effectOut() }} />
  );

  override render() {
    return (
      <Node>
        {this.maskNode}
        <Node name="viewNode" ref={(node) => (this.viewNode = node)}>
          <Layout
            ref={(body) => (this.body = body)}
            type="row"
            align="center"
            spacing={14}
            padding={20}
            anchor={[0.5, 0]}
            y={28}
          >
            <Ground src="image/kit/info" />
          </Layout>
          <Sprite src="image/kit/info_tail" y={17} />
        </Node>
      </Node>
    );
  }

  /** `x` is where the bubble stands on the map, whose edges it keeps clear of. */
  initView(kind: DiceGridType, x: number) {
    const { body } = this;
    const [name, des] = cellKindOf(kind).explanation ?? [];
    body.node.add(<Sprite name="iconSpr" src={`image/dice/map/images/tip/dice_desc_${kind}`} size={[100, 100]} />);
    body.node.add(
      <Layout type="column" align="start" spacing={6}>
        <Name name="nameLab" text={name} />
        <Line name="descLab" text={des} fontSize={28} maxWidth={350} />
      </Layout>,
    );
    body.refresh();
    const most = mapWidth / 2 - edge - body.node.width / 2;
    body.node.x = clamp(x, -most, most) - x;
  }

  effectIn() {
    const { node, viewNode } = this;
    node.active = true;
    stopTweens(viewNode);
    viewNode.scale = 0;
    tween(viewNode)
      .to(0.4, { scale: 1 }, "backOut")
      .call(() => (this.maskNode.active = true))
      .start();
  }

  private effectOut() {
    const { node, viewNode } = this;
    this.maskNode.active = false;
    stopTweens(viewNode);
    tween(viewNode)
      .to(0.4, { scale: 0 }, "sineOut")
      .call(() => {
        node.active = false;
      })
      .start();
  }
}
