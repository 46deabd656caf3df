import { down, shade } from "./paint.ts";
import { colours, edgeOf } from "./parts.ts";
import { box, circle, group, path, rimmed } from "./shapes.ts";

const ribbon = rimmed(down("#ffe27a", colours.yellow), 3, "#c98a10");
const wrap = (colour: string, light: number) =>
  rimmed(down(shade(colour, light), shade(colour, light - 0.1)), 4, edgeOf(colour));

/** The box without its lid, 104 wide and 74 high, on 0, 0. */
export const giftBody = (colour: string) =>
  box(-50, -72, 100, 70, 14, wrap(colour, 0)) +
  box(-48, -68, 96, 17, 8, { fill: edgeOf(colour), opacity: 0.45 }) +
  box(-11, -70, 22, 68, 2, ribbon);

/** The lid with its golden bow, 120 wide and 66 high, on 0, 0. */
export const giftLid = (colour: string) =>
  [
    box(-58, -32, 116, 30, 11, wrap(colour, 0.12)),
    box(-49, -26, 28, 7, 3.5, { fill: "#ffffff", opacity: 0.6 }),
    box(-13, -32, 26, 30, 3, ribbon),
    path("M0 -34C-25 -74 -51 -50 -31 -35ZM0 -34C25 -74 51 -50 31 -35Z", ribbon),
    circle(0, -37, 10, ribbon),
  ].join("");

/** A gift box, 120 wide and 124 high, on 0, 0. The lid of an open one leans aside. */
export const gift = (colour: string, isOpen = false) =>
  giftBody(colour) +
  group({ transform: isOpen ? "translate(4 -72) rotate(-14)" : "translate(0 -58)" }, giftLid(colour));
