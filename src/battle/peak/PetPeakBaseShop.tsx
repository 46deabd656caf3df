/*
 * Sells goods for peak coins and keeps balance, stock and buttons in step. A purchase goes through
 * claim; its reply is stored in petPeak.Data and announced by PetPeakRefreshShopView, upon which
 * show draws the balance and the goods again. A PetPeakDataSync leads to the same redraw. Whether
 * a good can be bought is worked out in its card from the stock left and the coins held.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { Caption, Follow, Ground, Line, pointsOut, RewardCell, TextButton } from "#core/kit/index.ts";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { ask } from "#core/net/ask.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { openView } from "#core/view/openView.ts";
import { type Button, Layout, Node, Sprite, use } from "#engine";
import { PetPeakBaseNode } from "./PetPeakBaseNode.ts";
import { peakImages, petPeak, refreshData, setDots } from "./PetPeakProxy.ts";
import { Balance, CornerButton, inks, peakCoin } from "./pieces.tsx";
import type { PetPeakExchangeEntry } from "./wire.ts";

const cardSize: [number, number] = [224, 330];

/** Puts out the dot, so that the player can save for the dear goods. */
async function seeShop() {
  // Done before the request, so the dot does not wait for the server.
  setDots({ exchangeDot: 0 });
  await ask("/pet-peak/show", { getPlayers: 0, shopSeen: 1 });
}

async function openLog() {
  // The history is fetched first, so the log opens with its lines complete. Each entry becomes a
  // time and a sentence with the good's name and amount.
  const { list } = await ask("/pet-peak/exchange-history", {});
  openView(ViewType.ComLogView, {
    title: i18n.t("ui_pets489"),
    list: list.map(({ type, val, at }) => ({
      at,
      desc: i18n.t("ui_peak_exchanged", { 1: getRewardObj(type).name, 2: val }),
    })),
  });
}

function exchange(id: number) {
  claim(
    ServerMsg.pet_peak_shop_exchange,
    { id },
    {
      // The order matters: the event makes show read petPeak.Data, so coins and goods must be
      // stored before it is sent. The new state of the dot is set last.
      onReply: ({ petPeakCoin, exchangeList, exchangeDot }) => {
        refreshData({ petPeakCoin, exchangeList });
        EventCenter.dispatchEvent(EventConst.PetPeakRefreshShopView);
        setDots({ exchangeDot });
      },
    },
  );
}

/**
 * Only the first reward of an entry is shown. An entry with an empty list gets a card without a
 * reward cell.
 */
function PetPeakBaseShopItem({ id, rewardList: [good], cost, remain }: PetPeakExchangeEntry) {
  // Also chooses the refusal: with stock left, only a lack of coins can disable the button, so the
  // text speaks of coins. Without stock there is none.
  const isLeft = remain >= 1;
  // Having exactly the cost is enough: 50 coins buy a good for 50. The coins are read when the
  // button is made, so a changed balance calls for a refill of the list.
  const enable = (button: Button) => (button.interactable = isLeft && petPeak.Data.petPeakCoin >= cost);
  return (
    <Node size={cardSize} components={[pointsOut()]}>
      <Ground src="image/kit/row" />
      {good && <RewardCell data={{ type: good.type, cnt: good.val }} y={86} />}
      <Line name="Remain" text="ui_pets491" values={{ 1: remain }} fontSize={24} y={4} />
      <Layout type="row" align="center" spacing={6} height={44} y={-42}>
        <Sprite src={peakCoin} fit={[42, 42]} />
        <Caption string={formatNum(cost)} />
      </Layout>
      <TextButton
        name="BtnExchange"
        ref={enable}
        text="ui_set42"
        isSmall
        refusal={isLeft ? "ui_peak_noCoins" : undefined}
        y={-110}
        onClick={() => exchange(id)}
      />
    </Node>
  );
}

/** The shop tab: goods for peak coins, limited by the week. */
export class PetPeakBaseShop extends PetPeakBaseNode {
  private list!: BaseList<PetPeakExchangeEntry>;
  /**
   * A holder that stays in place; show exchanges the Balance inside it.
   */
  private balance = <Node x={-250} y={455} />;

  override render() {
    // The first event follows a purchase, the second new data for the whole tournament.
    const events = [EventConst.PetPeakRefreshShopView, EventConst.PetPeakDataSync];
    return (
      <Node name="PetPeakBaseShop" components={[use(Follow, { events, run: () => this.show() })]}>
        {this.balance}
        <Caption {...inks.won} text="ui_pets490" fontSize={44} y={454} />
        <CornerButton name="BtnLog" text="ui_pets489" onClick={openLog} />
        <Node size={[732, 874]} y={-30}>
          <Ground src={`${peakImages}board`} />
        </Node>
        <BaseList<PetPeakExchangeEntry>
          name="Goods"
          ref={(list) => (this.list = list)}
          item={listRow(cardSize, PetPeakBaseShopItem)}
          layoutType="grid"
          spacingX={14}
          spacingY={14}
          size={[700, 850]}
          y={-30}
        />
      </Node>
    );
  }

  private show() {
    // Sent only while the dot is lit, so ordinary redraws cost no request. It is not awaited, and
    // the drawing goes on at once.
    if (LoginData.activity.petPeak?.exchangeDot) seeShop();
    this.balance.removeChildren();
    this.balance.add(<Balance coin={peakCoin} count={petPeak.Data.petPeakCoin} />);
    // Refilled together with the balance, since the buttons depend on the coins as well as on the
    // goods.
    this.list.replaceAll(petPeak.Data.exchangeList);
  }
}
