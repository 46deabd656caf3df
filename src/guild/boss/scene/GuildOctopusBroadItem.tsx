/*
 * Draws one segment of the roll bar from its record, and flashes it when it has been chosen.
 */
import { Caption, colours, Ground } from "#core/kit/index.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { type Label, Node, tween } from "#engine";
import { bossPicture } from "../items.ts";
import type { OctopusDiceSegment } from "../wire.ts";

/** A segment of the roll bar. */
export class GuildOctopusBroadItem extends BaseItem<OctopusDiceSegment> {
  private count!: Label;
  private highlight = <Ground name="CheckNode" src={bossPicture("main/segment_check")} />;

  override render() {
    return (
      <Node name="Segment" size={[100, 64]}>
        {this.highlight}
        <Caption name="Cnt" ref={(label) => (this.count = label)} fontSize={40} outlineColor={colours.blueEdge} />
      </Node>
    );
  }

  override onData() {
    // A missing upper number falls back to the lower one: [3] reads "3" and [2, 4] reads "2/4".
    const [low, high = low] = this.data.num;
    this.count.string = high === low ? String(low) : `${low}/${high}`;
    // 250 per mille of a parent 640 wide gives 160. The node must already hang in its parent here.
    this.node.width = (this.data.width / 1000) * this.node.parent!.width;
    this.highlight.active = false;
  }

  actCheck() {
    const flash = tween(Object.assign(this.highlight, { active: true, opacity: 0 }));
    // Seven changes of 0.1 seconds end at full opacity, so the highlight stays lit until `onData`
    // runs again.
    for (const opacity of [255, 150, 255, 150, 255, 150, 255]) flash.to(0.1, { opacity });
    return flash.played();
  }
}
