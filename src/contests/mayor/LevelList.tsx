import { TextButton } from "#core/kit/index.ts";
import { PassLadder } from "#core/kit/pass/PassLadder.tsx";
import type { PassLevel, Track } from "#core/kit/pass/PassRow.tsx";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { BestMayorProxy } from "./BestMayorProxy.ts";
import { claimAllRewards, claimReward } from "./claims.ts";
import { isSpecialLocked } from "./levels.ts";

/** Levels that are still to be replayed look unclaimed; free rewards keep their mark when only special ones are new. */
function passLevels(): PassLevel[] {
  const season = BestMayorProxy.getData();
  const { rewardsList, lastLevel, level, isActSpacialUnlock } = season;
  return rewardsList.map((row) => {
    const { id, got, freeRewards, specialRewards } = row;
    const isAhead = id > lastLevel && id <= level;
    return {
      level: id,
      free: { rewards: freeRewards, isGot: (!isAhead || isActSpacialUnlock) && got[0] },
      paid: { rewards: specialRewards, isGot: !isAhead && got[1], isLocked: isSpecialLocked(season, row) },
    };
  });
}

/** Only on the level in progress, and never on the first. */
function buyButton(index: number) {
  const { rewardsList, level, lastLevel } = BestMayorProxy.getData();
  const row = rewardsList[index];
  if (row?.id !== level || level === 1 || lastLevel !== level) return null;
  const onClick = () => openView(ViewType.BestMayorBuyView, row);
  return <TextButton name="buyBtn" text="ui_battle_pass38" isSmall size={[124, 64]} y={-52} onClick={onClick} />;
}

/** The levels of the mayor pass, each with its special and its free reward. */
export class LevelList extends PassLadder {
  override texts = { paid: "ui_battle_pass3", free: "ui_battle_pass2" } as const;
  override growTime = 0.2;
  override restTime = 0.4;
  override blocksTouches = false;
  override extra = buyButton;
  override onClaim = (index: number, track: Track) => claimReward(track === "free" ? "free" : "special", index + 1);

  /** Shows the levels as they were at the previous visit. */
  showStart() {
    const { lastLevel, level } = BestMayorProxy.getData();
    this.show(passLevels(), Math.max(0, Math.min(lastLevel, level) - 1));
  }

  /** Redraws the rows from the record; a running chain goes on. */
  refresh() {
    this.list.refreshItems(passLevels());
  }

  /** Unlocks the levels completed since `showStart` in turn, then claims everything. `done` follows the rewards. */
  playChain(done: () => void) {
    const season = BestMayorProxy.getData();
    this.climb(season.level - 1, () => {
      season.lastLevel = season.level;
      // Also when the claim fails, the rows must take their final look.
      this.endReplay(season.level);
      claimAllRewards(done);
    });
  }

  /** Redraws only the rows that get their claimed marks back, and the one that gets the buy button. */
  private endReplay(current: number) {
    for (const [index, level] of passLevels().entries()) {
      const isChanged = JSON.stringify(level) !== JSON.stringify(this.list.listData[index]);
      if (isChanged || level.level === current) this.list.refreshItem(index, level);
    }
  }
}
