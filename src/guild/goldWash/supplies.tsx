import { EventCenter } from "#core/EventCenter.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { findInView } from "#core/kit/rewards/rewardPlace.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { type Component, type Node, Sprite, tween } from "#engine";
import { refreshGuildData } from "./GuildGoldWashCtl.ts";
import type { GoldWashUpdate } from "./wire.ts";
import type { GuildResourceType } from "./wireKinds.ts";

/** Too few shovels, flags or bones: says so, and opens the wish wall, where they are won. */
export async function showShortage(owner: Component) {
  TipDefeat.show(i18n.t("ui_chat37"));
  await owner.after(0.3);
  openView(ViewType.GuildGoldWashLotteryView);
}

/** Merges a reply that has spent something, and redraws the resource bar. */
export function takeSpending(reply: GoldWashUpdate) {
  refreshGuildData(reply);
  EventCenter.dispatchEvent(EventConst.RefreshGoldWashResource, reply.guildGoldWashProp);
}

/** A copy of a picture on the top layer, at the same place and size. The caller destroys it. */
export function cloneIcon(icon: Node): Node {
  const layer = UIView._ins.layerMap.topLayer;
  const { width, height } = icon.worldBox;
  return layer.add(
    <Sprite src={icon.getComponent(Sprite)?.src} size={[width, height]} {...layer.toLocal(icon.toWorld())} />,
  );
}

/** Flies a resource's icon from the bar to a node. */
export async function aniTopResource(type: GuildResourceType, target: Node) {
  const icon = findInView(ViewType.GuildGoldWashTop, type);
  if (!icon || !target.isValid) return;
  const copy = cloneIcon(icon);
  const { x, y } = copy.parent!.toLocal(target.toWorld());
  await tween(copy)
    .to(0.3, { x, y, scale: target.worldBox.width / copy.width })
    .call(() => {
      copy.opacity = 0;
      ViewManager._ins.showShred(x, y);
    })
    .delay(0.2)
    .played();
  copy.destroy();
}
