import { sumOf } from "../core/numbers.ts";
import type { Random } from "../core/random.ts";
import { baseAttributes, eachAttribute, rounded } from "./attributes.ts";
import type { Genes, Pet, Pets } from "./state.ts";
import { type BornQuality, grades } from "./tables/grades.ts";
import { birth, childPedigreeConfig, natures, species } from "./tables/pets.ts";

/* Where pets come from. Nothing here reads a player's state. */

const allSpecies: number[] = species.map(({ uuid }) => uuid);

const between = (random: Random, [low, high]: readonly [number, number]) => low + (high - low) * random.next();

/** In whole percent, as the player sees it. */
const pedigreeIn = (random: Random, [low, high]: readonly [number, number]) =>
  random.whole(Math.round(100 * low), Math.round(100 * high)) / 100;

function talents(random: Random, total: number) {
  const shares = eachAttribute(() => between(random, [1 - birth.spread, 1 + birth.spread]));
  return eachAttribute((index) => rounded((total * shares[index]) / sumOf(shares)));
}

export interface Parent {
  species: number;
  /** The final score. */
  score: number;
}

const pedigreeRange = (one: Parent, other: Parent) =>
  childPedigreeConfig.findLast(({ avgScore }) => (one.score + other.score) / 2 >= avgScore)!.range;

/** A child of two parents. Better parents give a higher pedigree, and with it the chance of a higher grade. */
export function breed(random: Random, one: Parent, other: Parent): Genes {
  const own = [one.species, other.species];
  const isSurprise = one.species !== other.species && random.chance(birth.surprise);
  return {
    species: random.pick(isSurprise ? allSpecies.filter((kind) => !own.includes(kind)) : own),
    nature: random.pick(natures),
    pedigree: pedigreeIn(random, pedigreeRange(one, other)),
    talent: talents(random, between(random, birth.talent)),
  };
}

/** A pet of a given pedigree, with random nature and talents. */
export const genesOfPedigree = (random: Random, kind: number, pedigree: number): Genes => ({
  species: kind,
  nature: random.pick(natures),
  pedigree,
  talent: talents(random, between(random, birth.talent)),
});

type Wishes = Partial<Pick<Genes, "species" | "nature">>;

/** A pet with exactly this base score; whatever is not wished for is random. */
export function genesOfScore(random: Random, baseScore: number, wishes: Wishes = {}): Genes {
  const genes = {
    species: wishes.species ?? random.pick(allSpecies),
    nature: wishes.nature ?? random.pick(natures),
    pedigree: pedigreeIn(random, grades.findLast(({ score }) => score <= baseScore)!.pedigree),
    talent: talents(random, birth.talent[0]),
  };
  // Aims between two scores, so that rounding cannot tip it over.
  const scale = Math.sqrt(baseScore + 0.5) / sumOf(baseAttributes(genes));
  return { ...genes, talent: eachAttribute((index) => rounded(genes.talent[index] * scale)) };
}

/** A pet of a grade, for boxes and other gifts. */
export function genesOfQuality(random: Random, quality: BornQuality, wishes: Wishes = {}): Genes {
  const rank = grades.findIndex((grade) => grade.quality === quality);
  const lowest = Math.max(grades[rank]!.score, birth.talent[0] ** 2);
  return genesOfScore(random, random.whole(lowest, grades[rank + 1]!.score - 1), wishes);
}

/** A pet whose grade is drawn by weight: `drawGenes(random, { N: 70, R: 25, S: 5 })`. */
export function drawGenes(random: Random, weights: Partial<Record<BornQuality, number>>, wishes: Wishes = {}): Genes {
  const [quality] = random.pickBy(Object.entries(weights) as [BornQuality, number][], ([, weight]) => weight);
  return genesOfQuality(random, quality, wishes);
}

/** Makes a pet with its owner's next id. It is in no list yet. */
export const newPet = (owner: Pick<Pets, "lastId">, genes: Genes): Pet => ({
  ...genes,
  id: ++owner.lastId,
  name: "",
  level: 1,
  trainings: 0,
  isLocked: false,
  isInYard: true,
  pairing: null,
  restsUntil: 0,
  isOnTrip: false,
  teams: [],
  shop: null,
});
