/*
 * Draws the cannon with its charge counter, bullet and tip, and offers the moves that a roll plays
 * on it. The resting animation and the charge limit come from the live boss record, while `reload`
 * and `fire` take their bet from the caller. `showCharge` and `countCharge` both write the one
 * label, and the bullet is visible only during `fire`.
 */
import { Caption, colours, Ground, Line } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { countUp } from "#core/utils/countUp.ts";
import { getRandomRange } from "#core/utils/random.ts";
import { Button, Component, type Label, Node, Skeleton, Sprite, stopTweens, tween, use, type Vec2 } from "#engine";
import { bossPicture } from "../items.ts";
import { places } from "../places.ts";
import { guildOctopusData } from "../record.ts";
import { OctopusRunEventType } from "../wireKinds.ts";

enum OctopusCannonAnimation {
  NormalFire = "cannon1_1",
  NormalFree = "cannon1_2",
  NormalReload = "cannon1_3",
  DoubleFire = "cannon2_1",
  DoubleFree = "cannon2_2",
  DoubleReload = "cannon2_3",
}

const { NormalFire, NormalFree, NormalReload, DoubleFire, DoubleFree, DoubleReload } = OctopusCannonAnimation;

/**
 * Kinds not listed here shoot the `cannon1_` bullet, the fallback in `fire`.
 */
const bullets: Partial<Record<OctopusRunEventType, string>> = {
  [OctopusRunEventType.FireBegin]: "cannon2_",
  [OctopusRunEventType.TimeBegin]: "cannon3_",
};

/** Where items and step lights fly. */
export const cannonPoint: Vec2 = { x: places.cannon.x, y: places.cannon.y + 30 };

/**
 * Worked out at each call, so the resting cannon follows the record: an attack bet of 2 gives the
 * double form, 1 the normal one.
 */
const idleAnimation = () => (guildOctopusData.firePower.attackBet > 1 ? DoubleFree : NormalFree);
const chargeText = (charge: number) => `${charge}/${guildOctopusData.firePower.limit}`;

/** The cannon with its charge and its shots. */
export class BossCannon extends Component {
  private cannon!: Skeleton;
  private bullet!: Skeleton;
  private charge!: Label;
  private tip!: Node;

  override render() {
    return (
      <Node {...places.cannon}>
        <Skeleton name="Cannon" ref={(made) => (this.cannon = made)} src="spine/guildOctopus/cannon" />
        <Sprite src="image/kit/pill" size={[136, 44]} x={166} y={4}>
          <Sprite src={bossPicture("main/light")} fit={[54, 54]} x={-58} />
          <Caption
            name="CannonLabel"
            ref={(label) => (this.charge = label)}
            x={12}
            fontSize={28}
            outlineColor={colours.pillEdge}
          />
        </Sprite>
        <Node name="BtnCannon" size={[330, 130]} x={76} y={36} components={[use(Button, { onClick: this.showTip })]} />
        <Skeleton name="Bullet" ref={(made) => (this.bullet = made)} src="spine/guildOctopus/bullet" active={false} />
        <Node name="cannonTip" ref={(node) => (this.tip = node)} y={110} active={false}>
          <Node size={[470, 84]} y={72}>
            <Ground src="image/kit/info" />
            <Line text="guildOctopus33" y={2} align="center" color={colours.text} />
          </Node>
          <Sprite src="image/kit/info_tail" y={17} />
        </Node>
      </Node>
    );
  }

  idle() {
    this.cannon.animation = idleAnimation();
  }

  showCharge(charge: number) {
    // Tweens are stopped before the text is set, since a count still running would write over it.
    stopTweens(this.charge.node);
    this.charge.string = chargeText(charge);
  }

  /** Counts to the record's charge as the step lights arrive, or to the full value when the cannon fires in this roll. */
  countCharge(from: number) {
    const { now, limit } = guildOctopusData.firePower;
    // A charge below the starting one means that the counter began again after a shot. With a
    // limit of 6 and a start of 4, a record of 1 counts up to 6, while a record of 5 counts to 5.
    const to = now < from ? limit : now;
    const count = () => countUp(this.charge, from, to, chargeText, { seconds: 0.3, easing: "linear" });
    tween(this.charge).delay(0.5).call(count).start();
  }

  reload(bet: number) {
    SoundManager._ins.playEffect(SoundType.octopus_cannon_reload);
    this.cannon.play(bet > 1 ? DoubleReload : NormalReload);
  }

  /** Shoots at one of the attack points, and resolves with it when the bullet lands. */
  async fire(kind: OctopusRunEventType, bet: number): Promise<Vec2> {
    const { bullet } = this;
    // One index picks both the bullet's animation, numbered from 1, and the point returned, so the
    // two must keep the same order. Index 2 ends the animation's name in 3 and returns the point
    // at x 100, y 346.
    const index = getRandomRange(0, places.attackPoints.length, true);
    SoundManager._ins.playEffect(SoundType.octopus_cannon_fire);
    SoundManager._ins.playEffect(SoundType.octopus_bullet_show);
    // Not awaited, so cannon and bullet move together. The animation that follows comes from the
    // record's attack bet, which may differ from the `bet` passed in.
    this.cannon.play(bet > 1 ? DoubleFire : NormalFire, { next: idleAnimation() });
    bullet.node.active = true;
    await bullet.played(`${bullets[kind] ?? "cannon1_"}${index + 1}`);
    bullet.node.active = false;
    return places.attackPoints[index]!;
  }

  private showTip = () => {
    // A press while the tip is up does nothing, so a second tween cannot start on it; the tip
    // hides 2.3 s after the first press.
    if (this.tip.active) return;
    Object.assign(this.tip, { active: true, scale: 0 });
    tween(this.tip).to(0.3, { scale: 1 }, "backOut").delay(2).set({ active: false }).start();
  };
}
