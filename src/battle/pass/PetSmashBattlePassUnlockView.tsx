/*
 * Lays out the deluxe rewards in a grid and offers the ticket for money or diamonds, or a disabled
 * button once it is owned. The grid is built in render, while draw refreshes the season data and
 * replaces only the button in the footer. Both ways of paying share one reply handler, which
 * announces the purchase, closes the dialog and then passes the reply on, either with flying
 * points or directly as an event.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { Dialog, Field, Rays, RewardCell, SectionTitle, TextButton } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj, handleRewardsToArray } from "#core/utils/rewards.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Node, RichText, Sprite, stage } from "#engine";
import { getDeluxeRewards, passImage, passRecord, refreshData, smash } from "../model/PetSmashProxy.ts";
import { flyPoints } from "./points.ts";
import type { PassRecord } from "./wire.ts";

const columns = 4;
const cellStep = 130;
const buttonSize: [number, number] = [320, 96];

/** Sells the deluxe ticket of the pass, for money or for diamonds. */
export class PetSmashBattlePassUnlockView extends BaseView {
  /**
   * The button drawn last. Its position is where the points start to fly after a purchase.
   */
  private button!: Node;
  private footer = <Node size={buttonSize} />;

  /** After a lost reply the ticket may have been bought already. */
  override readonly record = passRecord;

  override render() {
    const cells = handleRewardsToArray(getDeluxeRewards());
    // Six rewards in 4 columns need ceil(6 / 4) = 2 rows, so the field is 260 high. The grid is
    // centred on the node: index 0 lands at (-195, 65), and index 5, in column 1 of row 1, at
    // (-65, -65).
    const rows = Math.ceil(cells.length / columns);
    return (
      <Dialog title="ui_pets294" spacing={18} onClose={() => this.close()}>
        <Node size={[300, 190]}>
          <Rays side={330} />
          <Sprite src={passImage("ticket")} />
        </Node>
        <RichText text="ui_pets299" isOnLight fontSize={30} />
        <SectionTitle text="ui_pets300" />
        <Field>
          <Node name="Rewards" size={[540, rows * cellStep]}>
            {cells.map((cell, index) => (
              <RewardCell
                data={cell}
                x={cellStep * ((index % columns) - (columns - 1) / 2)}
                y={cellStep * ((rows - 1) / 2 - Math.floor(index / columns))}
              />
            ))}
          </Node>
        </Field>
        {this.footer}
      </Dialog>
    );
  }

  override draw() {
    refreshData(passRecord.value);
    this.footer.removeChildren();
    this.button = this.footer.add(this.renderButton());
  }

  private renderButton() {
    const { hasBuy, unlockType, orderId, price } = smash.Data.battlePassNew;
    const options = { onReply: (reply: Partial<PassRecord>) => this.complete(reply) };
    // Without a payment plugin the optional call does nothing.
    const pay = () => services.pay?.(orderId, options);
    const unlock = i18n.t("ui_pets301");
    // Ownership is tested before the kind of price, so a bought ticket never gets an active
    // button.
    if (hasBuy) {
      return (
        <TextButton
          name="payBtn"
          text="ui_pets302"
          colour="grey"
          ref={(button) => (button.interactable = false)}
          onClick={pay}
        />
      );
    }
    if (unlockType === "rmb") {
      // The store's own price text is preferred. The plain price stands in when the service is
      // absent or has no answer.
      const words = `${services.getPriceByGoodsId?.(orderId, price) ?? price} ${unlock}`;
      return <TextButton name="payBtn" string={words} size={buttonSize} onClick={pay} />;
    }
    return (
      <TextButton
        name="diamondBtn"
        icon={getRewardObj("diamond").icon}
        string={`${formatNum(price)} ${unlock}`}
        size={buttonSize}
        onClick={() => submit(ServerMsg.paid_pay_by_diamond, { orderId }, options)}
      />
    );
  }

  /** Runs also when the dialog was closed before the delivery came. */
  private complete(reply: Partial<PassRecord>) {
    // Read before the dialog closes below, while the button can still give its position. If it is
    // already gone, the points start from the middle of the stage.
    const from = this.button.isValid ? this.button.toWorld() : { x: stage.width / 2, y: stage.height / 2 };
    // A reply without the dot keeps the present one. It is stored before the red points are told
    // to refresh.
    smash.Data.battlePassDot = reply.battlePassDot ?? smash.Data.battlePassDot;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    EventCenter.dispatchEvent(EventConst.RefreshBattleBassUnlock);
    this.close();
    // Points fly only if the task view is open. flyPoints sends the progress event itself on
    // landing, so the other branch sends it only when nothing flies.
    if (UIView._ins.isShow(ViewType.PetSmashTaskView)) flyPoints(reply, from);
    else EventCenter.dispatchEvent(EventConst.PetSmashRefreshBPScoreProgress, reply);
  }
}
