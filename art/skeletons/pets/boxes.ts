/*
 * Makes one opening box for each carrier look, numbered from 1 by its place in the list, so
 * reordering the carriers renames the skeletons.
 */
import { at, picture } from "../../draw/index.ts";
import { carrierBody, carrierDoor, carriers } from "../../pets/carrier.ts";
import { openingBox, part, type Skeletons } from "../../rig/index.ts";

const door = part("lid", picture(96, 96, at(48, 48, 1, carrierDoor)), { y: 68 });
/**
 * Puts the origin 18 units above the lower edge of the 200 high picture.
 */
const foot = 0.09;

export default Object.fromEntries(
  carriers.map((look, index) => [
    `spine/pets/box${index + 1}`,
    openingBox(part("box", picture(200, 200, carrierBody(...look)), { anchor: [0.5, foot] }, door)),
  ]),
) satisfies Skeletons;
