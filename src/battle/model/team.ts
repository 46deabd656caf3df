import { formatNumAccuracy, formatNumExp, sumOf, toPercent } from "#core/utils/numbers.ts";
import { deepClone } from "#core/utils/StaticFunc.ts";
import { getPetDataById, PetNature } from "#pets/model/PetsProxy.ts";
import type { BattlePet, PetBattleTeam, PropertyName } from "../fight/wire.ts";
import { smash } from "./season.ts";

export const PropertyType = { endurance: 0, astute: 1, intelligence: 2 } as const;
export const propertyNames = Object.keys(PropertyType) as PropertyName[];
export const propertyTexts = ["ui_pets14", "ui_pets15", "ui_pets16"] as const;
export const teamSize = 6;

type Member = Pick<BattlePet, "prop" | "nature">;

/** Ids without an adult pet are skipped. */
export const petsOf = (ids: number[]) => ids.flatMap((id) => getPetDataById(id) ?? []);

/** The same pets with the attributes that they fight with. */
const fightersOf = (ids: number[]) => petsOf(ids).map((adult) => ({ ...adult, prop: adult.fightProp ?? adult.prop }));

export const formatPower = (score: number) => formatNumExp(Math.floor(score));

/** A fraction in whole percent, rounded down. */
export const percentOf = (fraction: number) => Math.floor(toPercent(fraction));

export function countNatures(members: Member[]) {
  const counts: Record<number, number> = {};
  for (const { nature } of members) counts[nature] = (counts[nature] ?? 0) + 1;
  return counts;
}

/** What the natures of a team add to each attribute, as fractions. */
function getTeamNatureAddProp(counts: Record<number, number>): number[] {
  const bonus = (name: PropertyName, nature: number) => {
    const row = smash.Data.teamNatureAddConfig[nature];
    return row?.type.includes(name) ? (row.add[counts[nature] ?? 0] ?? 0) : 0;
  };
  return propertyNames.map((name) => sumOf(Object.values(PetNature).map((nature) => bonus(name, nature))));
}

/** The summed attributes of pets, given by id or record, and beside them the nature bonus. */
export function getTeamPropByList(list: (number | Member)[]) {
  const members = list.flatMap<Member>((entry) => (typeof entry === "number" ? fightersOf([entry]) : entry));
  const total = (index: number) => sumOf(members.map(({ prop }) => prop[index] ?? 0));
  return {
    props: propertyNames.map((_, index) => formatNumAccuracy(total(index), 1)),
    add: getTeamNatureAddProp(countNatures(members)),
  };
}

export function getTeamScore(ids = smash.Data.team.list): number {
  const members = fightersOf(ids);
  const add = getTeamNatureAddProp(countNatures(members));
  const power = ({ prop }: Member) => (10 * sumOf(add.map((bonus, index) => (prop[index] ?? 0) * (1 + bonus)))) ** 2;
  return Math.floor(sumOf(members.map(power)));
}

/** The saved lineup as one side of a fight. */
export function getPlayerTeamData(): PetBattleTeam {
  const { team } = smash.Data;
  const list = fightersOf(team.list).map(({ species, prop, prop1, nature, quality }) => ({
    uuid: species,
    prop,
    prop1,
    nature,
    quality,
  }));
  return deepClone({ ...team, list });
}
