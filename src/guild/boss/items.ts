/*
 * Turns the boss record's configs into translated texts and picture paths for the views. Each
 * lookup reads the live record, so a result kept by a caller does not follow later merges.
 */
import { i18n } from "#core/text/i18n.ts";
import { guildOctopusData } from "./record.ts";
import type { OctopusEventType } from "./wireKinds.ts";

export const bossPicture = (name: string) => `image/miniGames/guildOctopus/image/${name}`;

const OctopusIconHead = bossPicture("main/icon_");
const OctopusGridIcon = bossPicture("main/block_");

export interface OctopusEventDisplay {
  name: string;
  icon: string;
  gridImage: string;
  des: string;
  upgradeInc: number;
  lvl: number;
  isRandom: boolean;
  damage: number;
}

/**
 * The same object is returned for each kind without a config, so callers must not write to it.
 */
const emptyCell: OctopusEventDisplay = {
  name: "",
  icon: "",
  gridImage: `${OctopusGridIcon}2`,
  des: "",
  upgradeInc: 0,
  lvl: 0,
  isRandom: false,
  damage: 0,
};

/** How a kind of item is shown. An unknown kind looks like an empty cell. */
export function getEventItemObj(kind: OctopusEventType): OctopusEventDisplay {
  const config = kind && guildOctopusData.events[kind];
  if (!config) return emptyCell;
  // Params are numbered from 1 for the text, so `[5, 20]` becomes `{ 1: 5, 2: 20 }`.
  const { name, des, params, isRandom, upgradeInc, lvl, damage } = config;
  return {
    name: i18n.t(name),
    icon: OctopusIconHead + kind,
    gridImage: OctopusGridIcon + Number(isRandom),
    des: i18n.t(des, Object.fromEntries(params.map((value, index) => [index + 1, value]))),
    isRandom: Boolean(isRandom),
    upgradeInc,
    lvl,
    damage,
  };
}

export const getOctopusEventLevel = (kind: OctopusEventType) => guildOctopusData.events[kind]?.lvl ?? 0;
