/*
 * Draws the pets' home and the things around it: the room and its nook, a bed, buttons, labels,
 * carriers and a few small marks. Helpers make whatever occurs more than once, such as the window,
 * the capsule label and the carrier, and the export calls them with a size, place or colour.
 * Pieces are joined from back to front, so their order is part of the drawing. Finished pictures
 * also serve as raw material: a badge takes the markup of a label and writes on it.
 */
import {
  at,
  box,
  circle,
  colours,
  down,
  edgeOf,
  ellipse,
  group,
  icon,
  outwards,
  type Pictures,
  path,
  picture,
  place,
  shadow,
  sign,
  standingDisc,
  stroke,
  text,
  times,
} from "../../draw/index.ts";
import { cat } from "../../pets/beasts.ts";
import { hatchling } from "../../pets/birds.ts";
import { carrierBody, carrierDoor, carriers } from "../../pets/carrier.ts";
import { merchant } from "../../pets/merchant.ts";
import { face, silhouette } from "../../pets/portrait.ts";

const images = "image/miniGames/pets/images";

/**
 * The point given is the upper left corner of the glass, not of the frame. The whole window
 * reaches from x - 18 to x + 148, because the sill is the widest part, and from y - 8 to y + 136.
 * The bars come after the cloud and the tree, so the view lies behind them.
 */
const sunnyWindow = (x: number, y: number) =>
  box(x - 8, y - 8, 146, 136, 30, { fill: "#fff" }) +
  box(x, y, 130, 120, 24, { fill: down("#8fdcf7", "#dff7ff") }) +
  place("cloud", x + 42, y + 40, 58) +
  place("deciduous-tree", x + 94, y + 88, 60) +
  stroke(`M${x + 65} ${y}v120M${x} ${y + 60}h130`, "#fff", 6) +
  box(x - 18, y + 120, 166, 16, 8, { fill: "#e0a565" });

/**
 * The room picks from these with a fixed remainder of 4, so a fifth colour would stay unseen until
 * that number changes too.
 */
const flags = [colours.pink, colours.yellow, colours.blue, colours.green];

/**
 * Ten stripes, one every 80, cover the wall, and thirteen pennants begin at x -10 so that the row
 * runs off both sides. Each floorboard is 52 high, and its joint moves on by 270 within a span of
 * 600: x 90, 360, 630, then 300, so neighbouring joints don't line up. The white skirting is
 * painted after wall and floor and hides the seam at y 300. The rug follows, then the things
 * standing or lying about.
 */
const room = picture(
  750,
  690,
  box(0, 0, 750, 300, 0, { fill: down("#ffdcc2", "#ffeed6") }) +
    times(10, (index) => box(index * 80, 0, 40, 300, 0, { fill: "#fff", opacity: 0.3 })) +
    times(13, (index) => path(`M${index * 60 - 10} 98h48l-24 34Z`, { fill: flags[index % 4]!, opacity: 0.8 })) +
    stroke("M0 98H750", "#fff", 4) +
    sunnyWindow(120, 142) +
    place("framed-picture", 570, 200, 84) +
    box(0, 300, 750, 390, 0, { fill: down("#e9b97c", "#f6d5a0") }) +
    times(7, (index) =>
      stroke(`M0 ${345 + index * 52}H750M${90 + ((index * 270) % 600)} ${345 + index * 52}v52`, "#d49f60", 3, {
        opacity: 0.5,
      }),
    ) +
    box(0, 286, 750, 20, 0, { fill: "#fff" }) +
    ellipse(369, 486, 310, 150, { fill: "#fff" }) +
    ellipse(369, 486, 300, 141, { fill: "#a9e2d2" }) +
    ellipse(369, 486, 272, 120, { fill: "none", stroke: "#fff", strokeWidth: 5, strokeDasharray: "16 14" }) +
    place("potted-plant", 580, 296, 96) +
    place("teddy-bear", 170, 334, 70) +
    place("bone", 369, 500, 48) +
    place("tennis", 50, 600, 44),
  { alone: true },
);

/**
 * The pink layers make the hollow. The darker ellipse starts at y 23 and the lighter one at 32,
 * while they end at 93 and 92, so the dark shows almost only at the back, like the inner side of
 * the rim.
 */
const bed = picture(
  236,
  132,
  shadow(118, 100, 232, 60, "#5a3a1e") +
    ellipse(118, 76, 110, 48, { fill: "#b9733a" }) +
    ellipse(118, 60, 112, 50, { fill: down("#f0b877", "#d9944f") }) +
    ellipse(118, 60, 102, 43, { fill: "none", stroke: "#b9733a", strokeWidth: 4, strokeDasharray: "8 9" }) +
    ellipse(118, 58, 90, 35, { fill: "#e06f9a" }) +
    ellipse(118, 62, 86, 30, { fill: down("#ffb3cf", "#ffd6e5") }),
);

/**
 * Half the height as radius makes the ends round. The inner box is 3 smaller all round and so is
 * its radius, which keeps the border even: a label 50 high has radii of 25 and 22.
 */
const strip = (width: number, height: number, colour: string) =>
  picture(
    width,
    height,
    box(0, 0, width, height, height / 2, { fill: edgeOf(colour) }) +
      box(3, 3, width - 6, height - 6, height / 2 - 3, { fill: colour }),
  );

/**
 * The door is a piece of its own and is laid over the body last, at the same spot for each colour.
 * Without an ornament the carrier is plain, as on the button of the main screen.
 */
const carrier = (colour: string, ornament?: string) =>
  picture(
    200,
    200,
    shadow(100, 180, 176, 30, "#5a3a1e") + carrierBody(colour, ornament) + at(100, 114, 1, carrierDoor),
  );

/**
 * Pictures that belong together share their measures. The locked little pet uses the same position
 * and scale as the open one, so nothing jumps when one replaces the other. Carriers are numbered
 * from 1 in the order of their list, and each entry is spread into colour and ornament. The glow
 * ends in a colour with alpha 00, so its circle has no visible edge.
 */
export default {
  "image/pets/home/room": room,
  "image/pets/home/nook": picture(
    600,
    540,
    box(0, 0, 600, 540, 120, { fill: "#fff" }) +
      box(8, 8, 584, 524, 112, { fill: down("#ffd2b8", "#ffeed6") }) +
      path("M8 340H592V420Q592 532 480 532H120Q8 532 8 420Z", { fill: "#f0c68c" }) +
      sunnyWindow(56, 110) +
      place("potted-plant", 520, 320, 100),
  ),
  "image/pets/home/podium": picture(
    400,
    110,
    ellipse(200, 64, 196, 44, { fill: edgeOf(colours.yellow) }) +
      ellipse(200, 46, 196, 44, { fill: "#fff" }) +
      ellipse(200, 46, 186, 37, { fill: down("#ffd866", "#ffefb0") }),
  ),
  "image/pets/home/add": picture(
    84,
    90,
    standingDisc(42, 42, 40, colours.pink) + sign("M42 26V58M26 42H58", 7, edgeOf(colours.pink)),
  ),
  "image/pets/home/wish": picture(
    112,
    124,
    path("M18 88L12 122L50 104Z", { fill: colours.orange }) +
      circle(56, 55, 54, { fill: colours.orange }) +
      circle(56, 55, 49, { fill: "#fff" }),
  ),
  "image/pets/home/wish_full": picture(92, 92, circle(46, 46, 46, { fill: "#a8e88a" })),
  "image/pets/home/fold": picture(36, 26, sign("M8 8L18 18L28 8", 5, colours.night)),
  "image/pets/home/divider": picture(10, 40, box(0, 0, 10, 40, 0, { fill: colours.panel })),
  "image/pets/home/heart": icon("red-heart", 64),
  "image/pets/home/mark_blue": strip(164, 50, colours.blue),
  "image/pets/home/mark_red": strip(164, 50, colours.red),
  [`${images}/adorn/bed`]: bed,
  [`${images}/main/btn_box`]: carrier(colours.orange),
  [`${images}/main/btn_book`]: icon("open-book", 80),
  [`${images}/main/btn_wheel`]: icon("ferris-wheel", 80),
  [`${images}/main/btn_rank`]: icon("trophy", 80),
  [`${images}/main/btn_little_pet`]: picture(80, 80, at(40, 74, 0.46, hatchling)),
  [`${images}/main/btn_little_pet_lock2`]: picture(
    80,
    80,
    silhouette("#b9b3a6", at(40, 74, 0.46, hatchling)) + place("locked", 60, 58, 40),
  ),

  ...Object.fromEntries(carriers.map((look, index) => [`image/comIcon/comIcon_petBox${index + 1}`, carrier(...look)])),
  "image/pets/box/glow": picture(
    210,
    210,
    circle(105, 105, 105, { fill: outwards("#ffd866ff", "#ffe9a8a0", "#ffe9a800") }),
  ),
  "image/pets/box/cat": picture(120, 120, group({ opacity: 0.2 }, face(cat, 60, 64, 100))),

  "image/pets/business/merchant": picture(170, 170, merchant(85, 86)),

  "image/pets/boost/empty": picture(
    100,
    100,
    box(3, 3, 94, 94, 28, { fill: colours.row, stroke: "#cdb58c", strokeWidth: 4, strokeDasharray: "10 8" }) +
      stroke("M50 32V68M32 50H68", "#cdb58c", 8),
  ),
  "image/pets/boost/new": picture(
    68,
    32,
    strip(68, 32, colours.red).body + text("NEW", 34, 24, { size: 22, fill: "#fff" }),
  ),
  [`${images}/windows/help/petHelp_panel_player`]: strip(100, 38, colours.blue),
  [`${images}/windows/help/petHelp_panel_newPlayer`]: strip(100, 38, colours.orange),
} satisfies Pictures;
