import { i18n } from "#core/text/i18n.ts";
import { Toast } from "#core/view/toasts/Toast.tsx";
import { Button, Component, inPolygon, Node, Sprite, stopTweens, tween, use, type Vec2 } from "#engine";
import { boxImage, slingshot } from "./SlingshotProxy.ts";
import { missed } from "./wire.ts";

/**
 * The heights of the three ropes, and where the boxes hang on each; the middle of a rope sags. The longest pull straight
 * down hits the upper middle box.
 */
const ropes = [478, 306, 134];
const hooks = [
  { x: -195, drop: 48 },
  { x: 0, drop: 64 },
  { x: 195, drop: 48 },
];

/** Row by row from the top left; box 1 has index 0. */
export const boxPlaces: Vec2[] = ropes.flatMap((y) => hooks.map(({ x, drop }) => ({ x, y: y - drop })));

/** Around a box and its bow. */
export const outline: Vec2[] = [
  { x: -62, y: -64 },
  { x: 62, y: -64 },
  { x: 70, y: 60 },
  { x: 52, y: 84 },
  { x: -52, y: 84 },
  { x: -70, y: 60 },
];

const explainShot = () => Toast.show(i18n.t("slingshot33"));

/** The nine boxes of the island shown, on their ropes. */
export class Boxes extends Component {
  private readonly boxes: Sprite[] = [];

  override render() {
    return (
      <Node name="lineNode">
        {ropes.map((y) => (
          <Sprite src="image/slingshot/rope" y={y + 50} />
        ))}
        {boxPlaces.map((place, index) => (
          <Sprite
            name={`Box${index + 1}`}
            ref={(box) => (this.boxes[index] = box)}
            size={[130, 130]}
            {...place}
            components={[use(Button, { onClick: explainShot })]}
          />
        ))}
      </Node>
    );
  }

  initBoxs(popsIn = false) {
    const { boxes, quality } = slingshot.SlingshotData;
    this.boxes.forEach((box, index) => {
      const { node } = box;
      stopTweens(node);
      box.src = boxImage(quality);
      node.active = boxes[index] === 0;
      node.scale = popsIn ? 0 : 1;
      if (popsIn)
        tween(node)
          .delay(0.1 * index)
          .to(0.3, { scale: 1 }, "backOut")
          .start();
    });
  }

  /** The number of the first hanging box that contains a point of the board, or `missed`. */
  numberAt(point: Vec2) {
    const onStage = this.node.toWorld(point);
    const index = this.boxes.findIndex(({ node }) => node.activeInTree && inPolygon(node.toLocal(onStage), outline));
    return index < 0 ? missed : index + 1;
  }

  /** Hides a box, and lets a copy of it tumble into the sea. */
  knockDown(number: number) {
    const box = this.boxes[number - 1];
    if (!box?.node.active) return;
    box.node.active = false;
    const copy = this.node.parent!.add(<Sprite src={box.src} {...box.node.position} />);
    tween(copy)
      .to(0.55, { y: copy.y - 260, angle: 50, scale: 0.6, opacity: 0 }, "quadIn")
      .call(() => copy.destroy())
      .start();
  }
}
