import { Caption, PetTile } from "#core/kit/index.ts";
import type { RewardPet } from "#core/kit/rewards/ComReward.tsx";
import { Node } from "#engine";

/** A new pet in the reward pop-up. */
export const rewardPetCell = (pet: RewardPet) => (
  <Node name="ComRewardPetItem" size={[180, 208]}>
    <PetTile data={pet} scale={0.87} />
    <Caption text="ui_pets441" values={{ 1: pet.score }} fontSize={24} y={-73} />
  </Node>
);
