import { Name } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { darkened, type NodeProps } from "#engine";
import { getPetSpeciesName, PetGenus } from "../model/PetsProxy.ts";
import type { PetData } from "../wire.ts";

interface Props extends NodeProps {
  of: Pick<PetData, "species" | "name">;
  count: number;
  limit: number;
  /** The colours of a condition that is met, and of one that is not. */
  tones?: [met: number, missing: number];
}

/** How many pets of SSR or better the player has of a breed, and needs before one of them can become UR. */
export function TrainingCondition({
  of: { species, name },
  count,
  limit,
  tones: [met, missing] = [0x59a927, 0xfe3f24],
  ...place
}: Props) {
  const breed = getPetSpeciesName(PetGenus.Dog, species);
  const values = { 1: breed ? i18n.t(breed) : name, 2: limit, 3: count, 4: limit };
  const color = count >= limit ? met : missing;
  return <Name name="Condition" text="ui_pets260" values={values} fontSize={26} color={darkened(color)} {...place} />;
}
