/*
 * Stands in for the host's friend list: the game posts messages, and this class draws rows into
 * the open share view or passes a friend's name to `share`. The current page is shared state, so a
 * click refers to the rows drawn last.
 */
import { Name } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { URLHeadImg } from "#core/utils/heads.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Node, Sprite } from "#engine";
import type { OpenDataContext } from "../MiniGameHost.ts";

const names = ["阿星", "小雨", "木木", "天天", "可可", "安安", "田田", "小米粒", "大山", "悠悠"];
const perPage = 5;

/** Draws the player's friends over the game's list, a page at a time, and sends them cards. */
export class StandInFriends implements OpenDataContext {
  private page = 0;
  private drawing: Node | null = null;

  constructor(private share: (name: string) => void) {}

  postMessage({ viewType, idx }: { viewType: string; idx?: string }) {
    if (viewType === "shareFriendClick") this.share(this.friend(Number(idx)).name);
    // The page must advance before `draw` runs below, or a refresh would show the same friends.
    if (viewType === "shareFriendRefresh") this.page++;
    if (viewType === "shareFriend" || viewType === "shareFriendRefresh") this.draw();
  }

  private friend(row: number) {
    // The page grows without limit and the remainder wraps it: page 2, row 3 gives (10 + 3) % 10 =
    // 3, "天天" with head 4.
    const index = (this.page * perPage + row) % names.length;
    return { name: names[index]!, head: index + 1 };
  }

  private draw() {
    const view = UIView._ins.getView(ViewType.ShareToFriendView);
    const list = view && [...view.walk()].find(({ name }) => name === "Friends");
    if (!list) return;
    this.drawing?.destroy();
    // Rows run from 2 down to -2 heights around the list's origin; a list 500 high puts them at
    // 200, 100, 0, -100 and -200.
    const rowHeight = list.height / perPage;
    const rows = Array.from({ length: perPage }, (_, row) => {
      const { name, head } = this.friend(row);
      return (
        <Node y={(2 - row) * rowHeight}>
          <Sprite src={URLHeadImg(head)} size={[76, 76]} x={-240} />
          <Name string={name} x={-186} anchor={[0, 0.5]} fontSize={30} />
        </Node>
      );
    });
    this.drawing = list.add(<Node name="HostFriends">{rows}</Node>);
  }
}
