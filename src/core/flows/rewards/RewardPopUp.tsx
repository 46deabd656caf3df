import { Node, Sprite, stage } from "#engine";
import type { Views } from "../../feature.ts";
import { Celebration, Confetti, Rays, Ribbon } from "../../kit/panels/Celebration.tsx";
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

/** The plate's edge around the rewards; the ribbon hangs over its upper one. */
const edge = { side: 34, top: 84, bottom: 30 };
/** The lowest part of the ribbon's height that stands above the plate, and the rows below the plate. */
const ribbonRise = 70;
const buttonRow = 128;
const hintRow = 72;
/** Between the group and the screen's edges. */
const air = 40;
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

  /** Lets cells appear on a plate in the middle, as large as the screen allows; a button stands below it. */
  protected celebrate(cells: Node[], grid: RewardGrid, button?: Node) {
    const width = Math.max(grid.width + edge.side * 2, 540);
    const height = grid.height + edge.top + edge.bottom;
    const foot = hintRow + (button ? buttonRow : 0);
    const whole = height + ribbonRise + foot;
    const scale = Math.min(1, (stage.height - air * 2) / whole, (stage.width - 24) / width);
    const top = whole / 2 - ribbonRise;
    if (button) button.y = top - height - 74;
    this.body.removeChildren();
    this.body.add(<Confetti />);
    this.body.add(
      <Node scale={scale}>
        <Rays side={1240} y={top - height / 2} />
        <Sprite name="PrizePlate" src="image/kit/prize_plate" size={[width, height]} y={top - height / 2}>
          <Node y={(edge.bottom - edge.top) / 2}>
            <RewardBoard ref={(board) => (this.board = board)} />
          </Node>
        </Sprite>
        <Ribbon text="lottery4" y={top} />
        {button}
        <Caption text="guildGoldWash120" y={top - height - foot + 30} fontSize={26} outlineColor={colours.pillEdge} />
      </Node>,
    );
    this.board!.fill(cells, grid);
    // Only a small grid leaves room for a banner advert.
    if (cells.length < 5) services.showBanner?.();
  }

  override onClose() {
    rewardsShown();
    services.destroyBanner?.();
  }
}
