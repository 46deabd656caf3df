/*
 * Offers the host's customer service, payment, image preview and subscriptions to the game. Most
 * calls hand the host's promise to `answer` together with the callbacks. The two kinds of
 * subscription keep their state outside the class: reminders in `LoginData.wxSubscribe`, game
 * updates in `Global.isShowSubscribeWhatsNew`.
 */
import { HttpServer } from "#core/net/HttpServer.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { answer, type Told } from "../host/answer.ts";
import type { HostPayment, ServiceCard, WXHost } from "../host/MiniGameHost.ts";
import { settings } from "../settings.ts";
import type { SubscriptionKind } from "../wire.ts";
import { CodeHostApi } from "./CodeHostApi.ts";

/** The host's message type for game updates. */
const gameNews = 1;

export class WXAPI extends CodeHostApi<WXHost> {
  openCustomerServiceConversation(card: ServiceCard, success?: () => void, fail?: Told) {
    answer(this.host.openCustomerServiceConversation(card), success, fail);
  }

  requestMidasPayment(payment: HostPayment, success: () => void, fail: Told) {
    answer(this.host.requestMidasPayment(payment), success, fail);
  }

  previewImage(addresses: string[]) {
    this.host.previewImage(addresses);
  }

  /** Asks the player to subscribe to a reminder. Call it only while its entry in `LoginData.wxSubscribe` is 0. */
  requestSubscribeMessage(kind: SubscriptionKind) {
    const template = settings.wxTemplates[kind];
    // Tells the server how the request ended. `rest` is spread into the form, so an answer adds
    // `tmpStatus` and a failure adds `failErrCode`.
    const report = (success: 0 | 1, rest: { tmpStatus?: string; failErrCode?: number }) =>
      HttpServer._ins.postReq(ServerMsg.wx_subscribe_callback, { success, tmpId: kind, ...rest }, ({ wxSubscribe }) => {
        // After a failed request the stored subscriptions stay as they were.
        if (!success) return;
        LoginData.wxSubscribe = wxSubscribe;
        if (rest.tmpStatus === "accept") TipSuccess.show(i18n.t("tips62"));
      });
    // The host keys its answers by template, and a missing entry is reported as an empty status.
    // Success 1 means only that the host answered: a status other than "accept" still updates the
    // subscriptions, but shows no message.
    answer(
      this.host.requestSubscribeMessage([template]),
      (answers) => report(1, { tmpStatus: answers[template] ?? "" }),
      () => report(0, { failErrCode: 0 }),
    );
  }

  /** Asks nobody who has subscribed already. */
  requestSubscribeWhatsNew() {
    if (!Global.isShowSubscribeWhatsNew) return;
    answer(this.host.requestSubscribeWhatsNew(gameNews), ({ confirm }) => {
      if (confirm) TipSuccess.show(i18n.t("tips62"));
      else TipDefeat.show(i18n.t("tips60"));
    });
  }

  getWhatsNewSubscriptionsSetting() {
    answer(this.host.getWhatsNewSubscriptionsSetting(gameNews), ({ status }) => {
      // Status 1 is what lets `requestSubscribeWhatsNew` ask; any other status leaves the flag
      // untouched.
      if (status === 1) Global.isShowSubscribeWhatsNew = true;
    });
  }
}
