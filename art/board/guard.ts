import { circle, colours, element, group, picture, place, standingDisc, sunburst } from "../draw/index.ts";

/** The guard who stops a raid, in a round frame like the special visitors'. */
export const guard = picture(
  340,
  352,
  standingDisc(170, 168, 166, colours.red, 10, 12) +
    element("clipPath", { id: "guard" }, circle(170, 168, 156, {})) +
    group({ clipPath: "url(#guard)" }, sunburst(170, 168, 150), place("man-police-officer-light", 170, 196, 300)),
);
