/*
 * Maps view names to ways of opening them straight from code, with no taps through the game. An
 * entry is an object whose open hands openView the argument that view needs, or a plain sentence
 * saying why the view is not opened. Callbacks passed along are empty, so nothing happens when a
 * view calls them.
 */
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { settings } from "#platform/settings.ts";
import type { Views } from "../driver/ways.ts";

/** The publisher's terms come from a server of theirs. */
const terms = (...clauses: TextKey[]) => clauses.map((key) => i18n.t(key)).join("\n");

/** Most of these belong to one channel, whose own journeys reach them by taps. */
export const views: Views = {
  AccountChangeView: "It opens in native shells only.",
  PretendAdView: { open: () => openView(ViewType.PretendAdView, { onEnd() {} }) },
  QQAgreementPrivacy: { open: () => openView(ViewType.QQAgreementPrivacy, terms("verify2", "health3")) },
  QQAgreementUser: { open: () => openView(ViewType.QQAgreementUser, terms("agreement2", "health1", "health3")) },
  QQAgreementView: { open: () => openView(ViewType.QQAgreementView, { success() {} }) },
  ServiceView: {
    open: () => {
      // The page is set before the view opens, so the view finds it in the shared settings from
      // its first draw.
      settings.communityPage = "https://town.example/chat";
      openView(ViewType.ServiceView);
    },
  },
  UpAppView: { open: () => openView(ViewType.UpAppView, "https://store.example") },
  UserVerifiedTipView: { open: () => openView(ViewType.UserVerifiedTipView) },
  UserVerifiedView: { open: () => openView(ViewType.UserVerifiedView, { successCall() {} }) },
  WXExchangeView: { open: () => openView(ViewType.WXExchangeView) },
  WXJoinGroupView: { open: () => openView(ViewType.WXJoinGroupView, "player") },
};
