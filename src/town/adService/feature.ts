/*
 * Registers the advert service with the game: a button on the main screen, its red dot, a
 * navigation target and two pushes. The button asks the server for the day's state and opens
 * AdServerView with the reply. The dot is read from `LoginData`, which both the reply and the
 * dot's push update.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ask } from "#core/net/ask.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView, openWithReply } from "#core/view/openView.ts";

/** The service opens at this prestige, once the guide of the video offers has passed this step. */
const opensAt = { prestige: 55, guide: 30, step: 2 };

/**
 * Prestige 54 is too low whatever the guide says. From 55 on the guide decides; if no plugin
 * provides `isGuideEnd`, the call gives undefined and prestige alone is enough.
 */
const isOpen = () =>
  LoginData.prestige >= opensAt.prestige && (services.isGuideEnd?.(opensAt.guide, opensAt.step) ?? true);

async function onClickBtnAdServer() {
  // The view draws its counts and lists straight from this reply, so it cannot open earlier.
  const reply = await ask(ServerMsg.video_ultimate_service_show, {});
  LoginData.ultimateServiceDot = reply.ultimateServiceDot ?? LoginData.ultimateServiceDot;
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  openView(ViewType.AdServerView, reply);
}

export const adService: Feature = {
  name: "adService",
  dots: { adServer: () => Boolean(LoginData.ultimateServiceDot) },
  entries: [
    {
      name: "main_btn_adServer",
      place: "right",
      order: 60,
      icon: "image/main/adServer",
      text: "ui_entry_adServer",
      dot: "adServer",
      onTap: onClickBtnAdServer,
      isShown: isOpen,
      decoration: "AdServerProgress",
    },
  ],
  goto: {
    // Goes straight to the list of places, without AdServerView beneath it.
    showAdServer: () => openWithReply(ServerMsg.video_ultimate_service_show_video, ViewType.AdServerMoreAdView),
  },
  pushes: {
    "ultimateService:dot": () => DataProxy.light(LoginData, "ultimateServiceDot"),
    "ultimateService:cnt": {
      content: "integer",
      // An open AdServerView draws from the `cnt` of its own data, not from this number.
      run: (count) => {
        LoginData.ultimateServiceVideo = count;
        EventCenter.dispatchEvent(EventConst.RefreshAdServerProgress);
      },
      isWhole: true,
    },
  },
};
