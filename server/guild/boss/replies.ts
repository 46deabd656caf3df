/*
 * Turns the state of the boss and of the player's own fight into what the client shows.
 * `bossRecord` joins the shared health with the player's ring, cannon and energy, and uses
 * `itemConfig` to explain each item at the player's current bomb levels. `ranking` turns a tally
 * of damage by uid into a sorted list and can serve a day or a week alike.
 */
import type { GuildOctopusRecord, OctopusEventConfig, OctopusRankEntry } from "#guild/boss/wire.ts";
import { OctopusEventType as Item } from "#guild/boss/wireKinds.ts";
import { GuildPosition } from "#guild/wireRules.ts";
import { secondsTo } from "../../core/clock.ts";
import { findPerson, headOf } from "../../core/directory.ts";
import type { Visit } from "../../core/visit.ts";
import { memberOf, membership } from "../guilds.ts";
import type { Guild } from "../state.ts";
import { arrivalOn, bossOf, boxesOn, type Tally } from "./boss.ts";
import { damageOf, type Fight, isBomb } from "./fight.ts";
import { bombs, cannon, effects, itemTexts, segments } from "./tables.ts";
import { taskDot } from "./tasks.ts";

function itemConfig(fight: Fight, type: keyof typeof itemTexts): OctopusEventConfig {
  const [name, des] = itemTexts[type];
  // A bomb shows its damage at the player's level: a plain bomb at level 2 has 100 + 40 = 140.
  // Other items have no level and are marked as random, since their cells change.
  const { damage, ...level } = isBomb(type)
    ? { damage: damageOf(fight, type), lvl: fight.levels[type], upgradeInc: bombs[type].upgradeInc, isRandom: 0 }
    : { damage: 0, lvl: 0, upgradeInc: 0, isRandom: 1 };
  // Order counts within a list: the fire bomb gives damage before turns, the time bomb turns
  // before damage.
  const params = {
    [Item.Bomb]: [damage],
    [Item.FireBomb]: [damage, effects.fireTurns],
    [Item.TimeBomb]: [effects.fuseTurns, damage],
    [Item.Hammer]: [effects.upgrades],
    [Item.DoublePotion]: [],
    [Item.FireBox]: [...effects.firePower],
    [Item.Spirit]: [effects.energy],
  }[type];
  return { type, name, des, params, damage, ...level };
}

/**
 * `isFirst` is 0 here, and the show route overrides it. `stepInfo` is read from the ring as it is
 * now, so after a used item it reports an empty cell. Cells count from 1 and the ring's indexes
 * from 0, hence the shifts by one.
 */
export function bossRecord(visit: Visit): GuildOctopusRecord {
  const { bossFight: fight, bag } = visit.player;
  const boss = bossOf(visit, membership(visit).guild);
  // An empty cell has no text, so it gets no entry in `events` although it can occur in
  // `stepList`.
  const kinds = Object.keys(itemTexts) as (keyof typeof itemTexts)[];
  return {
    guildOctopusDot: taskDot(visit),
    isFirst: 0,
    guildOctopusSpirit: bag.guildOctopusSpirit ?? 0,
    totalBlood: boss.totalBlood,
    hurt: boss.hurt,
    remain: secondsTo(arrivalOn(visit.now), visit.now),
    fire: fight.fire,
    time: fight.time,
    stepInfo: { stepId: fight.cell, stepType: fight.ring[fight.cell - 1]! },
    firePower: { now: fight.charge, limit: cannon.limit, attackBet: fight.bet },
    stepList: fight.ring.map((type, index) => ({ id: index + 1, type })),
    diceShow: segments,
    octopusRewards: boxesOn(boss).map(({ id, score, item }) => ({ id, score, rewards: { [item]: 1 } })),
    events: Object.fromEntries(kinds.map((kind) => [kind, itemConfig(fight, kind)])),
  };
}

/** Best first. Those who have left keep their place as former members, unless their account is deleted. */
export const ranking = (visit: Visit, guild: Guild, tally: Tally): OctopusRankEntry[] =>
  Object.keys(tally)
    .flatMap((uid) => findPerson(visit, Number(uid)) ?? [])
    .map((person) => ({
      ...headOf(person),
      position: memberOf(guild, person.uid)?.position ?? GuildPosition.former,
      damage: tally[person.uid]!,
    }))
    .sort((a, b) => b.damage - a.damage);
