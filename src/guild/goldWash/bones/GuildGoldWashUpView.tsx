/*
 * Shows the power that bones have added, as a table of five rows by three attributes, and spends
 * more bones at one button per bet. Rendering creates empty labels and keeps them by row and
 * column; drawing fills them from the shared state. Feeding sends the bet, takes in the reply, and
 * then counts the changed labels up from a copy of the old state to a copy of the new one.
 */
import { send } from "#core/flows/send.ts";
import {
  Caption,
  colours,
  Dialog,
  Field,
  Ground,
  Line,
  Name,
  SectionTitle,
  TextButton,
  Tile,
} from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { i18n } from "#core/text/i18n.ts";
import { countLabel, countSeconds } from "#core/utils/labelChanges.ts";
import { formatNum, formatNumKeep } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { type Label, Layout, Node, Sprite, stopTweens, tween } from "#engine";
import { formatPercent } from "../blocks.ts";
import { goldWashState, guildGoldWashData } from "../GuildGoldWashCtl.ts";
import { goldWashImages } from "../pictures.ts";
import { aniTopResource, showShortage, takeSpending } from "../supplies.tsx";
import { TableCell, TableRow } from "../Table.tsx";
import type { GoldWashState } from "../wire.ts";
import { bets } from "../wireKinds.ts";

type Power = Pick<GoldWashState, "boneAddProps" | "myDefense">;

const formatAttribute = (value: number) => formatNumKeep(value, 2);
const formatGain = (fraction: number) => `+${formatPercent(fraction)}`;
const formatAddedPower = (power: number) => i18n.t("guildGoldWash95", { 1: formatNum(power) });

/** In the order of `boneAddProps`. */
const rows = [
  { text: "guildGoldWash82", format: formatAttribute, color: colours.text },
  { text: "guildGoldWash83", format: formatGain, color: colours.stamp },
  { text: "guildGoldWash84", format: formatGain, color: colours.stamp },
  { text: "guildGoldWash85", format: formatGain, color: colours.stamp },
  { text: "guildGoldWash86", format: formatAttribute, color: colours.orangeEdge },
] as const;
/**
 * Indices into `rows` and `boneAddProps` of the two rows that count up after feeding. They must
 * move along if a row is inserted before them.
 */
const [todayRow, finalRow] = [3, 4];
const attributes = ["ui_pets14", "ui_pets15", "ui_pets16"] as const;
/**
 * Gives x = -64, 76 and 216. The heading and the cells both use it, which keeps them aligned.
 */
const columnX = (column: number) => -64 + 140 * column;

/** Feeds bones, which raise the power of the player's pets on the map for three days. */
export class GuildGoldWashUpView extends BaseView {
  override readonly record = guildGoldWashData;
  private power!: Label;
  private addedPower!: Label;
  /**
   * One separate list per row, filled by the refs in `render` and read as `cells[row][column]`.
   * Nothing may write to a label before `render` has run.
   */
  private cells: Label[][] = rows.map(() => []);
  /**
   * One hidden background per row, placed in its row ahead of the cells. `countRow` lights it
   * while the numbers run.
   */
  private highlights = rows.map(() => <Ground src={`${goldWashImages}row_lit`} active={false} />);

  override render() {
    const left = { anchor: [0, 0.5] as [number, number], x: -100 };
    return (
      <Dialog title="guildGoldWash15" width={680} spacing={14} onClose={() => this.close()}>
        <Node size={[600, 130]}>
          <Tile src={`${goldWashImages}bowl`} colour="orange" share={0.9} x={-190} />
          <Name ref={(label) => (this.power = label)} {...left} y={28} />
          <Name name="AddedPower" ref={(label) => (this.addedPower = label)} color={colours.stamp} {...left} y={-28} />
        </Node>
        <SectionTitle text="guildGoldWash81" />
        <Field width={620} spacing={6}>
          <TableRow isPlain height={44}>
            {attributes.map((text, column) => (
              <Name text={text} fontSize={30} x={columnX(column)} />
            ))}
          </TableRow>
          {rows.map(({ text, color }, row) => (
            <TableRow name={`Row${row}`} text={text}>
              {this.highlights[row]}
              {attributes.map((_, column) => (
                <TableCell
                  name={`Cell${column}`}
                  ref={(label) => (this.cells[row]![column] = label)}
                  string=""
                  color={color}
                  width={132}
                  x={columnX(column)}
                />
              ))}
            </TableRow>
          ))}
        </Field>
        <Line text="guildGoldWash87" fontSize={24} align="center" maxWidth={356} />
        <Layout type="row" spacing={30} align="center" height={96}>
          {bets.map((bet) => this.renderButton(bet))}
        </Layout>
      </Dialog>
    );
  }

  /**
   * Writes the current values at once, without counting. `boneAddProps` has to hold a value for
   * each of the five rows and three columns.
   */
  override draw() {
    const { myDefense, boneAddProps } = goldWashState();
    this.power.string = i18n.t("guildGoldWash94", { 1: formatNum(myDefense.score) });
    this.addedPower.string = formatAddedPower(myDefense.boneAddScore);
    for (const [row, { format }] of rows.entries()) {
      for (const [column, label] of this.cells[row]!.entries()) label.string = format(boneAddProps[row]![column]!);
    }
  }

  private renderButton(bet: number) {
    // Each button has its own bone, which is also handed to `feed` as the target of the flight, so
    // the bones end at the button that was pressed.
    const bone = <Sprite src={getRewardObj("goldWashBone").icon} fit={[50, 50]} x={22} y={6} />;
    const button = (
      <TextButton name={`BtnFeed${bet}`} string="" size={[280, 96]} onClick={() => this.feed(bet, bone)} />
    );
    button.add(<Caption text="guildGoldWash03" fontSize={38} outlineColor={colours.greenEdge} x={-58} y={5} />);
    button.add(bone);
    button.add(<Caption string={`x${bet}`} outlineColor={colours.greenEdge} anchor={[0, 0.5]} x={50} y={3} />);
    return button;
  }

  private async feed(bet: number, bone: Node) {
    // Index 2 of `guildGoldWashProp` is the stock of bones. A bet equal to the stock passes: with
    // 10 bones, 10 can be fed and 11 shows the shortage, before anything is sent.
    if (bet > goldWashState().guildGoldWashProp[2]) return showShortage(this);
    // A merge replaces the records whole, so shallow copies keep their values.
    const before = { ...goldWashState() };
    // Keeps the player from feeding twice while the request and the flight run. The `finally`
    // lifts the cover on a failed request too; the error then skips the success tip and the
    // counting.
    const uncover = coverTouches(this);
    try {
      // The reply has to be taken in before `after` is copied below, or both copies would hold the
      // same numbers and nothing would count up.
      takeSpending(await send("/guild-gold-wash/upgrade-score", { bet }));
      await this.until(aniTopResource("goldWashBone", bone));
    } finally {
      uncover();
    }
    // A second copy fixes the end values, so an update that arrives during the pauses does not
    // shift them.
    const after = { ...goldWashState() };
    TipSuccess.show(i18n.t("ui_build48"));
    SoundManager._ins.playEffect(SoundType.card_level_up);
    await this.after(0.3);
    // The steps follow one another: today's row after 0.3 seconds, the final row after 0.9 and the
    // added power after 1.5. Touches are already free by now, so another feeding may start in
    // between.
    this.countRow(todayRow, before, after);
    await this.after(0.6);
    this.countRow(finalRow, before, after);
    await this.after(0.6);
    countLabel(this.addedPower, before.myDefense.boneAddScore, after.myDefense.boneAddScore, formatAddedPower);
  }

  private countRow(row: number, before: Power, after: Power) {
    const highlight = this.highlights[row]!;
    // An earlier tween may still be waiting to switch this highlight off, which would darken the
    // row in the middle of the new count.
    stopTweens(highlight);
    highlight.active = true;
    // Nothing moves here; the delay only keeps the row lit for `countSeconds`.
    tween(highlight)
      .delay(countSeconds)
      .call(() => (highlight.active = false))
      .start();
    // The row's own format is used at each step of the count, so the running numbers look like
    // those that `draw` writes.
    for (const [column, label] of this.cells[row]!.entries()) {
      countLabel(label, before.boneAddProps[row]![column]!, after.boneAddProps[row]![column]!, rows[row]!.format);
    }
  }
}
