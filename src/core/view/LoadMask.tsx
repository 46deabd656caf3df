/*
 * Draws a full-screen mask with a spinning icon and a label; it starts inactive, and neither
 * initView nor stopView changes that, so the caller shows and hides the node.
 */
import { Component, fill, Label, Node, Sprite, stopTweens, tween } from "#engine";
import { i18n } from "../text/i18n.ts";

/** Covers the screen while something loads or is requested. */
export class LoadMask extends Component {
  loadIcon!: Sprite;
  loadLabel!: Label;

  override render() {
    return (
      <Node active={false} margins={fill} touch={{}}>
        <Sprite src="image/kit/item_mask" size={[1, 1]} margins={fill} />
        <Sprite src="image/kit/img_loading" ref={(icon) => (this.loadIcon = icon)} y={30} />
        <Label ref={(label) => (this.loadLabel = label)} y={-60} fontSize={28} />
      </Node>
    );
  }

  /**
   * An empty text falls back to the ui_main37 entry. The old spin is stopped first, so repeated
   * calls do not run several on one icon.
   */
  initView(text: string) {
    this.loadLabel.string = text || i18n.t("ui_main37");
    const { node } = this.loadIcon;
    stopTweens(node);
    node.angle = 0;
    tween(node).to(3, { angle: -360 }).set({ angle: 0 }).repeat().start();
  }

  stopView() {
    stopTweens(this.loadIcon.node);
  }
}
