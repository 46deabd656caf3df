/*
 * Provides a button for the paid gift pack, which callers place and name through its props;
 * visibility is decided when it is rendered.
 */
import { HudButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import type { NodeProps } from "#engine";

/**
 * Without purchase data the tap does nothing, as there is no pack to hand to the view.
 */
function showGiftPack() {
  if (LoginData.paid) openView(ViewType.PaidParkGiftView, LoginData.paid.parkGift);
}

/** Opens the paid gift pack; hidden while purchases are switched off. */
export const GiftPackButton = (place: NodeProps) => (
  <HudButton
    icon="image/parking/image/giftPack"
    text="ui_shop24"
    active={Boolean(LoginData.paid?.switch)}
    {...place}
    onClick={showGiftPack}
  />
);
