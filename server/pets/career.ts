import { sumOf } from "../core/numbers.ts";
import { fixedRandom, type Townsperson } from "../core/townspeople.ts";
import { gradeOf, speciesScore } from "./attributes.ts";
import { genesOfScore, newPet } from "./breeding.ts";
import type { Pets } from "./state.ts";
import { career, species } from "./tables/pets.ts";

type Kennel = Pick<Pets, "lastId" | "adults" | "gotCount" | "followerBonus">;

/** People share this many sets of genes, so that a few cached scores serve them all. */
const litters = 7;

/** Brings somebody's pets up to a progress from 0 to 1, without costs or prestige. No pet gets weaker. */
export function growPets(pets: Kennel, uid: number, progress: number) {
  while (pets.adults.length < career.count(progress)) {
    const index = pets.adults.length;
    const wishes = { species: species[(uid + index) % species.length]!.uuid };
    pets.adults.push(
      newPet(pets, genesOfScore(fixedRandom(uid % litters, `pet ${index}`), career.baseScore(index), wishes)),
    );
    pets.gotCount++;
  }
  for (const [index, pet] of pets.adults.entries()) {
    pet.trainings = Math.max(pet.trainings, career.trainings(progress, index));
    pet.level = Math.max(pet.level, Math.floor(gradeOf(pet).topLevel * progress));
  }
}

const typicalScores = new Map<string, Record<number, number>>();

/** The score of each species that `growPets` leads to. Rankings ask it for every townsperson, so it is cached. */
export function typicalSpeciesScores({ uid, progress }: Townsperson): Record<number, number> {
  const key = `${uid % (litters * species.length)} ${progress}`;
  let scores = typicalScores.get(key);
  if (!scores) {
    const pets: Kennel = { lastId: 0, adults: [], gotCount: 0, followerBonus: [0, 0, 0] };
    growPets(pets, uid, progress);
    scores = Object.fromEntries(species.map(({ uuid }) => [uuid, speciesScore(pets, uuid)]));
    typicalScores.set(key, scores);
  }
  return scores;
}

export const typicalScore = (who: Townsperson) => sumOf(Object.values(typicalSpeciesScores(who)));
