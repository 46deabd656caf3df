import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { MainScreenHooks } from "#core/feature.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { tgaLog } from "#core/utils/logs.ts";
import { refreshEntries, withEntryItem } from "#core/view/entries.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { Component } from "#engine";
import { islandData } from "./model/IslandProxy.ts";

interface VideoGateItem extends Component {
  startVideoTime(): void;
}

let isVideoOffered = false;
export const hasVideoGate = () => isVideoOffered;

function initVideoItem() {
  if (UIView._ins.isShow(ViewType.NewGuideNode)) return;
  const { islandBuilds, islandIdx } = islandData;
  const { type, id } = LoginData.video;
  // Hidden first, so that a gate that is already there starts anew.
  isVideoOffered = false;
  refreshEntries();
  if (!type || !(islandBuilds[0]?.finish || islandIdx > 1)) return;
  isVideoOffered = true;
  withEntryItem<VideoGateItem>("videoItem", (gate) => gate.startVideoTime());
  tgaLog("videoEvent", { videoEvent_trigger: id });
}

export const videoGate: MainScreenHooks = { handlers: { [EventConst.RefreshVideoItem]: initVideoItem } };

interface EventsLookingGate extends Component {
  init(): void;
}

/** The statuses of the lost-item quest in which there is something to do, and nothing. */
const questRunning = [2, 3, 4];
const questResting = [1, 5];

export const hasLostItemGate = () => !DataProxy.isGuide() && questRunning.includes(islandData.lostItem.status);

function initEventsLookingGate() {
  if (DataProxy.isGuide()) return;
  const { status, endRemain } = islandData.lostItem;
  if (questResting.includes(status)) EventCenter.dispatchEvent(EventConst.CreateEventsLookingItem, false);
  if (!questRunning.includes(status)) return;
  withEntryItem<EventsLookingGate>("eventsLookingGate", (gate) => gate.init());
  EventCenter.dispatchEvent(EventConst.CreateEventsLookingItem, endRemain > 0);
}

export const lostItemGate: MainScreenHooks = {
  onIslandOpened: initEventsLookingGate,
  handlers: { [EventConst.EventsLookingGateRefresh]: initEventsLookingGate },
};
