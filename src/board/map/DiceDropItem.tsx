import { Component, Node, Particles, Skeleton, Sprite, tween, use } from "#engine";
import { getDropItemObj } from "../model/DiceProxy.ts";
import type { DiceGridType } from "../wire.ts";

const money = /^(gold|bagGold)/;
/** How far a collected thing rises, and where it begins. */
const rise = 100;

/** An item that lies on a cell until the figure collects it. */
export class DiceDropItem extends Component {
  private image!: Sprite;
  private spine!: Skeleton;
  private glow!: Particles;
  private kind: DiceGridType = "space";

  override render() {
    this.glow = use(Particles, {
      pictures: ["image/kit/star"],
      rate: 5,
      life: [0.6, 1],
      speed: [20, 50],
      angle: [60, 120],
      size: [0.15, 0.32],
      area: [80, 60],
      fade: 0.6,
    });
    return (
      <Node name="DiceDropItem">
        <Skeleton name="Spine" ref={(spine) => (this.spine = spine)} src="spine/dice/drop" active={false} />
        <Sprite name="Image" ref={(image) => (this.image = image)} size={[84, 84]} anchor={[0.5, 0.1]} />
        <Node name="Particle" y={40} components={[this.glow]} />
      </Node>
    );
  }

  updateItem(kind: DiceGridType) {
    this.kind = kind;
    this.image.src = getDropItemObj(kind).icon;
    this.image.node.active = true;
  }

  /** Money glows while the player has a double-gold card. */
  updateGoldStatus(isDouble: boolean) {
    const glows = isDouble && money.test(this.kind);
    if (glows) this.glow.stream();
    else this.glow.stop();
  }

  /** Drops in from above after `delay` seconds. */
  dropItem(delay: number) {
    const { image, spine, node } = this;
    image.node.active = false;
    spine.node.active = true;
    spine.point("images/item").add(image.node);
    const fall = () => {
      image.node.active = true;
      spine.play("drop", { onEnd: landed });
    };
    const landed = () => {
      node.add(image.node);
      spine.node.active = false;
    };
    this.scheduleOnce(fall, delay);
  }

  /** Collects the item: a copy rises in `layer` and fades. */
  removeItem(layer: Node) {
    const { image, node } = this;
    const copy = layer.add(<Sprite src={image.src} size={[84, 84]} anchor={[0.5, 0.1]} />);
    const { x, y } = layer.toLocal(image.node.toWorld());
    copy.position = { x, y: y + rise };
    tween(copy)
      .to(0.6, { y: y + 2 * rise, opacity: 0 }, "sineIn")
      .call(() => copy.destroy())
      .start();
    node.destroy();
  }
}
