import { colours, edgeOf, icon, type Pictures, picture, place, sign, standingDisc } from "../../draw/index.ts";

/** A round mark for the corner of a tab. */
const mark = (colour: string, thing: string) => picture(60, 64, standingDisc(30, 29, 28, colour, 5, 5) + thing);

/** What the building panels show besides the buildings. */
export default {
  "image/build/image/trash": icon("wastebasket", 110),
  "image/build/image/broom": icon("broom", 56),
  "image/build/fire": icon("fire-extinguisher", 56),
  "image/build/repair": icon("wrench", 56),

  "image/build/image/staff": icon("bellhop-bell", 110),
  "image/build/image/stream": icon("sailboat", 110),
  "image/build/image/capacity": icon("luggage", 110),

  "image/buildCreate/ui/buildCreate/tip_icon_build": mark(colours.orange, place("hammer", 30, 28, 40)),
  "image/buildCreate/ui/buildCreate/tip_icon_levelUp": mark(
    colours.green,
    sign("M30 42V17M19 27L30 16L41 27", 6, edgeOf(colours.green)),
  ),
} satisfies Pictures;
