/*
 * Composes the wide headers of events and the small knots in their lit and unlit states. A header
 * passes its figures and props to speech, which paints them first and the bubble last, so anything
 * reaching too far left disappears behind the bubble. The dumpling from the daily pictures is used
 * twice here, in a hand and in the steamer.
 */
import {
  at,
  box,
  circle,
  colours,
  ellipse,
  moved,
  type Pictures,
  path,
  picture,
  place,
  shadow,
} from "../../draw/index.ts";
import { figure, granny, secretary, surfer } from "../../people/index.ts";
import { part } from "../../rig/index.ts";
import { type StageColour, wideStage } from "../../shop/stages.ts";
import { dumpling } from "./daily.ts";

/** Somebody says what an event is about; below the bubble is room for the time and the coins. */
const speech = (colour: StageColour, width: number, ...things: string[]) =>
  wideStage(
    colour,
    620,
    214,
    ...things,
    box(20, 22, width, 108, 26, { fill: colours.brown, opacity: 0.14 }),
    path(`M${width + 10} 66l36 18l-36 12Z`, { fill: "#fffdf5" }),
    box(20, 18, width, 108, 26, { fill: "#fffdf5" }),
  );

/**
 * Wraps a drawing made for a 96 x 96 space as a rig part that a figure can hold; the same factor
 * for both axes keeps its proportions.
 */
const held = (drawing: string, size: number, y: number) =>
  part("held", picture(96, 96, drawing), { y, scaleX: size, scaleY: size });

/**
 * The dumplings are painted before the box: scaled by 0.52 their bottoms reach about y 6 and 8,
 * while the box starts at y 4 and hides them, so they seem to sit inside.
 */
const steamer = moved(
  440,
  164,
  ellipse(36, 34, 50, 10, { fill: "#2b5a1e", opacity: 0.25 }),
  at(-4, -38, 0.52, dumpling),
  at(28, -40, 0.52, dumpling),
  box(-8, 4, 88, 30, 10, { fill: "#c98a4b", stroke: "#8a5a2c", strokeWidth: 3 }),
  box(-8, 14, 88, 7, 0, { fill: "#e9b97c" }),
);

/**
 * Two rim discs 4 apart give the knot its thickness, and the smaller face leaves a ring of 7
 * around it.
 */
const knot = (fill: string, rim: string) =>
  picture(
    100,
    100,
    circle(50, 52, 46, { fill: rim }) + circle(50, 48, 46, { fill: rim }) + circle(50, 48, 39, { fill }),
  );

/**
 * With a width of 400 the bubble ends at x 420 and its tail at x 446, so the speakers stand to the
 * right of that.
 */
export default {
  "image/activity/flower/header": speech(
    "green",
    400,
    place("tanabata-tree", 468, 84, 120),
    shadow(534, 192, 90),
    figure(granny, 534, 190, 1.45, { mood: "glad", left: "hip", right: "offer", holdsRight: held(dumpling, 0.8, 26) }),
    steamer,
  ),
  "image/activity/flower/knot": knot("#efe2c2", "#d3bd8b"),
  "image/activity/flower/knot_lit": knot("#d9f7c2", colours.orange),
  "image/activity/comTask/header": speech(
    "blue",
    400,
    shadow(480, 192, 70),
    figure(secretary, 480, 190, 1.2, { mood: "glad", left: "hip", right: "offer" }),
    ellipse(558, 184, 60, 16, { fill: "#c9924f" }),
    ellipse(558, 177, 60, 16, { fill: "#f6d28f" }),
  ),
  "image/invite/header": speech(
    "pink",
    400,
    shadow(500, 192, 84),
    figure(surfer, 500, 190, 1.45, { mood: "shouting", left: "hip", right: "offer" }),
    place("loudspeaker", 564, 112, 76),
  ),
} satisfies Pictures;
