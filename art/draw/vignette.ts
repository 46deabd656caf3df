/*
 * Frames small scenes and supplies ornaments for them as SVG strings. The frame is painted after
 * the parts, so it hides the cut edge of the clip.
 */
import { across, outwards } from "./paint.ts";
import { colours } from "./parts.ts";
import { type Picture, picture } from "./picture.ts";
import { box, circle, element, group, path, rimmed, starPath, stroke } from "./shapes.ts";

/** A small scene for a dialog: cut to round corners, in a white frame. */
export function vignette(width: number, height: number, ...parts: string[]): Picture {
  // The strokes add 3 on each side: at y = 3 the frame spans 0 to height - 4, and at y = 7 the
  // edge below it ends exactly at height.
  const shape = (look: Parameters<typeof box>[5], y = 3) => box(3, y, width - 6, height - 10, 32, look);
  // Vignettes of equal size share this id, but their clip shapes are equal too.
  const id = `vignette${width}x${height}`;
  return picture(
    width,
    height,
    shape(rimmed(colours.rowEdge, 6), 7) +
      element("clipPath", { id }, shape({})) +
      group({ clipPath: `url(#${id})` }, ...parts) +
      shape({ fill: "none", stroke: "#fff", strokeWidth: 6 }),
  );
}

/** Fading beams of light and a glow around a point of a vignette. */
export function sunburst(x: number, y: number, radius: number): string {
  // Has no fill of its own; it inherits the group's. Twelve steps of 30 degrees close the circle.
  const beam = (index: number) =>
    path(`M0 0L${radius * 2} ${-radius * 0.26}V${radius * 0.26}Z`, {
      transform: `translate(${x} ${y}) rotate(${index * 30})`,
    });
  return (
    group({ fill: across("#ffffff60", "#ffffff00") }, ...Array.from({ length: 12 }, (_, index) => beam(index))) +
    circle(x, y, radius, { fill: outwards("#ffffffc0", "#ffffff00") })
  );
}

export const twinkles = (...spots: [x: number, y: number, radius: number][]) =>
  spots.map((spot) => path(starPath(...spot, 4, 0.32), rimmed("#ffffff", 2))).join("");

export const times = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index)).join("");

/** A small wave on water. */
export const ripple = (x: number, y: number, opacity = 0.6) =>
  stroke(`M${x} ${y}q12 -9 24 0t24 0`, "#fff", 4, { opacity });

/**
 * Rounds up, so the last flag may pass the width: 700 gives 16 flags, the last from 690 to 728.
 */
export const bunting = (width: number) =>
  times(Math.ceil(width / 46), (index) =>
    path(`M${index * 46} 4h38l-19 36Z`, { fill: [colours.pink, colours.yellow, colours.blue][index % 3]! }),
  );
