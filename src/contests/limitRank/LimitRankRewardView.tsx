/*
 * Lists the stages of the running contest with the player's progress and lets reached ones be
 * claimed. The stages are the view's own data, taken from the reply that opened it, while the
 * score comes from the dashboard, so a change in either leads to draw. A claim sends the new list
 * by event, and the handler stores it before drawing.
 */
import { show } from "#core/data/served.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { TaskRow } from "#core/kit/claims/rows.tsx";
import { Dialog, Line, RewardCell } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import type { Reply } from "#core/net/wire.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { escapeMarkup } from "#engine";
import { contestOf, dashboard, LimitRankViewType } from "./LimitRankM.ts";
import type { LimitRankStageReward } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    LimitRankRewardView: Reply<"/limit-rank/show-stage-rewards">;
  }
  interface Events {
    RefreshLimitRankRewardView: LimitRankStageReward[];
  }
}

/**
 * The request names no stage, so the button does the same in each row, and the reply's list
 * replaces the old one as a whole.
 */
function claimStages() {
  claim(
    ServerMsg.limit_rank_got_stage_rewards,
    {},
    {
      style: ComRewardType.comReward3,
      onReply: ({ stageRewardList, dot }) => {
        // Sent as events, so that this view and the info view beneath each update themselves
        // without holding a reference to the other.
        EventCenter.dispatchEvent(EventConst.RefreshLimitRankRewardView, stageRewardList);
        EventCenter.dispatchEvent(EventConst.RefreshLimitRankInfoViewBox, dot);
      },
    },
  );
}

/** The scores of the running contest that pay as soon as they are reached. */
export class LimitRankRewardView extends BaseView<"LimitRankRewardView"> {
  private list!: BaseList<LimitRankStageReward>;

  override readonly handlers = {
    [EventConst.RefreshLimitRankRewardView]: (stages: LimitRankStageReward[]) => {
      // Kept in the view's data, because draw reads the list from there and would otherwise show
      // the old stages again.
      this.data.stageRewardList = stages;
      this.draw();
    },
  };

  override render() {
    return (
      <Dialog title="limit_rank17" spacing={16} onClose={() => this.close()}>
        <Line text="limit_rank18" />
        <ListField
          ref={(list) => (this.list = list)}
          item={listRow([540, 150], (stage: LimitRankStageReward) => this.row(stage))}
          spacing={12}
          size={[540, 720]}
        />
      </Dialog>
    );
  }

  /** The player's score, which changes on the way to the next stage, is not in its data. */
  override onOpen() {
    show(this, dashboard, () => this.draw());
  }

  override draw() {
    this.list.replaceAll(this.data.stageRewardList);
  }

  override onInitComplelte() {
    // Leaves one claimed stage visible above the first unclaimed one: with got values 1, 1, 0, 0
    // the index is 2 and the list scrolls to 1. If all are claimed, findIndex gives -1 and the
    // maximum turns -2 into 0, the top.
    this.list.scrollToIndex(Math.max(0, this.data.stageRewardList.findIndex(({ got }) => got === 0) - 1));
  }

  private row({ type, val, needScore, got, goto }: LimitRankStageReward) {
    // Looked up for each row as it is built, so a redraw after a new dashboard shows the current
    // score.
    const { scoreVal, scoreKey } = contestOf(LimitRankViewType.Running);
    // Reaching the score exactly is enough: 500 of 500 is ready, 499 is locked. A stage with got
    // above 0 is shown as claimed whatever the score.
    const unclaimed = scoreVal >= needScore ? "ready" : "locked";
    return (
      <TaskRow
        tile={<RewardCell data={{ type, cnt: val }} />}
        string={escapeMarkup(scoreKey)}
        value={scoreVal}
        max={needScore}
        isOpenEnded
        state={got > 0 ? "claimed" : unclaimed}
        texts={{ ready: "ui_invest9", go: "limit_rank25" }}
        onClaim={claimStages}
        goColour="grey"
        onGo={() => DataProxy.gotoAimNew(goto)}
      />
    );
  }
}
