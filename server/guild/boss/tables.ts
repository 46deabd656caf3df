import type { OctopusDiceSegment, OctopusTaskRecord } from "#guild/boss/wire.ts";
import { type BombKind, OctopusEventType as Item } from "#guild/boss/wireKinds.ts";
import type { TextKey } from "../../core/texts.ts";
import type { BoxKind } from "../boxes/tables.ts";

export const bossRules = {
  /** Minutes after midnight. */
  arrival: 30,
  healthPerMember: 500,
  leastHealth: 2000,
  dailyEnergy: 8,
};

/** The boxes that the guild earns, by the share of the boss's health that is gone. `item` explains one on the bar. */
export const bossBoxes: { id: number; share: number; kind: BoxKind; item: string }[] = [
  { id: 1, share: 0.4, kind: "boss1", item: "guildBossBox1" },
  { id: 2, share: 0.7, kind: "boss2", item: "guildBossBox2" },
  { id: 3, share: 1, kind: "boss3", item: "guildBossBox3" },
];

export const segments: OctopusDiceSegment[] = [
  { id: 1, num: [1, 2], width: 239 },
  { id: 2, num: [3, 3], width: 157 },
  { id: 3, num: [4, 4], width: 157 },
  { id: 4, num: [5, 5], width: 302 },
  { id: 5, num: [6, 6], width: 145 },
];

export const cannon = { limit: 12, damage: 60 };

/** Damage at level 1, what each level adds, and the cells that always hold the bomb. A fire's damage is for each turn. */
export const bombs: Record<BombKind, { damage: number; upgradeInc: number; cells: number[] }> = {
  [Item.Bomb]: { damage: 100, upgradeInc: 40, cells: [3, 9, 14, 19, 24] },
  [Item.FireBomb]: { damage: 45, upgradeInc: 18, cells: [6, 17] },
  [Item.TimeBomb]: { damage: 200, upgradeInc: 80, cells: [12, 22] },
};

export const effects = {
  fireTurns: 3,
  fuseTurns: 3,
  upgrades: 1,
  potionBet: 2,
  firePower: [5, 10],
  energy: 1,
} as const;

/** The items that lie on the other cells; one that is used is replaced elsewhere. */
export const drops = {
  count: 6,
  kinds: [
    { kind: Item.Hammer, weight: 3 },
    { kind: Item.DoublePotion, weight: 3 },
    { kind: Item.FireBox, weight: 3 },
    { kind: Item.Spirit, weight: 2 },
  ],
};

export const itemTexts: Record<Exclude<Item, Item.Space>, [name: TextKey, des: TextKey]> = {
  [Item.Bomb]: ["guildOctopus2", "guildOctopus10"],
  [Item.FireBomb]: ["guildOctopus3", "guildOctopus11"],
  [Item.TimeBomb]: ["guildOctopus4", "guildOctopus12"],
  [Item.Hammer]: ["guildOctopus5", "guildOctopus13"],
  [Item.DoublePotion]: ["guildOctopus6", "guildOctopus14"],
  [Item.FireBox]: ["guildOctopus7", "guildOctopus15"],
  [Item.Spirit]: ["guildOctopus8", "guildOctopus16"],
};

export const energyTasks: Omit<OctopusTaskRecord, "taskVal" | "got">[] = [
  { id: 1, color: 1, des: "guildOctopus17", costType: "video", costNum: 1, rewards: { guildOctopusSpirit: 2 } },
  { id: 2, color: 2, des: "guildOctopus18", costType: "guildCoin", costNum: 200, rewards: { guildOctopusSpirit: 2 } },
  { id: 3, color: 3, des: "guildOctopus19", costType: "useDice", costNum: 100, rewards: { guildOctopusSpirit: 2 } },
  { id: 4, color: 3, des: "guildOctopus19", costType: "useDice", costNum: 300, rewards: { guildOctopusSpirit: 3 } },
];

/** Each townsperson attacks with this chance in every tick. They leave the last of the boss's health to the players. */
export const townAttacks = { minutes: 5, atMost: 288, chance: 0.014, mostShare: 0.9 };

/** Late in the day, in minutes after midnight, they finish what a player has begun. */
export const townFinish = { from: 20 * 60, chance: 0.1 };

/** What a veteran's guild has already done today. */
export const veteranHurtShare = 0.25;
