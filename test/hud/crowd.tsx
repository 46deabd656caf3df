import { LoginData } from "#core/data/LoginData.ts";
import { HudButton } from "#core/kit/index.ts";
import { mainEntries } from "#core/plugins.ts";
import { refreshEntries } from "#core/view/entries.ts";
import { addPrefabFiles, hasPrefab } from "#core/view/prefabs.ts";
import { Component } from "#engine";

class Gate extends Component {
  override render = () => <HudButton icon="image/main/shop" text="ui_main14" onClick={() => {}} />;

  // What the main screen calls on its gates.
  init() {}
  initStatus() {}
  initGate() {}
}

/** Shows every entry at once, whatever its rule, with a plain button for a gate that has no class. It cannot be undone. */
export function crowdMainScreen() {
  // The video gate hides itself without an offer.
  Object.assign(LoginData.video, { type: "gold1", rewardCnt: 1, showTime: 3600 });
  for (const entry of mainEntries()) {
    if (entry.place === "middle") continue;
    Object.assign(entry, { system: undefined, isShown: () => true });
    if ("view" in entry && entry.view && !hasPrefab(entry.view))
      addPrefabFiles({ [`${entry.view}.tsx`]: async () => ({}) });
    if ("item" in entry && !hasPrefab(entry.item))
      addPrefabFiles({ [`${entry.item}.tsx`]: async () => ({ [entry.item]: Gate }) });
  }
  refreshEntries();
}
