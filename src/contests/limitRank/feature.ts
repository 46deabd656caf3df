/*
 * Ties the limited-time ranking into the main screen: its entry button, a jump target, the server
 * push and a daily greeting about a fallen place. Push, greeting and view do not touch the button;
 * they dispatch events, and the main screen handlers turn those into changes of
 * LoginData.limitRank followed by showButton. The button is then initialised from that record.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { withEntryItem } from "#core/view/entries.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { LimitRankBtn } from "./LimitRankBtn.tsx";
import { showLimitRankView } from "./LimitRankCtl.ts";
import type { LoginLimitRankInfo } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    OpenLimitRankBubble: boolean;
    RefreshLimitRankOpenBtnRedTip: boolean;
    /** The player's place, -1 outside the list. */
    RefreshLimitRankMainViewRank: number;
  }
}

/**
 * Remembers a requested bubble until a button is at hand to open it, and is cleared there so that
 * the bubble opens once per request.
 */
let isBubbleDue = false;

/** Changes are kept in the record, since the button loads only when it is first shown. */
function showButton(change: Partial<LoginLimitRankInfo> = {}) {
  if (!LoginData.limitRank) return;
  // Merged before the button is asked for, so a button that loads later still starts from the
  // latest values.
  Object.assign(LoginData.limitRank, change);
  withEntryItem<LimitRankBtn>("limitRankBtn", (button) => {
    button.init(LoginData.limitRank);
    if (isBubbleDue) button.openLimitRankBubble();
    isBubbleDue = false;
  });
}

/** A bubble, not a view: there is nothing to wait for. */
async function tellDecline() {
  // Without a ranking block the comparison is undefined > 0, which is false, so no bubble is
  // requested.
  const hasFallen = LoginData.limitRank?.declineVal > 0;
  if (hasFallen) EventCenter.dispatchEvent(EventConst.OpenLimitRankBubble, true);
  return hasFallen;
}

/** The limited-time ranking. */
export const limitRank: Feature = {
  name: "limitRank",
  entries: [
    {
      name: "limitRankBtn",
      place: "right",
      order: 50,
      item: "LimitRankBtn",
      isShown: () => Boolean(LoginData.limitRank),
    },
  ],
  goto: {
    limitRankView: () => {
      UIView._ins.closeAllView();
      showLimitRankView();
    },
  },
  pushes: {
    limitRank: {
      content: "numbers",
      // A push of [1, 12] lights the dot and sets the place to 12, through the same two events
      // that the ranking view sends.
      run: ([dot, place]) => {
        EventCenter.dispatchEvent(EventConst.RefreshLimitRankOpenBtnRedTip, dot > 0);
        EventCenter.dispatchEvent(EventConst.RefreshLimitRankMainViewRank, place);
      },
    },
  },
  greetings: [{ order: 70, daily: "limitRank", show: tellDecline }],
  mainScreen: [
    {
      onOpen: () => showButton(),
      handlers: {
        // The event does not say which dot is meant, so the pair is folded into one: true gives 1
        // and 0, false gives 0 and 0.
        [EventConst.RefreshLimitRankOpenBtnRedTip]: (isLit: boolean) =>
          showButton({ limitRankStageDot: isLit ? 1 : 0, limitRankRewardDot: 0 }),
        [EventConst.RefreshLimitRankMainViewRank]: (place: number) => showButton({ now: Number(place) }),
        [EventConst.OpenLimitRankBubble]: () => {
          isBubbleDue = true;
          showButton();
        },
        // The state was re-read.
        [EventConst.initDayAndNight]: () => showButton(),
      },
    },
  ],
};
