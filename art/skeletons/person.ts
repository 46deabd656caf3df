/*
 * Describes a person who stands, walks, sits and cheers, and dresses that one skeleton in fourteen
 * skins. Each look becomes a skin under its own number, and the figure itself is built with skin
 * 1. The clips address parts of the figure by name, and the views from behind swap "head" for
 * "nape".
 */
import { picture, shadow } from "../draw/index.ts";
import {
  bob,
  breathe,
  clip,
  dress,
  during,
  hide,
  hop,
  keys,
  type Look,
  part,
  person,
  type Skeletons,
  show,
  swing,
} from "../rig/index.ts";

/** The looks of visitors; 11 to 14 are the special ones. */
const looks: Record<string, Look> = {
  1: { head: "boy-medium-light", hair: "#e3bd68", shirt: "#ff7a59", trousers: "#41628f" },
  2: { head: "girl-light", hair: "#37302f", shirt: "#8e6bff", trousers: "#6b4a8e" },
  3: { head: "woman-red-hair-light", hair: "#d9662b", shirt: "#43c463", trousers: "#2f7f77" },
  4: { head: "man-beard-light", hair: "#2f2a2a", shirt: "#4f8cff", trousers: "#5b4636" },
  5: { head: "old-woman-medium-light", hair: "#a9a6ab", shirt: "#ff8fc0", trousers: "#8a5a86" },
  6: { head: "woman-curly-hair-medium-dark", hair: "#2b1c29", shirt: "#ffc23d", trousers: "#b2542e" },
  7: { head: "boy-medium-dark", hair: "#4c3535", shirt: "#3fc7c0", trousers: "#3d4f78" },
  8: { head: "old-man-light", hair: "#a8a4a6", shirt: "#7fa65a", trousers: "#6d5845" },
  9: { head: "person-red-hair-light", hair: "#e2702f", shirt: "#5ab7f2", trousers: "#41628f" },
  10: { head: "girl-medium", hair: "#4a3430", shirt: "#ff6b7d", trousers: "#7c4a5c" },
  11: { head: "cowboy-hat-face", hair: "#8a5a3f", shirt: "#e25b3d", trousers: "#3d5a8e" },
  12: { head: "robot", hair: "#b9a6d9", shirt: "#c9b8ea", trousers: "#7a68a3" },
  13: { head: "panda", hair: "#d9d0ee", shirt: "#ff9c3c", trousers: "#5f5a86" },
  14: { head: "clown-face", hair: "#ff4a6e", shirt: "#ffd13d", trousers: "#3fa4f0" },
};

/**
 * Object keys are strings, so the skins are named "1" to "14"; skins[1] below finds the first one
 * all the same.
 */
const skins = Object.fromEntries(Object.entries(looks).map(([name, look]) => [name, dress(look)]));
/**
 * One stride of 0.6 seconds, the length of both walking clips. The left leg lifts in the first
 * half and the right one in the second, while the two swing in opposite directions. The windows
 * are in seconds, so a clip of another length would put the lifts out of step with the swing.
 */
const step = [
  during(0, 0.3, bob("legL", 8)),
  during(0.3, 0.6, bob("legR", 8)),
  swing("legL", -18),
  swing("legR", 18),
  bob("upper", 4, 2),
  swing("upper", 3),
];
/** Whoever walks looks where they go. */
const look = (part: string, x: number) => keys(part, { x: [[0, x]] });
/**
 * For sitting, both legs shrink to 0.6 of their height and turn apart, the left by -16 and the
 * right by 16, while the figure drops by 8.
 */
const bent = { scaleY: 0.6, angle: 16 };

export default {
  "spine/person": {
    parts: [part("shadow", picture(50, 16, shadow(25, 8, 48, 15)), { y: 1 }), person(skins[1]!)],
    skins,
    animations: {
      idle: clip(1.8, breathe("upper", 0.035)),
      idle_back: clip(1.8, breathe("upper", 0.035), show("nape"), hide("head")),
      /** Down the screen and to the left; mirrored, to the right. */
      walk_front: clip(0.6, ...step, look("head", -5)),
      /** Up the screen and to the right. */
      walk_back: clip(0.6, ...step, look("nape", 5), show("nape"), hide("head")),
      sit: clip(
        2,
        breathe("upper", 0.03),
        keys("figure", { y: [[0, -8]] }),
        keys("legL", { scaleY: [[0, bent.scaleY]], angle: [[0, -bent.angle]] }),
        keys("legR", { scaleY: [[0, bent.scaleY]], angle: [[0, bent.angle]] }),
      ),
      cheer: clip(0.7, hop("figure", 26), swing("arms", 6, 2), show("arms"), hide("body")),
    },
  },
} satisfies Skeletons;
