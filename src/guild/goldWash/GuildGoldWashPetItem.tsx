import { PetTile } from "#core/kit/index.ts";
import { Layout, Node, type NodeProps } from "#engine";
import { explainsPet } from "#pets/details/explainsPet.ts";
import type { GoldWashPet } from "./wire.ts";

const scale = 0.45;

/** A pet in small: its picture in the frame of its grade. */
export const GuildGoldWashPetItem = ({ pet: [quality, qualityLvl, species] }: { pet: GoldWashPet }) => (
  <Node name="PetItem" size={[200 * scale, 240 * scale]} components={[explainsPet({ uuid: species })]}>
    <PetTile data={{ quality, qualityLvl, species }} scale={scale} />
  </Node>
);

/** A team side by side, 560 wide at most. */
export const PetRow = ({ pets, ...place }: NodeProps & { pets: GoldWashPet[] }) => (
  <Layout name="Pets" type="row" spacing={4} align="center" height={240 * scale} {...place}>
    {pets.map((pet) => (
      <GuildGoldWashPetItem pet={pet} />
    ))}
  </Layout>
);
