/*
 * Shows the league's two rankings under tabs. Both lists and both of the player's places arrive
 * with the opening data, so changing tabs sends no request. Taps and redraws alike end in
 * `showTab`, which hands a list to the ranking and covers touches until its rows are in.
 */
import { Dialog, Field, Tabs } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { Ranking } from "#core/kit/ranks/Ranking.tsx";
import type { Reply } from "#core/net/wire.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { localPlayer } from "../fight/record.ts";
import { getTeamScore, smash } from "../model/PetSmashProxy.ts";
import { PetSmashRankItem, rankWidth } from "./PetSmashRankItem.tsx";
import type { PetBattleRankEntry } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetSmashRankView: Reply<"/pet-fight/rank">;
  }
}

/**
 * Only the rank comes from the reply; power and grade are taken from local data at the time of the
 * call.
 */
function ownEntry(rank: number): PetBattleRankEntry {
  const { grade, stage, star } = smash.Data;
  return { player: localPlayer(), rank, score: getTeamScore(), grade, stage, star };
}

/** The league's two rankings, with the player's own row below. */
export class PetSmashRankView extends BaseView<"PetSmashRankView"> {
  /**
   * Kept so that a redraw shows the tab that was open.
   */
  private tab = 0;
  private ranking!: Ranking<PetBattleRankEntry>;

  override render() {
    return (
      <Dialog title="ui_pets326" width={700} spacing={14} onClose={() => this.close()}>
        <Tabs names={["ui_pets254", "ui_pets255"]} width={650} onSelect={(tab) => this.showTab(tab)} />
        <Field width={650}>
          <Ranking<PetBattleRankEntry>
            ref={(ranking) => (this.ranking = ranking)}
            size={[rankWidth, 840]}
            empty="ui_petNoData"
            row={(entry) => <PetSmashRankItem entry={entry} />}
          />
        </Field>
      </Dialog>
    );
  }

  override draw() {
    this.showTab(this.tab);
  }

  private async showTab(tab: number) {
    this.tab = tab;
    const { nowRank, totalRank, myNowRank, myTotalRank } = this.data;
    // The list and the place are chosen as a pair, so the player's own row can't carry its place
    // from the other ranking.
    const [list, rank] = tab === 0 ? [nowRank, myNowRank] : [totalRank, myTotalRank];
    // Rows that are drawn again while they pop in never tell that they are done.
    const uncover = coverTouches(this, 1);
    try {
      const own = ownEntry(rank);
      await this.until(new Promise<void>((done) => this.ranking.show(list, { own, of: tab, delay: 0.2, done })));
    } finally {
      // Stands in `finally` so that the cover also comes off when the wait fails.
      uncover();
    }
  }
}
