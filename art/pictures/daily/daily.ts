/*
 * Draws the dumpling that serves as a coin and lists the icons of the daily rewards. The dumpling
 * is exported as bare markup in a 96 x 96 space, not as a picture, so that other drawings can
 * scale it and place it within their own. Its parts are painted in order: rice, leaves, then the
 * string across them and the face.
 */
import { circle, down, icon, type Pictures, path, picture, stroke } from "../../draw/index.ts";

/** A rice dumpling in its leaves, tied with a red string. */
export const dumpling = [
  path("M48 8Q58 8 86 68Q92 86 72 88H24Q4 86 10 68Q38 8 48 8Z", {
    fill: "#fffdf5",
    stroke: "#2f7a22",
    "stroke-width": 4,
  }),
  path("M22 44Q56 52 84 86Q80 88 72 88H24Q4 86 10 68Z", {
    fill: down("#8fdc5e", "#4fae3a"),
    stroke: "#2f7a22",
    "stroke-width": 3,
  }),
  path("M74 44Q46 54 22 88H72Q92 86 86 68Z", {
    fill: down("#6cc04a", "#3c9a2d"),
    stroke: "#2f7a22",
    "stroke-width": 3,
  }),
  stroke("M12 70Q48 80 84 70", "#ff5c4d", 5),
  circle(41, 36, 2.6, { fill: "#7a3d10" }),
  circle(55, 36, 2.6, { fill: "#7a3d10" }),
  stroke("M44 42Q48 46 52 42", "#7a3d10", 2),
].join("");

export default {
  "image/comIcon/comIcon_redFlowerCoin": picture(96, 96, dumpling),
  "image/dailyWelfare/score": icon("fire", 72),
  "image/dailyWelfare/morning": icon("sunrise-over-mountains", 96),
  "image/dailyWelfare/noon": icon("sun", 96),
  "image/dailyWelfare/evening": icon("crescent-moon", 96),
  "image/invite/box": icon("wrapped-gift", 120),
} satisfies Pictures;
