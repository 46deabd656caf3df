/*
 * Builds the player's walking figure for two looks, with one idle clip and a run and a jump for
 * either direction and foot. The clip names are put together from direction and foot, so the loops
 * decide which names exist.
 */
import { colours, picture, shadow } from "../../draw/index.ts";
import { boy, dress, girl, type Look, walker } from "../../people/index.ts";
import {
  breathe,
  type ClipRecipe,
  clip,
  hide,
  hop,
  keys,
  part,
  type SkeletonRecipe,
  type Skeletons,
  show,
} from "../../rig/index.ts";

/** The player's figure on the dice board: a small mayor. "2" walks up the screen, "3" down; the feet take turns. */
function mayor(look: Look): SkeletonRecipe {
  const clothes = dress({ ...look, sash: "#ffd23d" });
  // Seen from behind, the nape replaces the head; direction 3 needs no change from the rest pose.
  const seen = { 2: [show("nape"), hide("head")], 3: [] };
  const steps: [string, ClipRecipe][] = ([2, 3] as const).flatMap((way) =>
    [1, 2].flatMap((foot): [string, ClipRecipe][] => {
      // Swaps the legs: foot 1 swings legL by 34 and legR by -34 degrees, foot 2 the reverse.
      const side = foot === 1 ? 1 : -1;
      // Starts and ends at 0 degrees, so one step can follow another without a jerk.
      const stride = (leg: string, degrees: number) =>
        keys(leg, {
          angle: [
            [0, 0],
            [0.4, degrees, "sineOut"],
            [1, 0, "sineIn"],
          ],
        });
      // Shared by both clips: key 0.4 falls at 0.08 s in the run and at 0.28 s in the jump.
      const run = [stride("legL", 34 * side), stride("legR", -34 * side), ...seen[way]];
      return [
        [`run${way}_${foot}`, clip(0.2, hop("figure", 26), ...run)],
        [`jump${way}_${foot}`, clip(0.7, hop("figure", 60), ...run)],
      ];
    }),
  );
  // The shadow stays outside "size", so it is not scaled by 1.5 with the figure.
  return {
    parts: [
      part("shadow", picture(84, 26, shadow(42, 13, 80, 24, colours.night)), { y: 2 }),
      part("size", null, { scaleX: 1.5, scaleY: 1.5 }, walker(clothes)),
    ],
    animations: { idle: clip(1.6, breathe("upper", 0.045)), ...Object.fromEntries(steps) },
  };
}

export default {
  "spine/dice/Quellby_role01": mayor(boy),
  "spine/dice/Quellby_role02": mayor(girl),
} satisfies Skeletons;
