import { served } from "#core/data/served.ts";
import { ask } from "#core/net/ask.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import type { BestMayorData } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Services {
    /** Fetches the season and opens the mayor pass. */
    showBestMayorView(): void;
  }
}

export const mayorPass = served("/battle-pass/show", {});

/** The season of the mayor pass, as the server last sent it. */
export const BestMayorProxy = {
  /** The `videoMin` that the main view has last seen, and in which season; 0 before that. */
  unlockLevel: 0,
  unlockMonth: 0,

  get MAX_LEVEL() {
    return mayorPass.value?.rewardsList.length ?? 0;
  },

  /** The view draws it when its animation has got there. */
  setData(reply: BestMayorData) {
    mayorPass.keep(reply);
    LoginData.battlePassEndRemain = reply.endRemain;
  },

  /** For the pass's views, which open only after a reply. */
  getData() {
    return mayorPass.value!;
  },

  isGotAllRewards() {
    return mayorPass.value?.rewardsList.every(({ got }) => got.every(Boolean)) ?? false;
  },
};

export async function showBestMayorView() {
  BestMayorProxy.setData(await ask("/battle-pass/show", {}));
  openView(ViewType.BestMayorView);
}
