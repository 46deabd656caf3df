import { served } from "#core/data/served.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { PopularizeProgress } from "./wire.ts";

/** The campaign that pays for invited players. */
export const campaign = served("/popularize/show", {});

const noCampaign: Reply<"/popularize/show"> = {
  confUpToStandardPrestige: 100,
  popularizeCoin: 0,
  popularizeDot: [0, 0],
  popularizeInfo: { endRemain: 0, upToStandard: { val: 0, list: [] }, taskList: [], exchangeList: [] },
};

export const invite = {
  get PopularizeDdata() {
    return campaign.value ?? noCampaign;
  },
};

/** Takes what a claim has changed. The view draws it when its animation has got there. */
export function takePopularize({ popularizeCoin, popularizeDot, popularizeInfo }: PopularizeProgress) {
  Object.assign(invite.PopularizeDdata, { popularizeCoin, popularizeDot, popularizeInfo });
  const { popularize } = LoginData.activity;
  if (popularize) popularize.dot = popularizeDot.some(Boolean) ? 1 : 0;
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}
