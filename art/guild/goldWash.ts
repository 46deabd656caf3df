import { down, ellipse, path, rimmed, shadow, starPath, stroke } from "../draw/index.ts";

/* Things of the map battle that both its pictures and its skeletons show. All stand around the origin. */

export const sandShadow = (x: number, y: number, width: number) => shadow(x, y, width, width / 3.4, "#8a5a22");

/** About 80 wide. */
export const nugget = [
  path("M-34 14L-26 -14L-4 -32L20 -26L36 -4L32 22L4 32L-24 28Z", rimmed(down("#ffe27a", "#f5a623"), 7, "#c9760f")),
  path("M-26 -14L-4 -32L20 -26L6 -10Z", { fill: "#fff3b8" }),
  path("M6 -10L36 -4L32 22L10 14Z", { fill: "#f2a02a" }),
  path("M-26 -14L6 -10L10 14L-24 28L-34 14Z", { fill: "#ffd04d" }),
].join("");

export const glint = (x: number, y: number, radius: number) =>
  path(starPath(x, y, radius, 4, 0.28), { fill: "#ffffff" });

/** Upright, 150 high, with its tip at the origin. */
export const shovel = [
  stroke("M0 -136V-50", "#8a4b20", 15),
  stroke("M0 -136V-50", "#d9955a", 8),
  stroke("M-16 -140H16", "#b3281c", 16),
  stroke("M-16 -140H16", "#ff6b5c", 9),
  path("M-24 -56H24C26 -26 16 -8 0 0C-16 -8 -26 -26 -24 -56Z", rimmed(down("#f4f9fd", "#9db4c9"), 5, "#5f7a92")),
  stroke("M0 -54V-28", "#7f98b0", 5),
].join("");

/** 190 wide, with its foot at the origin. */
export const mound = [
  sandShadow(0, 2, 200),
  path(
    "M-90 0C-70 -20 -50 -76 0 -80C50 -76 70 -20 90 0C50 16 -50 16 -90 0Z",
    rimmed(down("#ffeab8", "#eebd6c"), 5, "#c99a55"),
  ),
  stroke("M-42 -46Q-26 -66 -4 -68", "#fff8e0", 7),
  ...[-50, -14, 30, 54].map((x, index) => ellipse(x, -10 - (index % 2) * 14, 5, 3, { fill: "#d9a75c" })),
].join("");

/** 130 high, with its foot at the origin. */
export const pole = stroke("M0 0V-126", "#8a4b20", 10) + ellipse(0, -130, 9, 9, rimmed("#ffd84d", 3, "#c9760f"));

/** It hangs to the right of the origin. */
export const pennant = (colour: string, edge: string) =>
  path("M0 -28Q24 -36 44 -24Q62 -14 82 -16L66 6L82 28Q60 32 42 22Q22 14 0 24Z", rimmed(colour, 5, edge)) +
  path(starPath(32, -2, 14), { fill: "#fff3b8" });
