/*
 * Builds three roadside backdrops, keyed by image path, from one layered recipe. The helper paints
 * the sky and two hills, then whatever the caller passes in, and last the kerb, the road and its
 * dashed line, so the ground covers the feet of anything that reaches down to it. Ground heights
 * are counted from the lower edge, which keeps the road 92 deep whether the picture is 250 or 300
 * high.
 */
import { box, down, ellipse, type Pictures, place, stroke, sunburst, vignette } from "../../draw/index.ts";
import { shop, standingAt } from "../../guide/postcards.ts";

/** A bay by the roadside. */
const street = (width: number, height: number, sky: string, ...things: string[]) =>
  vignette(
    width,
    height,
    box(0, 0, width, height, 0, { fill: sky }),
    ellipse(width * 0.2, height - 96, width * 0.4, 56, { fill: "#b7e783" }),
    ellipse(width * 0.85, height - 96, width * 0.35, 70, { fill: "#a8e063" }),
    ...things,
    box(0, height - 104, width, 14, 0, { fill: "#ffe3a3" }),
    box(0, height - 92, width, 92, 0, { fill: down("#8792b3", "#6f7a9e") }),
    stroke(`M0 ${height - 26}H${width}`, "#fff", 6, { strokeDasharray: "36 30", opacity: 0.6 }),
  );

/**
 * Shared by the plain and the festive street, so a change here alters both; the dull one passes
 * its own gradient.
 */
const fair = down("#58c4f0", "#c9f3ff");

export default {
  "image/parking/image/street": street(
    540,
    250,
    fair,
    place("deciduous-tree", 34, 104, 100),
    place("cloud", 300, 62, 56),
    place("cloud", 150, 34, 76),
  ),
  "image/parking/image/street_dull": street(
    560,
    300,
    down("#93a5c9", "#dfe7f5"),
    place("evergreen-tree", 520, 156, 96),
  ),
  "image/parking/image/street_festive": street(
    540,
    250,
    fair,
    sunburst(270, 130, 150),
    standingAt(shop(0), 78, 156, 0.5),
    place("fuel-pump", 480, 110, 84),
  ),
} satisfies Pictures;
