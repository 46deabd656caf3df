/*
 * Draws a snail, a frog and a turtle as strings of vector shapes. Each animal is a list painted
 * from back to front and joined into one string, so moving an entry changes what covers what. The
 * ground is at y 0 and negative y is up. Eyes and cheeks come from the dog's head drawing, which
 * keeps all the pets in one style.
 */
import { circle, down, ellipse, group, path, stroke } from "../draw/index.ts";
import { mirrored, outlined } from "../rig/pen.ts";
import { blush, eye } from "./head.ts";

/** Small animals without fur or feathers. They stand on 0, 0 and look to the left. */

const grin = (colour: string) => stroke("M-12 0Q0 12 12 0", colour, 4);

/**
 * The same curve is stroked twice, 15 wide and then 7, which leaves a dark edge of 4 on both
 * sides. For x -66 and lean -12 the tip is at -78, where the eyeball covers it.
 */
const stalk = (x: number, lean: number) =>
  stroke(`M${x} -64Q${x + lean / 2} -92 ${x + lean} -104`, "#8a5a2c", 15) +
  stroke(`M${x} -64Q${x + lean / 2} -92 ${x + lean} -104`, "#ffd99a", 7) +
  group(
    { transform: `translate(${x + lean} -112) scale(1.1)` },
    circle(0, 0, 16, { fill: "#fff", stroke: "#8a5a2c", strokeWidth: 4 }),
    eye(0, "#7a4526"),
  );

/**
 * The stalks start at y -64, inside the body, and so have to follow it. The shell comes after the
 * face and hides the back of the body, and its spiral goes on top.
 */
export const snail = [
  outlined(
    "M-84 -20C-92 -58 -70 -80 -48 -74C-28 -70 -26 -44 -18 -32H70Q96 -12 84 0H-60Q-80 0 -84 -20Z",
    down("#ffe3b0", "#ffcf8a"),
    "#8a5a2c",
  ),
  stalk(-66, -12),
  stalk(-44, 10),
  group({ transform: "translate(-60 -44)" }, grin("#a8432e"), blush(-14, -2), blush(20, -2)),
  outlined(
    "M26 -114C64 -114 84 -86 82 -54C80 -24 56 -10 24 -12C-10 -14 -32 -32 -30 -62C-28 -94 -4 -114 26 -114Z",
    down("#ff9c7a", "#e8684f"),
    "#7c2a1c",
    path("M-60 10C20 0 60 -30 60 -120H110V20Z", { fill: "#7c2a1c", opacity: 0.14 }),
  ),
  stroke("M-12 -34C-16 -74 14 -96 42 -86C66 -76 66 -42 42 -36C22 -32 10 -50 22 -62Q30 -68 38 -60", "#7c2a1c", 6),
  stroke("M2 -92Q12 -101 26 -102", "#fff", 6, { opacity: 0.5 }),
].join("");

/**
 * The green eye bulges come before the head, whose outline hides their lower halves, while the
 * white eyeballs come after it. The eyes are placed one by one instead of through `mirrored`, so
 * that both keep their highlight on the upper left.
 */
export const frog = [
  mirrored(outlined("M30 -46C66 -56 84 -26 72 -8Q90 -6 86 2H40Z", "#6cc84a", "#2c6a24")),
  outlined(
    "M-34 -74H34C50 -40 46 0 20 0H-20C-46 0 -50 -40 -34 -74Z",
    "#7fd957",
    "#2c6a24",
    ellipse(0, -26, 26, 34, { fill: "#f3ffcf" }),
  ),
  mirrored(outlined("M8 -34V-10Q-2 -8 2 2H30Q32 -6 24 -10V-34", "#7fd957", "#2c6a24")),
  mirrored(circle(36, -142, 23, { fill: "#7fd957", stroke: "#2c6a24", strokeWidth: 4.5 })),
  outlined(
    "M0 -146C44 -146 74 -122 74 -94C74 -64 44 -52 0 -52C-44 -52 -74 -64 -74 -94C-74 -122 -44 -146 0 -146Z",
    down("#8fe368", "#74cf4c"),
    "#2c6a24",
    group({ transform: "translate(-4 -88)" }, blush(-50, 2), blush(50, 2)),
    path("M-80 -50C0 -50 50 -70 50 -150H90V-40Z", { fill: "#2c6a24", opacity: 0.12 }),
  ),
  group(
    { transform: "translate(0 -142)" },
    ...[-36, 36].map((x) => circle(x, 0, 16, { fill: "#fff" }) + eye(x, "#7a4526")),
  ),
  stroke("M-38 -86Q-4 -62 30 -86", "#2c6a24", 4.5),
  mirrored(circle(6, -106, 2.5, { fill: "#2c6a24" })),
].join("");

/**
 * Tail and legs come first so that the shell and its rim cover their tops, and the head comes
 * last. A leg at x -22 has its sides at -36 and -8, and its foot spreads a little wider.
 */
export const turtle = [
  outlined("M76 -22Q104 -20 104 -4Q88 -2 72 -6Z", "#a8dc6a", "#3f6a24"),
  ...[-22, 48].map((x) =>
    outlined(`M${x - 14} -22V-4Q${x - 18} 4 ${x - 10} 4H${x + 12}Q${x + 18} 4 ${x + 14} -4V-22Z`, "#a8dc6a", "#3f6a24"),
  ),
  outlined(
    "M16 -118C66 -118 92 -70 90 -30Q88 -16 70 -16H-38Q-56 -16 -56 -30C-56 -74 -30 -118 16 -118Z",
    down("#4fb87a", "#2f9a62"),
    "#1c5a3c",
    path("M16 -100L42 -82V-54L16 -38L-10 -54V-82Z", { fill: "#7fdc9c", stroke: "#1c5a3c", strokeWidth: 3.5 }),
    stroke("M42 -82L70 -92M42 -54L84 -40M16 -38V-16M-10 -54L-50 -40M-10 -82L-34 -94M16 -100V-120", "#1c5a3c", 3.5),
    stroke("M-26 -84Q-14 -104 4 -108", "#fff", 6, { opacity: 0.45 }),
  ),
  outlined("M-58 -28Q16 -12 92 -28Q96 -14 84 -10Q16 0 -50 -10Q-62 -14 -58 -28Z", "#ffe3a3", "#8a6a2c"),
  outlined(
    "M-62 -118C-34 -118 -22 -98 -22 -78C-22 -54 -40 -42 -64 -42C-90 -42 -106 -56 -106 -78C-106 -100 -90 -118 -62 -118Z",
    "#b8e87a",
    "#3f6a24",
  ),
  group(
    { transform: "translate(-68 -84) scale(.86)" },
    eye(-20, "#7a4526"),
    eye(20, "#7a4526"),
    blush(-34, 16),
    blush(34, 16),
    group({ transform: "translate(0 20)" }, grin("#3f6a24")),
  ),
].join("");
