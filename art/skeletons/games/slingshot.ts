import { circle, colours, down, ellipse, icon, path, picture, rimmed, starPath, stroke } from "../../draw/index.ts";
import {
  breathe,
  clip,
  during,
  fadeOut,
  keys,
  part,
  pieces,
  pop,
  type Skeletons,
  swing,
  toss,
} from "../../rig/index.ts";

const feathers = rimmed(down("#ffe566", "#ffc22e"), 4, "#d98e12");
const eye = (x: number) => circle(x, 54, 8, { fill: "#4a2a10" }) + circle(x + 2, 51, 3, { fill: "#ffffff" });
const cheek = (x: number) => ellipse(x, 71, 9, 6, { fill: colours.pink, opacity: 0.75 });

const body = picture(
  110,
  116,
  [
    stroke("M55 20Q50 8 42 7M56 20Q58 6 67 5", "#f0a51c", 6),
    circle(55, 65, 47, feathers),
    ellipse(55, 90, 28, 18, { fill: "#fff6c4" }),
    eye(38),
    eye(72),
    cheek(25),
    cheek(85),
    path("M45 64L55 58L65 64L55 75Z", rimmed(colours.orange, 3, "#c4551a")),
  ].join(""),
);
const wing = picture(40, 30, ellipse(20, 15, 17, 11, feathers));

const flash = picture(170, 170, path(starPath(85, 85, 78, 9, 0.55), rimmed("#fff3a8", 7, "#ffffff")));
const bits = (name: string, count: number) =>
  pieces(count, (index) => ({ name: `${name}${index}`, x: 220 * (index / (count - 1) - 0.5) }));
const [stars, plumes] = [bits("star", 7), bits("feather", 4)];
const scatter = (list: typeof stars, height: number) =>
  list.flatMap(({ name, x }, index) => [
    toss(name, x, height * (1 + (index % 3) * 0.4), 60, 0.5),
    during(0.35, 0.6, fadeOut(name)),
  ]);

const flap = (degrees: number, times: number) => [
  swing("leftWing", degrees, times),
  swing("rightWing", -degrees, times),
];

export default {
  "spine/slingshot/bird": {
    parts: [
      part(
        "bird",
        null,
        {},
        part("leftWing", wing, { x: -38, y: -8, anchor: [0.9, 0.5] }),
        part("rightWing", wing, { x: 38, y: -8, anchor: [0.1, 0.5] }),
        part("body", body),
      ),
    ],
    animations: {
      idle: clip(1.6, breathe("bird"), ...flap(10, 1)),
      ready: clip(0.3, swing("bird", 4), ...flap(24, 2)),
      shoot: clip(
        0.8,
        keys("bird", {
          scaleY: [
            [0, 1.25],
            [1, 1],
          ],
        }),
        ...flap(40, 5),
      ),
    },
  },
  "spine/slingshot/boom": {
    parts: [
      part("flash", flash, { hidden: true }),
      part("puff", icon("cloud", 90), { hidden: true }),
      ...stars.map(({ name }) => part(name, icon("star", 36), { hidden: true })),
      ...plumes.map(({ name }) => part(name, icon("feather", 36, { hue: 48, saturate: 3 }), { hidden: true })),
    ],
    animations: {
      hit: clip(0.6, during(0, 0.15, pop("flash")), during(0.15, 0.4, fadeOut("flash")), ...scatter(stars, 70)),
      miss: clip(0.6, during(0, 0.2, pop("puff")), during(0.25, 0.6, fadeOut("puff")), ...scatter(plumes, 30)),
    },
  },
} satisfies Skeletons;
