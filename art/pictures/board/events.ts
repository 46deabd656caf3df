/*
 * Draws the wood factory with its dial, the heaps of goods, the trader and the race's podium, and
 * lists them by image path. The dial's bands are computed from `zoneBorders`, which the program
 * itself uses, so the drawing follows when the borders change. Heaps, sparkles and podium are
 * strings made once and combined in several pictures.
 */
import { zoneBorders } from "../../../src/board/woodFactory/woodZones.ts";
import { sawmill } from "../../board/sawmill.ts";
import {
  arc,
  at,
  colours,
  edgeOf,
  heap,
  type Pictures,
  path,
  picture,
  place,
  rimmed,
  shadow,
  standing,
  standingDisc,
} from "../../draw/index.ts";
import { cowboy, figure } from "../../people/index.ts";
import { marketStall } from "../../shop/stages.ts";

/** The wood factory, the windfall, the trader, the free offers and the board's buttons. */

const warm = { saturate: 1.3, lighten: 0.12 };

/** The guide names them: yellow pays most, red least. */
const zoneColours = ["#ff8a70", "#ffb03b", "#ffe458", "#ffb03b", "#ff8a70"];
/**
 * Zone n lies between borders n and n + 1, so five colours need six borders.
 */
const zones = zoneColours.map((colour, zone) => {
  // Neighbours share a border but not an angle: at a border of 60 one zone ends at 119.4 and the
  // next starts at 120.6.
  const [from, to] = [180 - zoneBorders[zone]! + 0.6, 180 - zoneBorders[zone + 1]! - 0.6];
  // A stroke spreads half its width to each side of the radius. The coloured band therefore covers
  // 134 to 266 and the darker one 134 to 148, along the inner edge of the first. Both stay within
  // the dial's radius of 270.
  const band = (radius: number, width: number, fill: string) =>
    path(arc(270, 270, radius, from, to), { fill: "none", stroke: fill, strokeWidth: width });
  return band(200, 132, colour) + band(141, 14, edgeOf(colour));
});

/**
 * A pyramid of one, two and three pieces, even about x 160. `look` is handed to each piece, and
 * the wood uses it for a warmer tone.
 */
const pile = (name: string, look = {}) =>
  shadow(160, 228, 280, 50, "#7a3d10") +
  heap(
    name,
    [160, 84, 130, look],
    [105, 128, 130, look],
    [215, 128, 130, look],
    [66, 184, 116, look],
    [254, 184, 116, look],
    [160, 178, 144, look],
  );

const sparkles = place("sparkles", 282, 52, 64) + place("sparkles", 34, 78, 44);

/** The steps of the race's podium. */
const podium =
  standing(0, 82, 48, 40, { colour: colours.blue, radius: 10, border: 3, lift: 5 }) +
  standing(76, 88, 48, 34, { colour: colours.pink, radius: 10, border: 3, lift: 5 }) +
  standing(28, 68, 68, 56, { colour: colours.orange, radius: 12, border: 4, lift: 5 });

/**
 * The pointer is one triangle drawn twice: outlines of 16 and 6 leave a white rim of 5 on each
 * side. The podium serves twice too: at 0.67 its width of 124 becomes 83 and, moved up by 24, its
 * foot lies at about 59, which fits the 84 by 60 of `race_steps`.
 */
export default {
  "image/dice/factory/yard": sawmill,
  "image/dice/factory/dial_ground": picture(
    590,
    336,
    path("M11 326V296A284 284 0 0 1 579 296V326Z", rimmed(edgeOf(colours.orange), 22)) +
      path("M13 320V294A282 282 0 0 1 577 294V320Z", rimmed(colours.orange, 18)) +
      path("M19 316V292A276 276 0 0 1 571 292V316Z", rimmed(colours.row, 8)),
  ),
  "image/dice/factory/dial": picture(540, 270, zones.join("")),
  "image/dice/factory/pointer": picture(
    200,
    76,
    path("M10 38L164 20V56Z", rimmed("#ffffff", 16)) +
      path("M10 38L164 20V56Z", rimmed(edgeOf(colours.blue), 6)) +
      standingDisc(164, 36, 34, colours.blue, 5, 4),
  ),

  "image/dice/windfall": picture(
    340,
    290,
    shadow(170, 260, 300, 50, "#7a3d10") +
      place("money-bag", 170, 132, 250) +
      heap("coin", [52, 222, 84], [290, 222, 84], [108, 244, 84], [236, 246, 84]) +
      place("sparkles", 40, 70, 64),
  ),
  "image/video/video_img5": picture(320, 260, pile("game-die") + sparkles),
  "image/video/video_img8": picture(320, 260, pile("coin") + sparkles),
  "image/video/video_img9": picture(320, 260, pile("wood", warm) + sparkles),

  "image/dice/trader": picture(
    170,
    170,
    figure(cowboy, 80, 162, 1.3, { left: "wave", mood: "glad" }) +
      place("money-bag", 134, 126, 72) +
      place("package", 30, 136, 60),
  ),
  "image/dice/stall": marketStall(
    figure(cowboy, 110, 236, 1.5, { left: "wave", right: "hip", mood: "glad" }),
    place("package", 214, 172, 66),
    place("game-die", 262, 184, 40, { angle: -8 }),
    place("money-bag", 530, 168, 64),
  ),
  "image/dice/trader_off": picture(
    92,
    46,
    standing(0, 0, 92, 46, { colour: colours.red, radius: 20, border: 3, lift: 4 }),
  ),

  "image/dice/free_dice": picture(96, 96, place("wrapped-gift", 40, 44, 80) + place("game-die", 70, 70, 50)),
  "image/dice/race_podium": picture(124, 124, podium + place("trophy", 62, 38, 74)),
  "image/dice/race_steps": picture(84, 60, at(0, -24, 0.67, podium) + place("star", 42, 14, 30)),
} satisfies Pictures;
