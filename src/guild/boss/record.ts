import type { GuildOctopusRecord } from "./wire.ts";
import { OctopusEventType } from "./wireKinds.ts";

/** The boss as the server last sent it, merged in place by `refreshOctopusData`. */
export const guildOctopusData: GuildOctopusRecord = {
  ...{ guildOctopusDot: 0, isFirst: 0, guildOctopusSpirit: 0, totalBlood: 1, hurt: 0, remain: 0 },
  fire: { remain: 0, damage: 0, bet: 1 },
  time: { remain: 0, damage: 0, bet: 1 },
  stepInfo: { stepId: 1, stepType: OctopusEventType.Space },
  firePower: { now: 0, limit: 1, attackBet: 1 },
  ...{ stepList: [], diceShow: [], octopusRewards: [], events: {} },
};

export const isBossDefeated = () => guildOctopusData.hurt >= guildOctopusData.totalBlood;
