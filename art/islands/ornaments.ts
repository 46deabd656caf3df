/*
 * Makes the ornaments of the houses, from single things in the yard to signs, roof pieces, cloths,
 * lights, floors and fences. Each function returns a spot with a draw function, and nothing is
 * drawn until draw receives the frame of a house. Many drawings have a fixed size and ignore the
 * frame, while those that span the house work from its width. In all of them y grows downwards,
 * and standing things have their foot near 0. Each drawing states its left, top, right and bottom
 * bounds before its body, so a change of shape may need new bounds too.
 */
import {
  across,
  box,
  circle,
  down,
  ellipse,
  group,
  type IconLook,
  moved,
  path,
  place,
  shade,
  shadow,
  standingDisc,
  stroke,
} from "../draw/index.ts";
import { type Drawing, drawing } from "./drawing.ts";
import { sunbed } from "./garden.ts";
import { type Frame, pane } from "./houses.ts";
import { chimney } from "./roofs.ts";
import { type Finish, fencePiece, frontage, type Opening, wallPiece } from "./samples.ts";

/**
 * Where an ornament belongs: a free spot in the yard, a window, beside or behind the house, or one of the places that a
 * house has once or twice. A spot that is taken sends yard and window things to the other.
 */
export type Spot =
  "yard" | "window" | "behind" | "sign" | "roof" | "wall" | "eaves" | "awning" | "door" | "carpet" | "ground" | "fence";

/**
 * The sample function gets no frame, so an ornament that depends on the width has to choose one
 * for it: the garlands take 44 and the awning 92.
 */
export interface Ornament {
  spot: Spot;
  draw: (frame: Frame) => Drawing;
  /** What the build panel shows instead, where the drawing says little without its house. */
  sample?: () => Drawing;
  /** For things that may stand behind a window. */
  icon?: string;
}

/**
 * An icon's name, or a pair that adds a look. Both put and iconOf tell the forms apart by typeof,
 * so a third form would have to be handled in each.
 */
export type Thing = string | [icon: string, look: IconLook];

/**
 * Callers give the middle of the icon, not its foot. Standing things therefore pass a negative y
 * of a little less than half their size.
 */
export const put = (thing: Thing, x: number, y: number, size: number) =>
  typeof thing === "string" ? place(thing, x, y, size) : place(thing[0], x, y, size, thing[1]);

/**
 * The icon field holds a bare name, so the look of a pair survives only in what draw makes.
 */
const iconOf = (thing: Thing) => (typeof thing === "string" ? thing : thing[0]);

/** A single thing in the yard. */
export const thing = (what: Thing, size = 54): Ornament => ({
  spot: "yard",
  icon: iconOf(what),
  // At size 54 the middle is at -24.84, so the icon's box ends 2.16 below the foot line and the
  // thing stands in its shadow instead of floating over it. The right bound is wider because the
  // shadow is shifted that way.
  draw: () =>
    drawing(
      -size / 2 - 3,
      -size,
      size / 2 + 7,
      8,
      shadow(4, 0, size * 0.86, size * 0.24) + put(what, 0, -size * 0.46, size),
    ),
});

/** Something of the rooms, seen through a lit window. */
export const room = (what: string): Ornament => ({ ...thing(what, 48), spot: "window" });

/** The same where the window itself is what the step builds. */
export const bay = (what: string): Ornament => ({ ...room(what), sample: () => windowed(what, "#a8683a") });

/**
 * Although bay stands above this constant, it reads it only when sample runs, and by then the
 * module has loaded. Calling windowed directly in bay would fail for a bay made earlier in the
 * module.
 */
export const windowed = (icon: string, frame: string): Drawing => drawing(-25, -24, 25, 27, pane(0, 0, frame, icon));

/** A tree, a mast or another tall thing behind the house. */
export const behind = (what: Thing, size = 110): Ornament => ({
  spot: "behind",
  draw: () => drawing(-size / 2, -size, size / 2 + 8, 10, shadow(6, -2, size * 0.6) + put(what, 0, -size * 0.47, size)),
});

/** A table with things on it. */
export const table = (colour: string, ...things: Thing[]): Ornament => ({
  spot: "yard",
  draw: () => {
    // The top is wider for two or more things. They are centred by (index - (length - 1) / 2) *
    // gap, as in the stall, deck and marquee: two stand at -13.5 and 13.5, three at -27, 0 and 27.
    const half = things.length > 1 ? 33 : 26;
    return drawing(
      -half - 5,
      -64,
      half + 9,
      9,
      [
        shadow(4, 0, half * 2.1, 17),
        stroke(`M${-half + 8} -18V-2M${half - 8} -18V-2`, shade(colour, -0.26), 7),
        ellipse(0, -20, half, 12, { fill: shade(colour, -0.18) }),
        ellipse(0, -25, half, 12, { fill: down(shade(colour, 0.1), colour) }),
        ...things.map((one, index) => put(one, (index - (things.length - 1) / 2) * 27, -41, 34)),
      ].join(""),
    );
  },
});

/** A wooden rack with two boards of goods. */
export const shelf = (colour: string, ...things: Thing[]): Ornament => ({
  spot: "yard",
  // There are four slots in two rows, and the remainder repeats the goods to fill them: three
  // things a, b, c give a b above and c a below. Each board is drawn after its goods and covers
  // their lower edge, which reaches -37.5 while the upper board starts at -39.
  draw: () =>
    drawing(
      -34,
      -78,
      38,
      8,
      [
        shadow(4, 0, 70, 16),
        box(-30, -72, 60, 74, 7, { fill: shade(colour, -0.2) }),
        box(-26, -68, 52, 64, 5, { fill: shade(colour, -0.08) }),
        ...[0, 1].flatMap((row) => [
          ...[0, 1].map((column) =>
            put(things[(row * 2 + column) % things.length] ?? "", -13 + column * 26, -51 + row * 31, 27),
          ),
          box(-31, -39 + row * 31, 62, 7, 3, { fill: shade(colour, 0.08) }),
        ]),
      ].join(""),
    ),
});

/**
 * The board's lower tip is at 0 0, so it turns around the point where it stands. The transform
 * works from right to left: scale, rotate, then move. The darker copy comes first and shows as an
 * edge at the lower right.
 */
const surfboard = (x: number, y: number, colour: string, angle: number, size = 1) =>
  group(
    { transform: `translate(${x} ${y}) rotate(${angle}) scale(${size})` },
    path("M0 0C-13 -10 -15 -62 0 -86C15 -62 13 -10 0 0Z", { fill: shade(colour, -0.12), transform: "translate(2 2)" }),
    path("M0 0C-13 -10 -15 -62 0 -86C15 -62 13 -10 0 0Z", { fill: down(shade(colour, 0.12), colour) }),
    stroke("M0 -7V-76", "#ffffff", 3.5, { opacity: 0.85 }),
    stroke("M-8 -30L8 -40M-8 -40L8 -50", "#ffffff", 3.5, { opacity: 0.6 }),
  );

/** Surfboards that lean on a bar. */
export const surfboards = (...colours: string[]): Ornament => ({
  spot: "yard",
  draw: () => {
    // Each board adds 12 to either side of the bar. Three boards give a half width of 42, stand at
    // -25, 0 and 25, and lean by -5, 0 and 5 degrees; the lean counts from the first board, not
    // from the middle.
    const half = colours.length * 12 + 6;
    return drawing(
      -half - 5,
      -92,
      half + 11,
      9,
      [
        shadow(4, 0, half * 2.1, 17),
        stroke(`M${-half} 0V-36H${half}V0`, "#a8703c", 7),
        ...colours.map((colour, index) =>
          surfboard((index - (colours.length - 1) / 2) * 25, -1, colour, index * 5 - 5),
        ),
      ].join(""),
    );
  },
});

/** A counter under a striped cloth. */
export const stall = (colour: string, ...things: Thing[]): Ornament => ({
  spot: "yard",
  // The goods are drawn before the counter, which hides their lowest part: they reach down to -27
  // and the counter begins at -33. The stripes are 12 wide at the top and 15 at the bottom, and
  // their slant grows from left to right, so the cloth spreads to both sides.
  draw: () =>
    drawing(
      -38,
      -88,
      42,
      8,
      [
        shadow(4, 0, 80, 17),
        stroke("M-29 -8V-72M29 -8V-72", "#a8703c", 6),
        ...things.map((one, index) => put(one, (index - (things.length - 1) / 2) * 24, -43, 32)),
        box(-34, -31, 68, 32, 6, { fill: "#a8703c" }),
        box(-34, -33, 68, 27, 6, { fill: down("#e6ad6e", "#c98a4b") }),
        ...[0, 1, 2, 3, 4].map((stripe) =>
          path(`M${-30 + stripe * 12} -84h12l${(stripe - 2) * 1.6 + 1.6} 17a7 7 0 0 1 -15 0z`, {
            fill: stripe % 2 ? "#ffffff" : colour,
          }),
        ),
      ].join(""),
    ),
});

/** A board on two legs. */
export const easel = (colour: string, what: Thing): Ornament => ({
  spot: "yard",
  draw: () =>
    drawing(
      -27,
      -72,
      31,
      8,
      shadow(4, 0, 50, 14) +
        stroke("M-14 -20L-19 0M14 -20L19 0", "#8a5426", 6) +
        box(-25, -68, 50, 52, 8, { fill: "#b5713a" }) +
        box(-20, -63, 40, 42, 5, { fill: down(shade(colour, 0.06), colour) }) +
        put(what, 0, -42, 34),
    ),
});

/** A towel under a parasol. */
export const sunlounger = (colour: string): Ornament => ({
  spot: "yard",
  draw: () => drawing(-66, -84, 52, 18, sunbed(0, 0, colour)),
});

/** A beach shower: a post on a small tray, and falling drops. */
export const shower = (colour: string): Ornament => ({
  spot: "yard",
  draw: () =>
    drawing(
      -24,
      -104,
      34,
      8,
      shadow(4, 0, 54, 16) +
        box(-20, -6, 46, 10, 5, { fill: "#e8eef2" }) +
        stroke("M-12 -2V-84a12 12 0 0 1 12 -12h4a12 12 0 0 1 12 12V-80", colour, 7) +
        path("M4 -74a12 10 0 0 1 24 0Z", { fill: shade(colour, -0.08) }) +
        stroke("M8 -66V-52M16 -66V-46M24 -66V-52M12 -42V-30M20 -38V-26", "#7fd3f7", 3.5),
    ),
});

/** A round pool or tub. */
export const pool = (colour: string, what?: Thing, rim = "#efe3cf"): Ornament => ({
  spot: "yard",
  // The top bound depends on the content. The rim of an empty pool reaches -18, but an icon of
  // size 42 around -22 reaches -43 and needs the higher bound.
  draw: () =>
    drawing(
      -44,
      what ? -50 : -22,
      46,
      18,
      ellipse(1, 2, 43, 15, { fill: shade(rim, -0.2) }) +
        ellipse(0, -2, 43, 16, { fill: rim }) +
        ellipse(0, -2, 34, 11, { fill: down(shade(colour, -0.07), shade(colour, 0.1)) }) +
        stroke("M-17 -4h13M3 1h12", "#ffffff", 3, { opacity: 0.7 }) +
        // Below the water there is nothing of a swimmer.
        (what ? put(what, 0, what === "person-swimming" ? -13 : -22, 42) : ""),
    ),
});

/** A low wooden stage. */
export const deck = (colour: string, ...things: Thing[]): Ornament => ({
  spot: "yard",
  draw: () =>
    drawing(
      -46,
      things.length ? -62 : -28,
      50,
      10,
      [
        path("M-42 2L-32 -24H34L46 2Z", { fill: shade(colour, -0.2), transform: "translate(0 5)" }),
        path("M-42 2L-32 -24H34L46 2Z", { fill: down(shade(colour, 0.1), colour) }),
        stroke("M-24 0L-18 -23M-4 0L-2 -23M16 0L13 -23M34 0L27 -23", shade(colour, -0.1), 2.5),
        ...things.map((one, index) => put(one, (index - (things.length - 1) / 2) * 34, -32, 48)),
      ].join(""),
    ),
});

export const parasol = (first: string, second: string): Ornament => ({
  spot: "yard",
  // The order of painting makes the pattern: the first colour fills the whole cloth, the second
  // covers its middle from -22 to 22, and a pale shape lightens the left side. The pole comes
  // before them, so the cloth hides its upper end.
  draw: () =>
    drawing(
      -46,
      -104,
      50,
      8,
      [
        shadow(6, 0, 84, 18),
        stroke("M0 -2V-84", "#c98a4b", 6),
        path("M-44 -62Q-36 -98 0 -100Q36 -98 44 -62Q33 -54 22 -62Q11 -54 0 -62Q-11 -54 -22 -62Q-33 -54 -44 -62Z", {
          fill: first,
        }),
        path("M-22 -62Q-18 -92 0 -100Q18 -92 22 -62Q11 -54 0 -62Q-11 -54 -22 -62Z", { fill: second }),
        path("M-44 -62Q-36 -98 0 -100Q-26 -88 -30 -58Q-38 -56 -44 -62Z", { fill: "#ffffff", opacity: 0.25 }),
        circle(0, -101, 4, { fill: "#ffd25a" }),
      ].join(""),
    ),
});

/** The shop's big sign over the eaves. */
export const sign = (what: Thing, colour: string): Ornament => ({
  spot: "sign",
  // A sign is drawn around its middle, not up from a foot; the marquee and the poster have their
  // origin inside the board as well.
  draw: () => drawing(-40, -40, 40, 47, standingDisc(0, 0, 39, colour, 5, 6) + put(what, 0, 0, 56)),
});

/** A long board with pictures, for signs of lights and letters. */
export const marquee = (colour: string, ...things: Thing[]): Ornament => ({
  spot: "sign",
  draw: () => {
    // Three things give a half width of 83 and twelve columns of bulbs. The divisor below is one
    // less than the number of columns, so the first bulb is at -71 and the last at 71, each 12
    // from its end.
    const half = 26 + things.length * 19;
    const bulbs = Array.from({ length: things.length * 3 + 3 }, (_, index) => {
      const x = -half + 12 + ((half * 2 - 24) / (things.length * 3 + 2)) * index;
      return [-27, 27].map((y) => circle(x, y, 3.2, { fill: "#fff3a8" })).join("");
    });
    return drawing(
      -half,
      -34,
      half,
      38,
      [
        box(-half, -31, half * 2, 68, 15, { fill: shade(colour, -0.2) }),
        box(-half, -34, half * 2, 67, 15, { fill: down(shade(colour, 0.08), colour) }),
        box(-half + 10, -21, half * 2 - 20, 42, 9, { fill: "#fff7e3" }),
        ...bulbs,
        ...things.map((one, index) => put(one, (index - (things.length - 1) / 2) * 39, 0, 38)),
      ].join(""),
    );
  },
});

/** Something on the roof. */
export const onRoof = (what: Thing, size = 64): Ornament => ({
  spot: "roof",
  // The icon's box ends a tenth of its size below the origin, 6.4 at size 64, so the thing sinks a
  // little into the roof and leaves no gap.
  draw: () => drawing(-size / 2, -size * 0.9, size / 2, size * 0.1, put(what, 0, -size * 0.4, size)),
});

/** A chimney or a pipe on the roof. */
export const stack = (colour: string): Ornament => ({
  spot: "roof",
  draw: () => drawing(-22, -84, 34, 10, chimney(0, 0, colour)),
});

/** A small gable with a window of its own. */
export const dormer = (colour: string, wall: string): Ornament => ({
  spot: "roof",
  // The small roof is two strokes over the top of the wall. The wider, darker one lies 3 lower and
  // shows as the underside of the other, so their order matters.
  draw: () =>
    drawing(
      -36,
      -62,
      36,
      14,
      box(-22, -32, 44, 42, 4, { fill: wall }) +
        box(-11, -24, 22, 24, 6, { fill: down("#fff6cf", "#ffd98a"), stroke: "#ffffff", strokeWidth: 4 }) +
        stroke("M-30 -28L0 -54L30 -28", shade(colour, -0.14), 12) +
        stroke("M-30 -31L0 -57L30 -31", shade(colour, 0.05), 8),
    ),
});

/** A round golden or coloured top. */
export const cupola = (colour: string): Ornament => ({
  spot: "roof",
  draw: () =>
    drawing(
      -32,
      -66,
      32,
      8,
      box(-27, -10, 54, 14, 5, { fill: "#fff3da" }) +
        path("M-25 -9C-32 -34 -10 -38 0 -58C10 -38 32 -34 25 -9Z", {
          fill: down(shade(colour, 0.16), colour, shade(colour, -0.1)),
        }) +
        stroke("M-15 -16Q-18 -30 -7 -38", "#ffffff", 4.5, { opacity: 0.6 }) +
        circle(0, -60, 4.5, { fill: "#ffd25a" }),
    ),
});

/** A gate with a round opening, for photographs. */
export const gate = (colour: string, what: Thing): Ornament => ({
  spot: "yard",
  // The opening belongs to the outline: the path goes over the arch, turns in at the foot and
  // returns along the large arc of radius 26. Whatever stands behind the gate therefore shows
  // through, which a painted disc would prevent.
  draw: () =>
    drawing(
      -36,
      -92,
      40,
      8,
      [
        shadow(4, 0, 74, 16),
        path("M-32 1V-58A32 28 0 0 1 32 -58V1H18V-6A25 25 0 1 0 -18 -6V1Z", {
          fill: shade(colour, -0.16),
          transform: "translate(2 0)",
        }),
        path("M-34 0V-58A34 28 0 0 1 34 -58V0H19V-7A26 26 0 1 0 -19 -7V0Z", { fill: down(shade(colour, 0.1), colour) }),
        stroke("M-36 -60A36 28 0 0 1 36 -60", shade(colour, -0.22), 6),
        put(what, -24, -62, 24),
        put(what, 25, -54, 20),
        put(what, 4, -78, 22),
      ].join(""),
    ),
});

/** A framed picture on the wall. */
export const poster = (what: Thing, colour: string): Ornament => ({
  spot: "window",
  draw: () =>
    drawing(
      -24,
      -24,
      24,
      26,
      box(-22, -20, 44, 46, 6, { fill: shade(colour, -0.24) }) +
        box(-22, -23, 44, 46, 6, { fill: "#ffffff" }) +
        box(-18, -19, 36, 38, 4, { fill: down(shade(colour, 0.1), colour) }) +
        put(what, 0, 0, 34),
    ),
});

/** A painted band along the foot of the wall, on both sides of the door. */
export const paint = (colour: string, finish: Finish = "paint"): Ornament => ({
  spot: "wall",
  sample: () => wallPiece(colour, finish),
  draw: ({ width }) => {
    // The strips leave 38 free on each side of the middle for the door, so the width must be more
    // than 76. At width 156 a strip is 40 long, from -78 to -38 and from 38 to 78, and its four
    // waves are 10 each. With a positive length the height is the only -7 in the text, so the
    // replacement below flattens just the waves.
    const side = width / 2 - 38;
    const waves = `q${side / 8} -7 ${side / 4} 0`.repeat(4);
    return drawing(
      -width / 2,
      -26,
      width / 2,
      0,
      [-width / 2, 38]
        .map(
          (start) =>
            path(`M${start} -16${waves}V-1H${start}Z`, { fill: colour }) +
            stroke(`M${start + 3} -9${waves.replaceAll("-7", "-5")}`, "#ffffff", 2.5, { opacity: 0.6 }),
        )
        .join(""),
    );
  },
});

/** A cloth over the ground floor. */
export const awning = (first: string, second = "#ffffff", opening: Opening = "door"): Ornament => ({
  spot: "awning",
  sample: () => {
    // Only the body of the cloth is moved, not its bounds, so the bounds are written out here. At
    // width 92 the cloth reaches 54 to each side, and its top of -20 becomes -102.
    const body = frontage(opening) + moved(0, -82, cloth(first, second, 92).body);
    return drawing(-56, -102, 56, 8, body);
  },
  draw: ({ width }) => cloth(first, second, width),
});

function cloth(first: string, second: string, width: number): Drawing {
  const half = width / 2 + 2;
  // An odd number of stripes gives both ends the first colour. Width 92 makes half 48, which
  // rounds to 4 stripes and is raised to 5, each 19.2 wide; a count that is already odd stays.
  const count = Math.round(half / 13) + (Math.round(half / 13) % 2 ? 0 : 1);
  const step = (half * 2) / count;
  return drawing(
    -half - 6,
    -20,
    half + 6,
    20,
    [
      ...Array.from({ length: count }, (_, index) => {
        const x = -half + step * index;
        // Spreads the lower edge by 5% from the middle, so 48 becomes 50.4. The arc goes back by
        // the same enlarged step, which keeps neighbouring stripes joined.
        const lean = (part: number) => part * 1.05;
        return path(`M${x} -18H${x + step}L${lean(x + step)} 7a${step / 2} 9 0 0 1 ${-step * 1.05} 0Z`, {
          fill: index % 2 ? second : first,
        });
      }),
      stroke(`M${-half} -18H${half}`, shade(first, -0.12), 5),
      stroke(`M${-half * 1.03} 5H${half * 1.03}`, "#00000022", 3),
    ].join(""),
  );
}

const hanging = (width: number, draw: (x: number, y: number, index: number) => string, count: number, cord: string) => {
  const half = width / 2 + 8;
  const items = Array.from({ length: count }, (_, index) => {
    // The cord hangs in two bows, each 13 deep, and the sine follows them closely. The added half
    // keeps things off the ends. Of three things, the middle one has part 0.5 and sag 0, where the
    // bows meet, and the outer two hang about 11.3 lower.
    const part = (index + 0.5) / count;
    const sag = Math.sin(((part * 2) % 1) * Math.PI) * 13;
    return draw(-half + part * half * 2, sag, index);
  });
  return stroke(`M${-half} 0Q${-half / 2} 26 0 0Q${half / 2} 26 ${half} 0`, cord, 2.5) + items.join("");
};

/** Lights or flags on a cord under the eaves. The build panel shows three of them. */
const garland = (gap: number, cord: string, item: (x: number, y: number, index: number) => string): Ornament => {
  // Asking for the width alone lets sample call this without a real frame. At 44 the division
  // gives 2 for both gaps in use, and the minimum raises it to 3; a house 200 wide gets 10 lights
  // at a gap of 20.
  const draw = ({ width }: Pick<Frame, "width">) =>
    drawing(-width / 2 - 14, -8, width / 2 + 14, 40, hanging(width, item, Math.max(3, Math.round(width / gap)), cord));
  return { spot: "eaves", draw, sample: () => draw({ width: 44 }) };
};

export const lights = (...colours: string[]) =>
  garland(20, "#5a4632", (x, y, index) => {
    // The colours repeat in order along the cord. Each light is a faint glow, then the bulb, then
    // a small shine, and must be drawn in that order.
    const colour = colours[index % colours.length] ?? "";
    return (
      circle(x, y + 7, 11, { fill: colour, opacity: 0.3 }) +
      circle(x, y + 7, 6, { fill: down(shade(colour, 0.08), shade(colour, -0.08)) }) +
      circle(x - 2, y + 5, 1.8, { fill: "#ffffff", opacity: 0.8 })
    );
  });

export const flags = (...colours: string[]) =>
  garland(24, "#ffffff", (x, y, index) =>
    path(`M${x - 9} ${y}h18l-9 20z`, { fill: colours[index % colours.length] ?? "" }),
  );

/** Things that hang from the eaves: lanterns, chimes, dried flowers. */
export const hung = (what: Thing, size = 34): Ornament => ({
  spot: "eaves",
  // There is about one thing for every 52 of width, but at least three. The lower bound allows for
  // the deepest sag: 13 plus 0.96 of the size is 45.6 at size 34, within the 52 given.
  draw: ({ width }) =>
    drawing(
      -width / 2 - 14,
      -8,
      width / 2 + 14,
      size + 18,
      hanging(width, (x, y) => put(what, x, y + size * 0.46, size), Math.max(3, Math.round(width / 52)), "#6d5a4a"),
    ),
});

/** A drum of glass around the door, with its wings inside. */
export const revolvingDoor = (trim: string): Ornament => ({
  spot: "door",
  // In the map over the posts, x also serves as a test: 0 is the middle post, which is 6 wide,
  // while the outer two are 4 wide and use another shade.
  draw: () =>
    drawing(
      -44,
      -94,
      44,
      6,
      box(-37, -80, 74, 80, 5, { fill: across("#a9e2f7", "#eafaff", "#8fd2ee") }) +
        [-19, 0, 19].map((x) => stroke(`M${x} -78V-4`, shade(trim, x ? 0.3 : 0.1), x ? 4 : 6)).join("") +
        stroke("M-8 -44V-30M8 -44V-30", "#ffd25a", 4) +
        box(-42, -92, 84, 15, 7, { fill: down(shade(trim, 0.16), trim) }) +
        box(-40, -5, 80, 9, 4, { fill: shade(trim, -0.1) }),
    ),
});

/** A carpet that runs out of the door. */
export const carpet = (colour: string, edge = "#ffd25a"): Ornament => ({
  spot: "carpet",
  // The edge is a larger shape under the carpet, showing 5 at each side by the door and 7 at the
  // far end.
  draw: () =>
    drawing(
      -40,
      0,
      40,
      50,
      path("M-24 2H24L35 46H-35Z", { fill: edge }) +
        path("M-19 2H19L28 46H-28Z", { fill: down(shade(colour, -0.06), colour) }),
    ),
});

/** A floor of two colours around the house. */
export const floor = (first: string, second: string): Ornament => ({
  spot: "ground",
  draw: ({ width }) => {
    const high = width / 2 + 14;
    const low = width / 2 + 38;
    const columns = Math.round(width / 26);
    // Turns a column and a depth from 0 to 1 into a corner. The floor widens towards the viewer:
    // at width 208 there are 8 columns, at(0, 0) is "-118.0 -14.0" and at(8, 1) is "142.0 36.0".
    // The width must round to at least one column, or the division has no finite result.
    const at = (column: number, depth: number) => {
      const half = high + (low - high) * depth;
      return `${(-half + ((half * 2) / columns) * column).toFixed(1)} ${(-14 + 50 * depth).toFixed(1)}`;
    };
    const tiles = Array.from({ length: columns * 3 }, (_, index) => {
      const [column, row] = [index % columns, Math.floor(index / columns)];
      const corners = [
        at(column, row / 3),
        at(column + 1, row / 3),
        at(column + 1, (row + 1) / 3),
        at(column, (row + 1) / 3),
      ];
      // Only every second tile is drawn, and the first colour shows through between them. With 8
      // columns that makes 12 paths for 24 tiles.
      return (column + row) % 2 ? path(`M${corners.join("L")}Z`, { fill: second }) : "";
    });
    const outline = `M${at(0, 0)}L${at(columns, 0)}L${at(columns, 1)}L${at(0, 1)}Z`;
    // The stroke of 8 rounds the corners and adds 4 on each side, which the bounds allow for. The
    // darker copy lies 4 lower and gives the floor its thickness.
    const rim = { fill: shade(first, -0.16), stroke: shade(first, -0.16), strokeWidth: 8, strokeLinejoin: "round" };
    return drawing(
      -low - 5,
      -19,
      low + 5,
      46,
      path(outline, { ...rim, transform: "translate(0 4)" }) +
        path(outline, { ...rim, fill: first, stroke: first }) +
        tiles.join(""),
    );
  },
});

/** A low fence with a gap for the door. */
export const fence = (colour: string): Ornament => ({
  spot: "fence",
  sample: () => fencePiece(colour),
  draw: ({ width }) => {
    const half = width / 2 + 44;
    // The left part runs from -half to -58 and the right from 58 to half, which leaves 116 free
    // for the door. At width 152 each is 62 long and has 4 gaps of 15.5 between 5 posts. A part
    // shorter than 7.5 would round to no gaps, and the spacing would divide by zero.
    const sides = [-half, 58].map((start) => {
      const length = half - 58;
      const count = Math.round(length / 15);
      const posts = Array.from({ length: count + 1 }, (_, index) =>
        box(start + (length / count) * index - 4, -27, 9, 29, 4, {
          fill: down(shade(colour, 0.06), shade(colour, -0.07)),
        }),
      );
      // The two rails come first, so that the posts stand in front of them.
      return (
        stroke(`M${start} -8H${start + length}M${start} -18H${start + length}`, shade(colour, -0.1), 6) + posts.join("")
      );
    });
    return drawing(-half - 7, -30, half + 7, 5, group({}, ...sides));
  },
});
