/*
 * Shows one staff member for hire as a row of a list and carries the hiring through from tap to
 * reply. New data rebuilds the whole row; after that a timer rewrites just the time and the tip,
 * which it reads from LoginData by the row's index. A tap on the button checks the diamonds, asks
 * for confirmation and then calls hire, which stores the reply before it tells the other views.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { lacksDiamonds } from "#core/flows/more/more.ts";
import { Caption, colours, Line, Name, PlainCostItem, pointsOut, TextButton } from "#core/kit/index.ts";
import type { Reply } from "#core/net/wire.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { endFinger } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { type Label, markup, Node, RichText, Sprite, tween } from "#engine";
import { takePaidReply } from "../records.ts";
import type { SpecialStaff } from "../wire.ts";

/**
 * Rows take these in turn by itemID: 0 is green, 1 blue, 2 pink, 3 green again. An itemID below
 * zero counts as 0.
 */
const themes = [
  { panel: "green", outline: 0x74a73f, time: 0x58852a },
  { panel: "blue", outline: 0x5877c8, time: 0x5d81de },
  { panel: "pink", outline: 0xbf564f, time: 0xa61a32 },
];

/** A staff member with skills, time left and the hire button. */
export class PaidGiftBuyItem extends BaseItem<SpecialStaff> {
  /**
   * Unset until the first onData, which is how showTime knows that there is no row to update yet.
   */
  private remainLabel?: Label;
  private tip!: Sprite;
  private tipLabel!: Label;

  override render() {
    return <Node size={[700, 240]} touch={{ start: endFinger }} />;
  }

  override onLoad() {
    this.schedule(() => this.showTime(), 1);
  }

  override onData() {
    const { name, icon, des, skillVal, costType, costNum } = this.data;
    const theme = themes[Math.max(0, this.itemID) % themes.length]!;
    const figure = <Sprite src={`image/main/specialStaff_${icon}`} fit={[150, 150]} x={-250} y={-24} />;
    tween(figure)
      .to(0.9, { y: -16, angle: 3 }, "sineInOut")
      .to(0.9, { y: -24, angle: -3 }, "sineInOut")
      .repeat()
      .start();
    // Shared by the skill lines and the time. Two skill lines stand at y 20 and -22; three stand
    // closer, at 20, -10 and -40. Each takes its value from skillVal at its own index, so both
    // arrays must have the same order.
    const left = { x: -156, anchor: [0, 0.5] as [number, number] };
    // A row can get data more than once; without this the new panel would lie over the old one.
    this.node.removeChildren();
    this.node.add(
      <Sprite src={`image/paid/privilege/image/gift_panel_${theme.panel}`} components={[pointsOut()]}>
        {figure}
        <Caption
          name="Title"
          text={name}
          fontSize={38}
          outlineColor={theme.outline}
          x={-320}
          y={86}
          anchor={[0, 0.5]}
        />
        {des.map((text, line) => (
          <RichText
            {...left}
            text={text}
            values={{ 1: markup(`<color=#e8620f>${Number(skillVal[line])}</c>`) }}
            fontSize={26}
            color={colours.text}
            y={20 - line * (des.length > 2 ? 30 : 42)}
          />
        ))}
        <Line
          name="RemainLabel"
          {...left}
          ref={(label) => (this.remainLabel = label)}
          fontSize={24}
          color={theme.time}
          y={-74}
        />
        <Sprite name="Tip" ref={(tip) => (this.tip = tip)} x={252} y={85} size={[150, 44]}>
          <Name name="TipLabel" ref={(label) => (this.tipLabel = label)} fontSize={26} />
        </Sprite>
        <PlainCostItem data={{ type: costType, val: costNum }} x={246} y={14} />
        <TextButton name="BtnBuy" text="ui_shop141" isSmall x={246} y={-56} onClick={() => this.onClickBtnBuy()} />
      </Sprite>,
    );
    // Fills the new labels at once, without waiting for the next tick of the timer.
    this.showTime();
  }

  private showTime() {
    if (!this.remainLabel) return;
    // Read from LoginData and not from this.data, so the countdown follows the record. A missing
    // record or entry counts as not hired.
    const remain = LoginData.paid?.specialStaff.list[this.itemID]?.remain ?? 0;
    const isHired = remain > 0;
    // The record counts in seconds: a remain of 90 goes to the formatter as 90000 milliseconds.
    this.remainLabel.string = isHired ? i18n.t("park71") + formatTimeUnit(remain * 1000) : "";
    this.tip.src = `image/paid/privilege/image/gift_tip_${isHired ? "unlock" : "lock"}`;
    this.tipLabel.text = isHired ? "ui_shop152" : "ui_shop140";
    this.tipLabel.color = isHired ? 0x96676a : 0x787878;
  }

  private onClickBtnBuy() {
    const { uuid, name, costNum } = this.data;
    // With too few diamonds the tap ends here, before the confirmation.
    if (lacksDiamonds(costNum)) return;
    const desc = i18n.t("ui_shop196", { 1: costNum, 2: i18n.t(name) });
    openView(ViewType.CommonConfirmView, { desc, func: () => hire(uuid, costNum) });
    endFinger();
  }
}

/**
 * Takes plain values and nothing of the row, which may be rebuilt while the dialog is open.
 */
function hire(uuid: number, price: number) {
  const onReply = (reply: Reply<"/pay-special-staff/buy">) => {
    const { addSpeed = 0, addSpeedRank = 0, specialStaff } = reply;
    // A reply without the speeds sets both to 0, so no old bonus stays behind.
    Object.assign(LoginData, { addSpeed, addSpeedRank });
    services.showRankChangUpView?.();
    // Has to come before the events below: PaidGiftNode redraws from LoginData.paid, not from the
    // event's payload.
    takePaidReply(reply);
    EventCenter.dispatchEvent(EventConst.RefreshPaidPrivilegeData, undefined);
    EventCenter.dispatchEvent(EventConst.RefreshPaidSpecialStaff, specialStaff);
    EventCenter.dispatchEvent(EventConst.RefreshMainButtonBtns);
  };
  submit(ServerMsg.pay_special_staff_buy, { uuid, price }, { onReply });
  endFinger();
}
