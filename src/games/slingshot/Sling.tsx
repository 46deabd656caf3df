import { FlyAction } from "#core/kit/flights/FlyAction.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import {
  Component,
  cornersOf,
  Drawing,
  Node,
  Skeleton,
  Sprite,
  stopTweens,
  type Touch,
  tween,
  use,
  type Vec2,
} from "#engine";
import { leanAngle, limitPull, restPoint, swingPoint } from "./aim.ts";

enum SlingshotStatus {
  Free,
  Ready,
  Shot,
}

const poses = { [SlingshotStatus.Free]: "idle", [SlingshotStatus.Ready]: "ready", [SlingshotStatus.Shot]: "shoot" };

const slingshotHeight = 295;
/** Each half of the rubber band, from the fork to a point of the pouch. */
const bands = [
  { fork: { x: -97.258, y: -332.365 }, anchor: { x: -50, y: 46 } },
  { fork: { x: 95.882, y: -332.365 }, anchor: { x: 50, y: 46 } },
];
const bandColour = 0xd8452f;
/** Distances from the rest point through which the pouch swings. */
const springBack = [35, -15, 10, -5, 3, -1];
const wobble = [3, -1];
/** In the pouch's space: where a bird comes from, the top of its hop, and where it sits. */
const [nest, hop, seat] = [
  { x: 266, y: -120 },
  { x: 133, y: 150 },
  { x: 0, y: 86.52 },
];

/** The slingshot with its band, pouch and bird. It follows one finger and reports the release; its origin is the board's. */
export class Sling extends Component {
  onGrab = () => {};
  /** Gets the pouch's position; the sling springs back afterwards, whether or not `launch` was called. */
  onRelease: (pouch: Vec2) => void = () => {};
  /** A bird is loading or flying. */
  private isBusy = false;
  private pull: { finger: number; offset: Vec2; hasSounded: boolean } | null = null;
  private stoneGroup!: Node;
  private stoneImage!: Skeleton;
  private slingshotImage!: Node;
  private readonly band = use(Drawing, { color: bandColour });

  override render() {
    const touch = {
      start: (finger: Touch) => this.grab(finger),
      move: (finger: Touch) => this.drag(finger),
      end: (finger: Touch) => this.letGo(finger, true),
      cancel: (finger: Touch) => this.letGo(finger, false),
    };
    return (
      <Node>
        <Sprite
          ref={(frame) => (this.slingshotImage = frame.node)}
          src="image/slingshot/frame"
          size={[250, slingshotHeight]}
          anchor={[0.5, 0]}
          y={-598}
        />
        <Node components={[this.band]} />
        <Node
          name="stoneGroup"
          ref={(pouch) => (this.stoneGroup = pouch)}
          {...restPoint}
          size={[170, 80]}
          outline={cornersOf({ x: -85, y: -40, width: 170, height: 195 })}
          touch={touch}
        >
          <Skeleton name="stoneImage" ref={(bird) => (this.stoneImage = bird)} src="spine/slingshot/bird" />
          <Sprite src="image/slingshot/pouch" y={36} />
        </Node>
      </Node>
    );
  }

  /** Lets a bird hop into the pouch, or leaves the pouch empty. A pull that is under way ends without a shot. */
  load(hasBird: boolean) {
    const bird = this.stoneImage.node;
    stopTweens(bird);
    if (this.pull) this.swing(springBack);
    this.pull = null;
    this.isBusy = hasBird;
    bird.active = hasBird;
    this.drawBand();
    if (!hasBird) return;
    Object.assign(bird, { ...nest, scale: 0.5, angle: 0 });
    this.setPose(SlingshotStatus.Free);
    const done = () => {
      Object.assign(bird, { ...seat, angle: 0 });
      this.isBusy = false;
      this.swing(wobble);
    };
    FlyAction.action(bird, [nest, hop, hop, { x: 0, y: 64 }], {
      duration: 0.6,
      scale: 1,
      angle: 360,
      easing: "sineOut",
      done,
    });
  }

  /** Takes the bird out and ignores touches until the next `load`. Returns where its flight starts. */
  launch() {
    this.isBusy = true;
    SoundManager._ins.playEffect(SoundType.slingshot_shoot);
    this.setPose(SlingshotStatus.Shot);
    this.stoneImage.node.active = false;
    return { ...this.fromPouch(seat), angle: this.stoneGroup.angle };
  }

  private grab(finger: Touch) {
    if (this.isBusy || this.pull) return;
    stopTweens(this.stoneGroup);
    this.pull = { finger: finger.id, offset: this.stoneGroup.toLocal(finger), hasSounded: false };
    this.setPose(SlingshotStatus.Ready);
    this.onGrab();
  }

  private drag(finger: Touch) {
    const { pull } = this;
    if (pull?.finger !== finger.id) return;
    const { x, y } = this.node.toLocal(finger);
    this.stoneGroup.position = limitPull({ x: x - pull.offset.x, y: y - pull.offset.y });
    this.drawBand();
    if (!pull.hasSounded) SoundManager._ins.playEffect(SoundType.slingshot_pull);
    pull.hasSounded = true;
  }

  private letGo(finger: Touch, isReleased: boolean) {
    if (this.pull?.finger !== finger.id) return;
    this.pull = null;
    this.setPose(SlingshotStatus.Free);
    if (isReleased) this.onRelease(this.stoneGroup.position);
    this.swing(springBack);
  }

  private swing(distances: number[]) {
    const pouch = this.stoneGroup;
    stopTweens(pouch);
    const motion = tween(pouch);
    for (const distance of distances)
      motion.to(0.12, swingPoint(pouch.angle, distance), "linear", () => this.drawBand());
    motion.start();
  }

  private drawBand() {
    const pouch = this.stoneGroup;
    const stretch = Math.abs(pouch.y - restPoint.y) / 20;
    pouch.angle = leanAngle(pouch, restPoint);
    this.slingshotImage.height = slingshotHeight - stretch;
    this.band.clear();
    for (const { fork, anchor } of bands) {
      this.band.line({ x: fork.x, y: fork.y - stretch }, this.fromPouch(anchor), 14);
    }
  }

  private fromPouch(point: Vec2) {
    return this.node.toLocal(this.stoneGroup.toWorld(point));
  }

  private setPose(status: SlingshotStatus) {
    this.stoneImage.play(poses[status], { loop: status !== SlingshotStatus.Shot });
  }
}
