/*
 * Registers the staff hall with the game: its menu entry, its dot, its routes and the options of
 * its views. The menu dot lights for an upgradable card or a free pack, combining the two flags
 * that card.ts and the shop rows maintain. Both routes go through `hall`, so the shop is reached
 * by way of the hall.
 */
import type { Feature, Trip } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { isLocked } from "#core/flows/navigation/ways.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { isTW } from "#core/utils/channel.ts";
import { showHall, showPackShop } from "./card.ts";
import { packDotIndex } from "./wire.ts";

/**
 * Builds a route. Without `next` it ends in the hall; with showPackShop it opens the hall first
 * and then the shop on top.
 */
const hall =
  (next?: () => Promise<unknown>) =>
  async ({ done }: Trip) => {
    // A locked hall ends the trip here, without calling `done`.
    if (isLocked(FeatureType.Hall, i18n.t("card46"))) return;
    await showHall();
    await next?.();
    // Reached only after the views have opened; a failed request skips it.
    done?.();
  };

/** The staff hall, whose cards help in the town. */
export const cards: Feature = {
  name: "cards",
  entries: [
    {
      name: "m_hall",
      place: "menu",
      order: 80,
      icon: "image/main/main_icon_menu_merge",
      text: "ui_main1",
      dot: "card",
      onTap: showHall,
      system: FeatureType.Hall,
      lock: { name: "lockHall", key: FeatureType.Hall, text: "ui_main1", isShown: () => !isTW() },
    },
  ],
  dots: { card: () => Boolean(LoginData.cardDot || LoginData.loginDot[packDotIndex]) },
  goto: { card: hall(), cardShop: hall(showPackShop) },
  pushes: { "card:dot": () => DataProxy.light(LoginData, "cardDot") },
  views: {
    [ViewType.CardView]: { hidesTitle: true },
    [ViewType.CardGiftView]: { exit: "BtnBack" },
  },
};
