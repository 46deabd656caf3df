/*
 * Shows one list of damage ranks as a tab page whose rows pop in and out in turn. `setData` stores
 * the entries and draws them at once only on a visible page; `onEffectIn` draws the stored entries
 * when the page comes in. Both effects pass `done` on to `popRows`.
 */
import { Ranking } from "#core/kit/ranks/Ranking.tsx";
import { RankRow } from "#core/kit/ranks/RankRow.tsx";
import { popRows } from "#core/kit/tabs/popRows.ts";
import { TabPage } from "#core/kit/tabs/TabPages.ts";
import { genderUrl } from "#core/utils/ResourceUrl.ts";
import { Node, Sprite } from "#engine";
import { PostBadge } from "../../members/PostBadge.tsx";
import { bossPicture } from "../items.ts";
import type { OctopusRankEntry } from "../wire.ts";

const width = 606;
const rowPause = 0.03;

/**
 * The rank is the entry's place in the array, index 0 being rank 1, so the order of the reply
 * decides it.
 */
const rankItem = (entry: OctopusRankEntry, index: number) => (
  <RankRow rank={index + 1} player={entry} score={entry.damage} scoreIcon={bossPicture("main/icon_bomb")} width={width}>
    <Sprite name="genderIcon" src={genderUrl(entry.gender)} fit={[28, 28]} />
    <PostBadge position={entry.position} />
  </RankRow>
);

/** One tab of the boss's ranking. */
export class GuildOctopusRankList extends TabPage {
  private entries: OctopusRankEntry[] = [];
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

  setData(entries: OctopusRankEntry[]) {
    // Compared by identity: an array changed in place is not shown again, while a new array with
    // equal entries is.
    const isNew = entries !== this.entries;
    this.entries = entries;
    // A hidden page shows them as it comes in.
    if (isNew && this.node.active) this.ranking.show(entries, { of: this });
  }

  override onEffectIn(done: () => void) {
    this.ranking.show(this.entries, { of: this });
    popRows(this.ranking.list, done, { delay: 0.2, step: rowPause });
  }

  /** The lowest row goes first. */
  override onEffectOut(done: () => void) {
    const { list } = this.ranking;
    const shown = list.items.filter((row) => row.active).length;
    // With 5 rows shown the delay is 4 × 0.03 = 0.12 s, and the negative step brings it down to 0
    // for the top row.
    popRows(list, done, { isIn: false, delay: (shown - 1) * rowPause, step: -rowPause });
  }
}
