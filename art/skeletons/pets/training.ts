/*
 * Lets a ring burst open while stars fly out around it, in one clip with 8 stars and one with 12.
 */
import { circle, icon, picture } from "../../draw/index.ts";
import { clip, fadeOut, go, part, pieces, pop, type Skeletons, show } from "../../rig/index.ts";

const hidden = { hidden: true };
const ring = picture(280, 280, circle(140, 140, 128, { fill: "none", stroke: "#fff3a0", strokeWidth: 16 }));

/**
 * The skeleton has 12 star parts, so a larger count would name parts that do not exist. With 8,
 * star8 to star11 stay hidden.
 */
const burst = (stars: number) =>
  clip(
    0.8,
    pop("ring"),
    fadeOut("ring"),
    ...pieces(stars, (index) => {
      // Spreads the stars evenly: 8 of them lie 45 degrees apart, and star1 ends near (134, 134).
      const angle = (2 * Math.PI * index) / stars;
      const star = `star${index}`;
      return [show(star), go(star, { x: 190 * Math.cos(angle), y: 190 * Math.sin(angle) }, "quadOut"), fadeOut(star)];
    }).flat(),
  );

export default {
  "spine/miniGames/pets/train": {
    parts: [part("ring", ring, hidden), ...pieces(12, (index) => part(`star${index}`, icon("sparkles", 56), hidden))],
    animations: { animation2: burst(8), animation3: burst(12) },
  },
} satisfies Skeletons;
