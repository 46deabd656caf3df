import type { VideoRewardType } from "#core/data/earned.ts";
import { served } from "#core/data/served.ts";
import type { Flag } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import type { CardPack } from "./wire.ts";

/** Both are fetched before their view opens. */
export const staffCards = served("/card/show", {});
export const cardPacks = served("/card/shop-show", {});

const noCards: Reply<"/card/show"> = { cardDot: 0, cards: [] };

export const card = {
  get cardData() {
    return staffCards.value ?? noCards;
  },
  get cardShop(): CardPack[] {
    return cardPacks.value?.cardShop ?? [];
  },
  /** A video whose pack has not arrived. */
  unclaimed: undefined as VideoRewardType | undefined,
};

export function takeCardDot(dot: Flag) {
  LoginData.cardDot = dot;
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

export function fetchCards(done?: () => void) {
  HttpServer._ins.getReq(ServerMsg.card_show, {}, (reply) => {
    staffCards.take(reply);
    takeCardDot(reply.cardDot);
    done?.();
  });
}

/** `fetched` is called when the view has been asked for. */
export function showHall(fetched?: () => void) {
  fetchCards(() => {
    openView(ViewType.CardView);
    fetched?.();
  });
}

export function showPackShop() {
  HttpServer._ins.getReq(ServerMsg.card_shop_show, {}, (reply) => {
    cardPacks.take(reply);
    openView(ViewType.CardGiftView);
  });
}
