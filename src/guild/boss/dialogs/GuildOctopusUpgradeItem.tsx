/*
 * Draws one bomb's column and plays its effects in the upgrade draw. `onData` rebuilds the content
 * and keeps the new level and damage hidden in `gains`. The upgrade view then calls `actCheck` as
 * its arrow moves and `showLevelUp` on the chosen column. Data must be set before `showLevelUp`,
 * since `gains` does not exist until then.
 */
import { Caption, colours, Fit, Ground, Line, Name } from "#core/kit/index.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { clamp, Node, Sprite, tween, use } from "#engine";
import { bossPicture, getEventItemObj } from "../items.ts";
import type { OctopusEventConfig } from "../wire.ts";

/**
 * The upgrade view sets the two next values for the upgraded bomb alone; without them their labels
 * are left out.
 */
export type UpgradeColumn = OctopusEventConfig & { nextLvl?: number; nextDamage?: number };

export const columnWidth = 210;

/** One kind of bomb in the upgrade draw. */
export class GuildOctopusUpgradeItem extends BaseItem<UpgradeColumn> {
  private content = <Node />;
  private mark = <Ground name="CheckNode" src={bossPicture("main/column_check")} />;
  private dimmer = <Sprite name="Mask" src={bossPicture("main/column_mask")} />;
  private gains?: Node;

  override render() {
    return (
      <Node name="Column" size={[columnWidth, 400]}>
        <Sprite src={bossPicture("main/column")} />
        {[this.content, this.dimmer, this.mark]}
      </Node>
    );
  }

  override onData() {
    const { type, name, lvl, damage, nextLvl, nextDamage } = this.data;
    const line = { align: "center", color: colours.text } as const;
    const gain = { x: 16, outlineWidth: 0, color: colours.greenEdge };
    this.gains = (
      <Node active={false}>
        <Sprite name="LevelUpArrow" src={bossPicture("main/up")} x={-40} y={-72} />
        {Boolean(nextLvl) && (
          <Caption name="NextLevelLabel" text="guildOctopus29" values={{ 1: nextLvl ?? 0 }} y={-72} {...gain} />
        )}
        <Sprite name="HurtUpArrow" src={bossPicture("main/up")} x={-40} y={-154} />
        {Boolean(nextDamage) && <Caption name="NextHurtLabel" string={String(nextDamage)} y={-154} {...gain} />}
      </Node>
    );
    this.content.removeChildren();
    this.content.add(
      <Node>
        <Name name="NameLabel" text={name} align="center" y={154} components={[use(Fit, { width: 170 })]} />
        <Sprite name="Icon" src={getEventItemObj(type).icon} fit={[120, 120]} y={62} />
        <Line name="LevelLabel" text="card37" values={{ 1: lvl }} y={-32} {...line} />
        <Line name="HurtLabel" text="guildOctopus32" values={{ 1: damage }} y={-114} {...line} />
        {this.gains}
      </Node>,
    );
    // An earlier draw leaves the other columns at opacity 0, and a flash cut short can leave the
    // mark half faded, so both start full again.
    this.node.opacity = this.mark.opacity = 255;
  }

  /** Lights up as the arrow comes near. */
  actCheck(arrowX: number) {
    // Measured in half columns of 105: an arrow 63 away gives 0.6, so the mark is on and the
    // dimmer stands at 100 × 0.4 = 40. The dimmer is clear within 21, the mark goes out at 105,
    // and the dimmer is at its full 100 from 126.
    const distance = Math.abs(this.node.x - arrowX) / (columnWidth / 2);
    this.mark.active = distance < 1;
    this.dimmer.opacity = 100 * clamp(distance - 0.2, 0, 1);
  }

  /** Flashes, and then shows the new level and damage. */
  async showLevelUp() {
    const flash = tween(this.mark, this);
    // Four steps of 0.2 s, so the gains appear after 0.8 s with the mark back at full.
    for (const opacity of [180, 255, 180, 255]) flash.to(0.2, { opacity });
    await flash.played();
    this.gains!.active = true;
    this.dimmer.opacity = 0;
  }
}
