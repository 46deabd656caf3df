import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { colours, Dialog, Fit, Rays, RewardCell, SectionTitle, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, Node, RichText, Sprite, use } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";

/** The reward for the player's rank in a race that has ended. */
export class Day3RewardView extends BaseView {
  override render() {
    const { rank, rankRewards } = QipanInfoData.day3;
    return (
      <Dialog title="ui_dice48" spacing={20}>
        <Sprite src="image/day3/winners" />
        <RichText name="tipLabl" text="ui_dice39" values={{ 1: rank }} isOnLight fontSize={30} color={colours.text} />
        <SectionTitle text="ui_dice96" />
        <Layout
          name="content"
          type="row"
          align="center"
          spacing={20}
          height={140}
          components={[use(Fit, { width: 560 })]}
        >
          {Object.entries(rankRewards ?? {}).map(([type, cnt]) => (
            <Node size={[130, 130]}>
              <Rays name="light" side={220} />
              <RewardCell data={{ type, cnt }} />
            </Node>
          ))}
        </Layout>
        <TextButton name="BtnOk" text="ui_dice28" onClick={() => this.okBtnClick()} />
      </Dialog>
    );
  }

  /** It may open by itself while the dice roll. */
  override onOpen() {
    EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
  }

  private okBtnClick() {
    claim(
      ServerMsg.activity_day3_got_rank_reward,
      {},
      {
        quiet: true,
        onReply: ({ day3 }) => {
          QipanInfoData.day3 = day3;
          EventCenter.dispatchEvent(EventConst.ActivityDay3Refresh);
          this.close();
        },
        onFail: () => this.close(),
      },
    );
  }
}
