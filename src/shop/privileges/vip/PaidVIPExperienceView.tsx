/*
 * Shows the VIP benefits in a dialog with one of two endings: the week's trial with its time and
 * price, or a single button to the cards. draw chooses between them from the view's data and
 * stores the trial in LoginData, where the countdown reads it. Buying the trial clears it there,
 * closes the dialog, and leads to the cards once the celebration is closed.
 */
import type { PaidBlock, Rewards } from "#core/data/wire.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { colours, Dialog, Field, Name, SectionTitle, TextButton, TimeLabel } from "#core/kit/index.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatClock, timeIn } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { openView } from "#core/view/openView.ts";
import { Layout, type Node, use } from "#engine";
import { getPriceByGoodsId } from "../../model/PaidProxy.ts";
import { GateLift } from "../../offers/GateLift.ts";
import { Manager } from "../../pay/PayManager.ts";
import { popIn } from "../effects.ts";
import { PrivilegeIcons } from "./PaidVIPItem.tsx";
import { Benefit } from "./VipBenefits.tsx";

declare module "#core/feature.ts" {
  interface Views {
    PaidVIPExperienceView: Reply<"/pay/show-vip-week"> & { isCloseAd?: boolean; dayRewards?: Rewards };
  }
}

const gotoCards = () => DataProxy.gotoAimNew("privilege");

/** Offers the week's VIP trial; to a player who keeps closing adverts it shows the way to the cards instead. */
export class PaidVIPExperienceView extends BaseView<"PaidVIPExperienceView"> {
  private body!: Node;

  override render() {
    return (
      <Dialog title="ui_shop113" onClose={() => this.close()}>
        <Layout
          type="column"
          align="center"
          spacing={16}
          width={580}
          ref={({ node }) => (this.body = node)}
          components={[use(MenuCover)]}
        />
      </Dialog>
    );
  }

  override draw() {
    // isCloseAd wins over a trial in the same data. With neither of them there is nothing to
    // offer, and the view closes at once.
    const trial = this.data.isCloseAd ? null : this.data.vipWeek;
    if (!trial && !this.data.isCloseAd) return this.close();
    // The trial's own rewards come first, then those passed to the view. With neither, both counts
    // are undefined and their lines show no number.
    const { diamond, videoCard } = trial?.dayRewards ?? this.data.dayRewards ?? {};
    // The time label below and the offer's gate read this record, so it has to be stored before
    // the trial is rendered.
    if (trial && LoginData.paid) LoginData.paid.vipWeek = trial;
    const benefits = [
      <Benefit width={440} icon={1} text="ui_shop115" count={diamond} />,
      <Benefit width={440} icon={2} text="ui_shop116" count={videoCard} />,
      <Benefit width={440} icon={3} text="ui_shop117" />,
      <Benefit width={440} icon={4} text="ui_shop118" />,
    ];
    // Without a trial the first entry is null, which the loop at the end skips. The benefits pop
    // in one by one, with delays from 0.5 to 0.8.
    const parts = [
      trial && popIn(<Name text="pay_weekTrial" fontSize={52} color={colours.purpleEdge} />, 0.1),
      <PrivilegeIcons />,
      <SectionTitle name="TipNode" text="ui_shop212" />,
      <Field spacing={2}>{benefits.map((line, index) => popIn(line, 0.5 + 0.1 * index))}</Field>,
      ...(trial
        ? this.renderTrial(trial)
        : [<TextButton name="BuyBtn" text="ui_shop240" colour="yellow" onClick={() => this.onClickBtnShop()} />]),
    ];
    // draw may run again, so the parts of the last run go first.
    this.body.removeChildren();
    for (const part of parts) if (part) this.body.add(part);
  }

  private renderTrial({ orderId, monthPrice }: NonNullable<PaidBlock["vipWeek"]>) {
    // Reads LoginData at each call rather than the trial passed in, so it falls to 0 when buy
    // clears the record.
    const time = (
      <TimeLabel
        name="TimeLabel"
        format={timeIn("ui_shop103", formatClock)}
        remain={() => LoginData.paid?.vipWeek?.remainSecond ?? 0}
        fontSize={26}
        color={colours.text}
        components={[use(GateLift, { gate: "vipWeekGate" })]}
      />
    );
    // The order id finds the price to show; monthPrice goes along with it as the record's own
    // figure.
    const price = `${getPriceByGoodsId(orderId, monthPrice)} ${i18n.t("ui_shop45")}`;
    return [
      time,
      <Layout type="row" align="center" spacing={20} height={96}>
        <TextButton name="BtnVip" text="ui_shop113" colour="yellow" onClick={() => this.onClickBtnShop()} />
        <TextButton name="BuyBtn" string={price} onClick={() => this.buy(orderId)} />
      </Layout>,
    ];
  }

  private onClickBtnShop() {
    gotoCards();
    this.close();
  }

  /**
   * Pays for the trial itself, while the button beside it just leads to the cards.
   */
  private buy(orderId: string) {
    const onReply = () => {
      // The trial is used up. Without this its gate would still find time left.
      if (LoginData.paid) LoginData.paid.vipWeek = null;
      this.close();
    };
    const onShown = async () => {
      // Waits until the player has closed the celebration, so that the move to the cards doesn't
      // cut it short.
      await openView(ViewType.PaidVIPEffectView, "month").closed;
      gotoCards();
    };
    Manager.pay(orderId, { owner: this, onReply, onShown });
  }
}
