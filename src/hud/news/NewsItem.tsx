import { openRedBag } from "#board/redBags/openRedBag.ts";
import { ComHead, colours, ItemRow, Line } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { showNowTime } from "#core/utils/times.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Node, RichText, Sprite } from "#engine";
import { newsValues } from "./newsValues.ts";
import type { NewsEntry } from "./wire.ts";

/** The gift that a line tells of, as long as it waits. */
const giftOf = ({ content, uid }: NewsEntry) =>
  content === "ui_msg10" ? LoginData.receiveRedBagList.find((bag) => bag.uid === uid) : undefined;

/** One line of the news, with the head of the player who caused it. A tap on that of a gift opens it. */
export class NewsItem extends BaseItem<NewsEntry> {
  override render() {
    return <Node size={[580, 160]} />;
  }

  override onData() {
    const { content, params, at } = this.data;
    const gift = giftOf(this.data);
    this.node.removeChildren();
    this.node.add(
      <ItemRow
        size={[580, 160]}
        tile={<ComHead data={this.data} />}
        action={gift && <Sprite name="Gift" src="image/comIcon/comIcon_redbag3" fit={[76, 76]} />}
        onClick={gift && (() => openRedBag(gift))}
      >
        <RichText
          name="Words"
          text={content}
          values={newsValues(params)}
          align="left"
          fontSize={26}
          lineHeight={34}
          color={colours.text}
          isOnLight
        />
        <Line string={showNowTime(at)} fontSize={22} />
      </ItemRow>,
    );
  }
}
