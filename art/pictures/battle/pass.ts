/*
 * Draws the stars and pennants of the main screen and the art of the battle pass. Stars and
 * pennants come in a pale and a bright version from one helper each, so both versions have the
 * same outline and size.
 */
import {
  colours,
  group,
  type Pictures,
  path,
  picture,
  place,
  rimmed,
  shutChest,
  standing,
  starPath,
} from "../../draw/index.ts";
import { mascot } from "../../pets/portrait.ts";

const root = "image/miniGames/petSmash/image/";

const smallStar = (fill: string, rim: string) => picture(40, 40, path(starPath(20, 21, 15), rimmed(fill, 4, rim)));

/** The pennant behind a fight's result. */
const pennant = (colour: string) => picture(92, 108, path("M8 8H84V74L46 100L8 74Z", rimmed(colour, 8, "#fff")));

const banner =
  standing(0, 0, 710, 232, { colour: colours.purple, radius: 36, border: 6, lift: 8 }) +
  path(starPath(96, 112, 88, 12, 0.72), { fill: "#fff", opacity: 0.3 }) +
  place("circus-tent", 96, 106, 130);

/**
 * The dashed line at x 204 parts the stub with its star from the main part. The crown follows the
 * mascot, so it sits on the head.
 */
const ticket =
  standing(10, 20, 260, 150, { colour: colours.yellow, radius: 26, border: 6, lift: 8 }) +
  path("M204 34V150", { stroke: "#fff", strokeWidth: 5, strokeDasharray: "10 9" }) +
  mascot(108, 100, 104) +
  place("crown", 108, 42, 62) +
  path(starPath(236, 92, 20), rimmed("#fff", 3));

/**
 * `body` takes the chest's drawing out of its own picture, to be enlarged here. The bone stays
 * outside the group and keeps its size of 54.
 */
const chest =
  group({ transform: "translate(-1 -16) scale(1.8)" }, shutChest([colours.purple, "#ffd75e"]).body) +
  place("bone", 140, 122, 54);

export default {
  [`${root}main/icon_star0`]: smallStar("#ddd3bd", "#b5a88c"),
  [`${root}main/icon_star1`]: smallStar("#ffd94a", "#d0821a"),
  [`${root}main/his_img1_0`]: pennant("#8fa9d6"),
  [`${root}main/his_img1_1`]: pennant(colours.orange),
  [`${root}battlePass/banner`]: picture(710, 232, banner),
  [`${root}battlePass/ticket`]: picture(280, 180, ticket),
  [`${root}battlePass/box`]: picture(170, 150, chest),
} satisfies Pictures;
