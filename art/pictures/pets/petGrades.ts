import type { Pictures } from "../../draw/index.ts";
import { breeds } from "../../pets/breeds.ts";
import { gradeSkins } from "../../pets/outfits.ts";
import { portrait } from "../../pets/portrait.ts";

/** Each breed in the outfit of each grade. */
export default Object.fromEntries(
  Object.entries(breeds).flatMap(([species, breed]) =>
    Object.entries(gradeSkins).map(([grade, skin]) => [
      `image/comPet/petImage/pet_${species}_${grade}`,
      portrait(breed, 192, skin),
    ]),
  ),
) satisfies Pictures;
