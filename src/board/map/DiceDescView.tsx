/*
 * Shows a bubble that explains a cell, and moves it along with that cell in every frame.
 * Explaining fills the bubble and scales it up; only when it is fully open does the mask begin to
 * take the touch that scales it down again.
 */
import { Bubble, Line, Name, panelTop } from "#core/kit/index.ts";
import { Component, Layout, Node, Sprite, stopTweens, tween } from "#engine";
import { cellKindOf } from "../cellKinds.ts";
import type { DiceGridType } from "../wire.ts";

/** Explains a cell in a bubble. Once open, any touch closes it. */
export class DiceDescView extends Component {
  private cell!: Node;
  private bubble!: Bubble;
  /**
   * It accepts a touch at any point, so it needs no size.
   */
  private maskNode = (
    <Node name="maskNode" active={false} touch={{ watch: true, hit: () => true, start: () => this.effectOut() }} />
  );

  override render() {
    return (
      <Node>
        {this.maskNode}
        <Bubble ref={(bubble) => (this.bubble = bubble)} />
      </Node>
    );
  }

  /** The map may glide on under it, after the figure. */
  override update() {
    this.node.position = this.node.parent!.toLocal(this.cell.toWorld());
  }

  /**
   * The node must already have a parent, and this must run before the first frame, because
   * `update` needs both parent and cell.
   */
  explain(cell: Node, kind: DiceGridType) {
    this.cell = cell;
    this.update();
    const [name, des] = cellKindOf(kind).explanation ?? [];
    // The resource bar covers the top of the map.
    this.bubble.roof = panelTop();
    this.bubble.show(cell, [
      <Layout type="row" align="center" spacing={14}>
        <Sprite name="iconSpr" src={`image/dice/map/images/tip/dice_desc_${kind}`} size={[100, 100]} />
        <Layout type="column" align="start" spacing={6}>
          <Name name="nameLab" text={name} />
          <Line name="descLab" text={des} fontSize={28} maxWidth={350} />
        </Layout>
      </Layout>,
    ]);
    this.effectIn();
  }

  private effectIn() {
    const { node } = this.bubble;
    this.node.active = true;
    // If the bubble was just closing, the end of that tween would deactivate the node that is
    // being opened here.
    stopTweens(node);
    node.scale = 0;
    tween(node)
      .to(0.4, { scale: 1 }, "backOut")
      .call(() => (this.maskNode.active = true))
      .start();
  }

  private effectOut() {
    const { node } = this.bubble;
    // Switched off at once, so that another touch cannot start the closing anew.
    this.maskNode.active = false;
    stopTweens(node);
    tween(node)
      .to(0.4, { scale: 0 }, "sineOut")
      .call(() => {
        this.node.active = false;
      })
      .start();
  }
}
