import { rereadState } from "#core/data/intake.ts";
import type { Trip } from "#core/feature.ts";
import { isLocked } from "#core/flows/navigation/ways.ts";
import { ask } from "#core/net/ask.ts";
import { RequestFailed } from "#core/net/failures.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { GuildProxy } from "./guild.ts";
import { type GuildTab, switchTab } from "./tabs.ts";

export const isGuildLocked = () => isLocked(FeatureType.Guild, i18n.t("tips10"));

/** Reads the guild; false when the server knows of none, since the push of an expulsion can be lost. */
async function findOwnGuild() {
  if (LoginData.guild.gid <= 0) return false;
  try {
    await GuildProxy.getGuildData();
    return true;
  } catch (failure) {
    if (!(failure instanceof RequestFailed && failure.isRefused)) throw failure;
    rereadState();
    return false;
  }
}

/** To a tab of the player's guild, or to the guilds that could be joined. */
export async function enter({ done }: Trip, tab?: GuildTab) {
  if (isGuildLocked()) return;
  const view = (await findOwnGuild())
    ? openView(ViewType.GuildMainView, tab)
    : openView(ViewType.GuildJoinView, await ask("/guild/join-list", {}));
  if (await view.opened) done?.();
}

/** To a tab of the guild, which may be open. Resolves when the tab's view is there. */
export async function goToTab(tab: GuildTab) {
  if (switchTab(tab)) return;
  await GuildProxy.getGuildData();
  await openView(ViewType.GuildMainView, tab).opened;
}
