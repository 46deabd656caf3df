/*
 * Draws the pictures of a three-day race: single icons, a small note and a podium scene whose
 * three steps carry people listed after them, so that they stand in front.
 */
import { bunting, colours, icon, type Pictures, paper, picture, place, standing } from "../../draw/index.ts";
import { onGround, onLawn, person } from "../../guide/postcards.ts";
import { baker, boy, florist } from "../../people/index.ts";
import { part } from "../../rig/index.ts";

/**
 * Each step ends at 216, so a smaller top makes a taller one: 146 gives 70, 178 gives 38. People
 * stand at x + 60 and top + 6.
 */
const step = (x: number, top: number, colour: string) =>
  standing(x, top, 120, 216 - top, { colour, radius: 18, border: 5, lift: 7 });

/**
 * Handed to the boy's right hand through holdsRight, not placed in the scene.
 */
const cup = part("cup", icon("trophy", 54), { x: 16, y: 20 });

/** The three-day race. */
export default {
  "image/day3/trophy": icon("trophy", 96),
  "image/day3/dice": icon("game-die", 96),
  "image/day3/gift": icon("wrapped-gift", 96),
  "image/day3/winners": onLawn(
    "day",
    bunting(560),
    onGround(280, 212, 420),
    step(102, 166, colours.blue),
    step(338, 178, colours.green),
    step(220, 146, colours.orange),
    person(florist, 162, 172, 1.05),
    person(baker, 398, 184, 1.05),
    person(boy, 280, 152, 1.12, { mood: "glad", left: "up", right: "up", holdsRight: cup }),
    place("2nd-place-medal", 66, 196, 46),
    place("3rd-place-medal", 494, 196, 46),
  ),
  "image/dice/note": picture(90, 76, paper(3, 3, 84, 66, 24, "#fffdf5", "#ecd3a0"), { slice: 34 }),
} satisfies Pictures;
