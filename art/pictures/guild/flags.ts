/*
 * Draws twelve guild flags and, for each of five posts, a coloured badge and a plain sign. A
 * flag's number is its place in the list, while a post's number is written out in its row. All
 * pictures are collected as pairs of path and picture and turned into one record at the end.
 */
import { box, circle, down, icon, type Pictures, path, picture, place, rimmed, shade } from "../../draw/index.ts";

/**
 * All cuts begin with the same top edge, from 42 to 198 at y 40, because the rod covers that edge
 * down to y 42. Only the lower end differs: notched, pointed or rounded.
 */
const cuts = [
  "M42 40H198V212L120 178L42 212Z",
  "M42 40H198V166L120 218L42 166Z",
  "M42 40H198V140Q198 200 120 220Q42 200 42 140Z",
];

/**
 * The row's position sets both the number in the path and the cut, so inserting a row in the
 * middle changes every flag after it.
 */
const flags = [
  ["#3fb0f0", "sailboat"],
  ["#ff6a55", "fire"],
  ["#62c94c", "four-leaf-clover"],
  ["#7b68e0", "glowing-star"],
  ["#2a7fc9", "spouting-whale"],
  ["#ffb63c", "palm-tree"],
  ["#ff86b3", "cherry-blossom"],
  ["#d8434f", "crown"],
  ["#2fc4b2", "anchor"],
  ["#57a84a", "sunflower"],
  ["#b07bf0", "cat-face"],
  ["#ff8a3c", "gem-stone"],
] as const;

/**
 * The same outline is painted three times: a shaded copy 7 lower as the edge, a white one with a
 * wide rim, then the cloth with a narrow rim, so white stays visible around it. The rod and its
 * knobs come last to hide the top of the cloth.
 */
function flag(colour: string, emblem: string, cut: string) {
  // The flag's own colour is the middle stop, shaded by the same 0.08 in either direction.
  const cloth = down(shade(colour, 0.08), colour, shade(colour, -0.08));
  return picture(
    240,
    240,
    path(cut, { ...rimmed(shade(colour, -0.24), 20), transform: "translate(0 7)" }) +
      path(cut, rimmed("#ffffff", 20)) +
      path(cut, rimmed(cloth, 6)) +
      circle(120, 114, 56, { fill: "#ffffff", opacity: 0.35 }) +
      place(emblem, 120, 112, 98) +
      box(18, 18, 204, 24, 12, { fill: down("#ffe28a", "#e59a22"), stroke: "#a3620a", strokeWidth: 3 }) +
      [20, 220]
        .map((x) => circle(x, 30, 16, { fill: down("#fff0a0", "#f0a01e"), stroke: "#a3620a", strokeWidth: 3 }))
        .join(""),
  );
}

/**
 * Numbers are explicit because they are not a plain sequence: the last row gives guild_position_-1
 * and post_sign_-1.
 */
const posts = [
  [1, "#ff7250", "crown"],
  [2, "#45b0ea", "gem-stone"],
  [3, "#b27cf2", "star"],
  [4, "#f0bc45", "seedling"],
  [-1, "#b5b0a6", "door"],
] as const;

/**
 * The pill starts at x 10 and the sign is centred at 19 with a size of 34, so the sign overhangs
 * the pill's left end.
 */
const postBadge = (colour: string, sign: string) =>
  picture(
    124,
    36,
    box(10, 2, 112, 32, 16, { fill: colour, stroke: shade(colour, -0.16), strokeWidth: 3 }) + place(sign, 19, 17, 34),
  );

/**
 * The remainder is always a valid index of cuts, which is what the non-null assertion relies on.
 * Index 4, for instance, gives guild_logo_4 with the second cut, since 4 % 3 = 1.
 */
export default Object.fromEntries([
  ...flags.map(([colour, emblem], index) => [
    `image/guild/merge/guild_logo_${index}`,
    flag(colour, emblem, cuts[index % cuts.length]!),
  ]),
  ...posts.map(([post, colour, sign]) => [`image/guild/merge/guild_position_${post}`, postBadge(colour, sign)]),
  ...posts.map(([post, , sign]) => [`image/guild/post_sign_${post}`, icon(sign, 72)]),
]) satisfies Pictures;
