/*
 * Lists the announcements of a server reply in a scrolling dialog. `render` only prepares an empty
 * column; `draw` fills it with one `NoticeItem` for each record and then clears the dot.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { colours, Dialog, Ground, RichTextClick, Scroll, SectionTitle } from "#core/kit/index.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { Layout, type Node, RichText, use } from "#engine";
import type { NoticeRecord } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    NoticeView: Reply<"/player/notice-show">;
  }
}

/** The operator's announcements, one below the other. */
export class NoticeView extends BaseView<"NoticeView"> {
  private column!: Node;

  override render() {
    return (
      <Dialog title="ui_notice1" onClose={() => this.close()}>
        <Scroll most={760} ref={(column) => (this.column = column)} components={[use(MenuCover)]} />
      </Dialog>
    );
  }

  override draw() {
    // Emptied first, so that drawing again does not show the announcements twice.
    this.column.removeChildren();
    for (const notice of this.data.list) this.column.add(<NoticeItem {...notice} />);
    // The column is laid out again now that its children have changed.
    this.column.getComponent(Layout)!.refresh();
    // Must come before the event, whose listeners read the dot from `LoginData`.
    LoginData.noticeDot = 0;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  }
}

/**
 * The texts are 488 wide: the width of 540 less the padding of 26 on both sides.
 */
const NoticeItem = ({ title, content }: NoticeRecord) => (
  <Layout name="NoticeItem" type="column" align="center" spacing={12} padding={26} width={540}>
    <Ground src="image/kit/row" />
    <SectionTitle string={title} width={488} />
    <RichText
      string={content}
      align="left"
      fontSize={26}
      lineHeight={40}
      maxWidth={488}
      color={colours.text}
      isOnLight
      components={[use(RichTextClick)]}
    />
  </Layout>
);
