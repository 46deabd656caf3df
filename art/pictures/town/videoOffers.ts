/*
 * Draws the pictures of the video offers, the stage with its curtain, and those of the advert
 * service. Offer scenes go through one helper that lays a shadow beneath the things and sparkles
 * over them, so they share size and ground. The coins are drawn once and reused as the foreground
 * of several scenes.
 */
import {
  badge,
  box,
  colours,
  down,
  heap,
  icon,
  numbered,
  type Pictures,
  path,
  picture,
  place,
  shadow,
  stroke,
  sunburst,
  vignette,
} from "../../draw/index.ts";
import { shop, standingAt } from "../../guide/postcards.ts";
import { cook, figure, gentleman, head, lady, star, student } from "../../people/index.ts";
import { part } from "../../rig/index.ts";
import { wideStage } from "../../shop/stages.ts";

/** The video offers, the turn of day and night and the advert service. */

const scene = (...things: string[]) =>
  picture(320, 260, shadow(160, 232, 280, 44, "#7a3d10") + things.join("") + place("sparkles", 282, 44, 60));

/**
 * Made a part rather than a plain icon because the lady's figure takes it as what her right hand
 * holds.
 */
const shopping = part("shopping", icon("shopping-bags", 56), { y: -20 });

const coins = heap("coin", [62, 206, 76], [258, 206, 76], [116, 220, 72], [206, 222, 72]);

/**
 * The folds stand 60 apart and leave 45 at both sides of the 270 wide curtain.
 */
const folds = [45, 105, 165, 225].map((x) => stroke(`M${x} 14V282`, "#c9382c", 16, { opacity: 0.55 }));

/**
 * In the numbered series "rich" is no icon name but selects the lady's head. The valance has eight
 * half ellipses 67.2 wide, running from 3 to 540.6 within 544; they start at y 24 and the band, 32
 * high and drawn last, hides their straight upper edges.
 */
export default {
  "image/video/video_img1": scene(place("stopwatch", 170, 126, 220), place("high-voltage", 58, 180, 110)),
  "image/video/video_img2": scene(standingAt(shop(0), 160, 186, 0.62), coins, badge("x2", 52, 60, colours.red, 40)),
  "image/video/video_img3": scene(
    place("passenger-ship", 160, 96, 220),
    figure(gentleman, 62, 240, 1.15, { left: "wave" }),
    figure(star, 258, 240, 1.2, { right: "up", mood: "glad" }),
    figure(lady, 160, 246, 1.35, { left: "hip", right: "offer", holdsRight: shopping }),
  ),
  "image/video/video_img4": scene(place("money-bag", 160, 120, 220), coins),
  "image/video/video_img6": scene(heap("money-bag", [90, 136, 160], [230, 136, 160], [160, 126, 210]), coins),
  "image/video/video_img7": scene(place("sun", 176, 116, 210), place("crescent-moon", 56, 80, 96), coins),
  ...numbered(
    "image/video/merge/main_video",
    ["stopwatch", "convenience-store", "rich", "coin", "passenger-ship", "money-bag", "sun"],
    (name) => (name === "rich" ? picture(64, 64, head(lady, 32, 38, 48)) : icon(name, 64)),
  ),
  "image/video/stage": vignette(
    556,
    316,
    box(0, 0, 556, 316, 0, { fill: down("#8f6be0", "#c9a8fa") }),
    sunburst(278, 150, 200),
    box(0, 246, 556, 70, 0, { fill: down("#f0b873", "#d9944f") }),
    stroke("M0 246H556", "#ffdca8", 5),
  ),
  "image/video/valance": picture(
    544,
    62,
    Array.from({ length: 8 }, (_, index) =>
      path(`M${3 + index * 67.2} 24a33.6 32 0 0 0 67.2 0Z`, { fill: "#e8483a", stroke: "#ffd13d", strokeWidth: 5 }),
    ).join("") + box(0, 0, 544, 32, 14, { fill: down("#ff8a76", "#f2594a") }),
  ),
  "image/video/curtain": picture(
    270,
    300,
    box(0, 0, 270, 300, 22, { fill: down("#ff7a66", "#e8483a") }) +
      folds.join("") +
      stroke("M10 286H260", "#ffd13d", 14),
  ),

  "image/adServer/gift": icon("wrapped-gift", 104),
  "image/adServer/team": wideStage(
    "blue",
    580,
    220,
    shadow(200, 194, 300, 30, "#7a3d10"),
    figure(cook, 96, 204, 1.35, { left: "up", mood: "glad" }),
    figure(student, 304, 204, 1.45, { right: "up", mood: "glad" }),
    place("bellhop-bell", 200, 128, 140),
  ),
} satisfies Pictures;
