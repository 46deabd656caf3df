/*
 * Registers the investment: its button on the main screen, the way to its view from elsewhere, and
 * the offer to a new player. The record in `investment` decides whether the button shows, and
 * `RefreshInvest` makes it be read again.
 */
import type { Feature } from "#core/feature.ts";
import { ask } from "#core/net/ask.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { endInvestStep, investment, isRunning, showBuildStep } from "./investment.ts";

declare module "#core/feature.ts" {
  interface Services {
    /** Offers the investment to a new player, if it has not begun. */
    startInvest(): Promise<void>;
  }
}

async function startInvest() {
  const { guideBlock } = UIView._ins;
  // Holds the guide layer blocked while the answer is awaited; the `finally` lifts it even when
  // the request fails.
  guideBlock.active = true;
  try {
    const invest = await ask("/invest/show", {});
    if (!invest.canBegin) {
      // The reward was paid, but the guide's progress was not saved.
      endInvestStep();
      showBuildStep();
    } else if (!invest.got1 && invest.showSuper) openView(ViewType.InvestNewView);
    else openView(ViewType.InvestView, invest);
  } finally {
    guideBlock.active = false;
  }
}

export const invest: Feature = {
  name: "invest",
  entries: [
    {
      name: "investItem",
      place: "top",
      order: 10,
      item: "InvestItem",
      // Hidden until a record is there, while the investment can still begin, and once it is no
      // longer running.
      isShown: () => investment.value !== null && !investment.value.canBegin && isRunning(investment.value),
      refreshOn: [EventConst.RefreshInvestDot],
    },
  ],
  goto: {
    // Calls `done` after the view has been opened with a fresh record, not when the trip starts.
    invest: async ({ done }) => {
      openView(ViewType.InvestView, await ask("/invest/show", {}));
      done?.();
    },
  },
  mainScreen: [{ handlers: { [EventConst.RefreshInvest]: () => investment.read() } }],
  services: { startInvest },
};
