/*
 * Shows the rank and rewards stored in `QipanInfoData.day3` and claims them when the player
 * dismisses the dialog. The claim's reply goes through `takeRace`, which also refreshes the race
 * button.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { colours, Dialog, Fit, Rays, RewardCell, SectionTitle, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, Node, RichText, Sprite, use } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { takeRace } from "./Day3Proxy.ts";

/** The reward for the player's rank in a race that has ended. */
export class Day3RewardView extends BaseView {
  private rank!: RichText;
  /**
   * Built once with the view and kept in a field, because `draw` empties and refills it.
   */
  private rewards = (
    <Layout
      name="content"
      type="row"
      align="center"
      spacing={20}
      height={140}
      components={[use(Fit, { width: 560 })]}
    />
  );

  override render() {
    return (
      <Dialog title="ui_dice48" spacing={20} onBackdrop={() => this.okBtnClick()}>
        <Sprite src="image/day3/winners" />
        <RichText
          name="tipLabl"
          ref={(rank) => (this.rank = rank)}
          text="ui_dice39"
          isOnLight
          fontSize={30}
          color={colours.text}
        />
        <SectionTitle text="ui_dice96" />
        {this.rewards}
        <TextButton name="BtnOk" text="ui_dice28" onClick={() => this.okBtnClick()} />
      </Dialog>
    );
  }

  /** It may open by itself while the dice roll. */
  override onOpen() {
    // Keeps automatic rolls from going on beneath the dialog.
    EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
  }

  override draw() {
    const { rank, rankRewards } = QipanInfoData.day3;
    // Claimed already, by a request that seemed to have failed.
    if (!rankRewards) return this.close();
    this.rank.values = { 1: rank };
    // Without this, a second `draw` would list the rewards twice.
    this.rewards.removeChildren();
    for (const [type, cnt] of Object.entries(rankRewards)) {
      this.rewards.add(
        <Node size={[130, 130]}>
          <Rays name="light" side={220} />
          <RewardCell data={{ type, cnt }} />
        </Node>,
      );
    }
  }

  /**
   * The button and a tap on the backdrop both end here, so dismissing the dialog claims the reward
   * too.
   */
  private okBtnClick() {
    claim(
      ServerMsg.activity_day3_got_rank_reward,
      {},
      {
        quiet: true,
        onReply: ({ day3 }) => {
          // Stored before closing, so that the button's check for a waiting reward sees the
          // server's new state.
          takeRace(day3);
          this.close();
        },
        // The stored race is left unchanged, so the reward still counts as waiting and the race
        // button can bring it up again.
        onFail: () => this.close(),
      },
    );
  }
}
