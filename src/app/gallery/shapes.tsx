/*
 * Builds the pages for claims, rankings, the pass and prize draws from made-up data, with handlers
 * that change this data in place of a server. Most pieces are first built and then filled: a ref
 * stores the piece in a local variable, and a call to `show` hands it the data. The handlers
 * change the same objects and call `show` again, so what was claimed stays claimed until the page
 * is built anew.
 */
import { ClaimButton } from "#core/kit/claims/ClaimButton.tsx";
import { MilestoneBar } from "#core/kit/claims/MilestoneBar.tsx";
import { ClaimRow, TaskRow } from "#core/kit/claims/rows.tsx";
import { PrizeSlot } from "#core/kit/draws/PrizeSlot.tsx";
import { PrizeWheel } from "#core/kit/draws/PrizeWheel.tsx";
import { RunningLight } from "#core/kit/draws/RunningLight.tsx";
import { Field, Line, RewardCell, Tabs, TextButton } from "#core/kit/index.ts";
import { PassLadder } from "#core/kit/pass/PassLadder.tsx";
import type { PassLevel } from "#core/kit/pass/PassRow.tsx";
import { Ranking } from "#core/kit/ranks/Ranking.tsx";
import { RankRow } from "#core/kit/ranks/RankRow.tsx";
import { RewardChip } from "#core/kit/rewards/RewardChip.tsx";
import { TabPage, TabPages } from "#core/kit/tabs/TabPages.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { anyBelow } from "#core/utils/random.ts";
import { clock, Node, use } from "#engine";

const nothing = () => {};
const kinds = ["gold", "diamond", "energy", "wood", "petFood", "videoCard", "guildCoin", "slingshotStone"];
/**
 * Eight kinds and four amounts repeat in step, so a kind keeps its amount: index 5 is 20 of
 * videoCard, and so is index 13.
 */
const prize = (index: number) => ({ type: kinds[index % kinds.length]!, cnt: [5000, 20, 5, 120][index % 4]! });
/**
 * Indexes that are eight apart share a type and would fall together into one entry.
 */
const rewards = (...indexes: number[]) => Object.fromEntries(indexes.map(prize).map(({ type, cnt }) => [type, cnt]));
const slots = (length: number) => Array.from({ length }, (_, index) => <PrizeSlot {...prize(index)} />);

function claims() {
  // With 68 reached, the boxes at 20, 40 and 60 are passed and those at 80 and 100 are not. As the
  // first is already taken, the bar shows taken, reached and distant boxes at once.
  const boxes = [20, 40, 60, 80, 100].map((need, index) => ({ need, rewards: rewards(index, 5), isGot: index === 0 }));
  let bar!: MilestoneBar;
  const open = (index: number) => {
    boxes[index]!.isGot = true;
    bar.show(68, boxes);
  };
  const task = { width: 600, text: "get_resource15" as const, max: 10, onClaim: nothing };
  const cell = (index: number) => <RewardCell data={prize(index)} />;
  const page = [
    <Field width={640}>
      <MilestoneBar ref={(made) => (bar = made)} width={600} onClaim={open} />
      <TaskRow {...task} tile={cell(1)} value={12} state="ready" />
      <TaskRow {...task} tile={cell(2)} value={4} state="locked" onGo={nothing} />
      <TaskRow {...task} tile={cell(0)} value={10} state="claimed" />
      <ClaimRow width={600} text="get_resource08" rewards={rewards(0, 1, 2)} state="ready" onClaim={nothing} />
      <ClaimRow
        width={600}
        text="get_resource08"
        rewards={rewards(0, 1, 2, 3, 4, 5)}
        state="locked"
        onClaim={nothing}
      />
    </Field>,
    <ClaimButton size={[260, 96]} state="ready" onClaim={nothing} />,
  ];
  // The bar exists only after the page above is built, so its data cannot be shown earlier.
  bar.show(68, boxes);
  return page;
}

/** A page whose server takes a moment, and refuses when it has no `count`. */
class RankPage extends TabPage {
  /**
   * Zero and undefined differ: zero is a ranking that loads and is empty, undefined one that fails
   * to load.
   */
  count?: number;
  private ranking!: Ranking<number>;

  override render() {
    const names = ["海风镇长", "Captain Maximilian Longname", "椰子糖", "小螃蟹", "灯塔守望者"];
    // An index below zero marks the player's own row, which gets the real uid. The others get
    // negative uids made from their rank. The scores fall with the rank, from 24,500 at rank 1 to
    // 2 at rank 200.
    const row = (rank: number, index: number) => (
      <RankRow
        width={600}
        rank={rank}
        player={{ uid: index < 0 ? LoginData.uid : -rank, name: names[rank % 5], headImg: String(rank) }}
        score={Math.floor(98_000 / (rank + 1) ** 2)}
        scoreIcon="image/comIcon/comIcon_prestige"
      >
        {hasPrizes(rank) && [<RewardChip {...prize(rank)} />, <RewardChip {...prize(rank + 1)} />]}
      </RankRow>
    );
    return (
      <Node>
        <Ranking<number> ref={(made) => (this.ranking = made)} size={[600, 880]} row={row} />
      </Node>
    );
  }

  override fetch(done: () => void, failed: () => void) {
    clock.after(300, this.count === undefined ? failed : done);
  }

  override onEffectIn(done: () => void) {
    const ranks = Array.from({ length: this.count ?? 0 }, (_, index) => index + 1);
    // An empty ranking passes 0 as `own`, because the length comes first in the `&&`; otherwise
    // the player stands at 128. The ranking receives `done` and so decides when the page has come
    // in.
    this.ranking.show(ranks, { own: ranks.length && 128, done });
  }
}

const hasPrizes = (rank: number) => rank > 0 && rank < 4;

function ranks() {
  const pages = use(TabPages);
  // Waits for the clock, since the tabs and the three pages are built only below. The page may be
  // destroyed before then, hence the check.
  clock.after(0, () => pages.isValid && pages.select(0));
  return [
    <Field width={640}>
      <Tabs strings={["full", "empty", "fails"]} width={600} ref={(tabs) => (pages.tabs = tabs)} />
      <Node size={[600, 880]} components={[pages]}>
        <RankPage count={200} />
        <RankPage count={0} />
        <RankPage />
      </Node>
    </Field>,
  ];
}

function pass() {
  // Levels 1 and 2 are already claimed on the free track, so with three levels reached just the
  // third is left to claim there. Every third level has two paid rewards, to show both widths.
  const levels: PassLevel[] = Array.from({ length: 30 }, (_, index) => ({
    level: index + 1,
    free: { rewards: rewards(index), isGot: index < 2 },
    paid: { rewards: index % 3 === 2 ? rewards(index + 1, index + 2) : rewards(index + 1), isLocked: true },
  }));
  let ladder!: PassLadder;
  // Shared by the handlers: a climb raises it by three, from 3 to 6 at the first tap, and a later
  // claim shows the ladder at the new level and not at the old one.
  let reached = 3;
  const page = [
    <PassLadder
      ref={(made) => (ladder = made)}
      size={[680, 920]}
      foot={<Line text="ui_pets158" />}
      onClaim={(index, track) => {
        // `track` is the key of the half that was tapped, `free` or `paid`.
        levels[index]![track].isGot = true;
        ladder.show(levels, reached);
      }}
      onLocked={() => {
        for (const { paid } of levels) paid.isLocked = false;
        ladder.show(levels, reached);
      }}
    />,
    <TextButton name="Climb" string="+3" colour="orange" onClick={() => ladder.climb((reached += 3), nothing)} />,
  ];
  ladder.show(levels, reached);
  return page;
}

/**
 * The limit of each random number equals the number of slots, 8 and 12, and the two must change
 * together. The last four of the twelve slots repeat the first four prizes.
 */
function draws() {
  let wheel!: PrizeWheel;
  let light!: RunningLight;
  return [
    <PrizeWheel ref={(made) => (wheel = made)} slots={slots(8)} />,
    <TextButton name="Spin" text="ui_shop203" onClick={() => wheel.stopAt(anyBelow(8), nothing)} />,
    <RunningLight ref={(made) => (light = made)} slots={slots(12)}>
      <TextButton
        name="Run"
        text="ui_pets212"
        size={[210, 96]}
        colour="yellow"
        onClick={() => light.stopAt(anyBelow(12), nothing)}
      />
    </RunningLight>,
  ];
}

export const shapePages = { claims, ranks, pass, draws };
