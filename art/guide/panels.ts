import { box, circle, down, element, ellipse, group, outwards, path, picture, place, stroke } from "../draw/index.ts";

const width = 660;

/** A picture of the story in its white frame. */
function panel(id: string, height: number, sky: string, ...things: string[]) {
  const inside = (fill: string) => box(10, 10, width - 20, height - 20, 30, { fill });
  const clip = element("clipPath", { id }, inside("#000"));
  const frame = box(0, 0, width, height, 40, { fill: "#ffffff" });
  // Icons stay unclipped: the renderer cannot clip their filters.
  const clipped = things.map((thing) => (thing.includes("<svg") ? thing : group({ clipPath: `url(#${id})` }, thing)));
  return picture(width, height, frame + clip + inside(sky) + clipped.join(""));
}

const day = down("#5cc6f5", "#d8f6ff");
const hill = (y: number, fill: string) => path(`M0 ${y + 30}Q330 ${y - 50} 660 ${y + 30}V800H0Z`, { fill });
const sea = (y: number, from: string, to: string) =>
  box(0, y, width, 800 - y, 0, { fill: down(from, to) }) +
  [0, 1, 2, 3, 4, 5, 6]
    .map((index) => `M${30 + ((index * 233) % 560)} ${y + 26 + index * 19}q14 -12 28 0t28 0`)
    .map((wave) => stroke(wave, "#ffffff", 5, { opacity: 0.45 }))
    .join("");
const isle = (x: number, y: number, radius: number, sand: string, grass: string) =>
  ellipse(x, y + 10, radius, radius / 4.5, { fill: sand }) +
  ellipse(x, y, radius * 0.88, radius / 5.5, { fill: grass });

export const campus = panel(
  "campus",
  720,
  day,
  place("cloud", 110, 120, 150),
  place("cloud", 560, 170, 120),
  hill(430, down("#a8e063", "#4fae45")),
  place("school", 330, 290, 340),
  place("deciduous-tree", 100, 370, 180),
  place("deciduous-tree", 560, 370, 180),
  path("M290 440H370L520 720H140Z", { fill: "#f7e3b5" }),
);

export const freedom = panel(
  "freedom",
  440,
  down("#8fd8ff", "#fff1cf"),
  place("rainbow", 520, 260, 250),
  place("cloud", 110, 110, 140),
  hill(350, down("#a8e063", "#4fae45")),
  place("tulip", 420, 380, 64),
  place("sunflower", 590, 380, 76),
  place("luggage", 290, 350, 110),
);

export const voyage = panel(
  "voyage",
  440,
  day,
  place("sun", 90, 86, 110),
  place("cloud", 360, 80, 120),
  sea(240, "#7fe3f5", "#1380c0"),
  isle(560, 246, 120, "#ffe3a3", "#8ed45a"),
  place("ferris-wheel", 580, 180, 130),
  place("house-with-garden", 510, 214, 76),
);

const gloom = { saturate: 0.35, lighten: -0.2 };

export const storm = panel(
  "storm",
  560,
  down("#232a4d", "#5b6591"),
  sea(390, "#3c5f8a", "#101f40"),
  isle(330, 430, 290, "#8d8468", "#4c7050"),
  place("ferris-wheel", 470, 320, 210, gloom),
  place("hotel", 290, 340, 200, { lighten: -0.12 }),
  place("house", 160, 386, 110, gloom),
);

const ruins = (look: typeof gloom) => [
  place("derelict-house", 150, 340, 230, { ...look, angle: -5 }),
  place("derelict-house", 520, 350, 190, { ...look, angle: 7, flip: true }),
  place("palm-tree", 604, 430, 120, { ...look, angle: -28 }),
  place("wood", 70, 520, 80, look),
  place("rock", 600, 520, 84, look),
];

export const aftermath = panel(
  "aftermath",
  720,
  down("#7d8aa5", "#cfd3d8"),
  place("cloud", 150, 110, 200, gloom),
  place("cloud", 500, 130, 230, gloom),
  hill(420, down("#97a072", "#5f6d48")),
  ...ruins({ saturate: 0.5, lighten: -0.08 }),
  ellipse(330, 680, 130, 18, { fill: "#9db4c6", opacity: 0.8 }),
);

export const dawn = panel(
  "dawn",
  720,
  down("#6cc4f2", "#ffe9b0", "#ffb36b"),
  circle(330, 330, 330, { fill: outwards("#fffbe0ff", "#fff2b000") }),
  place("sun", 330, 230, 250),
  hill(420, down("#a8e063", "#4fae45")),
  ...ruins({ saturate: 1, lighten: 0 }),
);

/** A holiday snapshot of one sight. */
export const snapshot = (sight: string, sky: string, ground: string) =>
  picture(
    300,
    340,
    box(0, 0, 300, 340, 18, { fill: "#fffdf5" }) +
      box(18, 18, 264, 250, 10, { fill: down(sky, "#fff6dc") }) +
      box(18, 206, 264, 62, 10, { fill: ground }) +
      place(sight, 150, 144, 200) +
      stroke("M40 304q16 -14 32 0t32 0t32 0t32 0", "#c9aa7c", 5) +
      place("red-heart", 252, 304, 42),
  );
