/*
 * Shows how far the player's top-ups have come towards a card with daily gifts, and lets them
 * activate it. The page is drawn again from the served record when a reply arrives: amounts and
 * rewards come from the reply, the card's id, state and remaining days from LoginData. Activation
 * goes through a function outside the class, which lays its reply over the held record and
 * announces success by events.
 */
import { served, show } from "#core/data/served.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { Bar, colours, Field, Line, Name, RewardRow, TextButton } from "#core/kit/index.ts";
import { TabPage } from "#core/kit/tabs/TabPages.ts";
import type { Reply } from "#core/net/wire.ts";
import { platform } from "#core/platform.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { Layout, RichText, Sprite } from "#engine";
import { getGoodsByPid, getPriceByGoodsId, microsPerUnit } from "../model/PaidProxy.ts";
import { takePaidReply } from "../privileges/records.ts";
import type { MonthlyCardData } from "./wire.ts";

const card = served(ServerMsg.paid_monthly_card_show, {});

/**
 * Used for the total on the banner: 100 diamonds a day show as 3000, and a card without diamonds
 * among its rewards shows 0.
 */
const days = 30;

const amount = (value: number) => formatNum(value, 2, true);

/** The card that enough top-up earns: once activated, it sends a gift by mail every day. */
export class PaidMonthlyCard extends TabPage {
  override readonly record = card;

  override onLoad() {
    show(this, card, (reply) => {
      // Has to come before fill, which reads id, isActive and remainDay from LoginData.paid and
      // not from the reply it is given.
      takePaidReply(reply);
      this.fill(reply.monthDiamondCard);
    });
  }

  private fill({ money, total, dailyRewards }: MonthlyCardData) {
    const { id, isActive, remainDay } = LoginData.paid!.monthlyCard;
    const price = { 1: getPriceByGoodsId(id, money) };
    const gifts = Object.entries(dailyRewards).map(([type, count]) => ` ${getRewardObj(type).name}x${count}`);
    const goods = getGoodsByPid(id);
    const needed = goods ? goods.priceCode / microsPerUnit : money;
    // Rescales the progress to the store's price: with money 30, total 12 and a store price of 5,
    // paid is 5 * 12 / 30 = 2. A money of 0 gives 0 instead of a division by zero. The bar keeps
    // running on total and money, as the ratio is the same.
    const paid = goods ? money && (needed * total) / money : total;
    const onBanner = { x: 90, color: colours.white, outlineColor: colours.purpleEdge, outlineWidth: 4, maxWidth: 360 };
    // The gift text narrows this to 540, because a prop written after the spread wins.
    const note = { fontSize: 24, color: colours.soft, maxWidth: 560 };
    // Without this, the drawing of each further reply would stack on the last one.
    this.node.removeChildren();
    this.node.add(
      <Layout type="column" align="center" spacing={20} width={600}>
        <Sprite src="image/paid/welfare/monthlyCard">
          <RichText name="Money" {...onBanner} text="ui_shop91" values={price} font="Title" fontSize={36} y={30} />
          <RichText
            name="AllDiamond"
            {...onBanner}
            text="ui_shop92"
            values={{ 1: days, 2: days * (dailyRewards.diamond ?? 0) }}
            font="Title"
            fontSize={28}
            y={-34}
          />
        </Sprite>
        <Field spacing={8}>
          <Name text="ui_shop93" fontSize={28} />
          <RewardRow rewards={dailyRewards} />
          <RichText name="Disc" {...note} text="ui_shop96" values={{ 1: gifts.join("") }} maxWidth={540} />
        </Field>
        <Layout type="row" align="center" spacing={14} height={40}>
          <Line text="ui_shop94" />
          <Bar
            name="Progress"
            max={money}
            format={() => `${amount(paid)}/${amount(needed)}`}
            value={total}
            size={[380, 36]}
          />
        </Layout>
        {isActive ? (
          <Name name="RemainDay" text="ui_shop77" values={{ 1: remainDay }} color={colours.stamp} />
        ) : (
          <TextButton
            name="BtnActivation"
            text="ui_shop98"
            colour={paid >= needed ? "green" : "grey"}
            onClick={() => activate(money - total)}
          />
        )}
        <Layout type="column" align="center" spacing={2}>
          <RichText name="MoneyDisc" {...note} text="ui_shop95" values={price} />
          <Line text="ui_shop97" fontSize={24} />
        </Layout>
      </Layout>,
    );
  }
}

function activate(missing: number) {
  // Stops before any request while something is missing; with money 30 and total 12 that is 18.
  // Exactly 0, or a total beyond the goal, goes on to the server.
  if (missing > 0) return TipDefeat.show(i18n.t("ui_shop99", { 1: amount(missing) }));
  const onReply = (reply: Reply<"/paid/monthly-card/activation">) => {
    LoginData.monthDiamondCardDot = reply.monthDiamondCardDot;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    // The activation reply has no monthDiamondCard, so it is spread over the held record, which
    // keeps the amounts and rewards. With no record held there is nothing to complete.
    if (card.value) card.take({ ...card.value, ...reply });
    // PaidWelfareView answers this with its emblem animation, so the page needs no reference to
    // the window.
    EventCenter.dispatchEvent(EventConst.PaidWelfareEffect);
    platform.logEvent("purchase4001", 1);
    TipSuccess.show(i18n.t("ui_shop100"));
  };
  submit(ServerMsg.paid_monthly_card_activation, {}, { onReply });
}
