/*
 * Draws the small effects of the merge board and lists their clips by skeleton name. The pictures
 * are made once and shared: the sparkle serves three skeletons and the rays serve two. Where a
 * skeleton holds alternatives, such as the two clouds or the rays and the side sparkles, each clip
 * hides what it does not use.
 */
import { circle, colours, down, icon, outwards, path, picture, starPath, stroke } from "../../draw/index.ts";
import { bob, clip, fadeOut, go, hide, part, pieces, pulse, type Skeletons, spin } from "../../rig/index.ts";

const sparkle = picture(
  24,
  24,
  path(starPath(12, 12, 11, 4, 0.35), { fill: "#fff7b8", stroke: colours.yellow, strokeWidth: 1 }),
);
const rays = picture(
  110,
  110,
  path(starPath(55, 55, 54, 10, 0.55), { fill: outwards("#ffe66bff", "#ffe66bcc", "#ffe66b33") }),
);
const puff = picture(36, 36, circle(18, 18, 17, { fill: "#ffffff" }));
const corners = picture(
  108,
  108,
  stroke(
    "M6 30V18Q6 6 18 6H30M78 6H90Q102 6 102 18V30M102 78V90Q102 102 90 102H78M30 102H18Q6 102 6 90V78",
    colours.orange,
    7,
  ),
);

/** A cloud that covers two rows of this width. */
function cloud(width: number) {
  // Gives 3 lumps for a width of 196 and 4 for 294. It must stay at 2 or more, because the spacing
  // below divides by across - 1.
  const across = Math.round(width / 66);
  // The three rows share their x values: 52, 103 and 154 for width 196, which leaves 52 on either
  // side in the 206 wide picture. The middle row has radius 51; in the outer rows even lumps get
  // 46 and odd ones 51. The + 1 keeps the left side of % from going negative in the row at -48.
  const lumps = [-48, 0, 48].flatMap((y) =>
    pieces(across, (index) => ({
      x: 52 + (index * (width - 94)) / (across - 1),
      y: 102 + y,
      r: y ? 46 + ((index + y / 48 + 1) % 2) * 5 : 51,
    })),
  );
  // The blue copy lies 7 lower and is drawn first, so only its lower rim shows under the white
  // one.
  const layer = (drop: number, fill: string) => lumps.map(({ x, y, r }) => circle(x, y + drop, r, { fill })).join("");
  return picture(width + 10, 212, layer(7, "#b5dcf5") + layer(0, down("#ffffff", "#f0f9ff")));
}

const lifting = (name: string, other: string) => clip(1, hide(other), go(name, { y: 60 }), fadeOut(name));
const twinkle = (name: string, times: number) => pulse(name, 0.6, times);
/**
 * Six steps of 1.05 radians make 6.3, close to a full turn, so six pieces spread evenly over an
 * ellipse. Index 0 lands at (46, 0).
 */
const around = (index: number) => ({ x: Math.cos(index * 1.05) * 46, y: Math.sin(index * 1.05) * 40 });

export default {
  "spine/merge/cloud": {
    parts: [part("narrow", cloud(196)), part("wide", cloud(294))],
    animations: {
      cloud1_1: clip(3, hide("wide"), bob("narrow", 3)),
      cloud1_2: lifting("narrow", "wide"),
      cloud2_1: clip(3.4, hide("narrow"), bob("wide", 3)),
      cloud2_2: lifting("wide", "narrow"),
    },
  },
  "spine/merge/select": {
    parts: [part("corners", corners)],
    animations: { animation: clip(1, pulse("corners", 0.05)) },
  },
  "spine/merge/heart": {
    parts: [part("heart", icon("red-heart", 42))],
    animations: { animation: clip(0.9, pulse("heart")) },
  },
  "spine/merge/glow": {
    parts: [part("bolt", icon("high-voltage", 30), { x: 32, y: -30 }), part("sparkle", sparkle, { x: -30, y: 28 })],
    animations: { animation: clip(1.6, pulse("bolt"), twinkle("sparkle", 1)) },
  },
  "spine/merge/light": {
    parts: [part("rays", rays), part("left", sparkle, { x: -108, y: 30 }), part("right", sparkle, { x: 108, y: -24 })],
    animations: {
      chest: clip(8, hide("left", "right"), spin("rays")),
      order: clip(2, hide("rays"), twinkle("left", 2), twinkle("right", 3)),
    },
  },
  "spine/merge/levelUp": {
    parts: [part("rays", rays), ...pieces(6, (index) => part(`sparkle${index}`, sparkle))],
    animations: {
      animation: clip(0.9, spin("rays"), fadeOut("rays"), ...pieces(6, (index) => fadeOut(`sparkle${index}`))),
      show: clip(
        0.6,
        fadeOut("rays"),
        ...pieces(6, (index) => [go(`sparkle${index}`, around(index), "sineOut"), fadeOut(`sparkle${index}`)]).flat(),
      ),
    },
  },
  "spine/merge/smoke": {
    parts: pieces(6, (index) => part(`puff${index}`, puff)),
    animations: {
      animation: clip(
        0.5,
        ...pieces(6, (index) => [go(`puff${index}`, around(index), "sineOut"), fadeOut(`puff${index}`)]).flat(),
      ),
    },
  },
} satisfies Skeletons;
