import type { ViewData } from "#core/declared.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { Component } from "#engine";
import { goldWashState } from "../GuildGoldWashCtl.ts";

type OwnerData = ViewData<typeof ViewType.GuildGoldWashOwnerRewardView>;

/** Shows what has happened during the player's absence, one pop-up after the other, for as long as the map is open. */
export function showPopUps(map: Component, ownerData: OwnerData) {
  const ui = UIView._ins;
  const { topLayer } = LayerType;
  const thenCall = (next: () => void) => {
    const call = () => map.isValid && next();
    return { closeCall: call, failCall: call };
  };
  const showDefence = () => {
    if (goldWashState().popDefense) ui.showView(ViewType.GuildGoldWashDefenseRewardView, topLayer);
  };
  const showOwnerGold = () => {
    if (!goldWashState().popOwner) return showDefence();
    ui.showView(ViewType.GuildGoldWashOwnerRewardView, topLayer, { data: ownerData, ...thenCall(showDefence) });
  };
  if (!goldWashState().popGradeChange) return showOwnerGold();
  ui.showView(ViewType.GuildGoldWashLevelResultView, topLayer, thenCall(showOwnerGold));
}
