import { Node } from "#engine";
import { PetTile } from "../../kit/pets/PetTile.tsx";
import { Caption } from "../../kit/values/labels.tsx";
import type { RewardPet } from "./ComReward.tsx";

/** A new pet in the reward pop-up. */
export const ComRewardPetItem = ({ pet }: { pet: RewardPet }) => (
  <Node name="ComRewardPetItem" size={[180, 208]}>
    <PetTile data={pet} scale={0.87} />
    <Caption text="ui_pets441" values={{ 1: pet.score }} fontSize={24} y={-73} />
  </Node>
);
