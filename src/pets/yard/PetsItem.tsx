import { EventCenter } from "#core/EventCenter.ts";
import { PetFigure } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Button, Collider, Component, Node, Sprite, stopTweens, type Touch, tween, use, type Vec2 } from "#engine";
import type { PetAdultData } from "../wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** A finger is on a walking pet, at this place of the stage. */
    PetTouchEvent: Vec2;
    PetBetweenEventStart: { pet1: PetsItem; pet2: PetsItem };
  }
}

const figureScale = 0.58;
const walkingTimeScale = 1.8;
const heartFlight = 60;

/** Only the ground under a pet bumps, so that one may pass behind another. */
const footprint = [
  { x: -44, y: 0 },
  { x: 0, y: 20 },
  { x: 44, y: 0 },
  { x: 0, y: -20 },
];

/** A pet in the yard: its looks, its hearts and its bumps. `Walkers` decides where it goes. */
export class PetsItem extends Component {
  data!: PetAdultData;
  /** A pet counts as walking until it first idles. */
  isRuning = true;
  private figure!: PetFigure;
  private body!: Node;
  private HeartNode!: Node;
  /** 1 faces the player, 2 faces away. */
  private dirIndex: 1 | 2 = 1;
  private isCanCreateHeart = true;

  override render() {
    const report = (touch: Touch) => EventCenter.dispatchEvent(EventConst.PetTouchEvent, touch);
    const start = (touch: Touch) => {
      // A finger that strokes pets does not drag the yard.
      touch.claim(this.node);
      report(touch);
    };
    this.body = (
      <Node name="Anim">
        <PetFigure ref={(figure) => (this.figure = figure)} scale={figureScale} />
      </Node>
    );
    this.HeartNode = <Node name="HeartNode" y={120} />;
    return (
      <Node
        name="PetsItem"
        size={[120, 126]}
        anchor={[0.5, 0]}
        touch={{ start, move: report, end: report }}
        components={[
          use(Button, { onClick: () => this.onClickBtnPet(), pressedScale: 1 }),
          use(Collider, { corners: footprint, onEnter: (other: Collider) => this.onCollisionEnter(other) }),
        ]}
      >
        <Sprite src="image/kit/shadow" size={[110, 30]} y={4} />
        {this.body}
        {this.HeartNode}
      </Node>
    );
  }

  /** Its position and a running walk stay as they are. */
  initData(record: PetAdultData) {
    this.data = record;
    this.figure.data = record;
  }

  animRun(angle: number) {
    this.dirIndex = angle >= 0 && angle < 180 ? 2 : 1;
    this.figure.loop(`walk_0${this.dirIndex}`);
    this.figure.node.scaleX = angle > 90 && angle < 270 ? figureScale : -figureScale;
    this.figure.skeleton.timeScale = walkingTimeScale;
    this.isRuning = true;
  }

  animFree() {
    this.figure.loop(`idle_0${this.dirIndex}`);
    this.isRuning = false;
  }

  /** A happy hop. */
  onClickBtnPet() {
    stopTweens(this.body);
    tween(this.body)
      .to(0.08, { y: 0, scaleX: 1.1, scaleY: 0.88 })
      .to(0.16, { y: 30, scaleX: 0.95, scaleY: 1.06 }, "quadOut")
      .to(0.16, { y: 0, scaleX: 1, scaleY: 1 }, "quadIn")
      .start();
  }

  /** Does nothing while the last heart is still rising. */
  createOnceHeart() {
    if (!this.isCanCreateHeart) return;
    this.isCanCreateHeart = false;
    const angle = 60 * Math.random() - 30;
    const direction = ((90 + angle) * Math.PI) / 180;
    const heart = this.HeartNode.add(
      <Sprite name="HeartItem" src="image/pets/home/heart" size={[48, 48]} angle={angle} scale={0} opacity={0} />,
    );
    tween(heart)
      .to(0.6, { x: heartFlight * Math.cos(direction), y: heartFlight * Math.sin(direction), scale: 1, opacity: 200 })
      .call(() => (this.isCanCreateHeart = true))
      .to(0.2, { scale: 1.2, opacity: 0 })
      .call(() => heart.destroy())
      .start();
  }

  private onCollisionEnter(other: Collider) {
    const pet2 = other.node.getComponent(PetsItem);
    if (pet2) EventCenter.dispatchEvent(EventConst.PetBetweenEventStart, { pet1: this, pet2 });
  }
}
