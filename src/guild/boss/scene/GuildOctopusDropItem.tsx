/*
 * Shows an item of the ring from its fall onto the cell until its removal, and announces a tap
 * with its kind and place on the screen. The two animated removals hide the picture, fly a copy
 * through another layer, and destroy item and copy on arrival. The step number also moves to
 * another layer while it is shown, so it does not always go away with the item's own node. A
 * removed item must not be used again.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { FlyAction } from "#core/kit/flights/FlyAction.ts";
import { Caption, colours } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import {
  Button,
  Component,
  instantiate,
  type Label,
  Node,
  Skeleton,
  Sprite,
  stopTweens,
  tween,
  use,
  type Vec2,
} from "#engine";
import { bossPicture, getEventItemObj, getOctopusEventLevel } from "../items.ts";
import { bombKinds, OctopusEventType } from "../wireKinds.ts";

const stepNumberPlace = { x: 30, y: 30 };

/** An item on a cell of the ring. */
export class GuildOctopusDropItem extends Component {
  private kind = OctopusEventType.Bomb;
  private image!: Sprite;
  private drop!: Skeleton;
  private flash!: Skeleton;
  private badge!: Sprite;
  private level!: Label;
  private stepTip!: Sprite;
  private steps!: Label;

  static create(kind: OctopusEventType) {
    const item = instantiate(GuildOctopusDropItem);
    item.updateItem(kind, false);
    return item;
  }

  override render() {
    const tap = use(Button, { onClick: () => this.onClickBtnShow() });
    return (
      <Node name="GuildOctopusDropItem" size={[90, 88]} y={16} components={[tap]}>
        <Skeleton name="Spine" ref={(made) => (this.drop = made)} src="spine/guildOctopus/drop" active={false} />
        <Sprite name="Image" ref={(image) => (this.image = image)} fit={[72, 72]} />
        <Skeleton
          name="UpgradeSpine"
          ref={(made) => (this.flash = made)}
          src="spine/guildOctopus/upgrade"
          active={false}
        />
        <Sprite name="LevelBroad" ref={(badge) => (this.badge = badge)} src={bossPicture("main/level")} y={-40}>
          <Caption name="Level" ref={(label) => (this.level = label)} fontSize={22} y={1} outlineWidth={0} />
        </Sprite>
        <Sprite name="TipStep" ref={(tip) => (this.stepTip = tip)} src={bossPicture("main/number")} active={false}>
          <Caption name="TipStepLabel" ref={(label) => (this.steps = label)} y={3} outlineColor={colours.redEdge} />
        </Sprite>
      </Node>
    );
  }

  updateItem(kind: OctopusEventType, levelUp: boolean) {
    this.kind = kind;
    this.image.src = getEventItemObj(kind).icon;
    this.updateLevel(levelUp);
  }

  private updateLevel(levelUp: boolean) {
    const { badge, flash, level, kind } = this;
    // The badge belongs to the three kinds of bomb; for other kinds the level text is left
    // untouched.
    badge.node.active = bombKinds.some((bomb) => bomb === kind);
    if (!badge.node.active) return;
    const write = () => {
      level.string = i18n.t("guildOctopus29", { 1: getOctopusEventLevel(kind) });
    };
    if (!levelUp) return write();
    flash.node.active = true;
    flash.play("animation1", { onEnd: () => (flash.node.active = false) });
    SoundManager._ins.playEffect(SoundType.octopus_prop_upgrade);
    // The new level is written after 0.15 seconds, when the label is at its largest, so the change
    // falls in the middle of the swell.
    tween(level.node).to(0.15, { scale: 1.2 }).call(write).to(0.15, { scale: 1 }).start();
  }

  dropItem(delay: number) {
    const { drop } = this;
    const picture = this.image.node;
    // Hidden at once, or the picture would lie on the cell during the delay before it falls.
    picture.active = false;
    // The picture hangs in the falling skeleton until now. It has to return to its place above
    // that skeleton, or it would be hidden along with it.
    const onEnd = () => {
      this.node.add(picture, 1);
      drop.node.active = false;
    };
    const fall = () => {
      // Attached to a point of the skeleton, the picture follows the animation without a tween of
      // its own.
      drop.point("images/item").add(picture);
      drop.node.active = picture.active = true;
      SoundManager._ins.playEffect(SoundType.octopus_prop_drop);
      drop.play("drop", { onEnd });
    };
    // A negative delay counts as 0.
    this.scheduleOnce(fall, Math.max(delay, 0));
  }

  /** Flies in an arc to a point of the layer. */
  async removeItem(layer: Node, target: Vec2) {
    const copy = this.liftInto(layer);
    // Both middle points of the curve are the same, which makes one arc. From (0, 0) to (300, 100)
    // the bend lies at (150, 300).
    const bend = { x: (copy.x + target.x) / 2, y: target.y + 200 };
    const path: [Vec2, Vec2, Vec2, Vec2] = [copy.position, bend, bend, target];
    // The flight reports its end through a callback, which the promise makes awaitable.
    await new Promise<void>((done) => FlyAction.action(copy, path, { duration: 0.6, easing: "linear", done }));
    this.vanish(copy);
  }

  /** Flies straight to a point of the screen, and bursts there. */
  async removeMoveItem(layer: Node, screenTarget: Vec2, seconds: number) {
    const copy = this.liftInto(layer);
    // The copy is a child of the layer, so the point on the screen is converted to the layer's
    // coordinates before use.
    const target = layer.toLocal(screenTarget);
    // The rise and the pause take 0.2 seconds of the total: 0.6 leaves 0.4 for the flight.
    // Anything below 0.4 is raised to 0.4, so the flight never gets less than 0.2.
    await tween(copy)
      .by(0.1, { y: 100 })
      .delay(0.1)
      .to(Math.max(seconds, 0.4) - 0.2, { ...target, scale: 0.1 })
      .played();
    ViewManager._ins.showShred(target.x, target.y, layer);
    this.vanish(copy);
  }

  removeItemImmediately() {
    // The number may stand in another layer.
    this.stepTip.node.destroy();
    this.node.destroy();
  }

  showTipStep(steps: number, layer: Node) {
    const { node } = this.stepTip;
    this.steps.string = String(steps);
    // A hide that is still running would otherwise switch the number off again and take it back to
    // the item.
    stopTweens(node);
    // Going through world coordinates keeps the number at the item's corner although its parent
    // changes.
    layer.add(
      Object.assign(node, { position: layer.toLocal(this.node.toWorld(stepNumberPlace)), active: true, scale: 0 }),
    );
    tween(node).to(0.2, { scale: 1 }, "backOut").start();
  }

  hideTipStep() {
    const { node } = this.stepTip;
    if (!node.active) return;
    stopTweens(node);
    // The number goes back to the item only after it has shrunk, so it does not jump between
    // layers while visible.
    tween(node)
      .to(0.2, { scale: 0 }, "backIn")
      .set({ active: false })
      .call(() => this.node.add(node))
      .start();
  }

  private liftInto(layer: Node) {
    // The copy starts 100 above the item's own place, in the coordinates of the layer.
    const { x, y } = layer.toLocal(this.node.toWorld());
    // Only the picture and the badge are hidden; the item itself lives on until the copy has
    // arrived.
    this.image.node.active = this.badge.node.active = false;
    return layer.add(<Sprite src={this.image.src} fit={[72, 72]} x={x} y={y + 100} />);
  }

  private vanish(copy: Node) {
    this.removeItemImmediately();
    copy.destroy();
  }

  private onClickBtnShow() {
    EventCenter.dispatchEvent(EventConst.ShowOctopusDropTip, { type: this.kind, pos: this.node.toWorld() });
  }
}
