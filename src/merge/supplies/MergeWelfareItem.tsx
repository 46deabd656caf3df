/*
 * Draws one gift pack with its title, up to two rewards, purchase limit and pay button. After a
 * purchase, delivered sends the new packs to the shop view by event and refreshes the merge data,
 * so an item never touches the list that holds it.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Fit, Ground, Line, Name, PayButton, pointsOut, RewardCell } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Layout, Node, Skeleton, use } from "#engine";
import type { PayDelivery } from "#shop/pay/wire.ts";
import { refreshData } from "../model/mergeData.ts";
import type { WelfarePack } from "../wire.ts";

/**
 * Uses nothing of the item, so it works even if the list has replaced that item meanwhile. Passing
 * onMove as false lets the shop keep its scroll position; a reply without packs leaves the list as
 * it is.
 */
function delivered(reply: PayDelivery) {
  const { mergeGifts } = reply;
  if (mergeGifts) EventCenter.dispatchEvent(EventConst.RefreshMergeWelfare, { data: { mergeGifts }, onMove: false });
  refreshData(reply);
  EventCenter.dispatchEvent(EventConst.MergeRegreshData);
}

/** A pack of the merge game's gift shop. */
export class MergeWelfareItem extends BaseItem<WelfarePack> {
  override render() {
    return <Node name="MergeWelfareItem" size={[280, 316]} />;
  }

  override onData() {
    const { title, limit, light, rewardsList, orderId, price } = this.data;
    // Cleared first, so that an item given a second pack does not draw it over the first.
    this.node.removeChildren();
    this.node.add(
      <Node size={[280, 316]} components={[pointsOut()]}>
        <Ground src={light > 0 ? "image/kit/row_orange" : "image/kit/row"} />
        <Name text={title} y={120} fontSize={32} components={[use(Fit, { width: 240 })]} />
        <Layout type="row" align="center" spacing={10} height={117} y={32}>
          {rewardsList.slice(0, 2).map(({ type, val }) => (
            <RewardCell data={{ type, cnt: val }} />
          ))}
        </Layout>
        <Skeleton src="spine/merge/light" animation="order" y={40} active={light > 0} />
        <Line name="Limit" string={`(${limit[0]}/${limit[1]})`} y={-46} fontSize={24} />
        <PayButton isSmall size={[200, 72]} y={-104} orderId={orderId} price={price} options={{ onReply: delivered }} />
      </Node>,
    );
  }
}
