import {
  down,
  edgeOf,
  ellipse,
  type IconLook,
  type Pictures,
  path,
  picture,
  place,
  shade,
  starPath,
  text,
} from "../../draw/index.ts";
import { qualityColours } from "../../pets/littleQualities.ts";

const animals: Record<number, [icon: string, look?: IconLook]> = {
  101: ["front-facing-baby-chick"],
  102: ["bird", { hue: 28, saturate: 0.6 }],
  103: ["hamster"],
  104: ["snail"],
  105: ["frog"],
  201: ["rabbit"],
  202: ["hedgehog"],
  203: ["chipmunk"],
  204: ["parrot"],
  205: ["turtle"],
  301: ["raccoon"],
  302: ["penguin"],
  303: ["fox"],
  304: ["koala"],
  305: ["otter"],
  401: ["panda"],
  402: ["llama"],
  403: ["seal"],
  404: ["owl"],
  405: ["flamingo"],
  501: ["leopard", { hue: 215, saturate: 0.25, lighten: 0.14 }],
  502: ["lion"],
  503: ["deer", { saturate: 0.3, lighten: 0.24 }],
  504: ["peacock"],
  505: ["swan"],
  601: ["dragon", { turn: 25 }],
  602: ["phoenix-bird"],
  603: ["unicorn"],
};

const colourOf = (quality: number) => qualityColours[quality - 1] ?? "#ffc53d";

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
  const shell = "M60 10C84 10 98 52 96 70C94 92 78 102 60 102C42 102 26 92 24 70C22 52 36 10 60 10Z";
  return onCushion(
    quality,
    path(shell, { fill: down("#ffffff", shade(colour, 0.12)), stroke: edgeOf(colour), strokeWidth: 4 }) +
      text("?", 60, 82, { size: 56, fill: "#fff", outline: edgeOf(colour), outlineWidth: 9 }),
  );
}

const littlePets = Object.entries(animals).flatMap(([id, [name, look]]) => {
  const drawn = (flip: boolean) => onCushion(Math.floor(Number(id) / 100), place(name, 60, 56, 94, { ...look, flip }));
  // The second one faces the other way: it stands on the player's side of a battle.
  return [
    [`image/comIcon/comIcon_littlePet${id}`, drawn(false)],
    [`image/miniGames/petLittlePet/comIcon_littlePet${id}1`, drawn(true)],
  ];
});

export default {
  ...Object.fromEntries(littlePets),
  ...Object.fromEntries(
    qualityColours.map((_, index) => [`image/comIcon/comIcon_randomLittlePet${index + 1}`, egg(index + 1)]),
  ),
  "image/comIcon/comIcon_randomLittlePetAll": egg(0),
} satisfies Pictures;
