/*
 * Shows the dice pack's rewards and pay button above a countdown, all rebuilt from the record by
 * draw. The view closes by three routes: draw finds the pack no longer running, the timer ends, or
 * a purchase is delivered.
 */
import type { Rewards } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { colours, Dialog, Field, Line, PayButton, TimeLabel } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { rewardEntries } from "#core/utils/rewards.ts";
import { formatHours } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, type Node, Sprite, use } from "#engine";
import { isCanPay, isRunning, PaidGiftType } from "../../model/PaidProxy.ts";
import { GateLift } from "../../offers/GateLift.ts";
import { GiftFace } from "../GiftFace.tsx";
import { RewardCells } from "../pieces.tsx";

/** Sells the dice pack until its time is up. */
export class PaidLimitEnergyGiftView extends BaseView {
  private body!: Node;
  private timer!: TimeLabel;

  override render() {
    const lift = use(GateLift, { gate: "eDicePack", isOver: () => !isCanPay(PaidGiftType.LimitEnergyGift) });
    return (
      <Dialog title="ui_shop112" spacing={18} onClose={() => this.close()}>
        <Field spacing={18} ref={(body) => (this.body = body)} />
        <Layout type="row" align="center" spacing={10} height={44} components={[lift]}>
          <Sprite src="image/comIcon/comIcon_clock" fit={[44, 44]} />
          <TimeLabel
            name="TimerLabel"
            format={formatHours}
            onEnd={() => this.close()}
            ref={(timer) => (this.timer = timer)}
            fontSize={30}
            color={colours.text}
          />
        </Layout>
      </Dialog>
    );
  }

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.gift_open);
  }

  override draw() {
    const { body } = this;
    const pack = LoginData.paid?.limitGift?.dicePack;
    // This check also narrows the type, so the fields below can be read without further tests. A
    // missing pack closes the view too.
    if (!isRunning(pack)) return this.close();
    const { id, costNum, endRemain, rewards } = pack;
    // Each draw sets the countdown again from the record, so it follows a changed end time.
    this.timer.left = endRemain;
    // Draw can run more than once, and without this each run would add another face and button.
    body.removeChildren();
    body.add(<GiftFace face="dicePack" />);
    body.add(<RewardCells entries={rewardEntries(rewards)} />);
    body.add(<Line text="ui_shop110" />);
    body.add(
      <PayButton
        orderId={id}
        price={costNum}
        options={{ owner: this, quiet: true, style: "none", onReply: () => this.onDelivery(rewards) }}
      />,
    );
  }

  /**
   * The rewards are those of the draw that made the button, so the right ones are shown even if
   * the record has changed or gone since. The view closes before the events go out, so their
   * listeners run after the close call.
   */
  private onDelivery(rewards: Rewards) {
    ViewManager._ins.showGotReward({ rewards });
    this.close();
    EventCenter.dispatchEvent(EventConst.RefreshMainButtonBtns);
    EventCenter.dispatchEvent(EventConst.RefreshAlertGift);
  }
}
