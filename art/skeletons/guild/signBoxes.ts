/*
 * Builds three gift boxes that differ only in colour, each with the same parts and four clips.
 * Body and lid hang under a "box" part that has no picture of its own, so a move on "box" takes
 * both along.
 */
import { at, circle, giftBody, giftLid, outwards, picture } from "../../draw/index.ts";
import {
  breathe,
  clip,
  go,
  hop,
  keys,
  part,
  pulse,
  type SkeletonRecipe,
  type Skeletons,
  swing,
} from "../../rig/index.ts";

const light = picture(140, 140, circle(70, 70, 70, { fill: outwards("#ffe45cff", "#ffe45c00") }));
/**
 * The pose is shared by lihe_02, which throws the lid there, and lihe_03, which holds it there
 * with single keys at 0. With separate values the lid would jump between the two clips.
 */
const lidAside = { x: -16, y: 12, angle: 38 };

function giftBox(colour: string): SkeletonRecipe {
  const body = picture(72, 54, at(36, 53, 0.68, giftBody(colour)));
  const lid = picture(84, 48, at(42, 47, 0.68, giftLid(colour)));
  return {
    parts: [
      part("light", light, { y: 40, hidden: true }),
      part("box", null, {}, part("body", body, { y: 26 }), part("lid", lid, { y: 62 })),
    ],
    animations: {
      lihe_01: clip(2, breathe("box", 0.02)),
      lihe_04: clip(0.9, hop("box", 12), swing("lid", 6, 2), pulse("light", 0.15)),
      lihe_02: clip(0.45, go("lid", lidAside, "backOut"), pulse("light", 0.5), breathe("box", 0.15)),
      lihe_03: clip(0.1, keys("lid", { x: [[0, lidAside.x]], y: [[0, lidAside.y]], angle: [[0, lidAside.angle]] })),
    },
  };
}

export default {
  "spine/guild/signBox1": giftBox("#66cf4f"),
  "spine/guild/signBox2": giftBox("#4fb4f5"),
  "spine/guild/signBox3": giftBox("#b27cf2"),
} satisfies Skeletons;
