import { at, circle, cloudPicture, clouds, outwards, type Pictures, picture } from "../../draw/index.ts";

/** The clouds that cover the screen while things change behind them. */
export default {
  "image/common/cloud_broad": cloudPicture("broad"),
  "image/common/cloud_small": cloudPicture("small"),
  // What the upper heaps cast on the clouds behind: soft enough to be stored at a sixth of its size, for a small start.
  "image/common/cloud_shade": picture(
    42,
    28,
    at(
      21,
      18,
      1 / 6,
      ...clouds.broad
        .slice(0, 3)
        .map(([x, y, radius]) =>
          circle(x, y, radius * 1.35, { fill: outwards("7cc0ee90", "7cc0ee90", "7cc0ee90", "7cc0ee00") }),
        ),
    ),
  ),
} satisfies Pictures;
