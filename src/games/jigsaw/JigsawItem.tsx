/*
 * Draws one row of the piece list and reports taps on it. The row number comes in as the item's
 * ID, and the count is looked up from the jigsaw record on each `onData`. A tap changes no state
 * here: it goes out as an event, which the jigsaw view handles.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, Line, Tile } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Button, Node, stage, use, type Vec2 } from "#engine";
import { heldCount, pieceImage, universalImage } from "./JigsawProxy.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** The row's number, and its place as seen from the middle of the screen. */
    JigsawItemClick: { idx: number; pos: Vec2 };
  }
}

/** A row of the piece list: row 0 holds the universal pieces, the others the pieces of their number. */
export class JigsawItem extends BaseItem<number> {
  override render() {
    return <Node size={[110, 146]} components={[use(Button, { onClick: () => this.jigsawClick() })]} />;
  }

  override onData() {
    const row = this.itemID;
    const count = heldCount(row);
    const look = row
      ? ({ src: pieceImage(row), colour: "purple" } as const)
      : ({ src: universalImage, colour: "blue" } as const);
    // What an earlier call drew goes first, or pictures and labels would pile up on a redraw.
    this.node.removeChildren();
    this.node.add(
      <Tile {...look} size={[110, 110]} share={row ? 0.9 : 0.72} y={16} grey={count < 1}>
        <Caption name="Count" string={formatNum(count)} fontSize={28} anchor={[1, 0.5]} x={48} y={-34} />
      </Tile>,
    );
    if (row) this.node.add(<Line text="ui_jigsaw16" values={{ 1: row }} fontSize={24} y={-58} />);
  }

  private jigsawClick() {
    SoundManager._ins.playEffect(SoundType.jigsaw_load);
    const { x, y } = this.node.toWorld();
    // World coordinates become offsets from the middle of the screen, as the piece menu expects.
    // With the centre at (360, 640), a row at (200, 182) gives (-160, -458).
    const pos = { x: x - stage.centre.x, y: y - stage.centre.y };
    EventCenter.dispatchEvent(EventConst.JigsawItemClick, { idx: this.itemID, pos });
  }
}
