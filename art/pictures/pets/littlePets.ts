/*
 * Draws every little pet on a cushion in the colour of its quality, and an egg with a question
 * mark for each random one. The number of a pet carries its quality in the hundreds, and that one
 * digit leads to the cushion, its colour and the glitter. Pets and eggs both pass through the same
 * cushion function, so they share the 120 by 120 picture and the same ground.
 */
import { down, edgeOf, ellipse, group, type Pictures, path, picture, shade, starPath, text } from "../../draw/index.ts";
import * as beasts from "../../pets/beasts.ts";
import * as birds from "../../pets/birds.ts";
import * as crawlers from "../../pets/crawlers.ts";
import { qualityColours } from "../../pets/littleQualities.ts";
import { sitting } from "../../pets/portrait.ts";

/** By the number of the pet; its first digit is the quality. */
const animals: Record<number, string> = {
  101: birds.chick,
  102: birds.sparrow,
  103: sitting(beasts.hamster),
  104: crawlers.snail,
  105: crawlers.frog,
  201: sitting(beasts.rabbit),
  202: sitting(beasts.hedgehog),
  203: sitting(beasts.squirrel),
  204: birds.parrot,
  205: crawlers.turtle,
  301: sitting(beasts.raccoon),
  302: birds.penguin,
  303: sitting(beasts.fox),
  304: sitting(beasts.koala),
  305: sitting(beasts.otter),
  401: sitting(beasts.panda),
  402: sitting(beasts.llama),
  403: sitting(beasts.seal),
  404: birds.owl,
  405: birds.flamingo,
  501: sitting(beasts.leopard),
  502: sitting(beasts.lion),
  503: sitting(beasts.deer),
  504: birds.peacock,
  505: birds.crane,
  601: sitting(beasts.dragon),
  602: birds.phoenix,
  603: sitting(beasts.kirin),
};

/**
 * Qualities count from 1 and the list from 0. Quality 0 therefore finds nothing and gets the
 * yellow, which the egg for all qualities relies on.
 */
const colourOf = (quality: number) => qualityColours[quality - 1] ?? "#ffc53d";

/**
 * Each entry is x, y and size. The stars keep near the sides, and the outline in the quality's
 * colour sets the white apart from a pale background.
 */
const glitter = (colour: string) =>
  [
    [14, 26, 10],
    [106, 18, 8],
    [108, 72, 7],
  ]
    .map(([x = 0, y = 0, size = 0]) =>
      path(starPath(x, y, size, 4, 0.35), { fill: "#fff", stroke: colour, strokeWidth: 2 }),
    )
    .join("");

/** A little pet sits on a cushion in the colour of its quality. */
function onCushion(quality: number, drawing: string) {
  // The darker ellipse sits 5 lower than the cushion and shows as its thickness. The drawing comes
  // after both, and only qualities above 4 get glitter over it.
  const colour = colourOf(quality);
  return picture(
    120,
    120,
    ellipse(60, 103, 50, 16, { fill: edgeOf(colour) }) +
      ellipse(60, 98, 48, 15, { fill: down(shade(colour, 0.2), colour), stroke: "#fff", strokeWidth: 3 }) +
      drawing +
      (quality > 4 ? glitter(colour) : ""),
  );
}

function egg(quality: number) {
  const colour = colourOf(quality);
  // The shell ends at y 102, a little below the middle of the cushion at 98, so the egg seems to
  // rest on it.
  const shell = "M60 10C84 10 98 52 96 70C94 92 78 102 60 102C42 102 26 92 24 70C22 52 36 10 60 10Z";
  return onCushion(
    quality,
    path(shell, { fill: down("#ffffff", shade(colour, 0.12)), stroke: edgeOf(colour), strokeWidth: 4 }) +
      text("?", 60, 82, { size: 56, fill: "#fff", outline: edgeOf(colour), outlineWidth: 9 }),
  );
}

/** Those with long ears, antlers or wide feathers are drawn smaller than the others, to fit. */
const sizes: Record<string, number> = { 201: 0.46, 503: 0.47, 504: 0.43, 601: 0.47, 602: 0.43, 603: 0.49 };

const littlePets = Object.entries(animals).flatMap(([id, animal]) => {
  // Numbers missing from the table of sizes get 0.52.
  const size = sizes[id] ?? 0.52;
  // Scaling happens before the shift, so the pet's own origin lands on the cushion at 60, 100 and
  // a side of -1 mirrors it in place. The quality is the hundreds digit: 504 / 100 rounds down to
  // 5. In the second path a 1 follows the number, which makes 5041.
  const drawn = (side: 1 | -1) =>
    onCushion(
      Math.floor(Number(id) / 100),
      group({ transform: `translate(60 100) scale(${side * size} ${size})` }, animal),
    );
  // The second one faces the other way: it stands on the player's side of a battle.
  return [
    [`image/comIcon/comIcon_littlePet${id}`, drawn(1)],
    [`image/miniGames/petLittlePet/comIcon_littlePet${id}1`, drawn(-1)],
  ];
});

/**
 * One egg for each quality, numbered from 1, and one more for a pet of any quality.
 */
export default {
  ...Object.fromEntries(littlePets),
  ...Object.fromEntries(
    qualityColours.map((_, index) => [`image/comIcon/comIcon_randomLittlePet${index + 1}`, egg(index + 1)]),
  ),
  "image/comIcon/comIcon_randomLittlePetAll": egg(0),
} satisfies Pictures;
