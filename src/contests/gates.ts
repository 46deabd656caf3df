import { DataProxy } from "#core/data/DataProxy.ts";
import { Deadline } from "#core/data/Deadline.ts";
import { LoginData } from "#core/data/LoginData.ts";
import type { LoginSelectionInfo } from "#core/data/wireEvents.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { MainScreenHooks } from "#core/feature.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { entryItem, refreshEntries, withEntryItem } from "#core/view/entries.ts";
import { type Component, clock, stopTweens, tween } from "#engine";
import type { LoginLimitRankInfo } from "./wire.ts";

interface SelectionIcon extends Component {
  initStatus(selection: LoginSelectionInfo): void;
}

/** The statuses in which the selection is about to begin, and in which it rests. */
const beginning = 1;
const resting = 5;
/** Where the icon is out of sight. */
const outside = 200;

let isSelectionPlaced = false;
export const hasSelectionIcon = () => isSelectionPlaced;

const selectionStart = new Deadline({ onEnd: () => addSelectionIcon(true) });

function addSelectionIcon(slidesIn: boolean) {
  isSelectionPlaced = true;
  withEntryItem<SelectionIcon>("selectionRightNode", (icon) => {
    const { node } = icon;
    stopTweens(node);
    Object.assign(node, { active: true, x: slidesIn ? outside : 0 });
    icon.initStatus(LoginData.selection);
    if (slidesIn) tween(node).to(0.4, { x: 0 }, "backOut").start();
  });
}

function initSelectionIcon() {
  const { status, canBeginRemain } = LoginData.selection;
  selectionStart.stop();
  if (status !== resting || canBeginRemain <= 0) return addSelectionIcon(status === beginning || status === resting);
  selectionStart.set(canBeginRemain);
  const node = entryItem("selectionRightNode")?.node;
  const hide = () => {
    isSelectionPlaced = false;
    refreshEntries();
  };
  if (!node?.activeInTree) return hide();
  stopTweens(node);
  tween(node).to(0.4, { x: outside }).call(hide).start();
}

export const selectionGate: MainScreenHooks = {
  onOpen: () => clock.after(2000, initSelectionIcon),
  handlers: { [EventConst.RefreshSelection]: initSelectionIcon },
};

interface ComparisonGate extends Component {
  initGate(): void;
  refreshGate(): void;
}

const system = FeatureType.Comparison;
const comparisonStatus = () => LoginData.selectionNew?.status ?? 0;

/** Before status 3 the contest is still to be unlocked; after 9 it is over. */
export const isComparisonOn = () => comparisonStatus() >= 3 && comparisonStatus() <= 9;

function initComparisonGate() {
  if (!isComparisonOn()) return;
  if (!DataProxy.isUnlockFeature(system)) LoginData.systemUnlock.unlocked.push(system);
  withEntryItem<ComparisonGate>("comparisonItem", (gate) => gate.initGate());
}

/** The server does not list this contest among the unlocks: the client offers it when the prestige is reached. */
function unlockComparison() {
  const { selectionNew, prestige, systemUnlock } = LoginData;
  if (!selectionNew || ![1, 2].includes(selectionNew.status) || prestige < selectionNew.unlockPrestige) return;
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
    [EventConst.RefreshComparisonGate]: () => entryItem<ComparisonGate>("comparisonItem")?.refreshGate(),
    [EventConst.UnlockComparisonGate]: unlockComparison,
  },
};

interface LimitRankBtn extends Component {
  init(info: LoginLimitRankInfo): void;
  openLimitRankBubble(): void;
}

let isBubbleDue = false;

/** Changes are kept in the record, since the button loads only when it is first shown. */
function showLimitRank(change: Partial<LoginLimitRankInfo> = {}) {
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
    [EventConst.RefreshLimitRankOpenBtnRedTip]: (isLit: boolean) =>
      showLimitRank({ limitRankStageDot: isLit ? 1 : 0, limitRankRewardDot: 0 }),
    [EventConst.RefreshLimitRankMainViewRank]: (place: number) => showLimitRank({ now: Number(place) }),
    [EventConst.OpenLimitRankBubble]: () => {
      isBubbleDue = true;
      showLimitRank();
    },
  },
};
