import { type Node, tween } from "#engine";

/** The animation of an icon that calls the player. */
export const waveOf = (icon: Node) =>
  tween(icon)
    .to(0.15, { angle: 20 }, "quadOut")
    .to(0.12, { angle: -12 }, "quadIn")
    .to(0.15, { angle: 16 }, "quadOut")
    .to(0.12, { angle: -8 }, "quadIn")
    .to(0.2, { angle: 0 }, "quadOut");
