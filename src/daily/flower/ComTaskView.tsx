import { colours, Fit, Line, Name, RewardCell } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Sprite, use } from "#engine";
import { TaskEventView } from "./TaskEventView.tsx";

/** The task event with the server's own words, prize and coin, reached from the explore hub. */
export class ComTaskView extends TaskEventView {
  protected override fillHeader() {
    const { title, des, bigRewards, getRewardType } = this.data;
    if (getRewardType) this.coinIcon = getRewardObj(getRewardType).icon;
    this.title.string = title;
    this.header.add(
      <Sprite src="image/activity/comTask/header">
        <Name
          name="eDesc1"
          string={des[0]}
          anchor={[0, 0.5]}
          x={-286}
          y={22}
          fontSize={28}
          components={[use(Fit, { width: 420 })]}
        />
        <Line name="eDesc2" string={des[1]} anchor={[0, 0.5]} x={-286} y={-28} fontSize={23} color={colours.text} />
        {bigRewards && <RewardCell x={230} data={{ type: bigRewards.type, cnt: bigRewards.val }} />}
      </Sprite>,
    );
  }

  protected override refuseDay() {
    TipDefeat.show(i18n.t("tips21"));
  }
}
