/*
 * Draws a safe and animates its closing, waiting, dial turning and opening onto one of three
 * contents. The contents lie inside the body and beneath the door, so moving the door away
 * uncovers whichever one the clip pops up.
 */
import { shower } from "../../board/shower.ts";
import {
  box,
  circle,
  colours,
  down,
  heap,
  icon,
  picture,
  place,
  standing,
  standingDisc,
  stroke,
} from "../../draw/index.ts";
import { clip, during, go, part, pop, type Skeletons, spin, swing } from "../../rig/index.ts";

const steel = "#8fa3c4";
/**
 * The dark opening is centred 6 above the middle of the body, which is why the contents sit at y
 * 6. It measures 164 by 156, slightly less than the door that covers it.
 */
const safeBody = picture(
  220,
  220,
  standing(0, 0, 220, 220, { colour: steel, radius: 30, border: 6, lift: 12 }) +
    box(28, 26, 164, 156, 16, { fill: down("#141b38", "#34426f") }),
);
const safeDoor = picture(
  172,
  166,
  standing(0, 0, 172, 166, { colour: "#b9c8e2", radius: 18, border: 4, lift: 6 }) +
    box(142, 52, 14, 56, 7, { fill: "#5c6f94" }),
);
const safeDial = picture(
  96,
  96,
  standingDisc(48, 47, 42, colours.yellow, 4, 2) +
    stroke("M48 18V76M19 47H77", "#a3620a", 8) +
    circle(48, 47, 13, { fill: "#fff6c4" }),
);
const coins = shower("coin", 44);
/**
 * The door is gone by 0.25 s while the content pops up from 0.1 s, so the two overlap. Without
 * gold no coin tracks are added, and the coins stay at rest.
 */
const openOn = (content: string, hasGold: boolean) =>
  clip(
    0.8,
    during(0, 0.25, go("door", { x: -120, angle: 20, opacity: 0 })),
    during(0.1, 0.45, pop(content)),
    ...(hasGold ? coins.burst(0, 130) : []),
  );

/**
 * The coins come after the body so that they fly in front of it. "box_open04" turns the dial and
 * shakes the safe but leaves the door in place.
 */
export default {
  "spine/dice/safe": {
    parts: [
      part(
        "body",
        safeBody,
        {},
        part(
          "rich",
          picture(
            160,
            150,
            place("money-bag", 80, 66, 124) + heap("coin", [30, 120, 52], [130, 120, 52], [80, 126, 48]),
          ),
          { y: 6, hidden: true },
        ),
        part("some", picture(160, 150, heap("coin", [80, 78, 64], [50, 114, 64], [110, 114, 64])), {
          y: 6,
          hidden: true,
        }),
        part("none", icon("spider-web", 120), { y: 10, hidden: true }),
        part("door", safeDoor, { y: 5 }, part("dial", safeDial, { x: -10 })),
      ),
      ...coins.parts,
    ],
    animations: {
      box_close: clip(0.4, pop("body")),
      box_idle: clip(0.6, swing("body", 5, 2)),
      box_open04: clip(0.6, spin("dial", -1.5), swing("body", 2, 3)),
      box_open01: openOn("rich", true),
      box_open02: openOn("none", false),
      box_open03: openOn("some", true),
    },
  },
} satisfies Skeletons;
