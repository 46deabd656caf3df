import type { ViewData } from "#core/declared.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { openView } from "#core/view/openView.ts";
import type { Component } from "#engine";
import { goldWashState } from "../GuildGoldWashCtl.ts";

type OwnerData = ViewData<typeof ViewType.GuildGoldWashOwnerRewardView>;

/** Shows what has happened during the player's absence, one pop-up after the other, for as long as the map is open. */
export async function showPopUps(map: Component, ownerData: OwnerData) {
  const options = { layer: LayerType.topLayer };
  const popUps = [
    ["popGradeChange", () => openView(ViewType.GuildGoldWashLevelResultView, undefined, options)],
    ["popOwner", () => openView(ViewType.GuildGoldWashOwnerRewardView, ownerData, options)],
    ["popDefense", () => openView(ViewType.GuildGoldWashDefenseRewardView, undefined, options)],
  ] as const;
  for (const [name, open] of popUps) {
    if (!goldWashState()[name]) continue;
    await map.until(open().closed);
    // The map may have been read again meanwhile.
    delete goldWashState()[name];
  }
}
