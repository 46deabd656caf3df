import { colours, icon, type Pictures, paper, picture, place, standing } from "../../draw/index.ts";

const step = (x: number, top: number, colour: string) => standing(x, top, 130, 240 - top, { colour, radius: 22 });

/** The three-day race. */
export default {
  "image/day3/trophy": icon("trophy", 96),
  "image/day3/dice": icon("game-die", 96),
  "image/day3/gift": icon("wrapped-gift", 96),
  "image/day3/winners": picture(
    400,
    240,
    step(8, 150, colours.blue) +
      step(262, 168, colours.green) +
      step(135, 120, colours.orange) +
      place("2nd-place-medal", 73, 110, 80) +
      place("3rd-place-medal", 327, 128, 80) +
      place("trophy", 200, 64, 124),
  ),
  "image/dice/note": picture(90, 76, paper(3, 3, 84, 66, 24, "#fffdf5", "#ecd3a0"), { slice: 34 }),
} satisfies Pictures;
