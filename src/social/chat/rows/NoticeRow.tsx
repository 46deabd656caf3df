/*
 * Lays out a notice whose box follows the size of its text. Subclasses implement `onData` and hand
 * their words to `showNotice` or `showPlainNotice`; both set the label first and then call
 * `fitBox`, which measures it.
 */
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { escapeMarkup, Node, type PhraseValues, RichText, Sprite } from "#engine";
import { ChatBaseItem, rowWidth } from "./ChatBaseItem.ts";
import { belowTime, MsgCommon } from "./MsgCommon.tsx";

/** The base of rows that are a centred notice in a box, under the time line. */
export abstract class NoticeRow extends ChatBaseItem {
  override readonly isCentred = true;
  private box!: Node;
  private label!: RichText;

  override render() {
    return (
      <Node anchor={[0.5, 1]} size={[rowWidth, 90]}>
        <MsgCommon ref={(common) => (this.msgCommon = common)} />
        <Sprite name="Notice" ref={({ node }) => (this.box = node)} src="image/chat/ui/chat_notice" size={[200, 50]}>
          <RichText ref={(label) => (this.label = label)} fontSize={24} maxWidth={480} />
        </Sprite>
      </Node>
    );
  }

  protected get senderName() {
    return ReplaceCharEx(this.data.name, 22, "...");
  }

  protected showNotice(text: string, values: PhraseValues) {
    Object.assign(this.label, { values, text });
    this.fitBox();
  }

  /**
   * For words that are not a text key. They are escaped, so a `<` in them is shown and not read as
   * a tag.
   */
  protected showPlainNotice(words: string) {
    this.label.string = `<color=#ffffff>${escapeMarkup(words)}</c>`;
    this.fitBox();
  }

  private fitBox() {
    const { box, label } = this;
    // A label 300 wide and 30 high gives a box of 344 by 50 and a row 90 high. The resize comes
    // first because the next two lines read the new height.
    box.resize(label.widest + 44, label.node.height + 20);
    box.y = -belowTime - box.height / 2;
    this.node.height = box.height + 40;
  }
}
