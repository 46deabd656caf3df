/*
 * Adapts the general task event to texts and rewards sent by the server, by overriding how the
 * header is filled and how a day is refused.
 */
import { Fit, Line, Name, RewardCell } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Sprite, use } from "#engine";
import { TaskEventView } from "./TaskEventView.tsx";

/** The task event with the server's own words, prize and coin, reached from the explore hub. */
export class ComTaskView extends TaskEventView {
  protected override fillHeader() {
    // `des` needs two lines, while the big reward is left out if there is none.
    const { title, des, bigRewards, getRewardType } = this.data;
    // Without a type from the server, the coin set before stays.
    if (getRewardType) this.coin = getRewardType;
    this.title.string = title;
    this.header.add(
      <Sprite src="image/activity/comTask/header">
        <Name name="eDesc1" string={des[0]} x={-90} y={54} fontSize={28} components={[use(Fit, { width: 376 })]} />
        <Line name="eDesc2" string={des[1]} x={-90} y={14} fontSize={22} />
        {bigRewards && <RewardCell x={248} y={-14} data={{ type: bigRewards.type, cnt: bigRewards.val }} scale={0.9} />}
      </Sprite>,
    );
  }

  protected override refuseDay() {
    TipDefeat.show(i18n.t("tips21"));
  }
}
