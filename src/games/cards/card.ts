/*
 * Keeps the cards and the pack shop as served records and gives the views one place to read them.
 * The getters of `card` look at the records at each access and supply empty defaults until there
 * is a value. The show functions wait for the server before they open their view, so a request
 * that throws opens nothing.
 */
import { served } from "#core/data/served.ts";
import type { Flag } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { ask } from "#core/net/ask.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import type { CardPack, PackShop } from "./wire.ts";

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
  get odds(): PackShop["odds"] {
    // Zeros keep the shop from taking the cards for finished, which it does when the first number
    // is 100.
    return cardPacks.value?.odds ?? [0, 0, 0];
  },
};

export function takeCardDot(dot: Flag) {
  // Stored before the event, since listeners read the dot from LoginData.
  LoginData.cardDot = dot;
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

export async function fetchCards() {
  const { cardDot } = await ask("/card/show", {});
  takeCardDot(cardDot);
}

export async function showHall() {
  await fetchCards();
  openView(ViewType.CardView);
}

export async function showPackShop() {
  await ask("/card/shop-show", {});
  openView(ViewType.CardGiftView);
}
