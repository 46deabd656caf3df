import { badge, grades } from "../../battle/badges.ts";
import {
  box,
  circle,
  colours,
  down,
  ellipse,
  icon,
  numbered,
  outwards,
  type Picture,
  type Pictures,
  path,
  picture,
  place,
  rimmed,
  shade,
  standing,
  standingDisc,
  starPath,
  text,
} from "../../draw/index.ts";
import { breeds } from "../../pets/breeds.ts";
import { happyEyes, sadEyes } from "../../pets/head.ts";
import { face as dogFace, mascot } from "../../pets/portrait.ts";

const root = "image/miniGames/petSmash/";

const cloud = (x: number, y: number, size: number) =>
  `<g opacity="0.55">${[
    ellipse(x, y, size, size * 0.3, { fill: "#fff" }),
    circle(x - size * 0.3, y - size * 0.2, size * 0.34, { fill: "#fff" }),
    circle(x + size * 0.22, y - size * 0.26, size * 0.44, { fill: "#fff" }),
  ].join("")}</g>`;

const sky = [
  box(0, 0, 375, 750, 0, { fill: down("#3d9df0", "#7fdcf7", "#c9f3ff") }),
  cloud(40, 150, 60),
  cloud(340, 250, 50),
  cloud(70, 400, 46),
  cloud(320, 600, 70),
  cloud(50, 700, 80),
].join("");

/** A floating arena with a ring in its side's colour. */
const island = (ring: string) =>
  picture(
    720,
    380,
    [
      path(
        "M14 140Q40 250 150 280L210 330L280 310L360 374L440 316L510 336L580 274Q690 240 706 140Z",
        rimmed(down("#d99a5b", "#9c6238"), 8),
      ),
      ellipse(360, 146, 354, 128, { fill: "#58b542" }),
      ellipse(360, 130, 354, 126, { fill: down("#b3ea6e", "#86d654") }),
      ellipse(360, 130, 310, 102, { fill: "#ffe9b3", stroke: ring, strokeWidth: 10 }),
      ellipse(360, 130, 170, 54, { fill: "none", stroke: "#fff", strokeWidth: 6, opacity: 0.7 }),
      place("tulip", 30, 104, 44),
      place("blossom", 690, 120, 38),
    ].join(""),
  );

const ribbon = (colour: string) =>
  picture(96, 72, standing(0, 0, 96, 72, { colour, radius: 30, border: 4, lift: 6 }), { slice: 34 });

const star = (fill: string, rim: string) =>
  picture(72, 72, path(starPath(36, 38, 29), rimmed(rim, 11)) + path(starPath(36, 38, 28), rimmed(fill, 3)));

const attributes = [
  ["flexed-biceps", "#ff7a66"],
  ["running-shoe", "#ffd866"],
  ["light-bulb", "#4fb4f5"],
] as const;

/** Two faces each for endurance, intelligence and astuteness. */
const faces = [0, 0, 2, 2, 1, 1].map((index) => attributes[index]!);

const face = ([name, colour]: (typeof faces)[number], number: number) =>
  picture(
    150,
    156,
    standing(0, 0, 150, 156, { colour, radius: 34, border: 10 }) + place(name, 75, 74, 96, { flip: number % 2 === 0 }),
  );

const card = (colour: string, content: string) =>
  picture(
    190,
    240,
    standing(0, 0, 190, 240, { colour, radius: 30 }) +
      path(starPath(95, 114, 80, 12, 0.7), { fill: "#fff", opacity: 0.3 }) +
      content,
  );

const buttons = {
  rank: "trophy",
  reward: "wrapped-gift",
  rules: "open-book",
  task: "clipboard",
  peak: "crown",
  gift: "shopping-bags",
  history: "scroll",
  pass: "military-medal",
};

const moody = (eyes: Picture) => (species: number) =>
  picture(88, 88, dogFace(breeds[species]!, 44, 50, 84, { eyes1: eyes }));

export default {
  [`${root}image/sky`]: picture(375, 750, sky, { alone: true }),
  [`${root}image/island_own`]: island(colours.blue),
  [`${root}image/island_other`]: island(colours.pink),
  [`${root}image/main/team`]: picture(80, 80, mascot(40, 42, 76)),
  [`${root}image/star`]: star(down("#fff08a", "#ffb62e"), "#fff"),
  [`${root}image/star_empty`]: star("#4d7ea8", "#d6ecfa"),
  [`${root}image/slot`]: picture(
    110,
    122,
    box(2, 2, 106, 118, 24, { fill: colours.field, stroke: colours.rowEdge, strokeWidth: 4 }),
  ),
  [`${root}image/battle/ribbon`]: ribbon(colours.purple),
  [`${root}image/battle/fist`]: icon("oncoming-fist", 150),
  [`${root}image/battle/glow`]: picture(128, 128, circle(64, 64, 64, { fill: outwards("#fff7b0ff", "#ffe14d00") })),
  [`${root}image/battle/boxOpen_0`]: card(
    colours.purple,
    place("wrapped-gift", 95, 104, 124) +
      text("?", 95, 208, { size: 52, fill: "#fff", outline: shade(colours.purple, -0.3) }),
  ),
  [`${root}image/battle/boxOpen_1`]: card(colours.yellow, ""),
  ...numbered(`${root}badge/icon_badge`, grades, (_, grade) => badge(grade - 1)),
  ...numbered(`${root}image/open/title_badge`, grades, ([colour]) => ribbon(colour)),
  ...numbered(`${root}dice/shaizi`, faces, face),
  ...numbered(`${root}image/battle/icon_`, attributes, ([name, colour]) =>
    picture(104, 110, standingDisc(52, 52, 50, colour) + place(name, 52, 52, 64)),
  ),
  ...numbered(`${root}image/battle/expression1_`, [10020, 10010, 10040], moody(happyEyes)),
  ...numbered(`${root}image/battle/expression2_`, [10020, 10010, 10050], moody(sadEyes)),
  ...Object.fromEntries(Object.entries(buttons).map(([key, name]) => [`${root}image/main/${key}`, icon(name, 80)])),
} satisfies Pictures;
