/*
 * Plays one wave after another on a single node, for two side panels that must be assigned first.
 * Each wave clears the node, names the wave, rolls the attribute, compares both teams in that
 * attribute and ends with the hit. The steps await each other, and those that show something
 * lasting return a function that hides it again. Values come from the panels and the record;
 * nothing is decided here.
 */
import { Caption, colours } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { formatNumAccuracy } from "#core/utils/numbers.ts";
import { type Children, Component, Node, Skeleton, Sprite, stage, tween } from "#engine";
import { getDiceImage, getPropIcon, PropertyType, smashImages, smashSpines, teamSize } from "../model/PetSmashProxy.ts";
import { Comparison } from "./Comparison.tsx";
import type { PetBattlePlayerInfoNode } from "./PetBattlePlayerInfoNode.tsx";
import type { PetBattleWave } from "./wire.ts";

type Panel = PetBattlePlayerInfoNode;

const sound = (path: string) => SoundManager._ins.playEffect(path);
const ribbon = `${smashImages}image/battle/ribbon`;
const ribbonWidth = 270;
/** The edge of the screen cuts the outer end, like that of a tab. */
const hiddenEnd = 24;
const onRibbon = { outlineColor: colours.purpleEdge };

/** Plays the waves of a fight. It ends with its node. */
export class WaveStage extends Component {
  sides!: [own: Panel, other: Panel];
  /**
   * Same order as sides, so one index fits both.
   */
  private bars: Comparison[] = [];

  override render() {
    return <Node name="Wave" />;
  }

  /** Banner, die, the pets' values, the nature bonus and the hit. `number` counts from 1. */
  async play(number: number, wave: PetBattleWave) {
    const property = PropertyType[wave.type];
    this.node.removeChildren();
    await this.announce(number);
    await this.rollDie(property);
    // Not awaited, so the ribbon is still sliding in while the comparison appears. The text key
    // follows the attribute: property 0 uses ui_pets265, property 1 ui_pets266.
    const hideContest = this.slideIn(-1, "NatureWaveNode", [
      <Caption {...onRibbon} text="ui_pets250" values={{ 1: number }} fontSize={24} y={24} />,
      <Caption {...onRibbon} text={`ui_pets${265 + property}` as TextKey} fontSize={34} y={-14} />,
    ]);
    const hideComparison = await this.compare(property);
    await this.pourValues(property);
    const hideBonus = this.slideIn(1, "NatureAddNode", <Caption {...onRibbon} text="ui_pets264" fontSize={34} />);
    await this.addBonuses(property);
    await hideComparison();
    // The ribbons slide out while the hits already play.
    hideContest();
    hideBonus();
    await this.exchangeHits(wave);
  }

  private skeleton(name: string, parent = this.node) {
    return parent.add(<Skeleton src={smashSpines + name} />).getComponent(Skeleton)!;
  }

  private async announce(number: number) {
    const backing = <Sprite src={ribbon} size={[160, 96]} />;
    const title = (
      <Caption {...onRibbon} text="ui_pets250" values={{ 1: number }} fontSize={52} scale={0} opacity={0} />
    );
    const banner = this.node.add(
      <Node name="CenterWave" scale={0.8}>
        {backing}
        {title}
      </Node>,
    );
    tween(banner).to(0.6, { scale: 1 }, "backOut").start();
    tween(backing).to(0.6, { width: 342 }, "backOut").start();
    // The title's 0.4 + 0.3 + 0.6 = 1.3 s sets the length; the two tweens above take 0.6 s and are
    // over before the banner is destroyed.
    await tween(title).delay(0.4).to(0.3, { scale: 1, opacity: 255 }, "backOut").delay(0.6).played();
    banner.destroy();
  }

  private async rollDie(property: number) {
    sound(SoundType.petSmash_dice_roll);
    const group = this.node.add(<Node name="Dice" />);
    const die = this.skeleton("dice", group);
    // Hung on a point of the skeleton, so the rolled face moves with the die.
    die.point("shaizi").add(<Sprite name="DiceImage" src={getDiceImage(property)} />);
    die.play("animation1");
    // The light's clip sets the waiting time; the die's own animation is not awaited. The fade
    // below is not awaited either, so the wave goes on during it.
    await this.skeleton("light", group).played("animation2");
    sound(SoundType.petSmash_dice_prop);
    tween(group)
      .to(0.3, { opacity: 0 })
      .call(() => group.destroy())
      .start();
  }

  /** Slides a ribbon in from the left (-1) or the right (1) edge. Returns what slides it out again. */
  private slideIn(side: number, name: string, words: Children) {
    // The ribbon's centre when it is just out of sight. On a stage 750 wide, the left side gives
    // -(750 + 270) / 2 = -510. Sliding in by 270 - 24 = 246 stops it at -264, with 24 of its outer
    // end still beyond the edge. The words are moved 12 inwards to sit in the middle of the
    // visible part.
    const outside = (side * (stage.width + ribbonWidth)) / 2;
    const banner = this.node.add(
      <Sprite name={name} src={ribbon} size={[ribbonWidth, 100]} x={outside} y={-side * 84}>
        <Node x={(-side * hiddenEnd) / 2}>{words}</Node>
      </Sprite>,
    );
    tween(banner)
      .to(0.3, { x: outside - side * (ribbonWidth - hiddenEnd) }, "sineIn")
      .start();
    return () => tween(banner).to(0.3, { x: outside }).start();
  }

  /** Shows the empty bars of both sides. Returns what hides them again. */
  private async compare(property: number) {
    this.bars = [];
    const panel = this.node.add(
      <Node name="CenterProgress" opacity={0}>
        <Sprite src="image/kit/progress_track" size={[620, 44]} />
        {[true, false].map((isSelf) => (
          <Comparison ref={(bar) => this.bars.push(bar)} isSelf={isSelf} />
        ))}
      </Node>,
    );
    // The bars exist by now, since creating the panel has run their refs, own side first.
    for (const [index, side] of this.sides.entries()) this.bars[index]!.reset(side.getPetTeamProp(property).prop);
    const icon = this.node.add(<Node name="CenterPropIcon" y={70} opacity={0} />);
    const light = this.skeleton("propLight", icon);
    icon.add(<Sprite src={getPropIcon(property)} />);
    // The icon fades in at y 70, then drops onto the middle while the bars appear.
    await tween(icon)
      .to(0.2, { opacity: 255 })
      .together(tween(icon).to(0.3, { y: 0 }), tween(panel).to(0.3, { opacity: 255 }))
      .played();
    light.animation = `animation${property + 1}`;
    // The panel only turns transparent; its node stays until the next wave clears the stage.
    return async () => {
      await tween(panel).to(0.2, { opacity: 0 }).played();
      icon.destroy();
    };
  }

  /** Each pet's value flies to the bar of its side. */
  private async pourValues(property: number) {
    const { sides } = this;
    const totals = sides.map((side) => side.getPetTeamProp(property).prop);
    // The whole bar stands for both teams together: with totals of 30 and 60 the sides fill a
    // third and two thirds.
    const both = totals[0]! + totals[1]!;
    for (const [index, side] of sides.entries()) {
      let sum = 0;
      for (let slot = 0; slot < teamSize; slot++) {
        const { prop, pos } = side.getPetItemPropAdd(slot, property);
        // The pets' values are cut to one decimal, so the last one makes up the true total.
        sum = slot === teamSize - 1 ? totals[index]! : sum + prop;
        // A copy for the callback, which runs later, when sum has already moved on to the final
        // total.
        const reached = sum;
        const particle = this.node.add(<Sprite src={getPropIcon(property)} scale={0.5} opacity={0} />);
        // An empty slot sends an invisible particle. It keeps the rhythm, and if it is the last
        // slot it still brings the bar to the true total.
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
    // Covers all flights: with five slots, for example, the last lands after 0.2 * 4 + 0.3 = 1.1
    // s, and its count takes 0.1 s more.
    await this.after(1.4);
  }

  private async addBonuses(property: number) {
    sound(SoundType.petSmash_nature_add);
    for (const side of this.sides) side.actNatureAdd();
    const values = this.sides.map((side) => side.getPetTeamProp(property));
    const ends = values.map(({ end }) => formatNumAccuracy(end, 1));
    const flash = this.skeleton("light");
    await flash.played("animation1");
    // Hidden rather than destroyed; the next wave removes it.
    flash.node.active = false;
    // Both bars are now measured against the sum of the totals with bonus, not against the earlier
    // sum.
    for (const [index, { add }] of values.entries())
      this.bars[index]!.showBonus(add, ends[index]!, ends[0]! + ends[1]!);
    // A bonus label takes 0.2 + 1 + 0.2 = 1.4 s, so with a bonus the wait outlasts it.
    await this.after(values.some(({ add }) => add) ? 1.6 : 1.3);
  }

  /** In a draw both sides are hit. */
  private async exchangeHits({ win, blood }: PetBattleWave) {
    const [own, other] = this.sides;
    sound(SoundType.petSmash_attack);
    // blood holds the health left, own side first, so a hit on the other side uses blood[1]. With
    // win 1 and blood [800, 350] only the other bar changes, down to 350. The side that does not
    // strike leaves a false in the list, which Promise.all passes through.
    const hits = [win >= 0 && this.hit(own, other, blood[1], win), win <= 0 && this.hit(other, own, blood[0], win)];
    await Promise.all(hits);
  }

  private async hit(attacker: Panel, target: Panel, blood: number, win: number) {
    for (const pet of attacker.getPetItems()) pet.actAttack();
    const fist = this.node.add(<Sprite name="HurtNode" src={`${smashImages}image/battle/fist`} opacity={0} />);
    // The fist starts at the middle of the stage. The target's head belongs to another node, so
    // its place goes through world space. The fade of 0.1 + 0.2 + 0.1 s matches the flight of 0.4
    // s, so the fist vanishes on arrival.
    await tween(fist)
      .together(
        tween(fist).to(0.4, this.node.toLocal(target.head.toWorld())),
        tween(fist).to(0.1, { opacity: 255 }).delay(0.2).to(0.1, { opacity: 0 }),
      )
      .played();
    // Both sides react to each hit, the attacker as well as the target.
    for (const side of this.sides) side.actEmj(win);
    sound(SoundType.petSmash_hurt);
    await this.until(target.actHpLess(blood));
  }
}
