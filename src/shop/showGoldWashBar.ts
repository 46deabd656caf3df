import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";

/** For panels that can lie over the guild's map, whose resource bar is on a higher layer. The line-up hides it by itself. */
export function showGoldWashBar(isShown: boolean) {
  if (UIView._ins.isShow(ViewType.GuildGoldWashPetLineupView)) return;
  EventCenter.dispatchEvent(EventConst.GuildGoldWashTopActive, isShown);
}
