/*
 * Ties the main screen to three contests: the selection, the comparison race and the limited-time
 * ranking. The exported hooks run on opening and on events, read the records in LoginData and hand
 * them to the entry items through withEntryItem. A refresh of the race goes round by the server:
 * fetchRace stores the reply, and the event it sends brings control back to initComparisonGate.
 * Two flags and one deadline keep what must last between calls.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { MainScreenHooks } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { entryItem, refreshEntries, withEntryItem } from "#core/view/entries.ts";
import { clock, stopTweens, tween } from "#engine";
import type { ComparisonGate } from "./comparison/ComparisonGate.tsx";
import { fetchRace, RaceStatus, raceStatus } from "./comparison/state.ts";
import type { LimitRankBtn } from "./limitRank/LimitRankBtn.tsx";
import { SelectionStatus } from "./selection/enter.ts";
import type { SelectionIcon } from "./selection/SelectionIcon.tsx";
import type { LoginLimitRankInfo } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    OpenLimitRankBubble: boolean;
    RefreshLimitRankOpenBtnRedTip: boolean;
    /** The player's place, -1 outside the list. */
    RefreshLimitRankMainViewRank: number;
  }
}

const { ready, resting } = SelectionStatus;
/** Where the icon is out of sight. */
const outside = 200;

/**
 * Set as soon as the icon is wanted, even if its item is not there yet, and cleared only when it
 * has been hidden.
 */
let isSelectionPlaced = false;
export const hasSelectionIcon = () => isSelectionPlaced;

/**
 * Brings the icon back by itself when the wait for the next selection is over.
 */
const selectionStart = new Deadline({ onEnd: () => addSelectionIcon(true) });

function addSelectionIcon(slidesIn: boolean) {
  isSelectionPlaced = true;
  withEntryItem<SelectionIcon>("selectionRightNode", (icon) => {
    const { node } = icon;
    // Stops a slide-out still under way, whose last step would otherwise hide the icon that is
    // being placed.
    stopTweens(node);
    Object.assign(node, { active: true, x: slidesIn ? outside : 0 });
    icon.initStatus(LoginData.selection);
    if (slidesIn) tween(node).to(0.4, { x: 0 }, "backOut").start();
  });
}

/**
 * Shows the icon, or puts it away while a selection rests and still has time to wait. Resting with
 * 0 left shows it sliding in; resting with 5000 left starts the deadline and hides it; a status
 * that is neither ready nor resting places it without a slide.
 */
function initSelectionIcon() {
  const { status, canBeginRemain } = LoginData.selection;
  // The old wait is dropped first, so it cannot place the icon after the status has changed.
  selectionStart.stop();
  if (status !== resting || canBeginRemain <= 0) return addSelectionIcon(status === ready || status === resting);
  selectionStart.set(canBeginRemain);
  const node = entryItem("selectionRightNode")?.node;
  // Clears the flag before the refresh, so that code asking hasSelectionIcon during it gets the
  // new answer.
  const hide = () => {
    isSelectionPlaced = false;
    refreshEntries();
  };
  // With no visible node there is nothing to slide, so the icon is put away at once.
  if (!node?.activeInTree) return hide();
  stopTweens(node);
  tween(node).to(0.4, { x: outside }).call(hide).start();
}

export const selectionGate: MainScreenHooks = {
  onOpen: () => clock.after(2000, initSelectionIcon),
  handlers: { [EventConst.RefreshSelection]: initSelectionIcon },
};

const system = FeatureType.Comparison;

/** False until the race is unlocked, and between two races. */
export const isComparisonOn = () => raceStatus() >= RaceStatus.needsPrestige && raceStatus() <= RaceStatus.failed;

function initComparisonGate() {
  if (!isComparisonOn()) return;
  // A race with a status from 3 to 9 counts as unlocked even if the list lacks it. The check keeps
  // the system from being pushed again on later events.
  if (!DataProxy.isUnlockFeature(system)) LoginData.systemUnlock.unlocked.push(system);
  withEntryItem<ComparisonGate>("comparisonItem", (gate) => gate.initGate());
}

/** The server does not list this contest among the unlocks: the client offers it when the prestige is reached. */
function unlockComparison() {
  const { selectionNew, prestige, systemUnlock } = LoginData;
  // Prestige equal to the threshold is enough: with unlockPrestige 500, 499 stops here and 500
  // goes on.
  if (!selectionNew || ![1, 2].includes(selectionNew.status) || prestige < selectionNew.unlockPrestige) return;
  // Opening the screen and the event both lead here, so a system that is already unlocked or has
  // data is not offered again.
  if (DataProxy.isUnlockFeature(system) || DataProxy.getSystemData(system)) return;
  systemUnlock.running.push({ system, des: "", desParams: [], canUnlock: 1, current: 1, name: "ui_selectionNew1" });
  EventCenter.dispatchEvent(EventConst.RefreshUnlockFeatureItem);
}

export const comparisonGate: MainScreenHooks = {
  onOpen() {
    initComparisonGate();
    unlockComparison();
  },
  handlers: {
    [EventConst.IslandShowMenu]: initComparisonGate,
    [EventConst.InitComparisonGate]: initComparisonGate,
    // Not through the gate: it is not loaded while it has never been shown.
    [EventConst.RefreshComparisonGate]: () => fetchRace({}),
    [EventConst.UnlockComparisonGate]: unlockComparison,
  },
};

/**
 * Remembers a request for the bubble until the button exists to show it.
 */
let isBubbleDue = false;

/** Changes are kept in the record, since the button loads only when it is first shown. */
function showLimitRank(change: Partial<LoginLimitRankInfo> = {}) {
  // Returns with isBubbleDue untouched, so a bubble asked for now can still open on a later call.
  if (!LoginData.limitRank) return;
  Object.assign(LoginData.limitRank, change);
  withEntryItem<LimitRankBtn>("limitRankBtn", (button) => {
    button.init(LoginData.limitRank);
    if (isBubbleDue) button.openLimitRankBubble();
    isBubbleDue = false;
  });
}

export const limitRankGate: MainScreenHooks = {
  onOpen: () => showLimitRank(),
  handlers: {
    // One flag stands for both counts: the button adds them up and tests for more than 0, so the
    // reward count is cleared and the stage count alone says lit or not.
    [EventConst.RefreshLimitRankOpenBtnRedTip]: (isLit: boolean) =>
      showLimitRank({ limitRankStageDot: isLit ? 1 : 0, limitRankRewardDot: 0 }),
    [EventConst.RefreshLimitRankMainViewRank]: (place: number) => showLimitRank({ now: Number(place) }),
    // The flag must be set before the call, since the button's callback reads and clears it.
    [EventConst.OpenLimitRankBubble]: () => {
      isBubbleDue = true;
      showLimitRank();
    },
  },
};
