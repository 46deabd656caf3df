/*
 * Loads the car parks that can be visited and shows them in two tabs on a sliding panel. The
 * requests go through one loader, which stores the reply in ParkingProxy, and drawing then picks
 * the selected tab's entries from there. Opening waits for the reply before the panel appears,
 * while a reload keeps the chosen tab.
 */
import { Line, Tabs } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { Component, Node, Sprite, stopTweens, type ToggleGroup, tween } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import type { ParkingFriendEntry } from "../wire.ts";
import { ParkingListItem } from "./ParkingListItem.tsx";

const height = 310;
/**
 * The outer node sits on the lower edge, so -155 puts the 310 high panel just below it, and adding
 * the height gives 155, fully in view.
 */
const restY = -height / 2;
/**
 * In the order of the tabs' names, since the selected tab's index picks the key in the reply.
 */
const lists = ["random", "enemy"] as const;

/** The car parks to visit, on a panel that slides up from the lower edge. */
export class FriendPanel extends Component {
  private panel!: Node;
  private tabs!: ToggleGroup;
  private list!: BaseList<ParkingFriendEntry>;
  private empty!: Node;

  override render() {
    return (
      <Node margins={{ centerX: 0, bottom: 0 }}>
        <Node
          name="Friends"
          ref={(node) => (this.panel = node)}
          size={[750, height]}
          y={restY}
          touch={{}}
          active={false}
        >
          <Sprite src="image/kit/dialog" size={[750, height + 80]} y={-40} />
          <Tabs
            names={["park72", "park73"]}
            width={480}
            y={94}
            ref={(tabs) => (this.tabs = tabs)}
            onSelect={() => this.showTab()}
          />
          <BaseList
            name="List"
            ref={(list) => (this.list = list as BaseList<ParkingFriendEntry>)}
            item={ParkingListItem}
            layoutType="horizontal"
            spacing={10}
            size={[690, 184]}
            y={-50}
          />
          <Line text="park139" y={-50} ref={({ node }) => (this.empty = node)} />
        </Node>
      </Node>
    );
  }

  /** The view may be kept for its next opening, when the list would be out of date. */
  override onDisable() {
    stopTweens(this.panel);
    this.panel.y = restY;
    this.panel.active = false;
  }

  open() {
    this.load({ uid: LoginData.uid }, () => {
      this.panel.active = true;
      this.tabs.selected = 0;
      // Called outright, so that the list is drawn from the new reply even if the first tab was
      // selected already.
      this.showTab();
      this.slideTo(restY + height).start();
    });
  }

  reload() {
    this.load({}, () => this.draw());
  }

  refresh() {
    if (this.panel.activeInTree) this.reload();
  }

  hide() {
    // Deactivated after the slide, so that the panel stays visible on its way down.
    this.slideTo(restY).set({ active: false }).start();
  }

  private slideTo(y: number) {
    // A hide still under way would otherwise go on and deactivate a panel that has just been
    // opened again.
    stopTweens(this.panel);
    return tween(this.panel).to(0.2, { y });
  }

  private load(params: { uid?: number }, loaded: () => void) {
    HttpServer._ins.getReq(ServerMsg.park_show_friend_list, params, (reply) => {
      ParkingProxy.friendListData = reply;
      // The reply is kept in any case, but the callbacks touch nodes and must not run once the
      // panel is gone.
      if (this.isValid) loaded();
    });
  }

  private showTab() {
    this.draw();
    this.list.scrollToIndex(0);
  }

  private draw() {
    const entries = ParkingProxy.friendListData?.[lists[this.tabs.selected]!] ?? [];
    // Cleared before the items are filled, because they compare their uid with it to choose their
    // background.
    ParkingProxy.SelectUid = 0;
    this.empty.active = entries.length === 0;
    this.list.replaceAll(entries);
  }
}
