/** What the storm left of a shop: its own walls, roof and sign, faded, broken open and overgrown. */
import {
  box,
  circle,
  down,
  element,
  ellipse,
  group,
  moved,
  path,
  place,
  recolour,
  rimmed,
  shade,
  stroke,
  turned,
} from "../draw/index.ts";
import {
  bareBricks,
  beam,
  block,
  board,
  bush,
  cobweb,
  crack,
  ivy,
  rubble,
  snowdrift,
  timber,
  tuft,
  type Weeds,
} from "./debris.ts";
import { type Drawing, drawing } from "./drawing.ts";
import { type Frame, frameOf, type House, plinth, walls } from "./houses.ts";
import type { Ornament } from "./ornaments.ts";
import { drawRoof, ground, roofHeight } from "./roofs.ts";

const dark = down("#4d3644", "#7d584c");

/** Paint after years of weather. */
const faded = (colour: string, saturate = 0.92, lighten = 0) =>
  recolour(`${colour};`, { saturate, lighten }).slice(0, -1);

/** The same for a whole drawing. */
const weathered = (body: string) =>
  element("filter", { id: "weathered" }, element("feColorMatrix", { type: "saturate", values: 0.85 })) +
  group({ filter: "url(#weathered)" }, body);

/** The body without what lies in the shape. */
const without = (id: string, shape: string, body: string) =>
  element("mask", { id }, box(-300, -400, 600, 500, 0, { fill: "#fff" }) + path(shape, rimmed("#000", 2))) +
  group({ mask: `url(#${id})` }, body);

/** The roof's right end and the corner under it have come down; the rafters and the back wall still stand. */
function collapsed({ width, eaves, top }: Frame, wall: string, front: string, roof: string): string {
  // Coordinates start at the middle of the front's foot, with y negative upwards. A width of 200
  // gives half 100 and cut 26; what is broken away lies to the right of about there.
  const half = width / 2;
  const cut = half * 0.26;
  // The remaining ridge lies at least 10 below the old top and at most 62 above the eaves: eaves
  // 100 and top 150 give a rise of 40 and a ridge at -140.
  const rise = Math.min(top - eaves - 10, 62);
  const ridge = -eaves - rise;
  // The area masked out of the roof. Its jagged steps add up to 1.02 of the rise plus 34, so the
  // tear runs from the ridge to about 34 below the eaves and takes the overhang with it; 300 is
  // the right edge of the mask's white box.
  const torn = `M${cut - 18} ${-top - 40}V${ridge}l14 ${rise * 0.24}l-9 ${rise * 0.2}l20 ${rise * 0.16}l-6 ${rise * 0.22}l16 ${rise * 0.2}l-4 34H300V${-top - 40}Z`;
  // The runs add up to half + 1, one unit past the wall's edge; the middle one takes up the
  // difference and goes rightwards only while half is above about 75. The same line cuts the mask
  // and draws the broken edge, so the two stay aligned.
  const steps = `M${cut + 16} ${-eaves - 2}v12h17v9h${half - cut - 55}v13h12v14h11`;
  const back = `M${cut - 26} -30V${ridge + 6}H${cut + 14}v9h20v${rise * 0.3}h18v${rise * 0.25}H${half - 14}l11 ${rise * 0.45 + 14}V-30Z`;
  // `part` shortens the beam without changing its slope: 1 ends 9 below the eaves, 0.68 leaves a
  // stump.
  const rafter = (x: number, lean: number, part: number) =>
    beam(`M${x} ${ridge + 1}l${lean * part} ${(rise + 8) * part}`);
  // Painted from back to front: the cut front goes over the back wall, and the torn roof comes
  // last to hide the left ends of the long beams.
  return [
    path(back, rimmed(down(shade(wall, -0.22), "#6b4a44", "#4d3644"), 4, shade(wall, -0.16))),
    beam(`M${half - 30} ${ridge + 3}L${half - 24} ${-eaves + 30}`, 9),
    without("corner", `${steps}h20V${-eaves - 9}Z`, front),
    stroke(steps, shade(wall, -0.2), 7, { transform: "translate(1.5 -2)" }),
    stroke(steps, shade(wall, 0.08), 4),
    beam(`M${cut - 20} ${ridge + rise * 0.55}L${half - 22} ${ridge + rise * 0.62}`, 6),
    rafter(cut + 16, 20, 1),
    rafter(cut + 42, 30, 0.68),
    beam(`M${cut - 24} ${ridge}L${half - 16} ${ridge + 3}`, 10),
    without("roof", torn, roof),
  ].join("");
}

/** A hole in a roof, with the battens behind it. */
function hole(x: number, y: number, size: number, colour: string): string {
  // Only the first point is absolute, so the outline moves with x and y. It is drawn twice, and
  // the lighter copy 2 lower shows as the broken edge.
  const shape = `M${x - 30} ${y - 8}l9 -12l14 3l8 -6l20 3l3 10l9 5l-5 12l3 9l-17 4l-9 -4l-14 5l-16 -5l3 -12z`;
  return turned(
    x,
    y,
    0,
    size,
    path(shape, { ...rimmed(shade(colour, 0.13), 5), transform: "translate(0 2)" }),
    path(shape, rimmed(dark, 2, shade(colour, -0.28))),
    beam(`M${x - 10} ${y - 15}l-2 32M${x + 12} ${y - 17}l2 20`, 6.5),
    beam(`M${x - 24} ${y - 1}l30 1`, 5),
  );
}

function brokenWindow(x: number, y: number, trim: string, index: number): string {
  const glass = { fill: down("#d3f0f7", "#8cc3d9") };
  // The index picks one of the three, and its parity tips the sill: 3 gives the first board and a
  // tipped sill, 4 the cobweb and a level one.
  const covers = [board(x, -y + 2, 48, -16), cobweb(x - 17, -y - 16), board(x, -y + 1, 50, 22, shade(timber, -0.06))];
  return (
    box(x - 22, -y - 21, 44, 42, 9, { fill: shade(trim, 0.17) }) +
    box(x - 18, -y - 17, 36, 34, 6, { fill: dark }) +
    path(`M${x + 18} ${-y - 13}q0 -4 -5 -4h-14l9 7l-1 8l11 5z`, glass) +
    path(`M${x - 18} ${-y + 2}l8 7l5 -2l4 10h-17z`, glass) +
    turned(x, -y + 21, index % 2 ? 7 : 0, 1, box(x - 24, -y + 17, 48, 8, 4, { fill: shade(trim, 0.24) })) +
    covers[index % covers.length]
  );
}

/** One leaf of the door is gone, and the other hangs by one hinge. */
function brokenDoor(trim: string): string {
  // The leaf turns about the foot of its left edge, which keeps it at the hinge side. The boards
  // come after it and cross both leaf and opening. The doorstep is two boxes with a gap of 3, the
  // right one tilted as if it had sunk.
  return [
    path("M-33 0V-70Q-33 -77 -26 -77H26Q33 -77 33 -70V0Z", { fill: shade(trim, 0.2) }),
    path("M-27 0V-64Q-27 -70 -21 -70H21Q27 -70 27 -64V0Z", { fill: dark }),
    turned(
      -27,
      0,
      7,
      1,
      box(-28, -66, 27, 64, 3, { fill: down(shade(trim, 0.06), shade(trim, -0.06)) }),
      box(-22, -57, 15, 22, 4, { fill: down("#d3f0f7", "#8cc3d9") }),
    ),
    board(0, -46, 64, -12),
    board(1, -25, 62, 8, shade(timber, 0.05)),
    box(-38, -4, 44, 10, 4, { fill: "#ddd0ba" }),
    turned(24, 2, 9, 1, box(9, -3, 30, 10, 4, { fill: "#cfc1a9" })),
  ].join("");
}

/** What shows that building goes on here: a striped barrier, a cone, and a board with a hammer. */
function site(half: number): string {
  const stripes = [-26, -6, 14].map((x) => path(`M${x} 22h12l-7 15h-12z`, { fill: "#ff8a3c" })).join("");
  const barrier = [
    ellipse(2, 52, 42, 7, { fill: "#2b1a00", opacity: 0.2 }),
    stroke("M-26 30V50M26 30V50", "#8d8478", 6),
    box(-36, 20, 72, 19, 7, { fill: "#d98a1c" }),
    box(-36, 19, 72, 17, 7, { fill: "#ffffff" }),
    stripes,
  ].join("");
  // The white band follows the cone's sides: at y -14 the left side is at x -7. Another slope
  // needs other corners for the band.
  const cone = [
    box(-14, -5, 28, 7, 3, { fill: "#d9641c" }),
    path("M-9 -5L-3 -32H3L9 -5Z", rimmed("#ff8a3c", 3)),
    path("M-7 -14H7L5 -21H-5Z", { fill: "#ffffff" }),
  ].join("");
  const notice = [
    ellipse(3, 1, 15, 4, { fill: "#2b1a00", opacity: 0.2 }),
    stroke("M0 0V-40", "#b5793e", 7),
    circle(0, -56, 25, { fill: "#d98a1c" }),
    circle(0, -59, 25, { fill: "#ffffff" }),
    circle(0, -59, 20, { fill: down("#ffe27a", "#ffc53d") }),
    place("hammer", 0, -59, 27),
  ].join("");
  return moved(half * 0.46, 6, barrier) + moved(half * 0.46 + 54, 44, cone) + moved(-half * 0.7, 38, notice);
}

/** `number` is the shop's number: neighbours are broken in different ways. */
export function drawRuin(house: House, ornaments: Ornament[], weeds: Weeds, number: number): Drawing {
  const frame = frameOf(house, 1);
  const { width, eaves, top, windows } = frame;
  const half = width / 2;
  const [wall, trim, roofColour] = [faded(house.wall, 0.8, -0.02), faded(house.trim), faded(house.roofColour)];
  const isPitched = roofHeight[house.roof] > 60 && house.roof !== "dome";
  // Low roofs, domes and cones always collapse. Other pitched roofs stay up, with a hole, when the
  // number divides by 3: shops 3 and 6 keep theirs, 1, 2, 4 and 5 lose the right end.
  const isCollapsed = !isPitched || house.roof === "cone" || number % 3 !== 0;
  const side = number % 2 ? 1 : -1;
  const sign = ornaments.find(({ spot }) => spot === "sign");
  const isPlastered = (house.material ?? "plaster") === "plaster";

  const front = [
    walls({ ...house, wall }, width, eaves),
    box(-half, -34, width, 34, 8, { fill: down("4a552000", "4a552066") }),
    isPlastered ? bareBricks(half - 50, -16, wall) + bareBricks(-46, -eaves + 30, wall) : "",
    crack(44, -eaves + 16, wall),
    crack(-44, -40, wall),
    ...windows.map(([x, y], index) => brokenWindow(x, y, trim, index + number)),
    brokenDoor(trim),
  ].join("");
  // The left eaves corner is the pivot, so that end stays on its wall while the rest tilts. A
  // standing roof leans twice as far as a torn one, whose beams are drawn level with the eaves.
  const roof = turned(
    -half,
    -eaves,
    isCollapsed ? 1.5 : 3,
    1,
    drawRoof(house.roof, width, -eaves - 3, roofColour, wall),
    isCollapsed ? "" : hole(half * 0.36, -eaves - 28, 1.12, roofColour),
    isPitched && house.roof !== "cone" ? board(-half * 0.56, -eaves - 46, 34, -14) : "",
  );
  const building = [
    bush(-half - 6, -4, weeds),
    plinth(width, wall, "#d5c8b2"),
    isCollapsed
      ? collapsed(frame, wall, front, roof)
      : front + roof + beam(`M${half + 26} 2L${half + 2} ${-eaves + 26}`, 10),
    ivy(-half - 3, -4, eaves + (isPitched ? 26 : 0), weeds),
    rubble(half - 2, 14, [wall, roofColour, "#d98660", wall, "#bdb3a6"]),
    block(-58, 18, 15, -14, roofColour),
    block(48, 22, 12, 18, "#bdb3a6"),
    house.roof === "snow" ? snowdrift(-half + 22, 10, 92) + snowdrift(half + 14, 20, 56) : "",
    tuft(-half + 2, 10, 30, weeds, true),
    tuft(-44, 7, 15, weeds),
    tuft(44, 8, 18, weeds, true),
    tuft(half + 32, 16, 24, weeds),
  ].join("");
  const signY = -eaves - Math.min((top - eaves) * 0.32, 22);
  // The sign stays outside the mirrored group, because mirroring would reverse its picture. Its
  // shift and tilt are therefore multiplied by `side` here, which moves it away from the broken
  // end in both cases.
  const crooked = sign && moved(-18 * side, signY, turned(0, 0, -17 * side, 0.72, weathered(sign.draw(frame).body)));
  const body = ground(width) + group({ transform: `scale(${side} 1)` }, building) + (crooked ?? "") + site(half);
  // The sign can reach higher than a low roof: eaves 100 and top 110 put it at about -103, so the
  // upper bound is -147 and not -122.
  return drawing(-half - 50, Math.min(-top - 12, signY - 44), half + 44, 62, body);
}
