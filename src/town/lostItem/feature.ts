/*
 * Ties the lost-item quest to the main screen, to navigation and to server pushes. Opening the
 * island, a re-read state and EventsLookingGateRefresh lead to one function, which updates the
 * gate and announces whether the thing should lie on the island. Whoever changes the quest
 * therefore stores it in islandData first and dispatches that event afterwards.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature, Trip } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { hasEntry, inTown, isOnBoard } from "#core/flows/navigation/ways.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { withEntryItem } from "#core/view/entries.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { islandData } from "../model/IslandProxy.ts";
import { QuestStatus } from "../rules/statuses.ts";
import type { EventsLookingGate } from "./EventsLookingGate.tsx";
import { questStatus, showLostItem } from "./quest.ts";

/** The gate stays when the thing is found, until the reward is claimed. */
const hasGate = () => !DataProxy.isGuide() && islandData.lostItem.status !== QuestStatus.none;

function initEventsLookingGate() {
  if (DataProxy.isGuide()) return;
  if (hasGate()) withEntryItem<EventsLookingGate>("eventsLookingGate", (gate) => gate.init());
  // Also sent with false, so that listeners learn when the search is over. A thing already marked
  // as found counts as false, though the server's status may still be searching.
  EventCenter.dispatchEvent(EventConst.CreateEventsLookingItem, questStatus() === QuestStatus.searching);
}

function openQuest({ done }: Trip) {
  const look = () => {
    // Checked inside look, so it holds on both paths below. Without the gate nothing is fetched or
    // opened, and done is not called.
    if (!hasEntry("eventsLookingGate")) return;
    showLostItem(() => {
      openView(ViewType.EventsLooking);
      done?.();
    });
  };
  if (isOnBoard()) return inTown(look);
  // Already in town, so open views are cleared and the top menu is switched on before the dialog
  // comes up.
  UIView._ins.destroyAllView();
  EventCenter.dispatchEvent(EventConst.MenuTopActive, true);
  look();
}

export const lostItem: Feature = {
  name: "lostItem",
  entries: [
    {
      name: "eventsLookingGate",
      place: "right",
      order: 30,
      item: "EventsLookingGate",
      system: FeatureType.LostItem,
      isShown: hasGate,
      refreshOn: [EventConst.EventsLookingGateRefresh],
    },
  ],
  mainScreen: [
    {
      onIslandOpened: initEventsLookingGate,
      handlers: {
        [EventConst.EventsLookingGateRefresh]: initEventsLookingGate,
        // The state was re-read.
        [EventConst.initDayAndNight]: initEventsLookingGate,
      },
    },
  ],
  goto: { lostItem: openQuest },
  pushes: {
    lostItem: {
      // The push carries no quest data, so the quest is fetched first and the gate is refreshed
      // from the stored reply.
      run: () => showLostItem(() => EventCenter.dispatchEvent(EventConst.EventsLookingGateRefresh)),
      isWhole: true,
    },
  },
};
