/*
 * Shows the entries handed over by whoever opens the window, one row each, with a text in place of
 * the rows when there are none. The rows come from a plain function given to listRow, so they hold
 * no state or timers, and draw only has to replace the list's entries.
 */
import { ComHead, colours, Dialog, Line, Name } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { showNowTime } from "#core/utils/times.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { RichText, Sprite } from "#engine";
import { rowWidth } from "./rowWidth.ts";
import type { SlingshotNewsEntry } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    SlingshotNewsView: { msgs: SlingshotNewsEntry[] };
  }
}

/**
 * Used for both the list row and its background, so the two cannot drift apart.
 */
const size: [number, number] = [rowWidth, 130];

/**
 * Everything is placed by offsets from the middle of the row. The time is anchored at its right
 * end, so a longer one grows to the left.
 */
const SlingshotNewsItem = listRow(size, (news: SlingshotNewsEntry) => (
  <Sprite src="image/kit/row" size={size}>
    <ComHead data={news} x={-218} y={3} scale={0.85} />
    <RichText
      text="slingshot30"
      values={{ 1: ReplaceCharEx(news.name, 5, "...") }}
      isOnLight
      color={colours.text}
      fontSize={26}
      anchor={[0, 0.5]}
      x={-152}
      y={28}
    />
    <Sprite src={getRewardObj(news.rewardType).icon} fit={[48, 48]} x={-128} y={-20} />
    <Name string={`x${formatNum(news.rewardNum)}`} fontSize={30} anchor={[0, 0.5]} x={-96} y={-20} />
    <Line string={showNowTime(news.at)} fontSize={22} anchor={[1, 0.5]} x={260} y={-24} />
  </Sprite>
));

/** Who has shot down the player's boxes, and what they got. */
export class SlingshotNewsView extends BaseView<"SlingshotNewsView"> {
  override readonly hasBanner = true;
  private list!: BaseList<SlingshotNewsEntry>;

  override render() {
    return (
      <Dialog title="slingshot5" width={660} onClose={() => this.hide()}>
        <ListField
          item={SlingshotNewsItem}
          size={[rowWidth, 624]}
          width={rowWidth + 30}
          ref={(list) => (this.list = list)}
          empty="slingshot_noNews"
        />
      </Dialog>
    );
  }

  /**
   * Entries keep the order of the payload; nothing is sorted here.
   */
  override draw() {
    this.list.replaceAll(this.data.msgs);
  }
}
