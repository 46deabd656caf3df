/*
 * Shows the news entries of a server reply as a scrolling list in a dialog. The reply arrives as
 * the view's `data`, and `draw` hands its list to `NewsItem` rows and marks the news as read.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Dialog } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { use } from "#engine";
import { NewsItem } from "./NewsItem.tsx";
import type { NewsEntry } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    NewsView: Reply<"/msg/show">;
  }
}

/** What other players have done to the player's town. */
export class NewsView extends BaseView<"NewsView"> {
  override readonly hasBanner = true;
  /**
   * Once a gift is received the rows are built again, since each looks up anew whether its gift
   * still waits.
   */
  override readonly handlers = { [EventConst.RedbagReceive]: this.draw };
  private list!: BaseList<NewsEntry>;

  override render() {
    return (
      <Dialog title="ui_msg1" width={680} onClose={() => this.close()}>
        <ListField
          components={[use(MenuCover)]}
          ref={(list) => (this.list = list)}
          item={NewsItem}
          spacing={12}
          size={[580, 700]}
        />
      </Dialog>
    );
  }

  override draw() {
    this.list.replaceAll(this.data.list);
    // Cleared before the event, because those who answer it read the dot from `LoginData`.
    LoginData.msgDot = 0;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  }
}
