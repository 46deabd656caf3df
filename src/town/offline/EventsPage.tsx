import { Empty, Ground, SectionTitle } from "#core/kit/index.ts";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { Component, Node, tween } from "#engine";
import type { NewsEntry } from "#hud/news/wire.ts";
import { OfflineItem, offlineRowSize } from "./OfflineItem.tsx";

const height = 520;

/** What happened during the absence. The page unrolls upwards, over the amounts. */
export class EventsPage extends Component {
  isShown = false;
  private hasEvents = false;
  private list!: BaseList<NewsEntry>;
  private empty = <Empty text="ui_offline5" y={height / 2 - 20} active={false} />;

  override render() {
    return (
      <Node name="PageNews" size={[600, height]} anchor={[0.5, 0]} scaleY={0} active={false} touch={{}}>
        <Ground src="image/kit/dialog_field" />
        <SectionTitle text="ui_offline4" y={height - 42} />
        <BaseList<NewsEntry>
          ref={(list) => (this.list = list)}
          item={listRow(offlineRowSize, OfflineItem)}
          spacing={10}
          size={[540, height - 96]}
          y={height / 2 - 30}
        />
        {this.empty}
      </Node>
    );
  }

  /** Opens or closes the page; `done` is called when it stands still. */
  toggle(done: () => void) {
    const { node } = this;
    if (!this.hasEvents) this.fetchEvents();
    this.isShown = !this.isShown;
    node.active = true;
    tween(node)
      .to(0.3, { scaleY: this.isShown ? 1 : 0 }, this.isShown ? "backOut" : "backIn")
      .call(() => {
        node.active = this.isShown;
        done();
      })
      .start();
  }

  private fetchEvents() {
    HttpServer._ins.getReq(ServerMsg.news_show, { offline: 1 }, ({ list }) => {
      if (!this.isValid) return;
      this.hasEvents = true;
      this.list.setDataProvider(list);
      this.empty.active = !list.length;
    });
  }
}
