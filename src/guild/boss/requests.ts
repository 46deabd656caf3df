import { EventCenter } from "#core/EventCenter.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Params, Path, Reply } from "#core/net/wire.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { copyObject } from "#core/utils/StaticFunc.ts";
import { openView } from "#core/view/ways.ts";
import { guild } from "../guild.ts";
import { guildOctopusData } from "./record.ts";
import type { GuildOctopusRecord } from "./wire.ts";

/** A GET whose reply is dropped when the player has left the guild meanwhile. */
function read<P extends Path>(path: P, done: (reply: Reply<P>) => void, failed?: () => void) {
  const { departures } = guild;
  const take = (reply: Reply<P>) => (departures === guild.departures ? done(reply) : failed?.());
  HttpServer._ins.getReq(path, {} as Params<P>, take, failed);
}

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
  read(ServerMsg.guild_octopus_show, take, failed);
}

/** Opens the tasks that bring more energy. */
export function showOctopusTasks() {
  read(ServerMsg.guild_octopus_show_task, (reply) => {
    refreshOctopusData(reply);
    openView(ViewType.GuildOctopusFreeEnergy, reply);
  });
}

export function showOctopusRanking() {
  read(ServerMsg.guild_octopus_show_rank, (reply) => openView(ViewType.GuildOctopusRankView, reply));
}
