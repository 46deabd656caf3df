/*
 * Draws ten vehicles and exports them under numbered paths. Seven are emoji, and three are put
 * together from shapes, with a common wheel and a common colour for glass. Each is a string of
 * shapes for the same frame of 210 by 168, and the export adds the shadow beneath it.
 */
import {
  box,
  circle,
  down,
  ellipse,
  outwards,
  type Pictures,
  path,
  picture,
  place,
  rimmed,
  shadow,
  stroke,
} from "../../draw/index.ts";

/* All cars face left, and stand on the same line. */

const emoji = (name: string, size: number, look = {}) => place(name, 105, 150 - size * 0.44, size, look);

/**
 * The middle lies one radius above 150, so wheels of any size touch the ground line.
 */
const wheel = (x: number, radius: number, hub: string) =>
  circle(x, 150 - radius, radius, { fill: down("#56486a", "#33283f") }) +
  circle(x, 150 - radius, radius * 0.58, { fill: hub }) +
  circle(x, 150 - radius, radius * 0.2, { fill: "#8f86a3" });

const glass = down("#c9f3ff", "#4fb4f5");

/**
 * The mudguards are arcs centred on 51 and 156, like the wheels, and have to move with them.
 */
const vintage =
  box(92, 38, 88, 62, 12, { fill: down("#fff3d6", "#e8c98f") }) +
  box(101, 51, 31, 32, 6, { fill: glass }) +
  box(139, 51, 31, 32, 6, { fill: glass }) +
  box(84, 30, 104, 15, 7, { fill: down("#7a4a2a", "#52301a") }) +
  box(24, 82, 164, 46, 16, { fill: down("#3fbf8a", "#187a56") }) +
  stroke("M44 94H82M44 103H74", "#ffe27a", 3) +
  box(17, 84, 13, 38, 6, { fill: down("#ffe680", "#f5a623") }) +
  circle(24, 77, 9, rimmed("#fffbd0", 4, "#f5a623")) +
  stroke("M22 126A30 30 0 0 1 80 128H126A30 30 0 0 1 186 126", "#52301a", 10) +
  wheel(51, 23, "#fff3d6") +
  wheel(156, 23, "#fff3d6");

/**
 * Seat, steering wheel and windscreen come first, so that the bodywork hides their lower ends.
 */
const convertible =
  box(128, 64, 18, 38, 9, { fill: down("#a8683a", "#7a3d10") }) +
  stroke("M98 90L104 76", "#33283f", 6) +
  path("M66 94L88 58L96 61L86 94Z", rimmed(glass, 5, "#ffffff")) +
  path("M10 124Q8 100 36 95L72 88Q110 102 150 88L190 84Q202 86 200 126Q200 132 190 132H18Q10 132 10 124Z", {
    fill: down("#ffdf5e", "#f79a1e"),
  }) +
  stroke("M40 101L70 96M84 112H128", "#ffffff", 4, { opacity: 0.7 }) +
  ellipse(21, 108, 9, 6, { fill: "#ffffff" }) +
  box(190, 94, 10, 14, 4, { fill: "#ff5c4d" }) +
  wheel(54, 22, "#f3f0fa") +
  wheel(160, 22, "#f3f0fa");

/**
 * The glow fades to the same colour without opacity and lies under everything else.
 */
const futuristic =
  ellipse(105, 142, 100, 20, { fill: outwards("#6ff7ffff", "#6ff7ff00") }) +
  path("M166 88L188 54H204L194 96Z", rimmed(down("#ff86d6", "#b03fd0"), 4)) +
  path("M62 96Q86 48 128 56Q154 62 166 94Z", rimmed(glass, 4, "#e9e2ff")) +
  stroke("M88 78Q102 63 122 65", "#ffffff", 5, { opacity: 0.8 }) +
  path("M6 120Q24 98 66 90H190Q202 92 200 112L194 132H22Q4 130 6 120Z", { fill: down("#b48cff", "#5a35b8") }) +
  stroke("M18 116L44 106M82 114H128L138 102H192", "#6ff7ff", 5) +
  wheel(56, 21, "#6ff7ff") +
  wheel(162, 21, "#6ff7ff");

/**
 * The place in this list is the number in the path: `vintage` is 08. Add new cars at the end to
 * keep the others' numbers.
 */
const cars = [
  emoji("bicycle", 150),
  emoji("motor-scooter", 144),
  emoji("motorcycle", 164),
  emoji("auto-rickshaw", 152),
  emoji("automobile", 168),
  emoji("sport-utility-vehicle", 176),
  emoji("minibus", 184),
  vintage,
  convertible,
  futuristic,
];

export default Object.fromEntries(
  cars.map((car, index) => [
    `image/parking/image/cars/${String(index + 1).padStart(2, "0")}`,
    picture(210, 168, shadow(105, 150, 190, 28, "#1c2440") + car),
  ]),
) satisfies Pictures;
