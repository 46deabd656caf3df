/*
 * Shows two rankings under tabs, with a podium and a list drawn from the same server reply. A tab
 * tap fetches its list, and `Global.rankSelectIndex` moves once the reply is there, so the index
 * names the list on show. Score text, like type and remaining likes are looked up through that
 * index. A like updates `LoginData` and the entry in place, then rebuilds the podium but not the
 * list.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { Dot, Panel, Tabs } from "#core/kit/index.ts";
import { Ranking } from "#core/kit/ranks/Ranking.tsx";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node, type ToggleGroup } from "#engine";
import { PodiumPlace } from "./PodiumPlace.tsx";
import { listBetween, listWidth, MayorRow, ownHead, scoreText } from "./rankParts.tsx";
import type { RankBoardEntry, RankBoardReply } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** The prestige list. */
    RankView: RankBoardReply;
  }
}

/** By `Global.rankSelectIndex`. */
const lists = [
  { name: "ui_rank4", path: ServerMsg.rank_show, likeType: "", likesLeft: "rankLikeRemain" },
  { name: "ui_rank5", path: ServerMsg.rank_speed_show, likeType: "speed", likesLeft: "speedRankLikeRemain" },
] as const;

const currentList = () => lists[Global.rankSelectIndex]!;
const isWealth = () => currentList().likeType === "speed";
const podiumSlots = [0, 1, 2];

/**
 * The own row is put together from `LoginData` without these two fields, so row code cannot rely
 * on them.
 */
type Row = Omit<RankBoardEntry, "like" | "isVip">;

/** The rankings of prestige and wealth, with the first three on a podium. */
export class RankView extends BaseView<"RankView"> {
  private tabs!: ToggleGroup;
  private podium!: Node;
  private ranking!: Ranking<Row>;

  override render() {
    const score = ({ speed, prestige }: Row) => (isWealth() ? scoreText(speed, true) : String(prestige));
    return (
      <Panel title="ui_rank1" onBack={() => this.close()}>
        <Tabs
          name="Tabs"
          names={lists.map(({ name }) => name)}
          dots={[false, false]}
          width={listWidth}
          margins={{ centerX: 0, top: 12 }}
          ref={(group) => (this.tabs = group)}
          onSelect={(index) => this.fetchList(index)}
        />
        <Node ref={(node) => (this.podium = node)} size={[listWidth, 380]} margins={{ centerX: 0, top: 100 }} />
        <Ranking<Row>
          ref={(ranking) => (this.ranking = ranking)}
          {...listBetween(488, 24)}
          row={(entry) => <MayorRow player={entry} rank={entry.rank} score={score(entry)} />}
        />
      </Panel>
    );
  }

  override onClose() {
    // `Global` outlives the view. Without this reset the next opening would pair its data with the
    // tab that was shown last.
    Global.rankSelectIndex = 0;
  }

  private fetchList(index: number) {
    const show = (reply: RankBoardReply) => {
      // The view may have closed while the request ran; the index must then keep the 0 that
      // `onClose` has set.
      if (!this.isValid) return;
      // Comes before `turnTo`, because drawing the reply reads the index to choose score, like
      // type and tab.
      Global.rankSelectIndex = index;
      this.turnTo(reply);
    };
    // On failure the tab goes back to the list that is still shown.
    HttpServer._ins.getReq(lists[index]!.path, {}, show, () => {
      if (this.isValid) this.tabs.selected = Global.rankSelectIndex;
    });
  }

  override draw() {
    const { list, myRank } = this.data;
    const { prestige, speed } = LoginData;
    const own = { ...ownHead(), rank: myRank, prestige, speed };
    // Of 10 entries the podium takes the first 3 and the list gets 7; with three or fewer the list
    // is empty.
    this.ranking.show(list.slice(podiumSlots.length), { own, of: Global.rankSelectIndex });
    this.showPodium();
  }

  private showPodium() {
    for (const [index, dot] of this.tabs.node.findComponents(Dot).entries()) {
      dot.count = LoginData[lists[index]!.likesLeft] > 0;
    }
    this.podium.removeChildren();
    // With two entries in the list, slot 2 is still added, with an undefined entry.
    for (const slot of podiumSlots) {
      this.podium.add(
        <PodiumPlace
          slot={slot}
          entry={this.data.list[slot]}
          isWealth={isWealth()}
          mayLike={LoginData[currentList().likesLeft] > 0}
          onLike={(entry) => this.like(entry)}
        />,
      );
    }
  }

  private like(entry: RankBoardEntry) {
    claim(
      ServerMsg.rank_like,
      { fid: entry.uid, type: currentList().likeType },
      {
        onReply: ({ rankLikeRemain, speedRankLikeRemain, rankDotNew }) => {
          // The new counts must be stored before the event goes out. This also happens if the view
          // has closed meanwhile; just the redraw needs it alive.
          Object.assign(LoginData, { rankLikeRemain, speedRankLikeRemain, rankDotNew });
          EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
          // Counts up on the object held in `this.data.list`, from which `showPodium` reads again.
          entry.like++;
          if (this.isValid) this.showPodium();
        },
      },
    );
  }
}
