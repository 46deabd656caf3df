/*
 * Draws hats and glasses as strings of vector drawing, placed on a head centred on 0, 0. Hats are
 * stacked from shaded pieces of felt, and the order of the pieces decides whether the brim passes
 * behind the crown or in front of it. Entries in both tables are called with a colour, and the
 * crown is the one that needs none. Trimmings such as bands, badges and gleams are added last
 * within their piece so that they stay visible.
 */
import { box, circle, colours, down, ellipse, inkOf, path, rimmed, shade, starPath, stroke } from "../draw/index.ts";
import { mirrored, outlined } from "../rig/pen.ts";

/** What is worn on the head, whose middle is at 0, 0. The crown of the hair lies at -74. */

const felt = (shape: string, colour: string, ...more: string[]) =>
  outlined(
    shape,
    down(shade(colour, 0.07), shade(colour, -0.05)),
    inkOf(colour),
    path("M-100 0C0 0 50 -40 40 -160H120V40H-100Z", { fill: inkOf(colour), opacity: 0.12 }),
    ...more,
  );
/**
 * White and partly transparent, so it lightens a hat of whatever colour.
 */
const gleam = (d: string) => stroke(d, "#fff", 6, { opacity: 0.45 });
/**
 * The star is centred on the hat and just its height varies: a larger negative y puts it further
 * up.
 */
const badge = (y: number) => path(starPath(0, y, 11), rimmed("#ffd23d", 3, "#a8690c"));

export const hats = {
  // The argument colours the ribbon; the straw itself is fixed. The brim goes first so that the
  // crown hides its middle. The sun hat builds on this one and adds a flower at 50, -52, whose
  // single petal is repeated in turns of 72 degrees, with the yellow centre covering where the
  // petals meet.
  straw: (ribbon: string) =>
    felt(
      "M-102 -34C-80 -64 80 -64 102 -34C84 -8 -84 -8 -102 -34Z",
      "#ffdc82",
      stroke("M-90 -32Q0 -62 90 -32", "#e0ab4c", 3),
    ) +
    felt(
      "M-58 -42C-62 -116 62 -116 58 -42Q0 -22 -58 -42Z",
      "#ffdc82",
      path("M-70 -64Q0 -40 70 -64V-30H-70Z", { fill: ribbon }),
      stroke("M-60 -62Q0 -40 60 -62", inkOf(ribbon), 3, { opacity: 0.6 }),
      gleam("M-38 -78Q-28 -92 -10 -95"),
    ),
  /** A straw hat with a flower. */
  sun: (ribbon: string): string =>
    hats.straw(ribbon) +
    [0, 72, 144, 216, 288]
      .map((turn) =>
        ellipse(0, -13, 9, 12, {
          fill: "#ff86b3",
          stroke: "#a83868",
          strokeWidth: 3,
          transform: `translate(50 -52) rotate(${turn})`,
        }),
      )
      .join("") +
    circle(50, -52, 7, { fill: "#ffd23d", stroke: "#a8690c", strokeWidth: 2.5 }),
  // The brim comes first, then the crown with a band darker than the felt by 0.2, and the star
  // last so that it lies over the band.
  cowboy: (colour: string) =>
    felt(
      "M-108 -58Q-96 -34 -60 -44Q0 -60 60 -44Q96 -34 108 -58C110 -18 50 -16 0 -20C-50 -16 -110 -18 -108 -58Z",
      colour,
    ) +
    felt(
      "M-52 -40C-58 -104 -36 -116 -18 -102Q0 -94 18 -102C36 -116 58 -104 52 -40Q0 -52 -52 -40Z",
      colour,
      path("M-70 -60Q0 -74 70 -60V-36H-70Z", { fill: shade(colour, -0.2) }),
      gleam("M-36 -78Q-34 -92 -28 -97"),
    ) +
    badge(-58),
  // Here the order is the reverse of a brimmed hat: the puffed top comes first, and the band then
  // covers its lower edge and the ends of the pleats.
  chef: (colour: string) =>
    felt(
      "M-48 -46C-92 -56 -84 -106 -46 -102C-34 -130 34 -130 46 -102C84 -106 92 -56 48 -46Z",
      colour,
      stroke("M-20 -56V-84M20 -56V-84", "#b9b3c4", 4),
    ) + felt("M-54 -58Q0 -70 54 -58L56 -32Q0 -46 -56 -32Z", colour),
  // The visor is drawn after the crown, so it appears to point towards the viewer. Being darker by
  // 0.1, it stands out from the crown.
  cap: (colour: string) =>
    felt("M-64 -30C-72 -98 72 -98 64 -30Q0 -52 -64 -30Z", colour, gleam("M-44 -60Q-34 -74 -18 -77")) +
    felt("M-60 -34Q0 -56 60 -34Q70 -18 50 -16Q0 -34 -50 -16Q-70 -18 -60 -34Z", shade(colour, -0.1)),
  /** Police, pilots, captains. */
  peaked: (colour: string) =>
    felt(
      "M-60 -50C-96 -76 -60 -110 0 -110C60 -110 96 -76 60 -50Q0 -66 -60 -50Z",
      colour,
      gleam("M-50 -84Q-36 -96 -16 -98"),
    ) +
    felt("M-60 -56Q0 -74 60 -56V-38Q0 -54 -60 -38Z", shade(colour, -0.12)) +
    outlined("M-56 -40Q0 -58 56 -40Q54 -22 40 -20Q0 -36 -40 -20Q-54 -22 -56 -40Z", "#3a3550", "#1d1a2c") +
    badge(-74),
  // The ridge is 20 wide and lighter than the shell by 0.12. The rim is drawn afterwards and
  // covers its lower end.
  helmet: (colour: string) =>
    felt(
      "M-66 -28C-72 -108 72 -108 66 -28Q0 -48 -66 -28Z",
      colour,
      path("M-10 -110H10V-30H-10Z", { fill: shade(colour, 0.12) }),
      gleam("M-46 -58Q-38 -74 -24 -79"),
    ) + felt("M-78 -26Q0 -58 78 -26Q76 -12 62 -14Q0 -38 -62 -14Q-76 -12 -78 -26Z", colour),
  // The crown stands on a brim already drawn, and its own lower edge at -44 covers the brim's
  // middle. The yellow band is the same for every colour of hat.
  top: (colour: string) =>
    felt("M-82 -40Q0 -66 82 -40Q84 -22 62 -24Q0 -42 -62 -24Q-84 -22 -82 -40Z", colour) +
    felt(
      "M-46 -44L-52 -124Q0 -138 52 -124L46 -44Q0 -58 -46 -44Z",
      colour,
      path("M-60 -72Q0 -88 60 -72V-44H-60Z", { fill: colours.yellow }),
      gleam("M-38 -114L-35 -88"),
    ),
  // Unlike the top hat, the cone comes first and the brim crosses over its foot. The two stars go
  // in with the cone and so lie above its shading.
  wizard: (colour: string) =>
    felt(
      "M-54 -38C-40 -90 -14 -122 34 -140Q28 -112 34 -98Q50 -70 54 -38Q0 -56 -54 -38Z",
      colour,
      path(starPath(-4, -78, 12), { fill: "#ffe680" }),
      path(starPath(24, -102, 8), { fill: "#ffe680" }),
    ) + felt("M-88 -30Q0 -70 88 -30Q84 -12 62 -16Q0 -40 -62 -16Q-84 -12 -88 -30Z", shade(colour, -0.06)),
  fedora: (colour: string) =>
    felt("M-90 -36Q0 -70 90 -36Q88 -16 62 -20Q0 -40 -62 -20Q-88 -16 -90 -36Z", colour) +
    felt(
      "M-52 -44C-56 -96 -34 -108 0 -98C34 -108 56 -96 52 -44Q0 -60 -52 -44Z",
      colour,
      path("M-70 -66Q0 -84 70 -66V-44H-70Z", { fill: shade(colour, -0.2) }),
    ),
  // The folded edge is lighter than the cap by 0.1 and hides the lower ends of the ribs. The white
  // bobble sits on the top and keeps its colour.
  beanie: (colour: string) =>
    felt(
      "M-66 -26C-74 -104 74 -104 66 -26Q0 -48 -66 -26Z",
      colour,
      stroke("M-26 -44Q-30 -70 -18 -84M26 -44Q30 -70 18 -84", inkOf(colour), 3, { opacity: 0.4 }),
    ) +
    felt("M-68 -40Q0 -62 68 -40Q74 -20 64 -16Q0 -38 -64 -16Q-74 -20 -68 -40Z", shade(colour, 0.1)) +
    circle(0, -94, 16, { fill: "#fff", stroke: inkOf("#c9c4d4"), strokeWidth: 4 }),
  // The stripes run 30 to 40 to either side, wider than the cone there, so that they cross it from
  // edge to edge. The ball is centred on the tip at -134 and hides the point.
  party: (colour: string) =>
    felt("M-34 -60L0 -134L34 -60Q0 -72 -34 -60Z", colour, stroke("M-40 -84L40 -96M-30 -108L30 -120", "#fff", 9)) +
    circle(0, -134, 10, { fill: "#ffd23d", stroke: "#a8690c", strokeWidth: 3 }),
  // The board is drawn over the cap's upper edge. The cord starts near the board's middle and
  // hangs down at x 66, where the tassel, 14 wide from 59, is centred on it.
  graduate: (colour: string) =>
    felt("M-54 -36V-72H54V-36Q0 -54 -54 -36Z", shade(colour, -0.05)) +
    felt("M0 -112L96 -78L0 -48L-96 -78Z", colour) +
    stroke("M0 -80L66 -70V-38", "#ffd23d", 5) +
    box(59, -40, 14, 20, 5, { fill: "#ffd23d", stroke: "#a8690c", strokeWidth: 3 }),
  // Takes no colour: gold and jewels are fixed. The jewels sit near the tips of the points, so
  // moving a point means moving its jewel too. The middle two lie on the axis and are not
  // mirrored.
  crown: () =>
    outlined(
      "M-46 -50L-58 -100L-28 -78L0 -114L28 -78L58 -100L46 -50Q0 -64 -46 -50Z",
      down("#ffe27a", "#ffb52e"),
      "#a8690c",
    ) +
    mirrored(circle(56, -102, 7, { fill: "#ff5c8d", stroke: "#a8690c", strokeWidth: 3 })) +
    circle(0, -116, 8, { fill: "#6fe3ff", stroke: "#a8690c", strokeWidth: 3 }) +
    circle(0, -70, 8, { fill: "#ff5c4d", stroke: "#a8690c", strokeWidth: 3 }),
};
export type Hat = keyof typeof hats;

/**
 * The lenses are centred on 25, 8, almost exactly over the eyes at 25, 7. The fill's opacity
 * applies to the glass but not to the frame, so the eyes stay visible. The bridge crosses the
 * middle and is drawn once, outside the mirroring.
 */
const rims = (colour: string, fill: string, opacity: number) =>
  mirrored(
    circle(25, 8, 20, { fill, fillOpacity: opacity, stroke: colour, strokeWidth: 5 }) + stroke("M45 4L60 0", colour, 5),
  ) + stroke("M-5 6Q0 2 5 6", colour, 5);

export const glasses = {
  round: (colour: string) => rims(colour, "#ffffff", 0.12),
  // These lenses are opaque and hide the eyes, so a mood shows in the brows and mouth. The gleams
  // are kept out of the mirroring: the second is the first moved by 50, so both slant the same
  // way.
  shades: (colour: string) =>
    mirrored(
      path("M4 -4H46Q48 24 26 24Q6 24 4 -4Z", rimmed(down(shade(colour, 0.14), colour), 4, inkOf(colour))) +
        stroke("M46 -2L61 -4", inkOf(colour), 5),
    ) +
    stroke("M-4 -1H4", inkOf(colour), 6) +
    stroke("M-36 4L-28 14M14 4L22 14", "#fff", 4, { opacity: 0.6 }),
};
export type Glasses = keyof typeof glasses;
