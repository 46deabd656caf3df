/*
 * Shows the news of the player's absence on a page that covers part of the offline dialog. Loading
 * the component ties the list and the empty text to one served reply; `toggle` asks for that reply
 * when it has none yet and runs the opening or closing animation.
 */
import { Served, Shows } from "#core/data/served.ts";
import { Empty, Ground, SectionTitle } from "#core/kit/index.ts";
import { listRow } from "#core/kit/panels/listRow.tsx";
import type { Reply } from "#core/net/wire.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { Component, Node, tween, use } from "#engine";
import type { NewsEntry } from "#hud/news/wire.ts";
import { OfflineItem, offlineRowSize } from "./OfflineItem.tsx";

/** It has room for two events at least. */
const least = 440;

/** What happened during the absence. The page unrolls upwards, over the picture and the amounts. */
export class EventsPage extends Component {
  isShown = false;
  private readonly events = new Served<Reply<"/msg/show">>(ServerMsg.news_show, { offline: 1 });
  private list!: BaseList<NewsEntry>;
  private empty = <Empty text="ui_offline5" margins={{ centerX: 0, centerY: -20 }} active={false} />;

  override render() {
    // Anchored at its bottom edge and scaled to 0, the page grows upwards when `scaleY` rises to
    // 1.
    return (
      <Node name="PageNews" size={[600, least]} anchor={[0.5, 0]} scaleY={0} active={false} touch={{}}>
        <Ground src="image/kit/dialog_field" />
        <SectionTitle text="ui_offline4" margins={{ centerX: 0, top: 16 }} />
        <BaseList<NewsEntry>
          ref={(list) => (this.list = list)}
          item={listRow(offlineRowSize, OfflineItem)}
          spacing={10}
          width={540}
          margins={{ centerX: 0, top: 78, bottom: 18 }}
        />
        {this.empty}
      </Node>
    );
  }

  override onLoad() {
    const shows = this.node.addComponent(use(Shows<Reply<"/msg/show">>));
    shows.follow(this.events, ({ list }) => {
      this.list.refreshItems(list);
      this.empty.active = !list.length;
    });
  }

  /** Opens or closes the page; `done` is called when it stands still. */
  toggle(done: () => void) {
    const { node } = this;
    // Flipped before the animation, so a caller can read the new state right after `toggle`
    // returns.
    this.isShown = !this.isShown;
    node.active = true;
    // Measured at each toggle, as the parent's height varies with its rows: 380 gives 440, 520
    // gives 520.
    node.height = Math.max(least, node.parent!.height);
    if (!this.events.value) this.events.read();
    tween(node)
      .to(0.3, { scaleY: this.isShown ? 1 : 0 }, this.isShown ? "backOut" : "backIn")
      .call(() => {
        // A closing page must stay active until its tween ends, or it would vanish at once.
        node.active = this.isShown;
        done();
      })
      .start();
  }
}
