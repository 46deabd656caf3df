/*
 * Shows a chain of steps in two rows and lets the player take them in order, by payment or by a
 * free claim. The state of a step is not stored but derived from the ids on each draw. Both ways
 * of taking end in the same refresh event, which redraws the chain from LoginData or closes the
 * view when the gift has gone.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { Ground, Name, RewardCell, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Layout, Node, Sprite } from "#engine";
import { getPriceByGoodsId } from "../../model/prices.ts";
import { pay } from "../../pay/PayManager.ts";
import { GiftSeriesView } from "../GiftSeriesView.tsx";
import { GiftButton } from "../pieces.tsx";

type Step = NonNullable<NonNullable<typeof LoginData.paid>["comeOnGift"]>["rewardsList"][number];

/**
 * Two rows of this length are drawn, so a seventh step would not appear.
 */
const perRow = 3;

const refresh = () => EventCenter.dispatchEvent(EventConst.RefreshPaidComeonGift);

/** A chain of six steps, free or paid, that are taken in order. */
export class PaidComeonGiftView extends GiftSeriesView {
  protected readonly gift = "comeOnGift";
  protected readonly title = "ui_shop228";
  protected readonly caption = "ui_shop229";

  override handlers = { [EventConst.RefreshPaidComeonGift]: this.draw };

  protected renderOffer() {
    const steps = LoginData.paid?.comeOnGift?.rewardsList ?? [];
    // Free steps behind the last paid one get a label of their own. With orders on steps 1 and 3
    // this is 3, so steps 4 to 6 count as gifts; with no paid step it is 0 and all of them do.
    const lastPaidId = steps.findLast(({ orderId }) => orderId)?.id ?? 0;
    // One step past the last taken one is open. With steps 1 and 2 taken this is 2: step 3 can be
    // taken, and step 4 is locked because 4 > 2 + 1. At the start it is 0, which opens step 1.
    // This relies on ids that count up from 1 without gaps.
    const nowGotId = steps.findLast(({ got }) => got)?.id ?? 0;
    return [steps.slice(0, perRow), steps.slice(perRow, 2 * perRow)].map((row) => (
      <Layout type="row" spacing={8}>
        {row.map((step) => this.renderStep(step, step.id > lastPaidId, !step.got && step.id > nowGotId + 1))}
      </Layout>
    ));
  }

  private renderStep(step: Step, isGift: boolean, isLocked: boolean) {
    const { id, type, val, got, orderId, price } = step;
    const words = orderId ? getPriceByGoodsId(orderId, price) : i18n.t(isGift ? "ui_shop231" : "ui_shop232");
    const button = { name: "BtnTake", isSmall: true, size: [148, 72] as [number, number], y: -70 };
    // A locked step stays clickable, and answers with a hint.
    const take = () => (isLocked ? TipDefeat.show(i18n.t("ui_shop104")) : this.take(step));
    return (
      <Node name={`step${id}`} size={[174, 250]}>
        <Ground src={`image/paid/comeonGift/img${orderId ? 2 : 1}`} />
        <RewardCell data={{ type, cnt: val, isGot: Boolean(got) }} y={44} />
        <Name string={String(id)} x={-62} y={98} />
        {got ? (
          <GiftButton {...button} text="ui_shop230" />
        ) : (
          <TextButton {...button} string={words} colour={isLocked ? "grey" : "green"} onClick={take} />
        )}
        <Sprite name="Lock" src="image/paid/gift/lock" active={isLocked} x={60} y={-36} />
      </Node>
    );
  }

  private take({ id, orderId }: Step) {
    // An order id marks a paid step; a step without one is claimed from the server by its id.
    if (orderId) pay(orderId, { owner: this, onReply: refresh });
    else
      claim(
        ServerMsg.paid_limit_gift_got_come_on_gift,
        { id },
        {
          onReply: ({ comeOnGift }) => {
            // Stored before the events go out, because the redraw reads the chain from here.
            if (LoginData.paid) LoginData.paid.comeOnGift = comeOnGift;
            EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
            refresh();
          },
        },
      );
  }
}
