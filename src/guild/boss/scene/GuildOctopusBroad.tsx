/*
 * Shows the bar on which a roll is decided and reports the segment where the pointer was stopped.
 * `init` lays out the segments, `actShow` slides the bar in and starts the sweep, `stopPoint` ends
 * the sweep and picks a segment, and `actHide` slides the bar out. Segments, separators and
 * pointer all measure x from the middle of the track, so their places can be compared directly.
 * `init` has to come first, as `stopPoint` searches the segments it placed.
 */
import { colours, Ground, Line } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { getRandomRange } from "#core/utils/random.ts";
import { BaseContent } from "#core/view/BaseContent.ts";
import { Component, Node, Sprite, stopTweens, tween } from "#engine";
import { bossPicture } from "../items.ts";
import { guildOctopusData } from "../record.ts";
import type { OctopusDiceSegment } from "../wire.ts";
import { GuildOctopusBroadItem } from "./GuildOctopusBroadItem.tsx";

const width = 640;
/** How far the bar comes down; it then covers the damage bar. */
const slide = 186;

/** Seconds from one end to the other; one is drawn for each roll. */
const periods = [1.2, 0.9, 0.6, 0.45];

/** The roll bar: a pointer sweeps over the numbers of steps until the player stops it. */
export class GuildOctopusBroad extends Component {
  private segments!: BaseContent<OctopusDiceSegment>;
  private lines!: Node;
  private pointer = <Sprite name="Point" src={bossPicture("main/pointer")} y={6} />;

  override render() {
    return (
      <Node name="RollBroad" size={[710, 176]} active={false}>
        <Ground src="image/kit/info" touch={{}} />
        <Line text="guildOctopus23" y={54} align="center" color={colours.text} />
        <Node y={-22}>
          <Sprite src={bossPicture("main/roll_track")} size={[width + 12, 76]} />
          <BaseContent<OctopusDiceSegment>
            name="BroadLayout"
            ref={(content) => (this.segments = content)}
            item={GuildOctopusBroadItem}
            width={width}
          />
          <Node name="LineLayout" ref={(node) => (this.lines = node)} />
          {this.pointer}
        </Node>
      </Node>
    );
  }

  private get items() {
    // Items that are switched off take no part in the layout or in the choice.
    return this.segments.node.findComponents(GuildOctopusBroadItem).filter(({ node }) => node.active);
  }

  /** Out of sight, behind the panel's title. */
  private get hiddenY() {
    return this.node.parent!.height / 2 + this.node.height / 2;
  }

  init() {
    this.segments.setData(guildOctopusData.diceShow);
    this.lines.removeChildren();
    let left = -width / 2;
    // Each item is centred half its width past the running left edge. Widths of 160 and 480 give
    // centres at -240 and 80, with a separator at -160. The items must have their widths by now,
    // so `setData` comes first.
    for (const [index, { node }] of this.items.entries()) {
      if (index > 0) this.lines.add(<Sprite src={bossPicture("main/separator")} size={[6, 64]} x={left} />);
      node.x = left + node.width / 2;
      left += node.width;
    }
  }

  async actShow() {
    // Touches stay blocked while the bar moves, and `finally` lifts the cover even if the
    // animation fails.
    const uncover = coverTouches(this.node.parent!);
    try {
      // A sweep left over from before would fight the new one, and the new one has to start from
      // the middle.
      stopTweens(this.pointer);
      this.pointer.x = 0;
      await tween(Object.assign(this.node, { active: true, y: this.hiddenY }))
        .to(0.3, { y: this.hiddenY - slide }, "backOut")
        .call(() => this.sweep())
        .delay(0.3)
        .played();
    } finally {
      uncover();
    }
  }

  async actHide() {
    const uncover = coverTouches(this.node.parent!);
    try {
      await tween(this.node).to(0.3, { y: this.hiddenY }, "backIn").set({ active: false }).played();
    } finally {
      uncover();
    }
  }

  /** Halts the pointer, flashes the segment under it, and returns that segment's id. */
  async stopPoint() {
    const { items, pointer } = this;
    stopTweens(pointer);
    const isOnLine = this.lines.children.some((line) => Math.abs(line.x - pointer.x) < line.width / 2);
    // Leaves no doubt about a pointer on a separator: with the line at -160, a pointer at -162
    // moves to -152, inside the segment on the right.
    if (isOnLine) await tween(pointer).by(0.1, { x: 10 }).played();
    // Both edges count as inside, and the leftmost match wins. If no segment matches, the first
    // one flashes and the id returned is 1.
    const chosen = items.find(({ node }) => Math.abs(node.x - pointer.x) <= node.width / 2);
    await (chosen ?? items[0])?.actCheck();
    return chosen?.data.id ?? 1;
  }

  private sweep() {
    // One round takes two periods, so a period of 0.6 means 1.2 seconds. It starts and ends in the
    // middle, which lets it repeat without a jump.
    const period = periods[getRandomRange(0, periods.length, true)]!;
    tween(this.pointer)
      .to(period / 2, { x: -width / 2 })
      .to(period, { x: width / 2 })
      .to(period / 2, { x: 0 })
      .repeat()
      .start();
  }
}
