/*
 * Asks through `askAsMember` and passes the awaited reply to `openView`, so neither dialog opens
 * before its data is there.
 */
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { askAsMember } from "../guild.ts";

/** Opens the tasks that bring more energy. */
export const showOctopusTasks = async () =>
  openView(ViewType.GuildOctopusFreeEnergy, await askAsMember("/guild/octopus/show-task", {}));

export const showOctopusRanking = async () =>
  openView(ViewType.GuildOctopusRankView, await askAsMember("/guild/octopus/show-rank", {}));
