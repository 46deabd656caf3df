/*
 * Flies a plane with a tip on its banner across the screen, again and again while the race runs.
 * startFlights schedules the first flight; each flight moves the plane, waits a random 20 to 60
 * seconds and starts the next with a random tip. The chain ends when there is no tip or the race
 * is not running, and then it takes a new startFlights to set it going again.
 */
import { Caption, colours, Ground } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { getRandomRange } from "#core/utils/random.ts";
import { Component, type Label, Layout, Node, Sprite, stage, stopTweens, tween } from "#engine";
import { balloon } from "../BalloonGuildProxy.ts";
import { racePicture } from "../pictures.ts";

/** In units a second. */
const speed = 250;
const planeWidth = 130;

/**
 * With no tips this gives undefined, which fly takes as a reason to stop.
 */
function randomTip() {
  const { tips } = balloon.Data;
  return tips[getRandomRange(0, tips.length, true)];
}

/** The plane that tows a tip across the screen now and then. */
export class BalloonAirportNode extends Component {
  private words!: Label;
  private banner!: Layout;

  override render() {
    return (
      <Node name="Plane" x={stage.width}>
        <Layout
          ref={(layout) => (this.banner = layout)}
          type="row"
          align="center"
          paddingLeft={70}
          paddingRight={44}
          height={64}
          x={planeWidth - 14}
          anchor={[0, 0.5]}
        >
          <Ground src={racePicture("ui/banner")} />
          <Caption ref={(label) => (this.words = label)} fontSize={28} color={colours.text} outlineWidth={0} />
        </Layout>
        <Sprite src={racePicture("ui/plane")} anchor={[0, 0.5]} />
      </Node>
    );
  }

  /** Replaces a pending start; a flight under way goes on until the new one begins. */
  startFlights() {
    const { firstTip } = balloon.Data;
    this.unscheduleAll();
    this.scheduleOnce(() => this.fly(firstTip || randomTip()), firstTip ? 1 : getRandomRange(1, 10, true));
  }

  private fly(tip: TextKey | undefined) {
    if (!tip || balloon.Data.run !== 1) return;
    const { node } = this;
    this.words.text = tip;
    // The width is read on the next line, so the banner must first be laid out for the new words.
    this.banner.refresh();
    // A stage width of 1000 and a banner of 400 give 130 + 400 + 1500 = 2030 units, flown in 2030
    // / 250 = 8.12 seconds.
    const way = planeWidth + this.banner.node.width + 1.5 * stage.width;
    stopTweens(node);
    node.position = { x: 0.6 * stage.width, y: getRandomRange(-50, 50) };
    tween(node)
      .by(way / speed, { x: -way })
      .delay(getRandomRange(20, 60, true))
      .call(() => this.fly(randomTip()))
      .start();
  }
}
