import { Name } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import type { NodeProps } from "#engine";
import { getPetSpeciesName, PetGenus } from "../model/PetsProxy.ts";
import type { PetData } from "../wire.ts";

interface Props extends NodeProps {
  of: Pick<PetData, "species" | "name">;
  count: number;
  limit: number;
}

/** How many pets of SSR or better the player has of a breed, and needs before one of them can become UR. */
export function TrainingCondition({ of: { species, name }, count, limit, ...place }: Props) {
  const breed = getPetSpeciesName(PetGenus.Dog, species);
  const values = { 1: breed ? i18n.t(breed) : name, 2: limit, 3: count, 4: limit };
  const color = count >= limit ? 0x1ad224 : 0xff0000;
  return <Name name="Condition" text="ui_pets260" values={values} fontSize={26} color={color} {...place} />;
}
