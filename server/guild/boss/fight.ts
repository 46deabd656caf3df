import type { OctopusLastingBomb, OctopusRunEvent } from "#guild/boss/wire.ts";
import {
  type BombKind,
  bombKinds,
  cellAfter,
  OctopusRunEventType as Event,
  OctopusEventType as Item,
  ringLength,
} from "#guild/boss/wireKinds.ts";
import type { Random } from "../../core/random.ts";
import { fixedRandom } from "../../core/townspeople.ts";
import { bombs, cannon, drops, effects } from "./tables.ts";

/** A player's own side of the day's fight. It stays theirs when they change guilds; their energy lies in the bag. */
export interface Fight {
  hasSeenBoss: boolean;
  /** From 1. */
  cell: number;
  ring: Item[];
  levels: Record<BombKind, number>;
  charge: number;
  /** The multiplier of the next shot. */
  bet: number;
  fire: OctopusLastingBomb;
  time: OctopusLastingBomb;
  diceUsed: number;
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    bossFight: Fight;
  }
}

export const isBomb = (kind: Item): kind is BombKind => kind in bombs;

export const damageOf = ({ levels }: Fight, kind: BombKind) =>
  bombs[kind].damage + (levels[kind] - 1) * bombs[kind].upgradeInc;

/** Puts an item on an empty cell other than the figure's. */
function dropItem({ ring, cell }: Fight, random: Random) {
  const empty = [...ring.keys()].filter((index) => ring[index] === Item.Space && index !== cell - 1);
  if (empty.length > 0) ring[random.pick(empty)] = random.pickBy(drops.kinds, ({ weight }) => weight).kind;
}

export function newFight(uid: number, day: number): Fight {
  const bombOn = (cell: number) => bombKinds.find((kind) => bombs[kind].cells.includes(cell));
  const fight: Fight = {
    hasSeenBoss: false,
    cell: 1,
    charge: 0,
    bet: 1,
    diceUsed: 0,
    ring: Array.from({ length: ringLength }, (_, index) => bombOn(index + 1) ?? Item.Space),
    levels: { [Item.Bomb]: 1, [Item.FireBomb]: 1, [Item.TimeBomb]: 1 },
    fire: { remain: 0, damage: 0, bet: 1 },
    time: { remain: 0, damage: 0, bet: 1 },
  };
  const random = fixedRandom(uid, `bossRing${day}`);
  for (let count = 0; count < drops.count; count++) dropItem(fight, random);
  return fight;
}

const free = (eventType: Event, extra: OctopusRunEvent["extra"] = {}): OctopusRunEvent => ({
  eventType,
  useBarrel: false,
  extra,
});

/** A shot uses up the potion. */
function shot(fight: Fight, eventType: Event, damage: number): OctopusRunEvent {
  const { bet } = fight;
  fight.bet = 1;
  return { eventType, useBarrel: true, extra: { bet, damage: damage * bet } };
}

/** One turn of a burning fire and a ticking bomb. A new time bomb sets the old one off. */
function passTurn({ fire, time }: Fight, landing: Item): OctopusRunEvent[] {
  const events: OctopusRunEvent[] = [];
  if (fire.remain > 0) {
    fire.remain--;
    events.push(free(Event.FireRun, { bet: fire.bet, damage: fire.damage * fire.bet }));
  }
  if (time.remain > 0) {
    time.remain = landing === Item.TimeBomb ? 0 : time.remain - 1;
    events.push(
      time.remain ? free(Event.TimeRun) : free(Event.TimeEnd, { bet: time.bet, damage: time.damage * time.bet }),
    );
  }
  return events;
}

function useItem(fight: Fight, kind: Item, random: Random): OctopusRunEvent[] {
  switch (kind) {
    case Item.Bomb:
      return [shot(fight, Event.Bomb, damageOf(fight, kind))];
    case Item.FireBomb:
      // The shot itself is the fire's first turn.
      fight.fire = { remain: effects.fireTurns - 1, damage: damageOf(fight, kind), bet: fight.bet };
      return [shot(fight, Event.FireBegin, fight.fire.damage)];
    case Item.TimeBomb:
      fight.time = { remain: effects.fuseTurns, damage: damageOf(fight, kind), bet: fight.bet };
      return [shot(fight, Event.TimeBegin, 0)];
    case Item.Hammer:
      return Array.from({ length: effects.upgrades }, () => {
        const upgradeType = random.pick(bombKinds);
        fight.levels[upgradeType]++;
        return free(Event.Upgrade, { upgradeType });
      });
    case Item.DoublePotion:
      fight.bet = effects.potionBet;
      return [free(Event.AddHurt)];
    case Item.FireBox:
      fight.charge += random.whole(...effects.firePower);
      return [free(Event.AddFirePower)];
    case Item.Spirit:
      return [free(Event.AddSpirit)];
    case Item.Space:
      return [];
  }
}

/** Walks the figure and returns what happens, in order. The caller books the damage and the energy found. */
export function move(fight: Fight, steps: number, random: Random): OctopusRunEvent[] {
  fight.cell = cellAfter(fight.cell, steps);
  fight.charge += steps;
  const kind = fight.ring[fight.cell - 1]!;
  const events = [...passTurn(fight, kind), ...useItem(fight, kind, random)];
  if (kind !== Item.Space && !isBomb(kind)) {
    fight.ring[fight.cell - 1] = Item.Space;
    dropItem(fight, random);
  }
  for (; fight.charge >= cannon.limit; fight.charge -= cannon.limit)
    events.push(shot(fight, Event.BaseBomb, cannon.damage));
  return events;
}
