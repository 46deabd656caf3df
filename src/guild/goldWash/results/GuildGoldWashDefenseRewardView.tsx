/*
 * Leads through two steps in one dialog by refilling the same column. onOpen shows the coins and
 * the claim button; collect sends the claim, merges its reply and ends in showLoss. That swaps in
 * the loss and a button which closes the dialog and focuses the block on the map.
 */
import { claim } from "#core/flows/claim.ts";
import { Caption, colours, Dialog, Name, TextButton } from "#core/kit/index.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Sprite } from "#engine";
import { GuildProxy } from "../../guild.ts";
import { Column, fillColumn } from "../block/parts.tsx";
import { focusBlock } from "../enter.ts";
import { goldWashState, refreshGuildData } from "../GuildGoldWashCtl.ts";
import { goldWashImages } from "../pictures.ts";
import { Prize, playPrizeSound } from "./Prize.tsx";

/** The player's block has fallen: first the reward for its defence, then the way back to it. */
export class GuildGoldWashDefenseRewardView extends BaseView {
  /**
   * Held from the start, because showLoss still needs the block and the count after the claim's
   * reply has been merged into the state. The record must exist on opening; showPopUps checks
   * that.
   */
  private loss = goldWashState().popDefense!;
  private column = <Column />;

  override render() {
    const { blockId, defenseCnt } = this.loss;
    return (
      <Dialog title="guildGoldWash55" spacing={14} onClose={() => this.close()}>
        <Sprite src="image/kit/level_plate" size={[150, 50]}>
          <Caption name="Block" string={`No.${blockId}`} y={1} outlineColor={colours.orangeEdge} />
        </Sprite>
        <Name name="Held" text="guildGoldWash56" values={{ 1: defenseCnt }} />
        {this.column}
      </Dialog>
    );
  }

  override onOpen() {
    playPrizeSound();
    // Filled here and not in render, as Prize starts its jump when it is built.
    fillColumn(this.column, [
      <Prize src={getRewardObj("guildCoin").icon} count={this.loss.addScore} />,
      <TextButton name="BtnClaim" text="guildGoldWash58" onClick={() => this.collect()} />,
    ]);
  }

  private collect() {
    claim(
      ServerMsg.guild_gold_wash_got_defense_rewards,
      {},
      {
        onReply: (reply) => {
          refreshGuildData(reply);
          GuildProxy.refreshGuildCoins(reply);
        },
        // A reward that was not claimed waits for the next visit to the map.
        onEnd: () => this.isValid && this.showLoss(),
      },
    );
  }

  private showLoss() {
    const { blockId, defenseCnt } = this.loss;
    const takeBack = () => {
      // The dialog goes first, so that it does not cover the block that comes into focus.
      this.close();
      focusBlock(blockId);
    };
    // With 3 defences won, the text gets 4, the number of the one that failed.
    fillColumn(this.column, [
      <Name name="Lost" text="guildGoldWash57" values={{ 1: defenseCnt + 1 }} color={colours.short} />,
      <Sprite src={`${goldWashImages}desert_dull`}>
        <Sprite src={`${goldWashImages}result_lost`} />
      </Sprite>,
      <TextButton name="BtnTakeBack" text="guildGoldWash53" colour="orange" onClick={takeBack} />,
    ]);
  }
}
