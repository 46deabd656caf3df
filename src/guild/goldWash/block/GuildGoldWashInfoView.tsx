/*
 * Runs the dialog of one block: its dig slots, its defender and the requests behind their buttons.
 * The opener's `cellData` serves only to tell the block's id, and the block itself is looked up in
 * the map's state at each use. Replies go through `refreshGuildData`, which replaces the block
 * there and dispatches `RefreshGoldWashCell`, and the handler here then draws the dialog again.
 * Digging goes another way: it closes the dialog and hands the reply on by event.
 */
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { claim, submit } from "#core/flows/claim.ts";
import { send } from "#core/flows/send.ts";
import { Dialog, Ground } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { Layout, Node } from "#engine";
import { askAsMember, GuildProxy } from "../../guild.ts";
import { configOf, cutPercent } from "../blocks.ts";
import { isTeamReady, pickTeam } from "../fight/teams.ts";
import { goldWashState, guildGoldWashData, isClosed, isOwnBlock, refreshGuildData } from "../GuildGoldWashCtl.ts";
import { goldWashImages } from "../pictures.ts";
import { offerReminder } from "../reminder.ts";
import { aniTopResource, showShortage, takeSpending } from "../supplies.tsx";
import type { GoldWashBlockRecord } from "../wire.ts";
import { DefenderCard, OpenPost } from "./DefenderCard.tsx";
import { GuildGoldWashShovelCell, slotSize } from "./GuildGoldWashShovelCell.tsx";
import { BlockHeader, Column, contentWidth, dialogWidth, fillColumn, Odds } from "./parts.tsx";

declare module "#core/feature.ts" {
  interface Views {
    GuildGoldWashInfoView: { cellData: GoldWashBlockRecord };
  }
}

/** A block of the player's guild: its slots to dig, and its defence. */
export class GuildGoldWashInfoView extends BaseView<"GuildGoldWashInfoView"> {
  override readonly record = guildGoldWashData;
  private column = <Column />;

  /**
   * Redraws for this block alone, and not while a flow runs.
   */
  override readonly handlers: Handlers = {
    // A dig ends with the dialog, which keeps its slots until then.
    [EventConst.RefreshGoldWashCell]: ({ cellId }) => cellId === this.blockId && !this.hasFlow && this.draw(),
  };

  override render() {
    return (
      <Dialog title="guildGoldWash79" width={dialogWidth} onClose={() => this.close()}>
        {this.column}
      </Dialog>
    );
  }

  private get blockId() {
    return this.data.cellData.base[0];
  }

  /**
   * `refreshGuildData` puts a new object into the map when a block changes, so one kept from the
   * opening would go stale.
   */
  private get block() {
    return goldWashState().map[this.blockId]!;
  }

  override draw() {
    const { block } = this;
    // The block may be lost to another guild while the dialog is open. The next drawing then drops
    // the slots and the defence and keeps just the header and the odds.
    if (!isOwnBlock(block)) return fillColumn(this.column, [<BlockHeader block={block} />, <Odds block={block} />]);
    const share = `（${cutPercent(configOf(block).ownerPer)}%${i18n.t("ui_dice98")}）`;
    fillColumn(this.column, [
      <BlockHeader block={block} developer={block.owner + share} />,
      <Odds block={block} />,
      this.renderSlots(block),
      block.defense ? (
        <DefenderCard
          defender={block.defense}
          onRecords={() => this.showRecords()}
          onWithdraw={() => this.withdraw()}
          onChange={() => this.changeTeam()}
          onCollect={() => this.collect()}
        />
      ) : (
        <OpenPost onDefend={() => this.defend()} onInvite={() => this.invite()} />
      ),
    ]);
  }

  /** The holes in the block's sand, at most three in a row. */
  private renderSlots(block: GoldWashBlockRecord) {
    // Four holes make two rows of two; other counts fill up to three columns. Five give 3 columns
    // and 2 rows, so the ground is 146 * 2 + 20 = 312 high.
    const count = block.slots.length;
    const columns = count === 4 ? 2 : Math.min(count, 3);
    const [width, height] = slotSize;
    return (
      <Node name="Slots" size={[contentWidth, height * Math.ceil(count / columns) + 20]}>
        <Ground src={`${goldWashImages}cell_6`} />
        <Layout type="grid" width={width * columns} y={4}>
          {block.slots.map((_, slot) => (
            <GuildGoldWashShovelCell
              name={`Slot${slot}`}
              data={{ block, slot, onDig: (shovel) => this.dig(slot, shovel) }}
            />
          ))}
        </Layout>
      </Node>
    );
  }

  /** Spends a shovel, which flies to the slot, and lets the map play the digging. */
  private async dig(slot: number, shovel: Node) {
    // The checks run before touches are covered or anything is sent. A closed battle shows its
    // toast, and a lack of shovels, counted in the first entry of `guildGoldWashProp`, leads to
    // the shortage notice.
    offerReminder();
    if (isClosed()) return;
    if (goldWashState().guildGoldWashProp[0] < 1) return showShortage(this);
    const { blockId } = this;
    // Held from before the request until the flight has ended, so a second tap cannot spend
    // another shovel meanwhile.
    const uncover = coverTouches(this);
    try {
      // The server counts slots from 1, the dialog from 0: the first hole is sent as `idx` 1.
      const data = await send("/guild-gold-wash/wash", { blockId, idx: slot + 1 });
      // The flight starts first and is awaited only after the spending is booked, so the count
      // changes while the shovel is in the air. Closing waits for the landing, since the shovel
      // flies to a node of this dialog.
      const flight = this.until(aniTopResource("goldWashShovel", shovel));
      takeSpending(data);
      await flight;
      this.close();
      EventCenter.dispatchEvent(EventConst.GuildGoldWashAniDig, { cellId: blockId, data });
    } finally {
      // Runs after a failed request too, otherwise the dialog would stay covered.
      uncover();
    }
  }

  private async defend() {
    const { myDefense } = goldWashState();
    // A player holds one post at a time, and `block` is 0 when there is none. A second wish is
    // answered with the place of the first.
    if (myDefense.block) return openView(ViewType.GuildGoldWashTipsView);
    // Without a ready team the player is asked to pick one, and backing out ends the attempt with
    // this dialog still open.
    if (!isTeamReady(myDefense) && !(await pickTeam("defense"))) return;
    this.close();
    openView(ViewType.GuildGoldWashTeamView, { type: "defense", cellData: this.block });
  }

  private invite() {
    this.close();
    openView(ViewType.GuildGoldWashInviteMembersView, this.block);
  }

  private async showRecords() {
    // Read before the wait, so the rows belong to the block as it was when the button was pressed.
    const { blockId, block } = this;
    const { list } = await this.until(askAsMember("/guild-gold-wash/show-defense-history", { blockId }));
    this.close();
    const rows = list.map((record) => ({ ...record, cellData: block }));
    openView(ViewType.GuildGoldWashDefensiveRecordView, { list: rows });
  }

  private async withdraw() {
    // `up: 0` takes the defence down. The toast comes after the reply has been merged, so a
    // request that throws does not report success.
    refreshGuildData(await send("/guild-gold-wash/set-defense", { blockId: this.blockId, up: 0 }));
    TipSuccess.show(i18n.t("guildGoldWash127"));
  }

  private changeTeam() {
    openView(ViewType.GuildGoldWashPetLineupView, {
      type: "changeDefense",
      team: goldWashState().myDefense.team,
      // The line-up view stays open until the reply arrives, and only then is it destroyed and the
      // success shown.
      callback: (petIds) =>
        submit(
          ServerMsg.guild_gold_wash_set_defense_team,
          { petIds, blockId: this.blockId },
          {
            onReply: (reply) => {
              refreshGuildData(reply);
              UIView._ins.destroyView(ViewType.GuildGoldWashPetLineupView);
              TipSuccess.show(i18n.t("ui_dice84"));
            },
          },
        ),
    });
  }

  private collect() {
    claim(
      ServerMsg.guild_gold_wash_got_defense_rewards,
      {},
      {
        // The reply is used twice: once for the map's state and once for the guild's coins, which
        // are kept apart from it.
        onReply: (reply) => {
          refreshGuildData(reply);
          GuildProxy.refreshGuildCoins(reply);
        },
      },
    );
  }
}
