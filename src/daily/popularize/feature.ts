/*
 * Registers the campaign as an activity entry with its red dots, its reward place and its ticking
 * clock. A tap on the entry fetches fresh progress, stores it through `takePopularize` and only
 * then opens the view. Entry and dots read `LoginData` and `invite` anew at each call, so they
 * follow whatever the last claim has stored.
 */
import type { Feature } from "#core/feature.ts";
import { countDown } from "#core/flows/seconds.ts";
import { findInView } from "#core/kit/rewards/rewardPlace.ts";
import { ask } from "#core/net/ask.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { canShare } from "#core/utils/channel.ts";
import { openView } from "#core/view/openView.ts";
import { invite, takePopularize } from "./campaign.ts";

/**
 * Without a running campaign this is 0, which also hides the entry.
 */
const secondsLeft = () => LoginData.activity.popularize?.endRemain ?? 0;

async function open() {
  takePopularize(await ask("/popularize/show", {}));
  openView(ViewType.PopularizeView);
}

/** The campaign that pays for what invited players achieve. */
export const popularize: Feature = {
  name: "popularize",
  entries: [
    {
      name: "act_popularize",
      place: "activities",
      order: 50,
      icon: "image/main/popularize",
      text: "ui_entry_popularize",
      dot: "popularize",
      onTap: open,
      // It needs invitations.
      isShown: () => canShare() && secondsLeft() > 0,
      remain: secondsLeft,
    },
  ],
  dots: {
    // Gives "quiet" or false, while the two dots below it are plain booleans, one for each tab.
    popularize: () => Boolean(LoginData.activity.popularize?.dot) && "quiet",
    popularizeInvite: () => Boolean(invite.PopularizeDdata.popularizeDot[0]),
    popularizeExchange: () => Boolean(invite.PopularizeDdata.popularizeDot[1]),
  },
  rewardPlaces: { "popularizeCoin*": () => findInView(ViewType.PopularizeView, "popIcon") },
  everySecond: () => countDown(LoginData.activity.popularize, "endRemain"),
};
