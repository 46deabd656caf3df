import { fixedRandom, type Townsperson } from "../core/townspeople.ts";
import { gradeOf, totalScore } from "./attributes.ts";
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
  for (const pet of pets.adults) {
    pet.trainings = Math.max(pet.trainings, career.trainings(progress));
    pet.level = Math.max(pet.level, Math.floor(gradeOf(pet).topLevel * progress));
  }
}

const typicalScores = new Map<string, number>();

/** The total pet score that `growPets` leads to. Rankings ask it for every townsperson, so it is cached. */
export function typicalScore({ uid, progress }: Townsperson): number {
  const key = `${uid % litters} ${progress}`;
  let score = typicalScores.get(key);
  if (score === undefined) {
    const pets: Kennel = { lastId: 0, adults: [], gotCount: 0, followerBonus: [0, 0, 0] };
    growPets(pets, uid, progress);
    score = totalScore(pets);
    typicalScores.set(key, score);
  }
  return score;
}
