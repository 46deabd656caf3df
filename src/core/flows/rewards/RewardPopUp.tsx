import { Node, stage } from "#engine";
import type { Views } from "../../feature.ts";
import { Celebration, Headline } from "../../kit/panels/Celebration.tsx";
import { type RewardGrid, rewardGrid } from "../../kit/rewards/rewardGrid.ts";
import { Caption } from "../../kit/values/labels.tsx";
import { services } from "../../plugins.ts";
import type { RewardEntry } from "../../state/Global.ts";
import { colours } from "../../utils/colours.ts";
import { getRewardObj } from "../../utils/rewards.ts";
import { BaseView } from "../../view/BaseView.ts";
import { ComRewardItem } from "./ComRewardItem.tsx";
import { RewardBoard } from "./RewardBoard.ts";
import { rewardsShown } from "./rewardQueue.ts";

/** The room needed above and below the grid. */
const above = 270;
const below = 170;
/** In a batch of mixed qualities the best rewards glow, if they have at least this quality. */
const leastGlowing = 3;

/** The base of the reward pop-ups; a tap anywhere continues. */
export abstract class RewardPopUp<Name extends keyof Views = never> extends BaseView<Name> {
  protected board: RewardBoard | null = null;
  private body!: Node;

  abstract maskTouch(): void;

  override render() {
    return (
      <Celebration onTap={() => this.maskTouch()}>
        <Node ref={(node) => (this.body = node)} />
      </Celebration>
    );
  }

  protected celebrateRewards(rewards: RewardEntry[], button?: Node) {
    const { hasNames, ...grid } = rewardGrid(rewards.length);
    const qualities = rewards.map(({ type }) => getRewardObj(type).quality);
    const best = Math.max(...qualities);
    const standsOut = best >= leastGlowing && new Set(qualities).size > 1;
    const cells = rewards.map((entry, index) => (
      <ComRewardItem
        data={{ ...entry, hideName: entry.hideName || !hasNames, hasGlow: standsOut && qualities[index] === best }}
      />
    ));
    this.celebrate(cells, grid, button);
  }

  /** Lets cells appear under the headline, as large as the screen allows; a button stands below them. */
  protected celebrate(cells: Node[], grid: RewardGrid, button?: Node) {
    const foot = below + (button ? 110 : 0);
    const scale = Math.min(1, (stage.height - above - foot) / grid.height);
    const half = (grid.height * scale) / 2;
    if (button) button.y = -half - 100;
    this.body.removeChildren();
    this.body.add(
      <Node y={cells.length <= 6 ? 60 : (foot - above) / 2}>
        <Headline text="lottery4" y={half + 150} />
        <Node scale={scale}>
          <RewardBoard ref={(board) => (this.board = board)} />
        </Node>
        {button}
        <Caption text="ui_main6" y={-half - (button ? 190 : 80)} fontSize={26} outlineColor={colours.pillEdge} />
      </Node>,
    );
    this.board!.fill(cells, grid);
    services.showHostButtons?.(false);
    // Only a small grid leaves room for a banner advert.
    if (cells.length < 5) services.showBanner?.();
  }

  override onClose() {
    rewardsShown();
    services.destroyBanner?.();
    services.showHostButtons?.(true);
  }
}
