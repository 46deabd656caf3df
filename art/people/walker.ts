import type { Picture } from "../draw/index.ts";
import { type PartRecipe, part } from "../rig/figure.ts";
import { jointed, type Reach, still } from "../rig/pen.ts";
import { type Gesture, headReach, type Look, legOf, legReach, limb, piece, scaled, trunkOf, unit } from "./body.ts";
import { headOf, napeOf } from "./head.ts";

const bodyReach: Reach = [66, 88, 66, 16];
const cheeringReach: Reach = [112, 136, 112, 16];

/**
 * The pictures of one townsperson, by the parts that `walker` is made of. The town shows hundreds, so both arms are one
 * picture with the trunk.
 */
export function dress(look: Look) {
  const drawn = (reach: Reach, drawing: string): Picture => piece("", reach, 1, drawing).picture!;
  const body = (reach: Reach, gesture: Gesture) => {
    const arms = (["L", "R"] as const).map((side) => limb("", look, side, 1 / unit, gesture));
    return drawn(reach, trunkOf(look) + still(arms));
  };
  const leg = drawn(legReach, legOf(look));
  return {
    legL: leg,
    legR: leg,
    body: body(bodyReach, "down"),
    arms: body(cheeringReach, "up"),
    head: drawn(headReach(look), headOf(look)),
    nape: drawn(headReach(look), napeOf(look)),
  };
}

/**
 * A townsperson 105 high whose feet stand at the origin of "figure": two legs, and "upper" with the body and the head.
 * Hidden at rest are "arms", the body with raised arms, and "nape", the head from behind.
 */
export function walker({ legL, legR, body, arms, head, nape }: ReturnType<typeof dress>): PartRecipe {
  const hung = (name: string, reach: Reach, shown: Picture, place: PartRecipe["place"]) =>
    jointed(name, scaled(reach, unit), shown, place);
  return part(
    "figure",
    null,
    {},
    hung("legL", legReach, legL, { x: -7, y: 23 }),
    hung("legR", legReach, legR, { x: 7, y: 23 }),
    part(
      "upper",
      null,
      { y: 18 },
      hung("body", bodyReach, body, {}),
      hung("arms", cheeringReach, arms, { hidden: true }),
      part("head", head, { y: 52 }),
      part("nape", nape, { y: 52, hidden: true }),
    ),
  );
}
