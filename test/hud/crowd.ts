import { mainEntries } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { refreshEntries } from "#core/view/entries.ts";

/** Shows every entry at once, whatever its rule. It cannot be undone. */
export function crowdMainScreen() {
  // The video gate hides itself without an offer.
  Object.assign(LoginData.video, { type: "gold1", rewardCnt: 1, showTime: 3600 });
  for (const entry of mainEntries()) {
    if (entry.place !== "middle") Object.assign(entry, { system: undefined, isShown: () => true });
  }
  refreshEntries();
}
