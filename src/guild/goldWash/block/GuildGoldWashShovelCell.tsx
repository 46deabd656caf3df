/*
 * Draws one hole of a block and switches it between three states: ready to dig, occupied for now,
 * or waiting with a price to skip the wait. `onData` sets two deadlines from the block, and
 * `showWait` turns them into visible parts five times a second until both are over. Digging is
 * left to the owner through `onDig`, while paying is sent from here. Its reply is merged into the
 * map's state.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { lacksDiamonds } from "#core/flows/more/more.ts";
import { Name, pointsOut, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { type Label, Node, Sprite } from "#engine";
import { configOf } from "../blocks.ts";
import { isClosed, refreshGuildData } from "../GuildGoldWashCtl.ts";
import { goldWashImages } from "../pictures.ts";
import type { GoldWashBlockRecord } from "../wire.ts";

interface Slot {
  block: GoldWashBlockRecord;
  /**
   * Counts from 0 and indexes `block.slots`; requests add 1.
   */
  slot: number;
  /** Gets the slot's picture, to which a shovel flies. */
  onDig: (shovel: Node) => void;
}

/**
 * The block's dialog sizes its grid and ground by this as well, so a change here moves the whole
 * layout.
 */
export const slotSize: [number, number] = [186, 146];
const button = { isSmall: true, size: [146, 66] as [number, number], y: -38 };

/** One dig slot of a block: dig it, or pay to end its wait. */
export class GuildGoldWashShovelCell extends BaseItem<Slot> {
  private wait = new Deadline();
  private occupation = new Deadline();
  private time!: Label;
  private price!: Label;
  /**
   * Kept as a field because the same node is both drawn in the hole and handed to `onDig` as the
   * target of the flight.
   */
  private shovel = <Sprite src={`${goldWashImages}shovel`} />;
  private digButton = (
    <TextButton name="BtnDig" text="guildGoldWash22" {...button} onClick={() => this.data.onDig(this.shovel)} />
  );
  private occupyingLabel!: Label;
  private occupyingButton = (
    <TextButton
      name="BtnOccupying"
      colour="grey"
      {...button}
      ref={(made) => (made.interactable = false)}
      labelRef={(label) => (this.occupyingLabel = label)}
      onClick={() => {}}
    />
  );
  private ready!: Node;
  private waiting!: Node;

  override render() {
    this.waiting = (
      <Node name="Waiting">
        <Name name="Time" ref={(label) => (this.time = label)} fontSize={26} y={48} />
        <Sprite src={getRewardObj("diamond").icon} fit={[34, 34]} x={-20} y={16} />
        <Name name="Price" ref={(label) => (this.price = label)} fontSize={26} anchor={[0, 0.5]} x={4} y={16} />
        <TextButton name="BtnSpeedUp" text="ui_pets36" {...button} onClick={() => this.speedUp()} />
      </Node>
    );
    const hole = (
      <Sprite src={`${goldWashImages}marker`} y={32} scale={1.1}>
        {this.shovel}
      </Sprite>
    );
    this.ready = <Node name="Ready">{[hole, this.digButton, this.occupyingButton]}</Node>;
    return (
      <Node size={slotSize} components={[pointsOut()]}>
        {[this.ready, this.waiting]}
      </Node>
    );
  }

  override onData() {
    const { block, slot } = this.data;
    // A slot without an entry counts as 0.
    this.wait.set(block.slots[slot] ?? 0, block);
    const [, , , , , occupation, , protection] = block.base;
    // The later of the two times decides. With an occupation until 500 and a protection until 800,
    // digging stays shut until 800.
    this.occupation.set(Math.max(occupation, protection), block);
    this.schedule(this.showWait, 0.2);
    // Called at once as well, since the schedule alone would leave the old state visible for its
    // first 0.2 seconds.
    this.showWait();
  }

  /**
   * `left` is in seconds, hence the factor 1000 where it is formatted. A started diamond counts as
   * a whole one: 90.5 seconds at a rate of 0.1 give 9.05, so 10.
   */
  private get cost() {
    return Math.ceil(this.wait.left * configOf(this.data.block).speedUpNeedDiamond);
  }

  private showWait = () => {
    const { isOver, left } = this.wait;
    // Another member's dig puts the paid button where "dig" was.
    this.node.subject = isOver;
    this.ready.active = isOver;
    this.waiting.active = !isOver;
    // A block that was only just taken cannot be dug yet.
    const isHeld = this.occupation.isOver;
    this.digButton.active = isHeld;
    this.occupyingButton.active = !isHeld;
    this.occupyingLabel.string = formatTimeUnit(this.occupation.left * 1000);
    // The clock stops only when both deadlines are over. If just the wait is over, it goes on for
    // the countdown on the grey button. New data starts it again through `onData`.
    if (isOver && isHeld) return this.unschedule(this.showWait);
    this.time.string = formatTimeUnit(left * 1000);
    this.price.string = formatNum(this.cost);
  };

  private speedUp() {
    // Taken once, because the cost falls with every second. The diamonds checked and the price
    // sent are thus the same number.
    const price = this.cost;
    // The closed check comes first, so at night its toast shows and the diamonds are not looked
    // at.
    if (isClosed() || lacksDiamonds(price, { noCloseView: true })) return;
    const { block, slot } = this.data;
    submit(
      ServerMsg.guild_gold_wash_wash_speed_up,
      { blockId: block.base[0], idx: slot + 1, price },
      {
        onReply: (reply) => {
          refreshGuildData(reply);
          TipSuccess.show(i18n.t("guildGoldWash128"));
          EventCenter.dispatchEvent(EventConst.RefreshDiamond);
        },
      },
    );
  }
}
