/*
 * Connects the investment and the online reward to the main screen. For the investment it fetches
 * the record, opens the fitting view and keeps a flag that decides whether the entry is shown. For
 * the online reward it tells the server when the player leaves and returns.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { MainScreenHooks } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { entryItem, refreshEntries } from "#core/view/entries.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { InvestItem } from "./invest/InvestItem.tsx";
import { rereadInvest } from "./invest/rereadInvest.ts";
import { endInvestStep, isAllGot, isRunning, showBuildStep } from "./invest/rules.ts";
import type { Investment } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Services {
    /** Fetches the investment, and offers it if it can begin. */
    startInvest(): void;
  }
}

/**
 * Changed only through `showInvestGate`, which refreshes the entries as well; setting it directly
 * would leave the screen out of date.
 */
let isInvestOn = false;
export const hasInvestGate = () => isInvestOn;

function showInvestGate(isOn: boolean) {
  isInvestOn = isOn;
  refreshEntries();
}

/**
 * Blocks the guide layer while the request is out. `release` is called at the start of `offer` and
 * is also handed over as the last callback, so the block does not depend on a good answer.
 */
export function startInvest() {
  const { guideBlock } = UIView._ins;
  const release = () => {
    guideBlock.active = false;
  };
  const offer = (invest: Investment) => {
    // Stored first, since the steps and views that follow may read the login record.
    LoginData.invest = invest;
    release();
    if (!invest.canBegin) {
      // The reward was paid, but the guide's progress was not saved.
      endInvestStep();
      return showBuildStep();
    }
    // The choice with the video is offered only while the first reward is open and the server asks
    // for it; otherwise the ordinary contract opens.
    if (!invest.got1 && invest.showSuper) openView(ViewType.InvestNewView);
    else openView(ViewType.InvestView, invest);
    showInvestGate(true);
  };
  guideBlock.active = true;
  HttpServer._ins.getReq(ServerMsg.invest_show, {}, offer, release);
}

/**
 * Checks the known record first and hides the entry without a request if it is no longer running.
 * Otherwise it reads the record again and decides from the new one.
 */
function refreshInvest() {
  if (!isRunning(LoginData.invest)) return showInvestGate(false);
  rereadInvest((invest) => {
    if (invest.canBegin && !isAllGot(invest)) return;
    if (!isRunning(invest)) return showInvestGate(false);
    const item = entryItem<InvestItem>("investItem");
    item?.startUpdateTime();
    item?.updateDot();
  });
}

export const investGate: MainScreenHooks = {
  // An investment that can still begin has no entry yet, even if it counts as running.
  onOpen: () => showInvestGate(isRunning(LoginData.invest) && !LoginData.invest.canBegin),
  handlers: { [EventConst.RefreshInvest]: refreshInvest },
};

/** Time in the background does not count for the online reward. */
export const onlineTime: MainScreenHooks = {
  onLeave() {
    if (!LoginData.online.finish) HttpServer._ins.postReq(ServerMsg.online_reward_time_end, {});
  },
  onReturn() {
    if (LoginData.online.finish) return;
    HttpServer._ins.postReq(ServerMsg.online_reward_time_start, {});
    // The event below goes out at once with the state already held, and again from here when the
    // server's answer has replaced it.
    HttpServer._ins.getReq(ServerMsg.online_reward_show, {}, ({ online }) => {
      LoginData.online = online;
      EventCenter.dispatchEvent(EventConst.RefreshOnline);
    });
    EventCenter.dispatchEvent(EventConst.RefreshOnline);
  },
};
