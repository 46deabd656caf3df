/*
 * Draws a log entry as a row that grows with its text. The refs in the render step keep the two
 * texts, and the data step fills them and then sets the row's height.
 */
import { type Label, Node, RichText } from "#engine";
import { colours } from "../../utils/colours.ts";
import { showNowTime } from "../../utils/times.ts";
import { BaseItem } from "../../view/BaseItem.ts";
import { Ground } from "../panels/Ground.tsx";
import { Line } from "../values/labels.tsx";

export interface LogEntry {
  /** In seconds since 1970. */
  at: number;
  /** A rich text. */
  desc: string;
}

/** One line of a log: time and description. */
export class ComLogItem extends BaseItem<LogEntry> {
  private time!: Label;
  private desc!: RichText;

  override render() {
    return (
      <Node size={[540, 90]}>
        <Ground src="image/kit/row" />
        <Line ref={(label) => (this.time = label)} anchor={[0, 0.5]} x={-244} fontSize={24} />
        <RichText
          ref={(text) => (this.desc = text)}
          anchor={[0, 0.5]}
          x={-116}
          align="left"
          fontSize={26}
          lineHeight={36}
          maxWidth={360}
          color={colours.text}
          isOnLight
        />
      </Node>
    );
  }

  override onData() {
    this.time.string = showNowTime(this.data.at);
    this.desc.string = this.data.desc;
    // Read after the text is set, as the height follows from it. A text 36 high keeps the row at
    // 90, since 36 + 44 is 80; one 72 high makes it 116.
    this.node.height = Math.max(90, this.desc.node.height + 44);
  }
}
