import { fixedRandom } from "../core/townspeople.ts";
import { gradeOf, totalScore } from "./attributes.ts";
import { genesOfScore, newPet } from "./breeding.ts";
import type { Pets } from "./state.ts";
import { career, species } from "./tables/pets.ts";

type Kennel = Pick<Pets, "lastId" | "adults" | "gotCount" | "followerBonus">;

/** Brings somebody's pets up to a progress from 0 to 1, without costs or prestige. No pet gets weaker. */
export function growPets(pets: Kennel, uid: number, progress: number) {
  while (pets.adults.length < career.count(progress)) {
    const index = pets.adults.length;
    const wishes = { species: species[(uid + index) % species.length]!.uuid };
    pets.adults.push(newPet(pets, genesOfScore(fixedRandom(uid, `pet ${index}`), career.baseScore(index), wishes)));
    pets.gotCount++;
  }
  for (const pet of pets.adults) {
    pet.trainings = Math.max(pet.trainings, career.trainings(progress));
    pet.level = Math.max(pet.level, Math.floor(gradeOf(pet).topLevel * progress));
  }
}

const typicalScores = new Map<number, number>();

/** The total pet score that `growPets` leads to. Rankings ask it for every townsperson, so it is cached. */
export function typicalScore(progress: number): number {
  let score = typicalScores.get(progress);
  if (score === undefined) {
    const pets: Kennel = { lastId: 0, adults: [], gotCount: 0, followerBonus: [0, 0, 0] };
    growPets(pets, 0, progress);
    score = totalScore(pets);
    typicalScores.set(progress, score);
  }
  return score;
}
