/*
 * Lists the reward tiers of one star and highlights the one that applies. The data is the server's
 * reply with the star's title key added by the opener, because the reply lacks it. `draw` puts a
 * flag on a copy of each tier, and the row picks its background from that flag.
 */
import { Dialog, Name, RewardCell } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import type { TextKey } from "#core/tables/TextKey.ts";
import { handleRewardsToArray } from "#core/utils/rewards.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Sprite } from "#engine";
import { guildPicture } from "../pictures.ts";
import type { GuildStarConfigReply, GuildStarTierRecord } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** `name` is the text key of the star's title. */
    GuildStarRewardConfigView: GuildStarConfigReply & { name: TextKey };
  }
}

type Tier = GuildStarTierRecord & { isReward: boolean };

/**
 * The row's x positions are built for this number: (index - 1.5) * 132 puts four cells at -198,
 * -66, 66 and 198, centred on 0. With another number, 1.5 has to change as well. Rewards beyond it
 * are left out.
 */
const rewardSlots = 4;

const GuildStarRewardConfigItem = listRow([590, 196], ({ des, rewards, isReward }: Tier) => (
  <Sprite src={guildPicture(`gN_panel_reward_${isReward ? 2 : 1}`)} size={[590, 196]}>
    <Name text={des} fontSize={28} y={66} />
    {handleRewardsToArray(rewards)
      .slice(0, rewardSlots)
      .map((reward, index) => (
        <RewardCell data={reward} x={(index - 1.5) * 132} y={-18} />
      ))}
  </Sprite>
));

/** What a star's box holds at each tier; the tier that applies stands out. */
export class GuildStarRewardConfigView extends BaseView<"GuildStarRewardConfigView"> {
  private title!: Label;
  private list!: BaseList<Tier>;

  override render() {
    return (
      <Dialog titleRef={(label) => (this.title = label)} width={680} onClose={() => this.close()}>
        <ListField item={GuildStarRewardConfigItem} size={[590, 814]} ref={(list) => (this.list = list)} />
      </Dialog>
    );
  }

  override draw() {
    const { name, list, rewardIdx } = this.data;
    this.title.text = name;
    // `rewardIdx` counts from 1, so 3 marks the tier at index 2, and 0 marks none.
    this.list.replaceAll(list.map((tier, index) => ({ ...tier, isReward: index + 1 === rewardIdx })));
  }
}
