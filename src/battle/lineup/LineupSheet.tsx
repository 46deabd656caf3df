/*
 * Shows a list of pet ids as a row of places with the team's power, attribute sums and nature
 * bonus. Each new list goes through onData, which rebuilds the row, asks the model for the sums
 * and writes them into labels that render caught by ref, so render has to run first. Whether the
 * list is empty then decides between the hint and the figures, and isFilled remembers the last
 * choice so that only a change is animated.
 */
import { Caption, colours, Ground, IconButton, Line, Name } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { type Label, Node, Sprite, stopTweens, tween } from "#engine";
import { attributeIcons } from "#pets/model/PetsProxy.ts";
import {
  formatPower,
  getTeamPropByList,
  getTeamScore,
  percentOf,
  propertyTexts,
  smashImages,
  teamSize,
} from "../model/PetSmashProxy.ts";
import { PetLineupBaseItem, PetLineupItem } from "./slots.tsx";

/**
 * Centres the row on x = 0: with six places the first stands at 116 * -2.5 = -290 and the last at
 * 290.
 */
const slotX = (index: number) => 116 * (index - (teamSize - 1) / 2);
const formatValue = (value: number) => (value < 10_000 ? String(value) : formatNum(value));

/** The upper part of a picker, 720 x 420: the six places with their pets, and the power, attributes and bonus. */
export class LineupSheet extends BaseItem<number[]> {
  onInfo: () => void = () => {};
  private slots = <Node name="TeamPets" y={-4} />;
  private hint = <Line name="TipSpace" text="ui_pets244" y={146} color={colours.text} />;
  private figures!: Node;
  private bonusStrip!: Node;
  private power!: Label;
  private totals: Label[] = [];
  private bonuses: Label[] = [];
  private isFilled = false;

  override render() {
    this.figures = (
      <Node name="TopProp" y={60} opacity={0}>
        <Name text="ui_pets314" anchor={[1, 0.5]} x={-60} y={178} />
        <Caption
          name="TeamScore"
          ref={(label) => (this.power = label)}
          anchor={[0, 0.5]}
          x={-46}
          y={178}
          fontSize={42}
          color={0xffe680}
        />
        {attributeIcons.map((icon, index) => (
          <Node x={-310 + 232 * index} y={122}>
            <Sprite src={icon} fit={[40, 40]} />
            <Name ref={(label) => this.totals.push(label)} anchor={[0, 0.5]} x={26} fontSize={27} />
          </Node>
        ))}
      </Node>
    );
    this.bonusStrip = (
      <Node name="TeamNatureAdd" y={-182} scale={0} opacity={0}>
        <Line text="ui_pets245" y={36} />
        {propertyTexts.map((_, index) => (
          <Name ref={(label) => this.bonuses.push(label)} x={210 * (index - 1)} fontSize={28} color={colours.stamp} />
        ))}
      </Node>
    );
    return (
      <Node size={[720, 420]}>
        <Ground src="image/kit/row" />
        <Sprite src={`${smashImages}lineup/ground`} y={-18} />
        {this.figures}
        {this.hint}
        {this.slots}
        {this.bonusStrip}
        <IconButton kind="info" name="BtnInfo" x={318} y={-166} scale={0.8} onClick={() => this.onInfo()} />
      </Node>
    );
  }

  override onData() {
    const ids = this.data;
    this.slots.removeChildren();
    for (let index = 0; index < teamSize; index++)
      this.slots.add(<PetLineupBaseItem id={ids[index]} x={slotX(index)} />);
    // The pets go in after all the places and so lie over them. Ids fill the row from the left; a
    // place beyond the end of the list got an undefined id above and shows the invitation.
    for (const [index, id] of ids.entries()) this.slots.add(<PetLineupItem id={id} x={slotX(index)} />);
    const { props, add } = getTeamPropByList(ids);
    this.power.string = formatPower(getTeamScore(ids));
    for (const [index, text] of propertyTexts.entries()) {
      this.totals[index]!.string = `${i18n.t(text)} ${formatValue(props[index]!)}`;
      this.bonuses[index]!.string = `+${percentOf(add[index]!)}% ${i18n.t(text)}`;
    }
    this.hint.active = ids.length === 0;
    // The hint is active just when the list is empty, so equality means that the figures are out
    // of step: with isFilled false and one id, both are false and the figures come in.
    if (this.isFilled === this.hint.active) this.showFigures(!this.isFilled);
  }

  private showFigures(isShown: boolean) {
    this.isFilled = isShown;
    const [opacity, easing] = isShown ? ([255, "backOut"] as const) : ([0, "sineIn"] as const);
    for (const node of [this.figures, this.bonusStrip]) {
      // Has to precede the tweens on the same node below, or it would stop those as well.
      stopTweens(node);
      tween(node).to(0.2, { opacity }).start();
    }
    // Kept apart from the opacity because backOut overshoots its target, which suits a position
    // but would carry an opacity past 255.
    tween(this.figures)
      .to(0.2, { y: isShown ? 0 : 60 }, easing)
      .start();
    tween(this.bonusStrip)
      .to(0.2, { scale: Number(isShown) }, easing)
      .start();
  }
}
