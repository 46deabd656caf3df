import type { PetBattleTeam } from "#battle/fight/wire.ts";
import type { GoldWashTeamRecord } from "#guild/goldWash/wire.ts";
import { fullTeam, propertyNames, teamOf } from "../../battle/fight/teams.ts";
import { dayOf } from "../../core/clock.ts";
import { sumOf } from "../../core/numbers.ts";
import type { Visit } from "../../core/visit.ts";
import { rounded } from "../../pets/attributes.ts";
import { boneGain } from "./tables/battle.ts";

/** A team whose three attributes are changed by these fractions. Power grows with their square. */
export function scaled(team: PetBattleTeam, gains: number[]): PetBattleTeam {
  const nature = { ...team.nature };
  for (const [index, name] of propertyNames.entries()) {
    const [total, bonus, final] = nature[name];
    const factor = 1 + gains[index]!;
    nature[name] = [rounded(total * factor), bonus, rounded(final * factor)];
  }
  return { ...team, nature, score: Math.floor(team.score * (1 + sumOf(gains) / gains.length) ** 2) };
}

/** The gains from the bones of the day before yesterday, yesterday and today. */
const bonesByDay = ({ player, now }: Visit) =>
  [2, 1, 0].map((ago) => player.goldWash.bones[dayOf(now) - ago] ?? [0, 0, 0]);

/** Adds bones to today's gains, and drops the days that no longer count. */
export function feedBones(visit: Visit, count: number) {
  const { player, random, now } = visit;
  const days = bonesByDay(visit);
  const gains = days.at(-1)!;
  for (let bone = 0; bone < count; bone++) {
    const index = random.whole(0, gains.length - 1);
    gains[index] = (Math.round(gains[index]! * 10_000) + random.whole(boneGain.least, boneGain.most)) / 10_000;
  }
  player.goldWash.bones = Object.fromEntries([...days].reverse().map((day, ago) => [dayOf(now) - ago, day]));
}

const boneGains = (visit: Visit) => propertyNames.map((_, index) => sumOf(bonesByDay(visit).map((day) => day[index]!)));

/** The player's six pets with the gains from bones; refuses an incomplete team. */
export const fedTeam = (visit: Visit, ids: number[]) => scaled(fullTeam(visit.player.pets, ids), boneGains(visit));

function stillOwned({ player: { pets } }: Visit, ids: number[]) {
  const members = pets.adults.filter(({ id }) => ids.includes(id));
  return teamOf(pets, members);
}

export const ownsAll = ({ player }: Visit, ids: number[]) =>
  ids.every((id) => player.pets.adults.some((pet) => pet.id === id));

export function teamRecord(visit: Visit, ids: number[]): GoldWashTeamRecord {
  const team = stillOwned(visit, ids);
  return { team: ids, score: team.score, boneAddScore: scaled(team, boneGains(visit)).score - team.score };
}

export function boneAddProps(visit: Visit) {
  const team = stillOwned(visit, visit.player.goldWash.defenceTeam);
  const attributes = ({ nature }: PetBattleTeam) => propertyNames.map((name) => nature[name][2]);
  return [attributes(team), ...bonesByDay(visit), attributes(scaled(team, boneGains(visit)))];
}
