/*
 * Shows how far the points have come towards a milestone and lets coins fly to the points icon.
 * `onData` redraws the bar, the gift and the reward slots from a new record. `flyCoins` does not
 * touch the bar: it dispatches UPDATE_MONEY with the points as coins arrive, and leaves it to the
 * listeners to pass them on.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, ComIconBubbleClick, colours, Line, Name } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { openView } from "#core/view/openView.ts";
import { Button, type Label, Layout, Node, ProgressBar, Sprite, stopTweens, tween, use } from "#engine";
import type { ParkingPoints } from "../wire.ts";

export const pointsIcon = "image/parking/image/points";

const rewardSlots = 3;
const coins = 8;
const tipSeconds = 3;

/** The points towards the current milestone, its rewards, and the gift that opens the ladder. */
export class PointsProgress extends BaseItem<ParkingPoints> {
  private bar!: ProgressBar;
  private percent!: Label;
  private slots!: Node;
  private coin!: Node;
  private gift!: Node;
  private moneyTip!: Node;

  override render() {
    const openLadder = use(Button, { onClick: () => openView(ViewType.ParkingScoreView) });
    return (
      <Sprite name="Progress" src="image/kit/row" size={[690, 132]}>
        <ProgressBar
          ref={(bar) => (this.bar = bar)}
          track="image/kit/progress_track"
          bar="image/kit/progress_orange"
          size={[440, 36]}
          y={26}
        >
          <Caption
            name="Percent"
            ref={(label) => (this.percent = label)}
            fontSize={24}
            y={1}
            outlineColor={colours.orangeEdge}
          />
        </ProgressBar>
        <Layout type="row" align="center" spacing={28} height={44} y={-24} ref={({ node }) => (this.slots = node)} />
        <Sprite
          name="moneyIcon"
          src={pointsIcon}
          x={-280}
          y={4}
          ref={({ node }) => (this.coin = node)}
          components={[use(Button, { onClick: () => this.toggleTip() })]}
        />
        <Node name="giftBtn" size={[104, 104]} x={280} y={4} components={[openLadder]}>
          <Sprite name="Gift" src="image/parking/image/gift" ref={({ node }) => (this.gift = node)} />
        </Node>
        <Sprite
          name="moneyTip"
          src="image/kit/white_24"
          size={[220, 56]}
          x={-225}
          y={-76}
          active={false}
          ref={({ node }) => (this.moneyTip = node)}
        >
          <Line text="park79" color={colours.text} />
        </Sprite>
      </Sprite>
    );
  }

  override onData() {
    const { money, needMoney, isFull, gotAll, levelRewards } = this.data;
    // Rounding down keeps 100% from showing too early: 199 of 200 points give 99%. With `isFull`
    // set, the division is skipped here and for the bar.
    this.percent.string = isFull ? i18n.t("park76") : `${Math.floor((money * 100) / needMoney)}%`;
    this.bar.progress = isFull ? 1 : Math.min(1, money / needMoney);

    // The gift swings while the ladder is full and something is still unclaimed.
    const isReady = isFull && !gotAll;
    // The swing repeats without end, so the old one must stop before the angle is reset; otherwise
    // new data would stack a second tween on it.
    stopTweens(this.gift);
    this.gift.angle = isReady ? -10 : 0;
    if (isReady) tween(this.gift).to(0.2, { angle: 10 }).to(0.2, { angle: -10 }).repeat().start();

    this.slots.removeChildren();
    // Rewards after the third are left out.
    for (const [type, cnt] of Object.entries(levelRewards).slice(0, rewardSlots)) {
      this.slots.add(
        <Layout
          type="row"
          align="center"
          spacing={4}
          height={44}
          components={[use(ComIconBubbleClick, { data: type })]}
        >
          <Sprite name="icon" src={getRewardObj(type).icon} fit={[44, 44]} />
          <Name name="num" string={`X${formatNum(cnt)}`} fontSize={30} />
        </Layout>,
      );
    }
  }

  /** Coins fly from the middle of `view` to the icon; each that arrives announces the new points. */
  flyCoins(view: Node, points: ParkingPoints) {
    // The coins are children of `view`, so the icon's position is converted to that space. It is
    // taken once, before the flight.
    const target = view.toLocal(this.coin.toWorld());
    for (let index = 0; index < coins; index++) {
      // One `reach` serves both axes, so a coin starts with x and y both negative or both
      // positive, up to 200 from the middle.
      const reach = Math.random() < 0.5 ? -200 : 200;
      const coin = view.add(<Sprite src={pointsIcon} x={Math.random() * reach} y={Math.random() * reach} />);
      const arrive = () => {
        // One sound for the whole flight, with the first coin.
        if (index === 0) SoundManager._ins.playEffect(SoundType.parking_money);
        EventCenter.dispatchEvent("UPDATE_MONEY", points);
      };
      // Starts are 0.01 s apart: the last of the eight coins leaves at 0.07 s, arrives at 0.67 s
      // and is destroyed at 0.77 s.
      tween(coin)
        .delay(0.01 * index)
        .to(0.6, { ...target, scale: 0.8 }, "sineOut")
        .call(arrive)
        .delay(0.1)
        .call(() => coin.destroy())
        .start();
    }
  }

  private toggleTip() {
    this.moneyTip.active = !this.moneyTip.active;
    // Closing by hand cancels the timer. Otherwise a tip closed and reopened after 2 seconds would
    // vanish 1 second later.
    if (this.moneyTip.active) this.scheduleOnce(this.hideTip, tipSeconds);
    else this.unschedule(this.hideTip);
  }

  /**
   * Kept as a field so that `scheduleOnce` and `unschedule` get the same function.
   */
  private hideTip = () => {
    this.moneyTip.active = false;
  };
}
