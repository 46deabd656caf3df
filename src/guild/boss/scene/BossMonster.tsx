/*
 * Shows the octopus, the fire and time marks on it, and the blasts and damage numbers of hits.
 * Health and marks are drawn from the guild record, while a hit gets its kind, place and damage
 * from the caller and reports the damage through `onDamage`, which must be set before the first
 * hit. `isDown` ties it all together: `showHealth` sets it on defeat, nothing resets it, and from
 * then on the marks stay hidden and the octopus no longer reacts.
 */
import { Caption, colours } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Component, type Label, Node, Skeleton, Sprite, type Tween, tween, type Vec2 } from "#engine";
import { bossPicture } from "../items.ts";
import { places } from "../places.ts";
import { guildOctopusData, isBossDefeated } from "../record.ts";
import { OctopusRunEventType } from "../wireKinds.ts";

enum OctopusBossAnimation {
  Show = "animation1",
  Free = "animation2",
  Hurt = "animation3",
  Death = "animation4",
  DeathWait = "animation5",
}

const { Show, Free, Hurt, Death, DeathWait } = OctopusBossAnimation;

/**
 * Kinds that are absent here fall back to `hit_1` without a sound in `hit`.
 */
const hits: Partial<Record<OctopusRunEventType, { animation: string; sound?: string }>> = {
  [OctopusRunEventType.Bomb]: { animation: "hit_1", sound: SoundType.octopus_bullet_bomb },
  [OctopusRunEventType.BaseBomb]: { animation: "hit_1", sound: SoundType.octopus_bullet_bomb },
  [OctopusRunEventType.FireBegin]: { animation: "hit_2", sound: SoundType.octopus_bullet_fire },
  [OctopusRunEventType.TimeBegin]: { animation: "hit_3" },
  [OctopusRunEventType.TimeEnd]: { animation: "hit_3", sound: SoundType.octopus_bullet_time },
};

/** The octopus, the bombs that stick to it, and the hits that it takes. */
export class BossMonster extends Component {
  /** Called with every damage number that is shown. */
  onDamage!: (damage: number) => void;
  private octopus!: Skeleton;
  private fireMark!: Skeleton;
  private timeMark!: Node;
  private timeBoard!: Sprite;
  private turnsLeft!: Label;
  private hitLayer!: Node;
  private wobble?: Tween<Node>;
  /** Once it has begun to sink, late hits do not wake it. */
  private isDown = false;

  override render() {
    return (
      <Node name="Monster">
        <Skeleton
          name="Octopus"
          ref={(made) => (this.octopus = made)}
          src="spine/guildOctopus/octopus"
          {...places.octopus}
        />
        <Skeleton
          name="FireBuff"
          ref={(made) => (this.fireMark = made)}
          src="spine/guildOctopus/fire"
          animation="burn"
          {...places.attackPoints[2]}
        />
        <Node name="TimeBuff" ref={(node) => (this.timeMark = node)} {...places.timeMark}>
          <Sprite src={bossPicture("main/icon_timeBomb")} />
          <Sprite
            name="TimeBroad"
            ref={(made) => (this.timeBoard = made)}
            src={bossPicture("main/number")}
            x={32}
            y={-30}
          >
            <Caption
              name="TimeBuffRemain"
              ref={(label) => (this.turnsLeft = label)}
              y={3}
              outlineColor={colours.redEdge}
            />
          </Sprite>
        </Node>
        <Node name="MonsterEffectNode" ref={(node) => (this.hitLayer = node)} />
      </Node>
    );
  }

  /** Before its arrival the boss is only a shadow in the water. */
  set isAway(isAway: boolean) {
    Object.assign(this.octopus.node, { grey: isAway, opacity: isAway ? 70 : 255 });
  }

  enter() {
    // Does nothing once the boss is down, so after `showHealth` has found it defeated this cannot
    // replace the resting pose.
    this.react(Show, SoundType.octopus_anim_show);
  }

  /** Lets it idle, or sink if the record says so; `onDown` is called once it lies defeated. */
  showHealth(isAnimated: boolean, onDown: () => void) {
    // `showBoss` runs after rolls and other members' attacks; without this check the sinking and
    // `onDown` would repeat each time.
    if (this.isDown) return;
    // With `restart: false` an idle that is already running goes on instead of jumping back to its
    // first frame.
    if (!isBossDefeated()) return this.octopus.play(Free, { loop: true, restart: false });
    this.isDown = true;
    this.fireMark.node.active = this.timeMark.active = false;
    if (isAnimated) {
      SoundManager._ins.playEffect(SoundType.octopus_anim_death);
      this.octopus.play(Death, { next: DeathWait, onEnd: onDown });
    } else {
      // A boss that was defeated before the scene opened goes straight to its final pose, and
      // `onDown` runs at once instead of after the animation.
      this.octopus.animation = DeathWait;
      onDown();
    }
  }

  /**
   * Resolves when the blast has ended, so a caller that awaits it plays hits one after another.
   * The octopus flinches at the same time and is not waited for.
   */
  async hit(kind: OctopusRunEventType, point: Vec2, damage: number | undefined) {
    const { animation, sound } = hits[kind] ?? { animation: "hit_1" };
    const blast = this.hitLayer.add(<Skeleton name="hitSpine" src="spine/guildOctopus/hit" {...point} />);
    this.react(Hurt, SoundType.octopus_anim_hurt);
    if (sound) SoundManager._ins.playEffect(sound);
    await blast.getComponent(Skeleton)!.played(animation);
    // The number appears, and the damage bar moves, only after the blast has finished.
    this.showDamage(point, damage);
    blast.destroy();
  }

  showDamage(point: Vec2, damage?: number) {
    // Missing or zero damage shows no number and does not reach `onDamage`.
    if (!damage) return;
    const look = { fontSize: 56, color: 0xff772f, outlineColor: colours.white, outlineWidth: 5 };
    const number = this.hitLayer.add(<Caption name="Damage" string={String(damage)} {...look} {...point} />);
    // The number moves by 100 in one second, fades in 0.3 and then removes itself; `onDamage` does
    // not wait for that.
    tween(number)
      .by(1, { y: 100 })
      .to(0.3, { opacity: 0 })
      .call(() => number.destroy())
      .start();
    this.onDamage(damage);
  }

  showFireMark() {
    this.fireMark.node.active = guildOctopusData.fire.remain > 0 && !this.isDown;
  }

  ignite(point: Vec2) {
    // Shows the mark where the bomb struck without asking the record. A later `showFireMark` sets
    // its visibility by the record but leaves the position.
    Object.assign(this.fireMark.node, { position: point, active: !this.isDown });
  }

  showTimeMark() {
    const { timeMark } = this;
    const { remain } = guildOctopusData.time;
    timeMark.active = remain > 0 && !this.isDown;
    this.turnsLeft.string = String(remain);
    // A hidden mark needs no wobble; the next call with turns remaining starts a new one.
    if (!timeMark.active) return this.wobble?.stop();
    // This method is called repeatedly, and a second endless tween would fight the first over the
    // same angle.
    if (this.wobble?.isRunning) return;
    this.wobble = tween(timeMark)
      .to(0.15, { angle: -8 })
      .to(0.15, { angle: 0 })
      .to(0.15, { angle: 8 })
      .to(0.3, { angle: 0 }, "elasticOut")
      .delay(1)
      .repeat()
      .start();
  }

  plantTimeMark() {
    // The mark is made active first and shrunk right after, so the pop starts from nothing and not
    // from a mark at full size.
    this.showTimeMark();
    this.timeMark.scale = 0;
    tween(this.timeMark).to(0.3, { scale: 1 }, "backOut").start();
  }

  /**
   * The number changes at the largest size, 0.2 seconds in. If no turns remain, `showTimeMark`
   * hides the mark at that moment, halfway through this tween.
   */
  tickTimeMark() {
    // Bound to the monster: a tween of the mark would pause for good if the mark is hidden.
    return tween(this.timeBoard.node, this)
      .to(0.2, { scale: 1.3 })
      .call(() => this.showTimeMark())
      .to(0.1, { scale: 1 })
      .played();
  }

  private react(animation: OctopusBossAnimation, sound: string) {
    if (this.isDown) return;
    SoundManager._ins.playEffect(sound);
    this.octopus.play(animation, { next: Free });
  }
}
