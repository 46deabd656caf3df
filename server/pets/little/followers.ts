import type { Attributes, LittlePetData } from "#pets/wire.ts";
import { sumOf } from "../../core/numbers.ts";
import { flagOf } from "../../core/replies.ts";
import { eachAttribute, finalAttributes, rounded } from "../attributes.ts";
import type { Followers, Pet, Pets } from "../state.ts";
import { type Follower, followers, growth } from "./tables.ts";

/* What a player's little pets are, and what they add. */

const bonusAt = (byQuality: number[], { quality }: Follower, level: number) =>
  rounded(byQuality[quality - 1]! * (1 + growth.perLevel * (level - 1)));

const bonusOf = (byQuality: number[], follower: Follower, { owned }: Followers) => {
  const level = owned[follower.id]?.level;
  return level ? bonusAt(byQuality, follower, level) : 0;
};

const ownBonus = (little: Followers) => rounded(sumOf(followers.map((one) => bonusOf(growth.ownBonus, one, little))));

/** What the team of little pets adds to each attribute of a lineup. */
function teamBonus(little: Followers): Attributes {
  const members = followers.filter(({ id }) => little.team.includes(id));
  return eachAttribute((index) =>
    sumOf(members.filter(({ boosts }) => boosts.includes(index)).map((one) => bonusOf(growth.teamBonus, one, little))),
  );
}

/** Teams that belong to nobody have no little pets. */
export type TeamOwner = Pick<Pets, "adults" | "followerBonus"> & Partial<Pick<Pets, "followers">>;

/** A pet's attributes in a lineup, where the team of little pets raises them. */
export function fightAttributes(pet: Pet, owner: TeamOwner): Attributes {
  const own = finalAttributes(pet, owner);
  const bonus = owner.followers && teamBonus(owner.followers);
  return eachAttribute((index) => rounded(own[index] * (1 + (bonus?.[index] ?? 0))));
}

function updateBonus(pets: Pets) {
  const bonus = ownBonus(pets.followers);
  pets.followerBonus = [bonus, bonus, bonus];
}

/** The first copy is the little pet itself; the others are pieces. */
export function addFollower(pets: Pets, id: number, copies: number) {
  if (!copies) return;
  const { owned } = pets.followers;
  const known = owned[id];
  if (known) known.pieces += copies;
  else owned[id] = { level: 1, pieces: copies - 1 };
  updateBonus(pets);
}

const canRise = ({ level, pieces }: Followers["owned"][number]) => pieces >= growth.pieces(level);

export const littlePetDot = ({ followers: { owned } }: Pets) => Object.values(owned).filter(canRise).length;

/** Spends all pieces that buy a level, and returns who has risen. */
export function upgradeAll(pets: Pets) {
  const risen = Object.entries(pets.followers.owned)
    .filter(([, state]) => canRise(state))
    .map(([id, state]) => {
      const old = state.level;
      while (canRise(state)) state.pieces -= growth.pieces(state.level++);
      return { id: Number(id), lvl: [old, state.level] as [number, number] };
    });
  if (risen.length) updateBonus(pets);
  return risen;
}

/** One that is not owned shows the bonuses that it would begin with. */
function entryOf(follower: Follower, { owned, team }: Followers): LittlePetData["littlePets"][number] {
  const { level = 0, pieces = 0 } = owned[follower.id] ?? {};
  const bonus = (byQuality: number[]) => bonusAt(byQuality, follower, level || 1);
  const onDuty = Number(team.includes(follower.id));
  return [level, pieces, growth.pieces(level), onDuty, bonus(growth.ownBonus), bonus(growth.teamBonus), flagOf(level)];
}

export const littlePetData = (pets: Pets): LittlePetData => ({
  littlePetDot: littlePetDot(pets),
  hasAddScorePer: ownBonus(pets.followers),
  onBattleList: [...pets.followers.team],
  littlePets: Object.fromEntries(followers.map((one) => [one.id, entryOf(one, pets.followers)])),
});
