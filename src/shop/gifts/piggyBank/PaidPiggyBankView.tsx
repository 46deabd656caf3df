/*
 * Shows how far the piggy bank has filled between its begin and end counts, and sells what it
 * holds now. renderOffer builds everything from the record, and a check every second closes the
 * view when the time is up. Buying before the bank is full asks for confirmation first.
 */
import { Bar, IconButton, Line, Name, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { actTip } from "#core/utils/StaticFunc.ts";
import { openView } from "#core/view/openView.ts";
import { clamp, Node, Sprite } from "#engine";
import { getPriceByGoodsId } from "../../model/prices.ts";
import { pay } from "../../pay/PayManager.ts";
import { GiftFace } from "../GiftFace.tsx";
import { TimedGiftView } from "../TimedGiftView.tsx";

const barWidth = 480;
/**
 * Keeps the count inside the bar's ends: it travels 480 - 2 * 20 = 440, from x -220 to 220.
 */
const markerInset = 20;

/** A button and the bubble that it toggles, which says how the bank fills. */
function Help({ isOpen, onToggle }: { isOpen: boolean; onToggle: (isOpen: boolean) => void }) {
  // Refers to the tip declared below it, which works because it runs only on a tap, when the tip
  // exists.
  const toggle = () => {
    const opens = !tip.active;
    actTip(tip, opens);
    onToggle(opens);
  };
  const tip: Node = (
    <Sprite name="TipHelp" src="image/paid/shop/bubble" size={[550, 130]} y={-50} active={isOpen}>
      <Line text="saving2" fontSize={24} align="center" />
      <IconButton kind="close" name="BtnCloseHelpTip" x={256} y={56} scale={0.7} onClick={toggle} />
    </Sprite>
  );
  return (
    <Node>
      <IconButton kind="info" name="BtnHelp" x={-226} y={80} onClick={toggle} />
      {tip}
    </Node>
  );
}

/** Sells the dice that landings on empty cells have saved. */
export class PaidPiggyBankView extends TimedGiftView {
  protected readonly gift = "piggyBank";
  protected readonly title = "saving1";
  protected readonly gate = "ePiggyBankGate";
  /**
   * Kept on the view because renderOffer makes a new bubble each time, which would otherwise
   * forget that it was open.
   */
  private isHelpOpen = false;

  protected renderOffer() {
    const bank = LoginData.paid?.piggyBank;
    if (!bank) return [];
    const { begin, end, now, orderId, price } = bank;
    // With begin 100, end 300 and now 250 the fill is 0.75, which puts the count at x 440 * 0.25 =
    // 110. The clamp holds it on the bar when now lies outside the range.
    const fill = clamp((now - begin) / (end - begin), 0, 1);
    const func = () => pay(orderId, this.purchase(EventConst.RefreshMainButtonBtns));
    const buy = () => {
      // A full bank is paid for at once; otherwise the player first sees the present and the full
      // count, and func runs from the confirm view.
      if (now >= end) func();
      else openView(ViewType.CommonConfirmView, { desc: i18n.t("saving3", { 1: now, 2: end }), func });
    };
    return [
      <Node size={[540, 250]}>
        <GiftFace face="piggyBank" bargain={i18n.t("saving5", { 1: Math.ceil(end / begin) })} />
        <Help isOpen={this.isHelpOpen} onToggle={(isOpen) => (this.isHelpOpen = isOpen)} />
      </Node>,
      <Node size={[560, 130]}>
        <Name name="CntLabel" string={String(now)} fontSize={36} x={(barWidth - 2 * markerInset) * (fill - 0.5)} y={44}>
          <Sprite src={getRewardObj("energy").icon} fit={[44, 44]} x={fill < 0.5 ? 60 : -60} />
        </Name>
        <Bar format={() => ""} max={end - begin} value={Math.round(fill * (end - begin))} size={[barWidth, 36]} />
        <Name name="MinLabel" string={String(begin)} fontSize={26} x={-barWidth / 2} y={-42} />
        <Name name="MaxLabel" string={String(end)} fontSize={26} x={barWidth / 2} y={-42} />
      </Node>,
      <TextButton name="payBtn" colour="green" string={getPriceByGoodsId(orderId, price)} onClick={buy} />,
    ];
  }

  override onOpen() {
    // The direct call that follows covers a bank that is already over, without waiting a second
    // for the first check.
    this.schedule(this.closeIfOver, 1);
    this.closeIfOver();
  }

  /**
   * An arrow function, so it keeps its this when handed to schedule. A missing bank and a time of
   * 0 both close the view.
   */
  private closeIfOver = () => {
    if (!LoginData.paid?.piggyBank?.endRemain) this.close();
  };
}
