/*
 * Describes the feature as plain data: one entry button on the right, and services that hand
 * advert and share requests on to two managers.
 */
import type { Feature } from "#core/feature.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { isWX, isZR } from "#core/utils/channel.ts";
import { AdManager } from "./adverts/AdManager.ts";
import { ShareManager } from "./sharing/ShareManager.ts";

export const platformFeature: Feature = {
  name: "platform",
  entries: [
    {
      name: "main_btn_wx",
      place: "right",
      order: 90,
      icon: "image/main/community",
      text: "club12",
      view: ViewType.WXExchangeView,
      isShown: () => isWX() || isZR(),
    },
  ],
  services: {
    // Each service looks up `_ins` when it is called, so building this object touches neither
    // manager.
    showVideo: (...request) => AdManager._ins.showVideo(...request),
    shareGame: (from, onSuccess) => ShareManager._ins.share({ from, onSuccess }),
    showBanner: () => AdManager._ins.showBanner(),
    destroyBanner: () => AdManager._ins.destroyBanner(),
    showInter: () => AdManager._ins.showInter(),
  },
};
