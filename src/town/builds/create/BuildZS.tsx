/*
 * Shows one decoration step of a shop as a row with picture, name, prestige gain and price, and
 * buys it when the price button is pressed. The press first checks whether the player can pay,
 * then asks the server. The reply is stored in the island, growth and prestige data before the
 * events go out that refresh the screen. Last, the step is handed to the island together with a
 * callback that reopens the build flow for the same shop.
 */
import type { IslandBuild } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { colours, ItemRow, Line, Name, PriceButton, Tile } from "#core/kit/index.ts";
import { tgaLog } from "#core/net/logs.ts";
import type { Reply } from "#core/net/wire.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { type Label, Layout, Sprite } from "#engine";
import { getNowBuild, islandData, refreshIslandData } from "../../model/IslandProxy.ts";
import type { Decoration } from "../../wire.ts";
import { takeGrowth } from "../growth.ts";
import { openBuilds } from "../openBuilds.ts";
import { canPay } from "../payment.ts";

/** A building step of the shop under construction: clearing, building, an ornament. */
export class BuildZS extends BaseItem<Decoration> {
  /** Called when the request fails or is refused. */
  onRefused = () => {};
  private picture!: Sprite;
  private words!: Label;
  private prestige!: Label;
  private price!: PriceButton;

  override render() {
    const choose = (price: number) => this.choose(price);
    const pay = <PriceButton ref={(price) => (this.price = price)} name="offlie_btn" onClick={choose} />;
    return (
      <ItemRow
        size={[670, 140]}
        tile={<Tile share={0.92} size={[112, 112]} ref={(icon) => (this.picture = icon)} />}
        action={pay}
      >
        <Name ref={(label) => (this.words = label)} />
        <Layout type="row" spacing={6} align="center" height={40}>
          <Line text="ui_build35" />
          <Sprite src="image/kit/star" size={[38, 38]} />
          <Name ref={(label) => (this.prestige = label)} fontSize={30} color={colours.orangeEdge} />
        </Layout>
      </ItemRow>
    );
  }

  override onData() {
    const { id, name, costType, costNum, prestige } = this.data;
    const shop = getNowBuild()?.id;
    this.node.subject = id;
    // The shop's id comes from the shop now under construction, not from the row's own data. Step
    // 3 of shop 2 on island 1 gives image/island1/zs2/zs_2_3.
    this.picture.src = `image/island${islandData.islandIdx}/zs${shop}/zs_${shop}_${id}`;
    this.words.text = name;
    this.prestige.string = `+${formatNum(prestige)}`;
    this.price.data = { type: costType, val: costNum };
  }

  private choose(price: number) {
    const { id, costType } = this.data;
    // A player who can't pay causes no request: the attempt is logged, and the event carries the
    // cost type that is lacking.
    if (!canPay(costType, price)) {
      tgaLog("build", { build_notEnoughGold: 1 });
      return EventCenter.dispatchEvent(EventConst.BuildJZShowTip, costType);
    }
    // Taken before the request, so that the animation and the reopening concern the shop that was
    // paid for, whichever shop the refreshed island data names afterwards.
    const shop = getNowBuild();
    if (!shop) return;
    const params = { islandId: islandData.islandIdx, decorateId: id, price };
    const done = (reply: Reply<"/island/choose-decorate">) => {
      refreshIslandData(reply);
      takeGrowth(reply);
      // No event yet: the counter moves when the star from the animation lands.
      DataProxy.refreshPrestige(reply);
      EventCenter.dispatchEvent(EventConst.RefreshBuildHappyProgress, true);
      EventCenter.dispatchEvent(EventConst.RefreshBuildBtn);
      EventCenter.dispatchEvent(EventConst.IslandHideBuildCreateView);
      work(shop, this.data);
    };
    submit(ServerMsg.island_choose_decorate, params, { holdPrestige: true, onReply: done, onFail: this.onRefused });
  }
}

/** Plays the step on the island, then reopens the build flow. */
function work(shop: IslandBuild, step: Decoration) {
  // Nothing here reopens the flow by itself. The handler of the event has to run this callback
  // once the step has played.
  const callback = () => openBuilds({ type: "build", id: shop.id });
  EventCenter.dispatchEvent(EventConst.IslandBuildZS, { jz: shop, zs: step, callback });
}
