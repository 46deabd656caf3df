/*
 * Puts a visiting player into an advanced state for pets. It writes the pet lists, the followers
 * and the bag straight into the visit's player, drawing genes from the visit's random source. The
 * business and pairing helpers get the whole visit and run last, when those pets and goods are in
 * place.
 */
import type { Visit } from "../core/visit.ts";
import { genesOfQuality, newPet } from "./breeding.ts";
import { startBusiness } from "./business/feature.ts";
import { addFollower } from "./little/followers.ts";
import { veteranLittlePets } from "./little/tables.ts";
import { addChild } from "./nursery/beds.ts";
import { postForTownsperson } from "./pairing/townspeople.ts";
import { species } from "./tables/pets.ts";
import { veteranGoods, veteranPets, veteranTags } from "./tables/veteran.ts";

/** A roster of all grades, a pet in the bin, a hungry puppy, little pets, the merchant, and a pairing post. */
export function veteran(visit: Visit) {
  const {
    player: { pets, bag },
    random,
    now,
  } = visit;
  for (const [kind, born, level, trainings = 0] of veteranPets) {
    pets.adults.push({ ...newPet(pets, genesOfQuality(random, born, { species: kind })), level, trainings });
  }
  pets.bin.push(newPet(pets, genesOfQuality(random, "R")));
  // Counts grown pets and those in the bin; the child added below is not part of this sum.
  pets.gotCount = pets.adults.length + pets.bin.length;
  pets.children = [];
  addChild(pets, genesOfQuality(random, "SR"), now);
  for (const { uuid } of species) bag[`petTag${uuid}`] = veteranTags;
  Object.assign(bag, veteranGoods);
  const { copies, team, draws } = veteranLittlePets;
  for (const [id, count] of Object.entries(copies)) addFollower(pets, Number(id), count);
  Object.assign(pets.followers, { team: [...team], draws });
  startBusiness(visit);
  postForTownsperson(visit, (uid) => visit.of(uid));
}
