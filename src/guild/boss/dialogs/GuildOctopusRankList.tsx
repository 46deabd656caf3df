import { Ranking } from "#core/kit/ranks/Ranking.tsx";
import { RankRow } from "#core/kit/ranks/RankRow.tsx";
import { popRows } from "#core/kit/tabs/popRows.ts";
import { genderUrl } from "#core/utils/ResourceUrl.ts";
import { Node, Sprite } from "#engine";
import { GuildBaseView } from "../../GuildBaseView.ts";
import { PostBadge } from "../../members/PostBadge.tsx";
import { bossPicture } from "../items.ts";
import type { OctopusRankEntry } from "../wire.ts";

const width = 606;
const rowPause = 0.03;

const rankItem = (entry: OctopusRankEntry, index: number) => (
  <RankRow rank={index + 1} player={entry} score={entry.damage} scoreIcon={bossPicture("main/icon_bomb")} width={width}>
    <Sprite name="genderIcon" src={genderUrl(entry.gender)} fit={[28, 28]} />
    <PostBadge position={entry.position} />
  </RankRow>
);

/** One tab of the boss's ranking. */
export class GuildOctopusRankList extends GuildBaseView<OctopusRankEntry[]> {
  private ranking!: Ranking<OctopusRankEntry>;

  override render() {
    return (
      <Node name="RankList" active={false}>
        <Ranking<OctopusRankEntry>
          ref={(made) => (this.ranking = made)}
          size={[width, 656]}
          row={rankItem}
          empty="ui_petNoData"
        />
      </Node>
    );
  }

  override setData(data: OctopusRankEntry[]) {
    const isRenewal = this.data && data !== this.data && this.node.active;
    super.setData(data);
    if (isRenewal) this.ranking.show(data);
  }

  override onEffectIn(done: () => void) {
    this.ranking.show(this.data ?? []);
    popRows(this.ranking.list, done, { delay: 0.2, step: rowPause });
  }

  /** The lowest row goes first. */
  override onEffectOut(done: () => void) {
    const { list } = this.ranking;
    const shown = list.items.filter((row) => row.active).length;
    popRows(list, done, { isIn: false, delay: (shown - 1) * rowPause, step: -rowPause });
  }
}
