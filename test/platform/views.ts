import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { agreementLinks } from "#platform/miniGame/agreementLinks.ts";
import type { Views } from "../driver/ways.ts";

/** Most of these belong to one channel, whose own journeys reach them by taps. */
export const views: Views = {
  AccountChangeView: "It opens in native shells only.",
  PretendAdView: { open: () => openView(ViewType.PretendAdView, { onEnd() {} }) },
  QQAgreementPrivacy: { open: () => agreementLinks.onPrivacyClick() },
  QQAgreementUser: { open: () => agreementLinks.onUserClick() },
  QQAgreementView: { open: () => openView(ViewType.QQAgreementView, { success() {} }) },
  ServiceView: { open: () => openView(ViewType.ServiceView) },
  UpAppView: { open: () => openView(ViewType.UpAppView, "https://store.example") },
  UserVerifiedTipView: { open: () => openView(ViewType.UserVerifiedTipView) },
  UserVerifiedView: { open: () => openView(ViewType.UserVerifiedView, { successCall() {} }) },
  WXExchangeView: { open: () => openView(ViewType.WXExchangeView) },
  WXJoinGroupView: { open: () => openView(ViewType.WXJoinGroupView, "player") },
};
