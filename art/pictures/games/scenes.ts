import { box, down, ellipse, type Pictures, place, stroke, sunburst, vignette } from "../../draw/index.ts";

export default {
  "image/slingshot/shore": vignette(
    580,
    250,
    box(0, 0, 580, 250, 0, { fill: down("#4fb4f5", "#d2f3ff") }),
    sunburst(290, 120, 150),
    box(0, 140, 580, 110, 0, { fill: down("#7fe3f5", "#2aa9dd") }),
    place("desert-island", 510, 108, 96),
    place("sailboat", 66, 118, 60),
    place("cloud", 130, 46, 84),
    stroke("M24 172q12 -9 24 0t24 0M500 176q12 -9 24 0t24 0", "#fff", 4, { opacity: 0.7 }),
    ellipse(290, 262, 340, 82, { fill: "#fff", opacity: 0.6 }),
    ellipse(290, 264, 326, 76, { fill: "#ffe3a3" }),
  ),
} satisfies Pictures;
