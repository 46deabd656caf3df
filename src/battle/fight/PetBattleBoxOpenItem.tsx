/*
 * Shows a closed box that flips over to reveal one reward. The owner assigns onClick and later
 * calls open, whose promise resolves after both halves of the flip, 0.6 s in all. Nothing here
 * stops a second opening, which would add a second info node, so the owner has to allow just one.
 */
import type { Rewards } from "#core/data/wire.ts";
import { Caption } from "#core/kit/index.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj, rewardEntries } from "#core/utils/rewards.ts";
import { Button, Component, Node, Sprite, tween, use } from "#engine";
import { smashImages } from "../model/PetSmashProxy.ts";

/** One of the three boxes after a won fight. */
export class PetBattleBoxOpenItem extends Component {
  /**
   * Read at the moment of the click, so the owner can assign it after the box has been rendered.
   */
  onClick: () => void = () => {};
  private backing!: Sprite;

  override render() {
    return (
      <Node name="Box" size={[190, 240]} components={[use(Button, { onClick: () => this.onClick() })]}>
        <Sprite ref={(backing) => (this.backing = backing)} src={`${smashImages}image/battle/boxOpen_0`} />
      </Node>
    );
  }

  /** Flips over and shows the first of the rewards. */
  open(rewards: Rewards): Promise<void> {
    // The picture is swapped while the width is 0, so the change itself is not seen.
    return tween(this.backing.node)
      .to(0.3, { scaleX: 0 }, "sineIn")
      .call(() => this.show(rewards))
      .to(0.3, { scaleX: 1 }, "sineOut")
      .played();
  }

  private show(rewards: Rewards) {
    this.backing.src = `${smashImages}image/battle/boxOpen_1`;
    const [first] = rewardEntries(rewards);
    // With no rewards the box still turns to its open picture, but shows nothing on it.
    if (!first) return;
    const { icon, name } = getRewardObj(first.type);
    // As a child of the backing, the reward widens together with it in the second half of the
    // flip.
    this.backing.node.add(
      <Node name="info">
        <Caption string={name} fontSize={26} y={80} />
        <Sprite src={icon} fit={[104, 104]} y={6} />
        <Caption string={formatNum(first.cnt)} fontSize={34} y={-70} />
      </Node>,
    );
  }
}
