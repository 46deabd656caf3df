/*
 * Animates a draw whose winner is known from the start: an arrow sweeps over three columns and
 * stops at the bomb named by `upgradeType`, which then moves to the middle and shows its gains.
 * `onOpen` resets and fills the columns and hands the winner to `play`, which runs the steps in
 * turn and hides the view. Old values come from the view's data and new ones from the shared boss
 * record, so that record must already hold the roll's result.
 */
import { Dialog, Rays } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { guard, instantiate, type Label, Node, Sprite, stopTweens, tween } from "#engine";
import { bossPicture, getEventItemObj } from "../items.ts";
import type { GuildOctopusRecord, OctopusRunEvent } from "../wire.ts";
import { bombKinds } from "../wireKinds.ts";
import { columnWidth, GuildOctopusUpgradeItem } from "./GuildOctopusUpgradeItem.tsx";

declare module "#core/feature.ts" {
  interface Views {
    /** The record as it was before the roll. */
    GuildOctopusUpgradeView: GuildOctopusRecord & { eventData: OctopusRunEvent };
  }
}

/**
 * (210 - 1) × 3 + 80 = 707, so the arrow turns 353.5 from the middle, beyond the outer columns'
 * edges at 315.
 */
const sweepWidth = (columnWidth - 1) * 3 + 80;
const sweepSeconds = 0.6;

/** Plays the hammer's draw among the three bombs, whose result the server has decided. It hides by itself. */
export class GuildOctopusUpgradeView extends BaseView<"GuildOctopusUpgradeView"> {
  private title!: Label;
  private columns = bombKinds.map(() => instantiate(GuildOctopusUpgradeItem));
  private arrow = <Sprite name="CheckArrow" src={bossPicture("main/arrow")} y={200} />;
  private rays = <Rays side={376} y={-25} />;

  override render() {
    return (
      <Dialog width={710} titleRef={(label) => (this.title = label)}>
        <Node size={[640, 450]}>
          <Sprite src="image/guild/workshop" y={-2} />
          {this.rays}
          <Node name="BaseList" y={-25}>
            {this.columns.map(({ node }) => node)}
          </Node>
          {this.arrow}
        </Node>
      </Dialog>
    );
  }

  override onOpen() {
    const { events, eventData } = this.data;
    // The first column stands in when `upgradeType` names none of the bombs.
    let chosen = this.columns[0]!;
    for (const [index, kind] of bombKinds.entries()) {
      const column = this.columns[index]!;
      // Undoes the move and growth that `play` gave the last winner, and puts the columns at -210,
      // 0 and 210.
      Object.assign(column.node, { x: (index - 1) * columnWidth, y: 0, scale: 1 });
      const config = events[kind];
      const { lvl, damage } = getEventItemObj(kind);
      const isUpgraded = kind === eventData.extra.upgradeType;
      if (isUpgraded) chosen = column;
      if (config) column.data = isUpgraded ? { ...config, nextLvl: lvl, nextDamage: damage } : config;
    }
    this.title.string = i18n.t("guildOctopus30");
    this.arrow.active = true;
    this.rays.active = false;
    guard(() => this.play(chosen));
  }

  override onClose() {
    for (const node of [this.node, this.arrow, ...this.columns.map(({ node }) => node)]) stopTweens(node);
  }

  private async play(chosen: GuildOctopusUpgradeItem) {
    const { arrow, columns, title } = this;
    const end = sweepWidth / 2;
    const { x } = chosen.node;
    const light = () => {
      for (const column of columns) column.actCheck(arrow.x);
    };
    arrow.x = 0;
    // Fits the marks and dimmers to the arrow's starting place before the first tween step.
    light();
    // A full crossing takes 0.6 s, and the last leg is cut in proportion to its length so that the
    // speed stays even. For the middle column it lasts 353.5 / 707 × 0.6 = 0.3 s, for the right
    // one 563.5 / 707 × 0.6, about 0.48 s.
    await tween(arrow)
      .to(sweepSeconds / 2, { x: -end }, "linear", light)
      .to(sweepSeconds, { x: end }, "linear", light)
      .to(sweepSeconds, { x: -end }, "linear", light)
      .to(((x + end) / sweepWidth) * sweepSeconds, { x }, "linear", light)
      .played();
    title.string = i18n.t("guildOctopus31", { 1: i18n.t(chosen.data.name) });
    for (const column of columns) column.node.opacity = column === chosen ? 255 : 0;
    arrow.active = false;
    this.rays.active = true;
    // Not awaited, so the move runs alongside the flash and ends before it, at 0.35 s against 0.8
    // s.
    tween(chosen.node).to(0.35, { x: 0, y: 18, scale: 1.06 }, "backOut").start();
    await chosen.showLevelUp();
    await tween(this.node).delay(1).played();
    this.hide();
  }
}
