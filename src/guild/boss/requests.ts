import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { copyObject } from "#core/utils/StaticFunc.ts";
import { openView } from "#core/view/openView.ts";
import { guild, readAsMember } from "../guild.ts";
import { guildOctopusData } from "./record.ts";
import type { GuildOctopusRecord, OctopusTaskReply } from "./wire.ts";

/** Merges a reply into the boss record and redraws the dots. */
export function refreshOctopusData(reply: Partial<GuildOctopusRecord>) {
  copyObject(guildOctopusData, reply);
  if (reply.events) guildOctopusData.events = reply.events;
  guild.guildData.guildOctopusDot = guildOctopusData.guildOctopusDot;
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

export function fetchBoss(done: () => void, failed: () => void) {
  const take = (reply: GuildOctopusRecord) => {
    refreshOctopusData(reply);
    done();
  };
  readAsMember(ServerMsg.guild_octopus_show, {}, take, failed);
}

export function fetchOctopusTasks(done: (reply: OctopusTaskReply) => void, failed?: () => void) {
  const take = (reply: OctopusTaskReply) => {
    refreshOctopusData(reply);
    done(reply);
  };
  readAsMember(ServerMsg.guild_octopus_show_task, {}, take, failed);
}

/** Opens the tasks that bring more energy. */
export function showOctopusTasks() {
  fetchOctopusTasks((reply) => openView(ViewType.GuildOctopusFreeEnergy, reply));
}

export function showOctopusRanking() {
  readAsMember(ServerMsg.guild_octopus_show_rank, {}, (reply) => openView(ViewType.GuildOctopusRankView, reply));
}
