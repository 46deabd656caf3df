import { Caption, colours } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { formatNumAccuracy } from "#core/utils/numbers.ts";
import { type Children, Component, Node, Skeleton, Sprite, stage, tween } from "#engine";
import { getDiceImage, getPropIcon, PropertyType, smashImages, smashSpines, teamSize } from "../model/PetSmashProxy.ts";
import { Comparison } from "./Comparison.tsx";
import type { PetBattlePlayerInfoNode } from "./PetBattlePlayerInfoNode.tsx";
import type { PetBattleWave } from "./wire.ts";

type Panel = PetBattlePlayerInfoNode;

export interface Bout {
  /** Counted from 1. */
  number: number;
  wave: PetBattleWave;
  own: Panel;
  other: Panel;
  done: () => void;
}

const sound = (path: string) => SoundManager._ins.playEffect(path);
const ribbon = `${smashImages}image/battle/ribbon`;
const bannerWidth = 250;

/** Plays one wave between two sides: banner, die, the pets' values, the nature bonus and the hit. */
export class WaveStage extends Component {
  private bout!: Bout;
  private bars: Comparison[] = [];
  private panel!: Node;
  /** Slide the side banners out again. */
  private retreats: (() => void)[] = [];

  override render() {
    return <Node name="Wave" />;
  }

  /** Everything of a wave hangs on this node, so that its tweens and callbacks end with it. */
  stop() {
    this.node.removeChildren();
  }

  play(bout: Bout) {
    this.stop();
    this.bout = bout;
    const backing = <Sprite src={ribbon} size={[160, 96]} />;
    const title = (
      <Caption
        text="ui_pets250"
        values={{ 1: bout.number }}
        fontSize={52}
        outlineColor={colours.purpleEdge}
        scale={0}
        opacity={0}
      />
    );
    const banner = this.node.add(
      <Node name="CenterWave" scale={0.8}>
        {backing}
        {title}
      </Node>,
    );
    tween(banner).to(0.6, { scale: 1 }, "backOut").start();
    tween(backing).to(0.6, { width: 342 }, "backOut").start();
    tween(title)
      .delay(0.4)
      .to(0.3, { scale: 1, opacity: 255 }, "backOut")
      .delay(0.6)
      .call(() => {
        banner.destroy();
        this.rollDie();
      })
      .start();
  }

  private get property() {
    return PropertyType[this.bout.wave.type];
  }

  private get sides() {
    return [this.bout.own, this.bout.other];
  }

  private skeleton(name: string, parent = this.node) {
    return parent.add(<Skeleton src={smashSpines + name} />).getComponent(Skeleton)!;
  }

  private rollDie() {
    sound(SoundType.petSmash_dice_roll);
    const group = this.node.add(<Node name="Dice" />);
    const die = this.skeleton("dice", group);
    die.point("shaizi").add(<Sprite name="DiceImage" src={getDiceImage(this.property)} />);
    die.play("animation1");
    this.skeleton("light", group).play("animation2", { onEnd: () => this.showProperty(group) });
  }

  /** Slides a banner in from the left (-1) or the right (1) edge. */
  private slideIn(side: number, name: string, words: Children) {
    const outside = (side * (stage.width + bannerWidth)) / 2;
    const banner = this.node.add(
      <Sprite name={name} src={ribbon} size={[bannerWidth, 76]} x={outside} y={-side * 72}>
        {words}
      </Sprite>,
    );
    tween(banner)
      .to(0.3, { x: outside - side * bannerWidth }, "sineIn")
      .start();
    this.retreats.push(() => tween(banner).to(0.3, { x: outside }).start());
  }

  private showProperty(die: Node) {
    const { property } = this;
    const look = { outlineColor: colours.purpleEdge };
    this.retreats = [];
    this.slideIn(-1, "NatureWaveNode", [
      <Caption {...look} text="ui_pets250" values={{ 1: this.bout.number }} fontSize={22} y={36} />,
      <Caption {...look} text={`ui_pets${265 + property}`} fontSize={34} />,
    ]);
    sound(SoundType.petSmash_dice_prop);
    tween(die)
      .to(0.3, { opacity: 0 })
      .call(() => die.destroy())
      .start();

    this.bars = [];
    this.panel = this.node.add(
      <Node name="CenterProgress" opacity={0}>
        <Sprite src="image/kit/progress_track" size={[620, 44]} />
        {[true, false].map((isSelf) => (
          <Comparison ref={(bar) => this.bars.push(bar)} isSelf={isSelf} />
        ))}
      </Node>,
    );
    for (const [index, side] of this.sides.entries()) this.bars[index]!.reset(side.getPetTeamProp(property).prop);
    const icon = this.node.add(<Node name="CenterPropIcon" y={70} opacity={0} />);
    const light = this.skeleton("propLight", icon);
    icon.add(<Sprite src={getPropIcon(property)} />);
    tween(icon)
      .to(0.2, { opacity: 255 })
      .together(tween(icon).to(0.3, { y: 0 }), tween(this.panel).to(0.3, { opacity: 255 }))
      .call(() => {
        light.animation = `animation${property + 1}`;
        this.pourValues();
      })
      .delay(1.4)
      .call(() => this.addBonus(icon))
      .start();
  }

  private pourValues() {
    const { property, sides } = this;
    const totals = sides.map((side) => side.getPetTeamProp(property).prop);
    const both = totals[0]! + totals[1]!;
    for (const [index, side] of sides.entries()) {
      let sum = 0;
      for (let slot = 0; slot < teamSize; slot++) {
        const { prop, pos } = side.getPetItemPropAdd(slot, property);
        // The pets' values are cut to one decimal, so the last one makes up the true total.
        sum = slot === teamSize - 1 ? totals[index]! : sum + prop;
        const reached = sum;
        const particle = this.node.add(<Sprite src={getPropIcon(property)} scale={0.5} opacity={0} />);
        if (pos) particle.position = this.node.toLocal(pos);
        tween(particle)
          .delay(0.2 * slot)
          .set({ opacity: pos ? 255 : 0 })
          .to(0.3, { x: 0, y: 0 })
          .call(() => {
            this.bars[index]!.countTo(reached, both, 0.1);
            particle.destroy();
          })
          .start();
      }
    }
  }

  private addBonus(icon: Node) {
    this.slideIn(1, "NatureAddNode", <Caption text="ui_pets264" fontSize={34} outlineColor={colours.purpleEdge} />);
    sound(SoundType.petSmash_nature_add);
    for (const side of this.sides) side.actNatureAdd();
    const values = this.sides.map((side) => side.getPetTeamProp(this.property));
    const ends = values.map(({ end }) => formatNumAccuracy(end, 1));
    const flash = this.skeleton("light");
    const onEnd = () => {
      flash.node.active = false;
      for (const [index, { add }] of values.entries())
        this.bars[index]!.showBonus(add, ends[index]!, ends[0]! + ends[1]!);
      tween(this.panel)
        .delay(values.some(({ add }) => add) ? 1.6 : 1.3)
        .to(0.2, { opacity: 0 })
        .call(() => {
          icon.destroy();
          this.exchangeHits();
        })
        .start();
    };
    flash.play("animation1", { onEnd });
  }

  private exchangeHits() {
    const { wave, own, other, done } = this.bout;
    for (const retreat of this.retreats) retreat();
    sound(SoundType.petSmash_attack);
    if (wave.win >= 0) this.hit(own, other, wave.blood[1], wave.win > 0 ? done : undefined);
    if (wave.win <= 0) this.hit(other, own, wave.blood[0], done);
  }

  private hit(attacker: Panel, target: Panel, blood: number, done?: () => void) {
    for (const pet of attacker.getPetItems()) pet.actAttack();
    const fist = this.node.add(<Sprite name="HurtNode" src={`${smashImages}image/battle/fist`} opacity={0} />);
    tween(fist)
      .together(
        tween(fist).to(0.4, this.node.toLocal(target.head.toWorld())),
        tween(fist).to(0.1, { opacity: 255 }).delay(0.2).to(0.1, { opacity: 0 }),
      )
      .call(() => {
        target.actHpLess(blood, done);
        for (const side of this.sides) side.actEmj(this.bout.wave.win);
        sound(SoundType.petSmash_hurt);
      })
      .start();
  }
}
