/*
 * Draws the pictures for VIP cards, privileges, the fund and the pet panels. `sheet` and `banner`
 * make the large grounds, while one function draws the VIP card at whatever scale a picture needs.
 * Rows, tags and marks differ from each other in little but colour, and a few finished rows serve
 * under more than one name. Lists go through `numbered`, so their order decides which picture gets
 * which number.
 */
import {
  box,
  card,
  circle,
  colours,
  heap,
  icon,
  numbered,
  type Pictures,
  paper,
  picture,
  place,
  playSign,
  shade,
  slab,
  standing,
  standingDisc,
  stroke,
  text,
  twinkles,
} from "../../draw/index.ts";
import { figure, florist, type Look, student, wizard } from "../../people/index.ts";
import { breeds } from "../../pets/breeds.ts";
import { dog } from "../../pets/portrait.ts";
import { part } from "../../rig/index.ts";
import { type StageColour, wideStage } from "../../shop/stages.ts";

const folder = "image/paid/privilege";

const block = (colour: string, width: number, height: number) => slab(colour, width, height, 0.1);

/** A light sheet under a coloured heading. */
const sheet = (colour: string, width: number, height: number, heading: number, more = "") =>
  picture(
    width,
    height,
    block(colour, width, height) + box(8, heading, width - 16, height - heading - 14, 25, { fill: colours.row }) + more,
  );

/** What lies over a tab's list; its words are at the left, the price at the lower right. */
const banner = (colour: StageColour, ...things: string[]) => wideStage(colour, 710, 270, ...things);

/** A VIP card of 300 by 200 around a point. */
const vipCard = (colour: string, emblem: string, x: number, y: number, scale: number) =>
  `<g transform="translate(${x} ${y}) rotate(-6) scale(${scale}) translate(-150 -100)">${
    standing(0, 0, 300, 200, { colour, radius: 32, border: 8 }) +
    place(emblem, 84, 94, 116) +
    text("VIP", 208, 122, { size: 72, fill: "#ffe27a", outline: shade(colour, -0.3) })
  }</g>`;

/**
 * The slice of 40 leaves a middle of 40 by 40 to stretch and holds the corners of radius 28 whole.
 */
const row = (fill: string, edge: string) => picture(120, 120, paper(0, 0, 120, 120, 28, fill, edge), { slice: 40 });
/**
 * The radius of 22 is half the height, which makes the ends fully round.
 */
const tag = (fill: string) => picture(150, 44, box(0, 0, 150, 44, 22, { fill }));
const scoreMark = (colour: string) => picture(84, 52, standing(0, 0, 84, 52, { colour, radius: 22, border: 4 }));
const stepMark = (colour: string) => picture(104, 108, standingDisc(52, 51, 46, colour));
/**
 * This row and the next are shared by the fund and pet panels. A new colour here changes both.
 */
const lit = row("#fff3cf", "#ffc466");
const unlit = row("#eceefc", "#bfc5ee");

/**
 * The order matters: screen and play sign first, then the ring and the bar across them. The bar
 * runs through the centre 52, 52 and ends about 45 from it, inside the ring's band of 41.5 to
 * 50.5, so its tips melt into the ring. The ring's outer edge at 50.5 just fits the picture of
 * 104.
 */
const noAdverts = picture(
  104,
  104,
  standing(14, 22, 76, 62, { colour: colours.purple, radius: 16, border: 4, lift: 4 }) +
    playSign(53, 51, 26) +
    circle(52, 52, 46, { fill: "none", stroke: colours.red, strokeWidth: 9 }) +
    stroke("M20 20L84 84", colours.red, 8),
);

/**
 * These follow `vip_icon0`, which is drawn by hand and exported separately, so the advert sign is
 * not part of this list.
 */
const privileges = ["wrapped-gift", "game-die", "high-voltage", "framed-picture"];
/**
 * "video-card" is not drawn as an icon of that name: the export swaps it for a purple card with a
 * clapper board, 96 wide instead of 104.
 */
const unlocks = [
  "gem-stone",
  "video-card",
  "wrapped-gift",
  "framed-picture",
  "alarm-clock",
  "game-die",
  "clapper-board",
  "high-voltage",
];

/** The town's manager, the master of the dice and the breeder. */
const manager: Look = { ...student, glasses: ["round", "#e2457d"], clothes: "suit" };
/**
 * A die as a part that a figure can hold. The wizard carries the same one in the staff picture and
 * in the banner.
 */
const roll = part("die", icon("game-die", 44), { y: 14 });
/**
 * The figures are placed at 182 to 190, below the bottom of their pictures of 150, so they run off
 * the lower edge, and the export names that edge in `cut`. The florist stands at 66 instead of 75
 * to make room for the dog.
 */
const staff = [
  figure(manager, 75, 182, 1.55, { left: "hip", right: "wave" }),
  figure(wizard, 75, 190, 1.36, { left: "up", holdsLeft: roll, mood: "glad" }),
  figure(florist, 66, 182, 1.55, { mood: "loving" }) + dog(breeds[10040]!, 114, 112, 78),
];

/**
 * What `sheet` gets as its last argument lies on top of heading and light area. The card on
 * card_month is tilted and scaled by 0.52, so it reaches about 60 up and down from 122 and ends
 * near 182, just above the light area at 184. A larger scale would run into it. In the same way
 * the emblems at 1.2 reach about 192 to each side, within the 200 that half their width allows. In
 * the staff banner the wizard comes last and so stands in front of the other two.
 */
export default {
  [`${folder}/benefits`]: sheet(colours.orange, 714, 552, 76, box(20, 376, 674, 148, 22, { fill: colours.field })),
  [`${folder}/card_month`]: sheet(colours.blue, 348, 480, 184, vipCard(colours.blue, "star", 174, 122, 0.52)),
  [`${folder}/card_allLife`]: sheet(colours.purple, 348, 480, 184, vipCard(colours.purple, "crown", 174, 122, 0.52)),
  [`${folder}/banner_staff`]: banner(
    "green",
    figure(manager, 462, 236, 1.5, { left: "hip", right: "wave", mood: "glad" }),
    figure(florist, 646, 236, 1.5, { left: "up", right: "up", mood: "glad" }),
    figure(wizard, 556, 248, 1.5, { left: "up", holdsLeft: roll, mood: "glad" }),
  ),
  [`${folder}/banner_prestige`]: banner(
    "blue",
    place("gem-stone", 478, 132, 66),
    place("gem-stone", 550, 112, 92),
    place("gem-stone", 640, 92, 124),
    twinkles([596, 40, 10], [516, 66, 7], [690, 150, 8]),
  ),
  [`${folder}/banner_pet`]: banner("pink", dog(breeds[10020]!, 528, 98, 140, true), dog(breeds[10010]!, 640, 96, 140)),
  [`${folder}/image/gift_panel_green`]: sheet("#8fd060", 700, 240, 68),
  [`${folder}/image/gift_panel_blue`]: sheet("#7fa4f5", 700, 240, 68),
  [`${folder}/image/gift_panel_pink`]: sheet("#f58c8c", 700, 240, 68),
  [`${folder}/image/gift_tip_unlock`]: tag("#ffe9a8"),
  [`${folder}/image/gift_tip_lock`]: tag("#eeeeee"),
  [`${folder}/image/fund_panel_item_1`]: lit,
  [`${folder}/image/fund_panel_item_2`]: unlit,
  [`${folder}/image/pet_panel_1`]: row("#ffdcea", colours.pink),
  [`${folder}/image/pet_panel_2`]: unlit,
  [`${folder}/image/pet_panel_3`]: lit,
  [`${folder}/image/pet_panel_progress`]: scoreMark(colours.grey),
  [`${folder}/image/pet_panel_progress_1`]: scoreMark(colours.orange),
  "image/paid/vip/vip_icon0": noAdverts,
  ...numbered("image/paid/vip/vip_icon", privileges, (name) => icon(name, 104)),
  ...numbered("image/paid/vip/unlock", unlocks, (name) =>
    name === "video-card" ? picture(96, 96, card(colours.purple, place("clapper-board", 48, 48, 46))) : icon(name, 104),
  ),
  ...numbered("image/main/specialStaff_", staff, (drawing) => picture(150, 150, drawing, { cut: "bottom" })),
  "image/paid/vip/emblem_month": picture(400, 290, vipCard(colours.blue, "star", 200, 145, 1.2)),
  "image/paid/vip/emblem_allLife": picture(400, 290, vipCard(colours.purple, "crown", 200, 145, 1.2)),
  "image/paid/welfare/monthlyCard": wideStage(
    "purple",
    580,
    190,
    place("calendar", 112, 96, 124),
    heap("gem-stone", [52, 136, 56], [170, 136, 62]),
  ),
  "image/paid/vip/showcase": wideStage(
    "yellow",
    580,
    190,
    place("gem-stone", 124, 126, 74),
    place("game-die", 456, 126, 74),
    vipCard(colours.blue, "star", 290, 98, 0.6),
  ),
  "image/paid/welfare/item_cangot": stepMark(colours.purple),
  "image/paid/welfare/item_ungot": stepMark(colours.pink),
} satisfies Pictures;
