/*
 * Draws the map under the balloons and lengthens it as the leading score grows. placeIslands sets
 * the height of the node and has to run before placeBoxes, which compares the boxes with that
 * height. Ripples, islands and clouds are only ever added, so a map that shrinks and grows again
 * doesn't get them twice. Three fish are moved to new spots by a timer that starts on loading.
 */
import { Ground } from "#core/kit/index.ts";
import { getRandomRange } from "#core/utils/random.ts";
import { Component, instantiate, Node, overlap, Skeleton, Sprite, stage, tween } from "#engine";
import { balloon } from "../BalloonGuildProxy.ts";
import { racePicture, raceSkeleton } from "../pictures.ts";
import { BalloonBoxItem } from "./BalloonBoxItem.tsx";
import { heightOf, mapLength, waterLine } from "./geometry.ts";

const islandSize: [number, number] = [300, 380];
/**
 * The side of the square that must be free for a fish to appear.
 */
const fishSide = 150;
const fishSeconds = 3;
const rippleHeight = 520;

/** A box shows once the map reaches this far beyond it. */
const boxHeadroom = 300;

/** An island of the left (kinds 1 and 3) or the right edge (2 and 4). */
const BalloonIslandItem = ({ isLeft, y }: { isLeft: boolean; y: number }) => (
  <Node name="Island" size={islandSize} x={((isLeft ? -1 : 1) * (stage.width - islandSize[0])) / 2} y={y}>
    <Skeleton src={raceSkeleton("guild_wave")} animation="animation" x={isLeft ? -40 : 40} y={-78} scale={1.25} />
    <Sprite src={racePicture(`islands/island_${(isLeft ? 1 : 2) + (Math.random() < 0.5 ? 0 : 2)}`)} />
  </Node>
);

function Cloud({ y }: { y: number }) {
  const x = getRandomRange(-280, 280);
  const cloud = <Sprite src={racePicture("cloud")} x={x} y={y} scale={getRandomRange(0.7, 1.1)} opacity={215} />;
  const seconds = getRandomRange(7, 11);
  // Drifts 70 units and back, so the cloud stays near its place; the random duration keeps clouds
  // out of step.
  tween(cloud).by(seconds, { x: 70 }, "sineInOut").by(seconds, { x: -70 }, "sineInOut").repeat().start();
  return cloud;
}

/** The map below the balloons: harbour, sea, islands, score boxes and fish. It grows with the leading score. */
export class RaceSea extends Component {
  private ripples = <Node />;
  private islands = <Node y={waterLine} />;
  private boxLayer = <Node y={waterLine} />;
  private clouds = <Node y={waterLine} />;
  /**
   * Indexed like the rewards. Those without a box can leave holes, which is why the list is
   * filtered before use.
   */
  private boxes: BalloonBoxItem[] = [];
  /**
   * The height of the topmost island, kept between calls so that new ones continue above it.
   */
  private islandHeight = 0;
  private fish = [1, 2, 3].map((kind) => <Skeleton src={raceSkeleton(`guild_fish${kind}`)} active={false} />);

  override render() {
    return (
      <Node name="Map" anchor={[0.5, 0]} size={[stage.width, stage.height]}>
        <Ground src={racePicture("sea")} />
        {this.ripples}
        <Sprite src={racePicture("harbour")} anchor={[0.5, 0]} />
        {[...this.fish, this.islands, this.clouds, this.boxLayer]}
      </Node>
    );
  }

  override onLoad() {
    this.schedule(() => this.showFish(), fishSeconds);
  }

  placeIslands() {
    const { ripples, islands } = this;
    const length = mapLength();
    this.node.height = length;
    // Continues above the strips already there: with three of them the next lies at 1560.
    for (let y = ripples.children.length * rippleHeight; y < length; y += rippleHeight) {
      ripples.add(<Sprite src={racePicture("ripples")} anchor={[0.5, 0]} y={y} />);
    }
    // Drawn once a call, from 470 to 530, and shared by all islands which that call adds.
    const step = 500 + getRandomRange(-30, 30, true);
    while (this.islandHeight + step < length) {
      this.islandHeight += step;
      // The count of islands decides the side, so they go on alternating across calls, beginning
      // at the left.
      islands.add(<BalloonIslandItem isLeft={islands.children.length % 2 === 0} y={this.islandHeight} />);
      this.clouds.add(<Cloud y={this.islandHeight + step / 2} />);
    }
  }

  placeBoxes() {
    const { scoreRewards } = balloon.Data;
    // Hides all boxes first, so that those which no longer qualify stay hidden.
    for (const box of this.boxes.filter(Boolean)) box.node.active = false;
    for (const [index, reward] of scoreRewards.entries()) {
      const y = heightOf(reward.score);
      // On a map 3000 high, only rewards with a y below 2700 get a box.
      if (reward.score <= 0 || y >= this.node.height - boxHeadroom) continue;
      const box = (this.boxes[index] ??= this.addBox());
      box.data = reward;
      Object.assign(box.node, { y, active: true });
    }
  }

  private addBox() {
    const box = instantiate(BalloonBoxItem);
    // The sideways place is drawn once, so a box doesn't jump at later refreshes.
    this.boxLayer.add(box.node).x = getRandomRange(-65, 65, true);
    return box;
  }

  /** Lets each fish jump at a random spot of the screen, unless an island, a box or the harbour is there. */
  private showFish() {
    // Hidden boxes don't block a fish.
    const obstacles = [...this.islands.children, ...this.boxLayer.children].filter(({ active }) => active);
    for (const [index, fish] of this.fish.entries()) {
      const x = getRandomRange(0, stage.width - fishSide, true);
      const y = getRandomRange(0, stage.height - fishSide, true);
      // The random corner is on the screen; the middle of its square is converted to the map, as
      // the map may have been panned.
      const spot = this.node.toLocal({ x: x + fishSide / 2, y: y + fishSide / 2 });
      const area = { x, y, width: fishSide, height: fishSide };
      // The middle must lie at least 530 up the map, 150 above the water line. A fish without a
      // free spot sits out this round.
      if (spot.y < waterLine + fishSide || obstacles.some(({ worldBox }) => overlap(worldBox, area))) continue;
      // Invisible until its delay of 0, 0.5 or 1 second is over.
      Object.assign(fish, { position: spot, opacity: 0, active: true });
      tween(fish)
        .delay(0.5 * index)
        .set({ opacity: 255, scaleX: Math.random() < 0.5 ? -1 : 1 })
        .call(() => fish.getComponent(Skeleton)!.play("animation"))
        .start();
    }
  }
}
