/*
 * Sells the level in progress for its makeUpDiamond price and shows the rewards it would bring.
 * The level comes in as the view's data, while the season is read from BestMayorProxy at each
 * draw. A purchase goes to the server; its reply replaces the season record, is broadcast as
 * BUY_LEVEL for the main pass view to animate, and closes the dialog.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { showOffer } from "#core/flows/offers.ts";
import { colours, Dialog, Field, Line, PriceButton, RewardRow } from "#core/kit/index.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Layout, type Node } from "#engine";
import { BestMayorProxy, mayorPass } from "./BestMayorProxy.ts";
import { setPassDot } from "./claims.ts";
import { isSpecialLocked } from "./levels.ts";
import type { BestMayorData, BestMayorLevel } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    BestMayorBuyView: BestMayorLevel;
  }
  interface Events {
    BUY_LEVEL: BestMayorData;
  }
}

/** Completes the level in progress for diamonds. */
export class BestMayorBuyView extends BaseView<"BestMayorBuyView"> {
  override readonly record = mayorPass;
  private rewards!: Node;
  private price!: PriceButton;
  /**
   * Set when the reply arrives, so that a tap while the dialog is closing cannot buy again.
   */
  private isBought = false;

  override render() {
    return (
      <Dialog title="ui_battle_pass20" closeSound="normal_btn" onClose={() => this.close()}>
        <Field>
          <Line text="ui_battle_pass19" fontSize={28} color={colours.text} align="center" maxWidth={420} />
          <Layout ref={({ node }) => (this.rewards = node)} type="row" spacing={12} height={124} align="center" />
        </Field>
        <PriceButton
          name="BtnBuy"
          ref={(button) => (this.price = button)}
          size={[260, 96]}
          onClick={(price) => this.buy(price)}
        />
      </Dialog>
    );
  }

  override draw() {
    const { id, makeUpDiamond, freeRewards, specialRewards } = this.data;
    // The day's login may have completed the level.
    if (id !== BestMayorProxy.getData().level) return this.close();
    // Emptied first because draw can run more than once and would otherwise add the rewards twice.
    this.rewards.removeChildren();
    this.price.data = { type: "diamond", val: makeUpDiamond };
    // The special rewards join the row when the level's special side is unlocked; otherwise the
    // free ones stand alone.
    if (!isSpecialLocked(BestMayorProxy.getData(), this.data)) this.rewards.add(<RewardRow rewards={specialRewards} />);
    this.rewards.add(<RewardRow rewards={freeRewards} />);
  }

  private buy(price: number) {
    if (this.isBought) return;
    // A price equal to the balance passes: 50 diamonds buy a level for 50, while 49 lead to the
    // toast and the diamond offer without a request.
    if (price > LoginData.diamond) {
      TipDefeat.show(i18n.t("ui_shop27"));
      showOffer("diamond");
      return;
    }
    submit(
      ServerMsg.battle_passs_make_up_level,
      { id: this.data.id, price },
      { onReply: (reply) => this.bought(reply) },
    );
  }

  private bought(reply: Reply<"/battle-pass/make-up-level">) {
    this.isBought = true;
    // The record has to be replaced before the event goes out, since listeners read the season
    // from BestMayorProxy and would otherwise work with the old level.
    BestMayorProxy.setData(reply);
    EventCenter.dispatchEvent("BUY_LEVEL", reply);
    setPassDot(reply.battlePassDot);
    this.close();
  }
}
