import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { isWelcoming } from "#core/flows/greetings.ts";
import { isOnBoard } from "#core/flows/navigation/ways.ts";
import { countDown } from "#core/flows/seconds.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { withEntryItem } from "#core/view/entries.ts";
import { isScreenFree } from "#hud/isScreenFree.ts";
import { hasNews } from "#hud/unlock/UnlockQueue.ts";
import type { ComparisonGate } from "./ComparisonGate.tsx";
import { fetchRace, RaceStatus, raceStatus } from "./state.ts";

const system = FeatureType.Comparison;

/** False until the race is unlocked, and between two races. */
const isOn = () => raceStatus() >= RaceStatus.needsPrestige && raceStatus() <= RaceStatus.failed;

function initGate() {
  // Between two races too: a gain of prestige asks the server about a race that is not unlocked.
  const isUnlocked = raceStatus() >= RaceStatus.needsPrestige;
  if (isUnlocked && !DataProxy.isUnlockFeature(system)) LoginData.systemUnlock.unlocked.push(system);
  if (!isOn()) return;
  withEntryItem<ComparisonGate>("comparisonItem", (gate) => gate.initGate());
}

/** The server does not list this contest among the unlocks: the client offers it when the prestige is reached. */
function unlock() {
  const { selectionNew, prestige, systemUnlock } = LoginData;
  if (!selectionNew || ![1, 2].includes(selectionNew.status) || prestige < selectionNew.unlockPrestige) return;
  if (DataProxy.isUnlockFeature(system) || DataProxy.getSystemData(system)) return;
  systemUnlock.running.push({ system, des: "", desParams: [], canUnlock: 1, current: 1, name: "ui_selectionNew1" });
  EventCenter.dispatchEvent(EventConst.RefreshUnlockFeatureItem);
}

function renew() {
  initGate();
  unlock();
}

const guide = GuideEventType.GuideComparison;

/** The first race opens some prestige after the unlock. Its guide then leads there, once nothing else is on the screen. */
function leadToFirstRace() {
  if (!LoginData.selectionNew?.hasGuide || services.getGuideStep?.(guide) !== 0) return;
  if (isScreenFree() && !isOnBoard() && !isWelcoming() && !hasNews()) services.showGuide?.(guide, 0);
}

/** The prestige race. */
export const comparison: Feature = {
  name: "comparison",
  entries: [
    {
      name: "comparisonItem",
      place: "right",
      order: 40,
      item: "ComparisonGate",
      isShown: isOn,
      refreshOn: [EventConst.InitComparisonGate],
    },
  ],
  mainScreen: [
    {
      onOpen: renew,
      handlers: {
        [EventConst.IslandShowMenu]: initGate,
        [EventConst.InitComparisonGate]: initGate,
        // Not through the gate: it is not loaded while it has never been shown.
        [EventConst.RefreshComparisonGate]: () => fetchRace({}),
        [EventConst.UnlockComparisonGate]: unlock,
        // A re-entry brings the server's lists.
        [EventConst.initDayAndNight]: renew,
      },
    },
  ],
  everySecond() {
    countDown(LoginData.selectionNew, "startRemain");
    countDown(LoginData.selectionNew, "endRemain");
    leadToFirstRace();
  },
  ignoreLoading: [ServerMsg.selection_new_show],
};
