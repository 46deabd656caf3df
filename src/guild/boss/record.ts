import { Served } from "#core/data/served.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { copyObject } from "#core/utils/StaticFunc.ts";
import { guild } from "../guild.ts";
import type { GuildOctopusRecord } from "./wire.ts";
import { OctopusEventType } from "./wireKinds.ts";

/** The boss as the server last told it, merged in place by `refreshOctopusData`. */
export const guildOctopusData: GuildOctopusRecord = {
  guildOctopusDot: 0,
  isFirst: 0,
  guildOctopusSpirit: 0,
  totalBlood: 1,
  hurt: 0,
  remain: 0,
  fire: { remain: 0, damage: 0, bet: 1 },
  time: { remain: 0, damage: 0, bet: 1 },
  stepInfo: { stepId: 1, stepType: OctopusEventType.Space },
  firePower: { now: 0, limit: 1, attackBet: 1 },
  stepList: [],
  diceShow: [],
  octopusRewards: [],
  events: {},
};

export const isBossDefeated = () => guildOctopusData.hurt >= guildOctopusData.totalBlood;

/** Merges a reply into the boss record and redraws the dots. */
export function refreshOctopusData(reply: Partial<GuildOctopusRecord>) {
  copyObject(guildOctopusData, reply);
  if (reply.events) guildOctopusData.events = reply.events;
  guild.guildData.guildOctopusDot = guildOctopusData.guildOctopusDot;
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

class Octopus extends Served<GuildOctopusRecord> {
  override take(reply: GuildOctopusRecord) {
    refreshOctopusData(reply);
    super.take(reply);
  }
}

/** Reads the boss, and knows who shows it. */
export const octopus = new Octopus("/guild/octopus/show", {}, null, undefined, true);
