/*
 * Turns pets into the teams that fights are decided with. A lineup of ids goes through petsWith,
 * and fullTeam insists on a complete one; defenceOf and wildTeam fall back on or start from the
 * strongest pets. All of them end in teamOf, which adds the nature bonuses and works out the
 * attributes and the score.
 */
import type { PetBattleTeam, PropertyName } from "#battle/fight/wire.ts";
import { sumOf } from "../../core/numbers.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Visit } from "../../core/visit.ts";
import { baseAttributes, gradeOf, rounded } from "../../pets/attributes.ts";
import { growPets } from "../../pets/career.ts";
import { fightAttributes, type TeamOwner } from "../../pets/little/followers.ts";
import { bestFirst } from "../../pets/roster.ts";
import type { Pet } from "../../pets/state.ts";
import { fightRules, teamNatureAddConfig } from "./tables.ts";

export const propertyNames: PropertyName[] = ["endurance", "astute", "intelligence"];

/**
 * Adds up the shares by which the members' natures raise one attribute. The tables start at two
 * pets, so a lone one adds nothing. Three pets of nature 1 and two of nature 4 raise endurance by
 * 0.1 + 0.02 = 0.12.
 */
function natureBonus(members: Pet[], name: PropertyName): number {
  const bonuses = Object.entries(teamNatureAddConfig).map(([nature, { type, add }]) =>
    type.includes(name) ? (add[members.filter((pet) => pet.nature === Number(nature)).length] ?? 0) : 0,
  );
  return sumOf(bonuses);
}

/** Some pets as one side of a fight. */
export function teamOf(owner: TeamOwner, members: Pet[]): PetBattleTeam {
  const list = members.map((pet) => ({
    uuid: pet.species,
    prop: fightAttributes(pet, owner),
    prop1: baseAttributes(pet),
    nature: pet.nature,
    quality: gradeOf(pet).quality,
    qualityLvl: gradeOf(pet).plus,
  }));
  const bonus = propertyNames.map((name) => natureBonus(members, name));
  // Plain total, bonus, and total with bonus: 200 with a bonus of 0.12 gives 200, 0.12 and 224.
  // Fights compare the third. It is worked out from the unrounded total, so rounding errors do not
  // add up.
  const totals = (index: 0 | 1 | 2): [number, number, number] => {
    const total = sumOf(list.map(({ prop }) => prop[index]));
    return [rounded(total), rounded(bonus[index]!), rounded(total * (1 + bonus[index]!))];
  };
  // Each pet's boosted attributes are summed, multiplied by ten and squared: 1, 2 and 3 without a
  // bonus give 60 squared, or 3600. Squaring per pet makes one strong pet count for more than two
  // of half its strength.
  const powers = list.map(({ prop }) => (10 * sumOf(prop.map((value, index) => value * (1 + bonus[index]!)))) ** 2);
  return {
    score: Math.floor(sumOf(powers)),
    nature: { endurance: totals(0), astute: totals(1), intelligence: totals(2) },
    list,
    littlePets: [...(owner.followers?.team ?? [])],
  };
}

/**
 * Keeps the order of the ids and drops those without an adult pet; an id given twice yields its
 * pet twice.
 */
export const petsWith = ({ adults }: TeamOwner, ids: number[]) =>
  ids.flatMap((id) => adults.find((pet) => pet.id === id) ?? []);

/** Refuses anything but six different adults of the owner. */
export function fullTeam(owner: TeamOwner, ids: number[]): PetBattleTeam {
  const members = petsWith(owner, ids);
  // An unknown id or a repeated one makes the set smaller than the list: six ids with one pair
  // give five pets, and are refused.
  const isFull = ids.length === fightRules.teamSize && new Set(members).size === ids.length;
  if (!isFull) throw new Refusal("ui_petTeamShort");
  return teamOf(owner, members);
}

export const strongestPets = (owner: TeamOwner) => bestFirst(owner, owner.adults).slice(0, fightRules.teamSize);

/** The team that somebody defends with: the saved lineup, or without one their strongest pets. */
export const defenceOf = ({ player: { pets, league } }: Visit) =>
  league.team.length ? teamOf(pets, petsWith(pets, league.team)) : teamOf(pets, strongestPets(pets));

/** An ownerless team, as strong as a townsperson's at a progress from 0 to 1. The same arguments give the same pets. */
export function wildTeam(seed: number, progress: number): PetBattleTeam {
  // Starts from an empty roster on each call, since growPets fills the object it is given.
  const kennel: Parameters<typeof growPets>[0] = { lastId: 0, adults: [], gotCount: 0, followerBonus: [0, 0, 0] };
  growPets(kennel, seed, progress);
  return teamOf(kennel, strongestPets(kennel));
}
