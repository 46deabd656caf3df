/*
 * Sells single and tenfold wishes and plays out what they bring. A tap runs `wish`, which checks
 * the price, sends the request, stores the reply and hands it to `showPrizes`; there the light
 * stops, the prizes are listed, and the map's counters and the wish level follow. `state` moves on
 * as soon as the reply is in, so that the buttons are right, while the level display is given the
 * old state to start from at the end. `isWishing` spans the whole sequence, so one wish runs at a
 * time.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { lacksDiamonds } from "#core/flows/more/more.ts";
import { send } from "#core/flows/send.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { PrizeSlot } from "#core/kit/draws/PrizeSlot.tsx";
import { RunningLight } from "#core/kit/draws/RunningLight.tsx";
import { colours, Dialog, IconButton, Line, Name, TextButton } from "#core/kit/index.ts";
import { RequestFailed } from "#core/net/failures.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Layout, Node, Sprite } from "#engine";
import { goldWashState, guildGoldWashData, refreshGuildData } from "../GuildGoldWashCtl.ts";
import type { GoldWashWishReply, GoldWashWishState } from "../wire.ts";
import { bets, extraWishes } from "../wireKinds.ts";
import { GradeTile } from "./GradeTile.tsx";
import { WishLevel } from "./WishLevel.tsx";

/** Lets the map's counters catch up with what was won. */
function refreshCounters() {
  EventCenter.dispatchEvent(EventConst.RefreshGoldWashResource);
  EventCenter.dispatchEvent(EventConst.RefreshWashGoldViewBox);
}

const Price = ({ diamonds }: { diamonds: number }) => (
  <Layout name="Price" type="row" spacing={4} align="center" height={44}>
    <Sprite src={getRewardObj("diamond").icon} fit={[40, 40]} />
    <Name string={`x${diamonds}`} fontSize={30} />
  </Layout>
);

/** The wish wall: diamonds buy draws of shovels, flags, bones and gold. */
export class GuildGoldWashLotteryView extends BaseView {
  override readonly record = guildGoldWashData;
  /** As shown: the wall shows a draw's progress only after its prizes. */
  private state = goldWashState().rollRewards;
  /**
   * Read once: the slots are built from this list and the winning slot is later looked up in it,
   * so the indexes of both agree.
   */
  private config = goldWashState().rollRewardsConfig;
  private wheel!: RunningLight;
  private level!: WishLevel;
  private buttons = <Node size={[620, 146]} />;
  private isWishing = false;

  override render() {
    const slots = this.config.list.map(({ type, num, rare }) => (
      <GradeTile rare={rare}>
        <PrizeSlot type={type} cnt={num} />
      </GradeTile>
    ));
    // `state` is read at the tap, so the dialog gets the latest one and not that of the first
    // rendering.
    const showChances = () => openView(ViewType.GuildGoldWashLotteryInfoView, { state: this.state });
    return (
      <Dialog title="guildGoldWash69" width={690} spacing={14} onClose={() => this.close()}>
        <RunningLight ref={(wheel) => (this.wheel = wheel)} slots={slots}>
          <WishLevel ref={(level) => (this.level = level)} />
          <IconButton kind="info" name="BtnHelp" x={94} y={98} scale={0.8} onClick={showChances} />
        </RunningLight>
        <Line text="guildGoldWash70" fontSize={24} />
        {this.buttons}
      </Dialog>
    );
  }

  override draw() {
    this.state = goldWashState().rollRewards;
    this.level.show(this.state);
    this.showButtons();
  }

  override onCloseBefore() {
    this.wheel.stop();
  }

  /**
   * Covers a closing before `showPrizes` has come to its own refresh.
   */
  override onClose() {
    refreshCounters();
  }

  /**
   * A free wish counts for the single bet alone. With a `needDiamond` of 20 and one free wish
   * left, one wish costs 0 and ten cost 200.
   */
  private priceOf(bet: number) {
    return bet === 1 && this.state.firstFree > 0 ? 0 : this.config.needDiamond * bet;
  }

  private showButtons() {
    // The container stays in the dialog and only its content is made anew, as a used free wish
    // changes the price, the label and the dot.
    this.buttons.removeChildren();
    for (const bet of bets) {
      const price = this.priceOf(bet);
      const note = { fontSize: 28, color: colours.stamp };
      this.buttons.add(
        <Node name={`Wish${bet}`} x={bet === 1 ? -156 : 156}>
          <Layout type="row" align="center" height={44} y={52}>
            {price ? <Price diamonds={price} /> : <Name name="Free" text="guildGoldWash77" {...note} />}
            {bet > 1 && <Name text="guildGoldWash72" values={{ 1: extraWishes }} {...note} fontSize={26} />}
          </Layout>
          <TextButton
            name="Btn"
            text="guildGoldWash71"
            values={{ 1: bet }}
            colour={bet === 1 ? "green" : "orange"}
            dot={!price}
            size={[280, 96]}
            y={-24}
            onClick={() => this.wish(bet)}
          />
        </Node>,
      );
    }
  }

  private async wish(bet: number) {
    if (this.isWishing) return TipDefeat.show(i18n.t("guild150"));
    const price = this.priceOf(bet);
    // A price of 0 skips the check, so a free wish needs no diamonds.
    if (price && lacksDiamonds(price, { noCloseView: true })) return;
    this.isWishing = true;
    try {
      const reply = await send("/guild-gold-wash/roll", { bet, price });
      // Comes before the check of the view, so the reply is taken over even if the wall was closed
      // while waiting.
      refreshGuildData(reply);
      // A closed wall has nothing left to animate, so just the counters are brought up to date.
      if (!this.isValid) return refreshCounters();
      await this.showPrizes(reply);
    } catch (failure) {
      // The price may have changed.
      if (failure instanceof RequestFailed) guildGoldWashData.read();
      throw failure;
    } finally {
      // Reached after success, the early return and a failure alike; otherwise each later tap
      // would end in the toast.
      this.isWishing = false;
    }
  }

  private async showPrizes({ rollRewards, rewardsList }: GoldWashWishReply) {
    // Kept for `showLevel`, which needs the old level and progress once `state` has been
    // overwritten.
    const before = this.state;
    this.state = rollRewards;
    this.showButtons();
    // The first reward alone decides where the light stops, also when ten wishes bring several.
    const slot = this.config.list.findIndex(({ id }) => id === rewardsList[0]?.id);
    // Wrapping the callbacks in promises puts the steps in order: the list opens when the light
    // has stopped, and the counters wait until the list is done.
    await this.until(new Promise<void>((stopped) => this.wheel.stopAt(slot, stopped)));
    await this.until(new Promise<void>((shown) => ViewManager._ins.showGuildGoldWashRewardList(rewardsList, shown)));
    refreshCounters();
    this.showLevel(before);
  }

  private showLevel(before: GoldWashWishState) {
    const { state } = this;
    // Within a level the bar just moves on. After a rise it runs through its end first, and then
    // the chances open with both states, to count from the old to the new.
    if (state.lvl <= before.lvl) return this.level.show(state);
    this.level.rise(before, state, () =>
      openView(ViewType.GuildGoldWashLotteryInfoView, { state: before, risenTo: state }),
    );
  }
}
