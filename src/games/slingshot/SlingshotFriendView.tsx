/*
 * Lists friends' islands and lets the player ask for another list, for free once a countdown has
 * ended and for a video before that. The opening payload and each refresh reply take the same path
 * through showList, which fills the list, sets the countdown and then picks the button. The count
 * of refreshes left is kept in LoginData, so it is brought up to date even if the window has gone
 * by the time the reply comes.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EarnedReward, VideoRewardType } from "#core/data/earned.ts";
import { submit } from "#core/flows/claim.ts";
import { colours, Dialog, TextButton, TimeLabel, VideoButton } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { tgaLog } from "#core/net/logs.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { Node } from "#engine";
import { rowWidth } from "./rowWidth.ts";
import { SlingshotFriendItem } from "./SlingshotFriendItem.tsx";
import type { SlingshotFriendEntry, SlingshotFriendList } from "./wire.ts";

/**
 * Ties the view's name to its payload, which gives this.data its type.
 */
declare module "#core/feature.ts" {
  interface Views {
    SlingshotFriendView: SlingshotFriendList;
  }
}

/**
 * More shots left come first, and quality decides between equals. Entries with shots and quality
 * of 2/1, 3/1 and 2/3 end up as 3/1, 2/3, 2/1.
 */
const bestFirst = (a: SlingshotFriendEntry, b: SlingshotFriendEntry) =>
  b.canBeAttackCnt - a.canBeAttackCnt || b.quality - a.quality;

/** It outlives the window, which closes with the board. */
const newList = new EarnedReward(() => -LoginData.dailyRemain.slingshotRefresh);

/**
 * At zero or below the line goes blank, as the free button then speaks for itself.
 */
const freeIn = (ms: number) => (ms > 0 ? i18n.t("slingshot31", { 1: formatTimeUnit(ms) }) : "");

/** The islands that the player may visit. */
export class SlingshotFriendView extends BaseView<"SlingshotFriendView"> {
  private readonly cooling = new Deadline({ owner: this, onEnd: () => this.showRefreshButton() });
  /**
   * Has a fixed size of its own, so the dialog keeps its place for the button while the child is
   * swapped.
   */
  private readonly buttonHolder = <Node size={[260, 96]} />;
  private list!: BaseList<SlingshotFriendEntry>;

  override render() {
    return (
      <Dialog title="slingshot2" width={660} spacing={14} onClose={() => this.hide()}>
        <ListField
          item={SlingshotFriendItem}
          size={[rowWidth, 644]}
          width={rowWidth + 30}
          ref={(list) => (this.list = list)}
        />
        <Node size={[400, 32]}>
          <TimeLabel name="FreeIn" fontSize={26} color={colours.soft} format={freeIn} deadline={this.cooling} />
        </Node>
        {this.buttonHolder}
      </Dialog>
    );
  }

  override draw() {
    this.showList(this.data);
  }

  override onClose() {
    this.cooling.stop();
  }

  /**
   * The list is copied before sorting, because sort works in place and would reorder the reply.
   * The countdown is set before showRefreshButton, which reads isOver to choose the button.
   */
  private showList(reply: SlingshotFriendList) {
    this.list.replaceAll([...reply.friendList].sort(bestFirst));
    this.cooling.set(reply.friendRefreshRemain, reply);
    this.showRefreshButton();
  }

  /**
   * Called after each new list and again when the countdown ends, so the video button gives way to
   * the free one without another reply.
   */
  private showRefreshButton() {
    const tag = ServerMsg.slingshot_friend_refresh;
    const refreshForFree = () => {
      tgaLog("video", { video_type: tag, video_status: 1 });
      this.refresh(VideoRewardType.NONE);
    };
    // After the free list, the next one costs a video.
    this.buttonHolder.subject = this.cooling.isOver;
    this.buttonHolder.removeChildren();
    this.buttonHolder.add(
      this.cooling.isOver ? (
        <TextButton name="BtnRefresh" text="slingshot20" onClick={refreshForFree} />
      ) : (
        <VideoButton
          name="BtnRefresh"
          text="slingshot20"
          size={[260, 96]}
          tag={tag}
          ref={(button) => (button.interactable = LoginData.dailyRemain.slingshotRefresh > 0)}
          earned={newList}
          onReward={(earnedBy) => this.refresh(earnedBy)}
        />
      ),
    );
  }

  /**
   * Free and paid refreshes send the same request and differ only in rewardType, which is NONE for
   * the free one.
   */
  private refresh(rewardType: VideoRewardType) {
    submit(
      ServerMsg.slingshot_friend_refresh,
      { rewardType },
      {
        onReply: (reply) => {
          newList.done();
          // A reply without a count leaves the old one standing. A count of 0 is still taken,
          // since ?? skips only null and undefined.
          LoginData.dailyRemain.slingshotRefresh =
            reply.slingshotRefreshRemain ?? LoginData.dailyRemain.slingshotRefresh;
          // The list nodes are touched only while the window runs.
          if (this.isRunning) this.showList(reply);
        },
      },
    );
  }
}
