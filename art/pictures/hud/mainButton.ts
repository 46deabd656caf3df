/*
 * Collects the small pictures of the main screen's buttons under their paths. Most entries are a
 * named icon at 64, and the rest are put together from boxes, circles and placed pictures. The
 * table is built once at load, and apart from `ring` there is no logic in it, so a new button
 * needs just a key and an icon.
 */
import { box, circle, colours, edgeOf, icon, type Pictures, picture, place } from "../../draw/index.ts";
import { head, surfer } from "../../people/index.ts";

/**
 * Transparent inside, so what lies beneath stays visible. The line is centred on the radius: 45 +
 * 4.5 = 49.5 keeps it just within the 100 wide picture.
 */
const ring = (stroke: string) => picture(100, 100, circle(50, 50, 45, { fill: "none", stroke, "stroke-width": 9 }));

/**
 * The second die is painted over the first and tilted by 14, so that the pair reads as two. Plates
 * get their thickness from a darker box set a few units lower. `group_panel` may stretch: its
 * margins of 44 hold the corners of radius 36 and leave 24 in the middle.
 */
export default {
  "image/main/dice": picture(186, 128, place("game-die", 66, 58, 104) + place("game-die", 134, 76, 86, { angle: 14 })),
  "image/main/dice_plate": picture(
    160,
    52,
    box(0, 4, 160, 48, 24, { fill: edgeOf(colours.orange) }) + box(0, 0, 160, 48, 24, { fill: "#ffffff" }),
  ),

  "image/main/task_build": icon("hammer", 64),
  "image/main/task_clear": icon("broom", 64),
  "image/main/task_fire": icon("fire-extinguisher", 64),
  "image/main/task_repair": icon("wrench", 64),
  "image/main/task_island": icon("desert-island", 64),
  "image/main/task_map": icon("world-map", 64),

  "image/main/shop": icon("wrapped-gift", 64),
  "image/main/pets": icon("paw-prints", 64),
  "image/main/guild": icon("shield", 64),
  "image/main/merge": icon("package", 64),
  "image/main/daily": icon("calendar", 64),
  "image/main/slingshot": icon("bullseye", 64),
  "image/main/jigsaw": icon("puzzle-piece", 64),
  "image/main/explore": icon("compass", 64),
  "image/main/community": icon("speech-balloon", 64),
  "image/main/parking": icon("automobile", 64),
  "image/main/menu": icon("clipboard", 64),
  "image/main/activities": icon("party-popper", 64),
  "image/main/settings": icon("gear", 64),
  "image/main/enemies": icon("crossed-swords", 64),
  "image/main/get_gold": icon("money-bag", 64),
  "image/main/binding": icon("link", 64),
  "image/main/petPeak": icon("crown", 64),
  "image/main/petSmash": icon("boxing-glove", 64),
  "image/main/bestMayor": icon("sports-medal", 64),
  "image/main/popularize": icon("loudspeaker", 64),
  "image/main/redFlower": icon("hibiscus", 64),
  "image/main/welfare": icon("gem-stone", 64),
  "image/main/newGift": icon("ribbon", 64),
  "image/main/adServer": icon("clapper-board", 64),
  "image/main/satisfaction": picture(64, 64, head(surfer, 32, 36, 56, "glad")),
  "image/main/race_task": icon("balloon", 64),
  "image/main/main_icon_menu_notice": icon("scroll", 64),
  "image/main/main_icon_menu_news": icon("newspaper", 64),
  "image/main/main_icon_menu_mail": icon("envelope", 64),
  "image/main/main_icon_menu_friend": icon("handshake", 64),
  "image/main/main_icon_menu_merge": icon("identification-card", 64),
  "image/main/main_icon_menu_rank": icon("trophy", 64),

  // Blue, since a red point on a button means news.
  "image/main/map_point": icon("round-pushpin", 30, { turn: 210 }),
  "image/main/menu_dot": picture(
    56,
    56,
    circle(28, 28, 25, { fill: colours.red, stroke: "#ffffff", "stroke-width": 5 }),
  ),
  "image/main/main_tasktips_1": ring(colours.orange),
  "image/main/main_tasktips_2": ring(colours.green),
  "image/main/group_panel": picture(
    112,
    112,
    box(0, 6, 112, 106, 36, { fill: "#c99a55" }) +
      box(3, 3, 106, 100, 33, { fill: "#f6e3bd", stroke: "#ffffff", "stroke-width": 6 }),
    { slice: 44 },
  ),
} satisfies Pictures;
