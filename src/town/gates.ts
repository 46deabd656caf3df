/*
 * Decides when two entries of the main screen appear: the video offer and the search for a lost
 * thing. Each has a `has...Gate` function that tells whether it should show, and hooks that start
 * it on opening or on an event. The video offer is remembered in a module variable, while the lost
 * thing's state is read from the island model.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { MainScreenHooks } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { tgaLog } from "#core/net/logs.ts";
import { Const } from "#core/state/Const.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { refreshEntries, withEntryItem } from "#core/view/entries.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { EventsLookingGate } from "./lostItem/EventsLookingGate.tsx";
import { questStatus } from "./lostItem/quest.ts";
import { islandData } from "./model/IslandProxy.ts";
import { QuestStatus } from "./rules/statuses.ts";
import type { VideoGateItem } from "./video/VideoGateItem.tsx";

let isVideoOffered = false;
export const hasVideoGate = () => isVideoOffered;

function initVideoItem() {
  if (UIView._ins.isShow(ViewType.NewGuideNode)) return;
  const { islandBuilds, islandIdx } = islandData;
  const { type, id } = LoginData.video;
  // Hidden first, so that a gate that already shows restarts.
  isVideoOffered = false;
  refreshEntries();
  // On island 1 the first shop must be finished; from island 2 on, the type alone decides.
  if (!type || !(islandBuilds[0]?.finish || islandIdx > 1)) return;
  isVideoOffered = true;
  withEntryItem<VideoGateItem>("videoItem", (gate) => gate.startVideoTime());
  tgaLog("videoEvent", { videoEvent_trigger: id });
}

/** An offer may have come during the absence. */
function showWaitingOffer() {
  const { type } = LoginData.video;
  // An offer to pass the night waits for night; other types start at once. Only this path checks
  // the hour, not the event handler.
  if (type && (type !== Const.video_passNight || !DataProxy.isDay())) initVideoItem();
}

export const videoGate: MainScreenHooks = {
  onOpen: showWaitingOffer,
  handlers: { [EventConst.RefreshVideoItem]: initVideoItem },
};

/** It stays when the thing is found, until the reward is claimed. */
export const hasLostItemGate = () => !DataProxy.isGuide() && islandData.lostItem.status !== QuestStatus.none;

function initEventsLookingGate() {
  if (DataProxy.isGuide()) return;
  if (hasLostItemGate()) withEntryItem<EventsLookingGate>("eventsLookingGate", (gate) => gate.init());
  // Sent with false as well, so that listeners also learn when there is nothing to search for.
  EventCenter.dispatchEvent(EventConst.CreateEventsLookingItem, questStatus() === QuestStatus.searching);
}

export const lostItemGate: MainScreenHooks = {
  onIslandOpened: initEventsLookingGate,
  handlers: {
    [EventConst.EventsLookingGateRefresh]: initEventsLookingGate,
    // The state was re-read.
    [EventConst.initDayAndNight]: initEventsLookingGate,
  },
};
