import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import type { Component } from "#engine";
import { goldWashState } from "../GuildGoldWashCtl.ts";

const hasDefenders = () => goldWashState().myDefense.team.length > 0;

/** Leads to the bones, whose gain is shown on the defence team: a player without one picks it first. */
export async function raisePower(owner: Component) {
  if (!hasDefenders()) {
    TipDefeat.show(i18n.t("guildGoldWash133"));
    await owner.after(0.3);
    await openView(ViewType.GuildGoldWashPetLineupView, { type: "defense" }).closed;
    if (!hasDefenders()) return;
  }
  await openView(ViewType.GuildGoldWashUpView).closed;
}
