import type { Clip, Key } from "../animation/motion.ts";
import type { Part, SkeletonData } from "../animation/skeletonModel.ts";

/**
 * Placeholders for missing art: a plain box of a likely size, and a short squash in place of any animation, so that end
 * callbacks still fire.
 */

const sizes: [kind: RegExp, width: number, height: number][] = [
  [/role|person|pet_child/i, 70, 110],
  [/pet|boss|octopus/i, 130, 150],
  [/title|ribbon|label/i, 320, 90],
  [/btn|button|icon/i, 90, 90],
];

const lengths: [kind: RegExp, seconds: number][] = [
  [/run|jump|click|hit|hurt|fire|shoot/i, 0.4],
  [/idle|free|wait|loop|walk/i, 1.2],
  [/open|show|start|close|hide|end/i, 0.8],
  [/win|lose|success|up(grade)?\d*$|unlock/i, 1.6],
];

/** A pale colour that is always the same for a name. */
function colourOf(name: string) {
  let sum = 0;
  for (const sign of name) sum = (sum * 31 + sign.charCodeAt(0)) % 4096;
  return [8, 4, 0].reduce((colour, shift) => colour * 256 + 128 + ((sum >> shift) & 15) * 7, 0);
}

export function standInFigure(path: string): SkeletonData {
  const [, width, height] = sizes.find(([kind]) => kind.test(path)) ?? ["", 110, 110];
  return {
    parts: [
      { name: "figure" },
      { name: "box", parent: 0, picture: "box", anchor: [0.5, 0], scaleX: width, scaleY: height },
    ],
    color: colourOf(path),
    box: { x: -width / 2, y: 0, width, height },
    animations: {},
  };
}

export function standInClip(name: string, parts: Part[]): Clip<string> {
  const [, length] = lengths.find(([kind]) => kind.test(name)) ?? ["", 1];
  const scaleY: Key[] = [
    [0, 1],
    [length * 0.3, 0.9, "sineInOut"],
    [length * 0.65, 1.06, "sineInOut"],
    [length, 1, "sineInOut"],
  ];
  const roots = parts.filter(({ parent }) => parent === undefined);
  return { length, moves: Object.fromEntries(roots.map((root) => [root.name, { scaleY }])) };
}
