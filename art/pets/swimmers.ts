/*
 * Builds water animals as strings of vector markup, where the order of joining is the order of
 * painting. Each animal starts with the limbs that lie behind, goes on with its body and what lies
 * on that, and ends with its eye and cheek, so nothing covers the face. The duck and the fish
 * derive their tones and outlines from the colour passed in, while the dolphin is a finished
 * string in fixed colours.
 */
import { down, ellipse, group, inkOf, path, shade, stroke } from "../draw/index.ts";
import { outlined } from "../rig/pen.ts";
import { blush, eye } from "./head.ts";

/** Animals of the water. They look to the right, and their middle is at 0, 0. */

const glance = (x: number, y: number, size: number) =>
  group({ transform: `translate(${x} ${y}) scale(${size})` }, eye(0, "#7a4526"), blush(-14, 26));

/**
 * The duck's body and its head are separate shapes and both use this gradient, so that they match.
 */
const feathers = (colour: string) => down(shade(colour, 0.05), shade(colour, -0.05));

/** A duck without its wing, 112 wide and 96 high. */
export const duckBody = (colour: string) =>
  outlined("M-52 0Q-34 16 -8 8H32Q52 16 42 36Q34 50 -4 50Q-50 50 -52 0Z", feathers(colour), inkOf(colour)) +
  outlined("M38 -16Q60 -16 56 -6Q48 2 36 -2Z", "#ff8a3c", inkOf("#ff8a3c")) +
  outlined("M-13 -14a29 29 0 1 0 58 0a29 29 0 1 0 -58 0Z", feathers(colour), inkOf(colour)) +
  glance(26, -18, 0.62);
/**
 * Drawn round its own 0, 0, so that a caller can move or turn the wing apart from the body.
 */
export const duckWing = (colour: string) =>
  outlined("M-20 -8Q2 -13 19 -5Q17 12 -1 12Q-18 8 -20 -8Z", shade(colour, -0.07), inkOf(colour));
/**
 * The wing comes after the body and so lies on top of it.
 */
export const duck = (colour: string) => duckBody(colour) + group({ transform: "translate(-12 26)" }, duckWing(colour));

/** Leaps to the right. */
export const dolphin = [
  outlined("M-62 46C-84 44 -96 56 -98 70Q-82 66 -74 70Q-72 84 -60 90C-52 76 -48 62 -50 52Z", "#4fa8e0", "#1f5680"),
  outlined("M0 -48C-4 -68 -18 -78 -32 -78C-28 -64 -34 -52 -30 -38Z", "#4fa8e0", "#1f5680"),
  outlined(
    "M-62 56C-70 -10 -30 -56 24 -54C52 -52 66 -34 70 -20C84 -16 96 -10 98 0C94 10 78 12 62 8C20 10 -20 22 -44 58Q-54 64 -62 56Z",
    down("#6cc4f2", "#4fa8e0"),
    "#1f5680",
    path("M-60 70C-40 10 20 -6 110 2V40H-60Z", { fill: "#eaf8ff" }),
  ),
  outlined("M8 6C2 26 -12 38 -28 38C-26 22 -22 10 -12 0Z", "#4fa8e0", "#1f5680"),
  stroke("M60 0Q78 4 92 0", "#1f5680", 3.5),
  glance(44, -18, 0.8),
].join("");

/** Leaps to the right. */
export const fish = (colour: string, stripes: string) =>
  outlined("M-40 0C-60 -30 -78 -32 -88 -28Q-74 0 -88 28C-78 32 -60 30 -40 0Z", shade(colour, -0.06), inkOf(colour)) +
  outlined("M-20 -38Q10 -66 34 -36Z", shade(colour, -0.06), inkOf(colour)) +
  outlined(
    "M-52 0C-30 -44 30 -54 64 -14Q72 0 64 14C30 54 -30 44 -52 0Z",
    down(shade(colour, 0.08), colour),
    inkOf(colour),
    stroke("M-20 -50Q-6 0 -20 50M12 -56Q28 0 12 56", stripes, 13),
    ellipse(0, 44, 60, 16, { fill: "#ffffff", opacity: 0.35 }),
  ) +
  outlined("M-8 8Q-28 14 -30 30Q-10 32 4 18Z", shade(colour, -0.06), inkOf(colour)) +
  stroke("M54 14Q60 12 64 8", inkOf(colour), 4) +
  glance(42, -8, 0.8);
