import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import type { Views } from "../driver/ways.ts";

const longText = () => `${i18n.t("Bubble_1")}\n`.repeat(300);

/** Most of these belong to one channel, whose own journeys reach them by taps. */
export const views: Views = {
  AccountChangeView: "It opens in native shells only.",
  PretendAdView: { open: () => openView(ViewType.PretendAdView, { onEnd() {} }) },
  QQAgreementPrivacy: { open: () => openView(ViewType.QQAgreementPrivacy, i18n.t("Bubble_1")) },
  QQAgreementUser: { open: () => openView(ViewType.QQAgreementUser, longText()) },
  QQAgreementView: { open: () => openView(ViewType.QQAgreementView, { success() {} }) },
  ServiceView: { open: () => openView(ViewType.ServiceView) },
  UpAppView: { open: () => openView(ViewType.UpAppView, "https://store.example") },
  UserVerifiedTipView: { open: () => openView(ViewType.UserVerifiedTipView) },
  UserVerifiedView: { open: () => openView(ViewType.UserVerifiedView, { successCall() {} }) },
  WXExchangeView: { open: () => openView(ViewType.WXExchangeView) },
  WXJoinGroupView: { open: () => openView(ViewType.WXJoinGroupView, "player") },
};
