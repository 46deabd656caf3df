import { claim, submit } from "#core/flows/claim.ts";
import { Dialog } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { Layout } from "#engine";
import { GuildProxy } from "../../guild.ts";
import { configOf, cutPercent } from "../blocks.ts";
import { isTeamReady } from "../fight/teams.ts";
import { goldWashState, isOwnBlock, refreshGuildData } from "../GuildGoldWashCtl.ts";
import type { GoldWashBlockRecord, GoldWashUpdate } from "../wire.ts";
import { DefenderCard, OpenPost } from "./DefenderCard.tsx";
import { GuildGoldWashShovelCell } from "./GuildGoldWashShovelCell.tsx";
import { BlockHeader, Column, contentWidth, dialogWidth, fillColumn, Odds } from "./parts.tsx";

declare module "#core/feature.ts" {
  interface Views {
    GuildGoldWashInfoView: { cellData: GoldWashBlockRecord };
  }
}

/** A block of the player's guild: its slots to dig, and its defence. */
export class GuildGoldWashInfoView extends BaseView<"GuildGoldWashInfoView"> {
  private column = <Column />;
  private block!: GoldWashBlockRecord;

  override render() {
    return (
      <Dialog title="guildGoldWash79" width={dialogWidth} onClose={() => this.close()}>
        {this.column}
      </Dialog>
    );
  }

  override onOpen() {
    this.show(this.data.cellData);
  }

  private get blockId() {
    return this.block.base[0];
  }

  private show(block: GoldWashBlockRecord) {
    this.block = block;
    if (!isOwnBlock(block)) return fillColumn(this.column, [<BlockHeader block={block} />, <Odds block={block} />]);
    const share = `（${cutPercent(configOf(block).ownerPer)}%${i18n.t("ui_dice98")}）`;
    fillColumn(this.column, [
      <BlockHeader block={block} developer={block.owner + share} />,
      <Odds block={block} />,
      <Layout name="Slots" type="grid" spacing={6} width={block.slots.length > 1 ? contentWidth - 4 : 296}>
        {block.slots.map((_, slot) => (
          <GuildGoldWashShovelCell name={`Slot${slot}`} data={{ block, slot }} />
        ))}
      </Layout>,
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

  private take(reply: GoldWashUpdate) {
    refreshGuildData(reply);
    if (this.isValid && reply.block?.base[0] === this.blockId) this.show(reply.block);
  }

  private defend() {
    const { myDefense } = goldWashState();
    if (myDefense.block) return openView(ViewType.GuildGoldWashTipsView);
    const callback = () => {
      this.close();
      openView(ViewType.GuildGoldWashTeamView, { type: "defense", cellData: goldWashState().map[this.blockId]! });
    };
    if (isTeamReady(myDefense)) callback();
    else openView(ViewType.GuildGoldWashPetLineupView, { type: "defense", callback });
  }

  private invite() {
    this.close();
    openView(ViewType.GuildGoldWashInviteMembersView, this.block);
  }

  private showRecords() {
    HttpServer._ins.getReq(ServerMsg.guild_gold_wash_show_defense_history, { blockId: this.blockId }, ({ list }) => {
      if (!this.isValid) return;
      this.close();
      const rows = list.map((record) => ({ ...record, cellData: this.block }));
      openView(ViewType.GuildGoldWashDefensiveRecordView, { list: rows });
    });
  }

  private withdraw() {
    const onReply = (reply: GoldWashUpdate) => {
      this.take(reply);
      TipSuccess.show(i18n.t("guildGoldWash127"));
    };
    submit(ServerMsg.guild_gold_wash_set_defense, { blockId: this.blockId, up: 0 }, { onReply });
  }

  private changeTeam() {
    const onReply = (reply: GoldWashUpdate) => {
      this.take(reply);
      UIView._ins.destroyView(ViewType.GuildGoldWashPetLineupView);
      TipSuccess.show(i18n.t("ui_dice84"));
    };
    openView(ViewType.GuildGoldWashPetLineupView, {
      type: "changeDefense",
      team: goldWashState().myDefense.team,
      callback: (petIds) =>
        submit(ServerMsg.guild_gold_wash_set_defense_team, { petIds, blockId: this.blockId }, { onReply }),
    });
  }

  private collect() {
    const onReply = (reply: GoldWashUpdate & { guildCoin: number }) => {
      // Without a block in the reply the defence has fallen meanwhile, which the map knows by a push.
      this.take({ ...reply, block: reply.block ?? goldWashState().map[this.blockId] });
      GuildProxy.refreshGuildCoins(reply);
    };
    claim(ServerMsg.guild_gold_wash_got_defense_rewards, {}, { onReply });
  }
}
