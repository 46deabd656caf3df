import { box, circle, colours, down, ellipse, path, picture, place, shade, shadow, stroke } from "../../draw/index.ts";
import { bob, breathe, clip, during, flip, keys, part, type Skeletons, swing } from "../../rig/index.ts";

const skin = "#ffdcb8";
const hair = "#8a4a22";
const dress = "#35b6e8";
const straw = "#ffdf8a";
const ink = "#4a2a18";

const both = (draw: (side: number) => string) => draw(-1) + draw(1);

const legs = picture(
  110,
  76,
  both(
    (side) =>
      box(43 + side * 22, 0, 24, 62, 12, { fill: shade(skin, -0.04) }) +
      box(37 + side * 25, 50, 36, 24, 12, { fill: down(colours.red, shade(colours.red, -0.12)) }),
  ),
);

const body = picture(
  170,
  150,
  path("M55 8H115Q128 50 162 122Q85 162 8 122Q42 50 55 8Z", { fill: down(shade(dress, 0.1), shade(dress, -0.06)) }) +
    stroke("M14 116Q85 152 156 116", "#ffffff", 9) +
    path("M48 8H122L112 40L85 58L58 40Z", { fill: "#ffffff" }) +
    path("M85 50L62 40V68ZM85 50L108 40V68Z", {
      fill: colours.red,
      stroke: colours.red,
      strokeWidth: 6,
      strokeLinejoin: "round",
    }) +
    circle(85, 52, 8, { fill: shade(colours.red, -0.12) }) +
    circle(85, 82, 5, { fill: "#ffffff" }) +
    circle(85, 102, 5, { fill: "#ffffff" }),
);

const arm = picture(
  44,
  96,
  stroke("M22 20V76", skin, 22) + circle(22, 79, 15, { fill: skin }) + box(4, 2, 36, 38, 17, { fill: "#ffffff" }),
);

const clipboard = picture(84, 84, place("clipboard", 42, 42, 80));

const braid = picture(
  60,
  110,
  ellipse(30, 26, 23, 26, { fill: hair }) +
    path("M30 56C58 66 52 96 30 108C8 96 2 66 30 56Z", { fill: down(shade(hair, 0.06), shade(hair, -0.05)) }) +
    box(14, 48, 32, 14, 7, { fill: colours.yellow }),
);

const head = picture(
  220,
  190,
  ellipse(110, 92, 102, 88, { fill: shade(hair, -0.05) }) +
    both((side) => circle(110 + side * 86, 120, 15, { fill: shade(skin, -0.04) })) +
    ellipse(110, 110, 86, 76, { fill: down(shade(skin, 0.03), skin) }) +
    both((side) => ellipse(110 + side * 56, 140, 17, 10, { fill: "#ff8f8f", opacity: 0.6 })) +
    stroke("M108 133Q112 136 116 133", shade(skin, -0.2), 3) +
    path("M18 108C10 30 60 10 110 10S210 30 202 108Q170 92 152 60Q136 84 104 86Q112 72 110 62Q76 92 18 108Z", {
      fill: down(shade(hair, 0.1), hair),
    }),
);

const hat = picture(
  290,
  130,
  ellipse(145, 90, 142, 36, { fill: shade(straw, -0.16) }) +
    ellipse(145, 84, 142, 33, { fill: down(shade(straw, 0.06), straw) }) +
    path("M66 84C62 -18 228 -18 224 84Q145 108 66 84Z", { fill: down(shade(straw, 0.1), shade(straw, -0.06)) }) +
    path("M68 60Q145 84 222 60L224 84Q145 108 66 84Z", { fill: colours.red }) +
    stroke("M96 36Q110 20 134 18", "#ffffff", 7, { opacity: 0.6 }) +
    place("hibiscus", 214, 66, 72),
);

const openEyes = picture(
  130,
  50,
  both((side) => {
    const x = 65 + side * 37;
    return (
      ellipse(x, 26, 14, 19, { fill: down(ink, "#9a5a2a") }) +
      circle(x + 4, 18, 6, { fill: "#ffffff" }) +
      circle(x - 5, 34, 3, { fill: "#ffffff", opacity: 0.8 }) +
      stroke(`M${x + side * 10} 13l${side * 9} -5`, ink, 4)
    );
  }),
);

const smile = picture(50, 36, stroke("M10 10Q25 26 40 10", "#b8442f", 5));
const openMouth = picture(
  50,
  36,
  path("M8 7Q25 11 42 7C42 40 8 40 8 7Z", { fill: "#b8442f" }) + ellipse(25, 25, 9, 5, { fill: "#ff9a9a" }),
);

const blink = keys("eyes", {
  scaleY: [
    [0, 1],
    [0.5, 0.08],
    [1, 1],
  ],
});
const alive = [breathe("upper", 0.025), swing("head", 2.5), swing("braidL", 6), swing("braidR", 6)];

export default {
  /** The town hall's young secretary, who leads through the guides. Her feet stand at the origin. */
  "spine/guide/talker": {
    parts: [
      part("shadow", picture(190, 44, shadow(95, 22, 180, 40, colours.night)), { y: 4 }),
      part("legs", legs, { anchor: [0.5, 0] }),
      part(
        "upper",
        null,
        { y: 46 },
        part("armR", arm, { x: 38, y: 124, anchor: [0.5, 0.84], angle: 62 }),
        part("body", body, { anchor: [0.5, 0] }),
        part("clipboard", clipboard, { x: -58, y: 68, angle: 12 }),
        part("armL", arm, { x: -40, y: 124, anchor: [0.5, 0.84], angle: -32 }),
        part(
          "head",
          null,
          { y: 132 },
          part("braidL", braid, { x: -88, y: 66, anchor: [0.5, 0.9], angle: -14 }),
          part("braidR", braid, { x: 88, y: 66, anchor: [0.5, 0.9], angle: 14 }),
          part("face", head, { anchor: [0.5, 0] }),
          part("eyes", openEyes, { x: 2, y: 76 }),
          part("mouth", smile, { x: 2, y: 30 }),
          part("hat", hat, { x: -4, y: 186, angle: 6 }),
        ),
      ),
    ],
    animations: {
      animation: clip(2.8, ...alive, swing("armR", 5), during(1.9, 2.1, blink)),
      talk: clip(
        1.6,
        ...alive,
        bob("head", 4, 3),
        swing("armR", 20, 3),
        during(1.2, 1.4, blink),
        flip("mouth", ...Array.from({ length: 12 }, (_, beat) => (beat % 2 ? smile : openMouth))),
      ),
    },
  },
} satisfies Skeletons;
