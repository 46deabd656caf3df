/*
 * Runs an exchange in the little pet shop, from the price check to what follows the rewards. The
 * request goes out through `claim`; its reply is merged by `takeExchange`, and the follow-up views
 * wait until the rewards have been shown.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { lacksDiamonds } from "#core/flows/more/more.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import type { Reply } from "#core/net/wire.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { refreshLittlePetData } from "../model/PetsProxy.ts";
import { offerSurvey } from "../offerSurvey.ts";
import { takeLittlePetDot } from "./LittlePetCtl.ts";
import type { LittlePetExchangeOffer, LittlePetShopRecord } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    RefreshLittleShop: LittlePetShopRecord;
  }
}

/** Merges the little pets of an exchange, and redraws whatever shows them. */
export function takeExchange(reply: Reply<"/little-pet/exchange">) {
  // The model and the dot are updated before the events go out, so that listeners which redraw at
  // once read the new little pets.
  refreshLittlePetData(reply);
  takeLittlePetDot(reply);
  EventCenter.dispatchEvent(EventConst.RefreshPetMark);
  EventCenter.dispatchEvent(EventConst.RefreshLittleAllPetCell);
  EventCenter.dispatchEvent(EventConst.RefreshLittleShop, reply);
}

/** `option` is 0 for the small exchange and 1 for the large one; `shop` is the record before it. */
export function exchange({ costType, costCnt }: LittlePetExchangeOffer, option: 0 | 1, shop: LittlePetShopRecord) {
  const price = Number(costCnt[option]);
  // Only diamonds are checked here; a price in hearts goes straight to the request.
  if (costType === "diamond" && lacksDiamonds(price, { noCloseView: true })) return;
  const onShown = async (newData: LittlePetShopRecord) => {
    // The survey waits until the rate view is closed, so the two do not overlap. An exchange that
    // leaves the level as it was goes straight to the survey.
    if (newData.lvl > shop.lvl)
      await openView(ViewType.LittlePetRewardRateView, { oldData: shop, newData, refresh: true }).closed;
    await offerSurvey(GuideEventType.FirstGetLittlePet);
  };
  // The server counts the options from 1, so option 0 is sent as 1 and option 1 as 2.
  claim(
    ServerMsg.little_pet_exchange,
    { costType, gotCnt: option + 1, price },
    { style: ComRewardType.comReward1, onReply: takeExchange, onShown },
  );
}
