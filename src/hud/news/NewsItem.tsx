import { ComHead, colours, ItemRow, Line } from "#core/kit/index.ts";
import { showNowTime } from "#core/utils/times.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Node, RichText } from "#engine";
import { newsValues } from "./newsValues.ts";
import type { NewsEntry } from "./wire.ts";

/** One line of the news, with the head of the player who caused it. */
export class NewsItem extends BaseItem<NewsEntry> {
  override render() {
    return <Node size={[580, 160]} />;
  }

  override onData() {
    const { content, params, at } = this.data;
    this.node.removeChildren();
    this.node.add(
      <ItemRow size={[580, 160]} tile={<ComHead data={this.data} />}>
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
