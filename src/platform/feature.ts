import type { Feature } from "#core/feature.ts";
import { AdManager } from "./adverts/AdManager.ts";
import { ShareManager } from "./sharing/ShareManager.ts";

export const platformFeature: Feature = {
  name: "platform",
  services: {
    showVideo: (unit, onSuccess, onFail) => AdManager._ins.showVideo(unit, onSuccess, onFail),
    shareGame: (from, onSuccess) => ShareManager._ins.share({ from, onSuccess }),
    showBanner: () => AdManager._ins.showBanner(),
    destroyBanner: () => AdManager._ins.destroyBanner(),
    showInter: () => AdManager._ins.showInter(),
  },
};
