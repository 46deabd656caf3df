/*
 * Shows how full the piggy bank is and sells its content, full or not. The timed frame supplies
 * the dialog and the reply that closes it; this class adds the gauge, and a question before a
 * purchase that comes too early.
 */
import { LoginData } from "#core/data/LoginData.ts";
import { Bar, Caption, Line, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/ways.ts";
import { Node } from "#engine";
import { getPriceByGoodsId } from "../model/prices.ts";
import { pay } from "../pay/PayManager.ts";
import { GiftFace } from "./GiftFace.tsx";
import { TimedGiftView } from "./TimedGiftView.tsx";

const barWidth = 480;
/**
 * Keeps the moving count 20 short of either end of the bar.
 */
const markerInset = 20;

/** Sells the dice that landings on empty cells have saved. */
export class PaidPiggyBankView extends TimedGiftView {
  protected readonly gift = "piggyBank";
  protected readonly title = "saving1";
  protected readonly gate = "ePiggyBankGate";

  protected renderOffer() {
    const bank = LoginData.paid?.piggyBank;
    if (!bank) return [];
    const { begin, end, now, orderId, price } = bank;
    // Clamped to 0..1, so a count outside of the range stays on the bar. With begin 100, end 300
    // and now 150 the fill is 0.25: the bar shows 50 of 200, and the count stands at x = 440 *
    // (0.25 - 0.5) = -110.
    const fill = Math.min(1, Math.max(0, (now - begin) / (end - begin)));
    const func = () => pay(orderId, this.purchase(EventConst.RefreshMainButtonBtns));
    // A full bank is paid for at once. Before that, a confirmation names the current and the full
    // count, and the payment starts from its callback.
    const buy = () => {
      if (now >= end) func();
      else openView(ViewType.CommonConfirmView, { desc: i18n.t("saving3", { 1: now, 2: end }), func });
    };
    return [
      <GiftFace face="piggyBank" bargain={i18n.t("saving5", { 1: Math.ceil(end / begin) })} />,
      <Node size={[560, 130]}>
        <Caption
          name="CntLabel"
          string={String(now)}
          fontSize={36}
          x={(barWidth - 2 * markerInset) * (fill - 0.5)}
          y={44}
        />
        <Bar format={() => ""} max={end - begin} value={Math.round(fill * (end - begin))} size={[barWidth, 36]} />
        <Caption name="MinLabel" string={String(begin)} fontSize={26} x={-barWidth / 2} y={-42} />
        <Caption name="MaxLabel" string={String(end)} fontSize={26} x={barWidth / 2} y={-42} />
      </Node>,
      <Line text="saving2" />,
      <TextButton name="payBtn" colour="green" string={getPriceByGoodsId(orderId, price)} onClick={buy} />,
    ];
  }

  /**
   * Closes the view when the block is missing or its time is at zero, where there is nothing to
   * count down.
   */
  protected override showTime() {
    if (LoginData.paid?.piggyBank?.endRemain) super.showTime();
    else this.close();
  }
}
