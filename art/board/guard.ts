import { circle, colours, element, group, picture, standingDisc, sunburst } from "../draw/index.ts";
import { figure, police } from "../people/index.ts";

/** The guard who stops a raid, in a round frame like the special visitors'. */
export const guard = picture(
  340,
  352,
  standingDisc(170, 168, 166, colours.red, 10, 12) +
    element("clipPath", { id: "guard" }, circle(170, 168, 156, {})) +
    group(
      { clipPath: "url(#guard)" },
      sunburst(170, 168, 150),
      figure(police, 170, 390, 3.3, { mood: "angry", left: "hip", right: "hip" }),
    ),
);
