/*
 * Puts together a clip of one second in which a flash bursts, a wrench swings, and stars, gears
 * and arrows fly off. The during() windows are in seconds and join up: the flash has popped by 0.3
 * when its fade begins, and the wrench stops swinging at 0.7, when it starts to fade.
 */
import { circle, colours, down, icon, outwards, path, picture, rimmed } from "../../draw/index.ts";
import { clip, during, fadeOut, go, part, pieces, pop, type Skeletons, swing, toss } from "../../rig/index.ts";

const flash = picture(160, 160, circle(80, 80, 80, { fill: outwards("#ffffffff", "#ffe66bcc", "#ffe66b00") }));
const arrow = picture(44, 52, path("M22 4L40 26H30V48H14V26H4Z", rimmed(down("#b9f56a", colours.green), 4, "#ffffff")));
/**
 * Both the parts and their moves count to this number. The 2.5 in the toss is half of 6 - 1 and
 * centres the throws between -75 and 75, so it has to change along with the count.
 */
const sparks = 6;

export default {
  "spine/parking/car_upgrade": {
    parts: [
      part("flash", flash),
      ...pieces(sparks, (index) => part(`spark${index}`, icon(index % 2 ? "gear" : "star", 28))),
      ...pieces(3, (index) => part(`arrow${index}`, arrow, { x: (index - 1) * 42, y: index === 1 ? -20 : -44 })),
      part("wrench", icon("wrench", 64), { x: 40, y: 30 }),
    ],
    animations: {
      car_upgrade: clip(
        1,
        during(0, 0.3, pop("flash")),
        during(0.3, 0.8, fadeOut("flash")),
        during(0, 0.7, swing("wrench", 30, 3)),
        during(0.7, 1, fadeOut("wrench")),
        ...pieces(sparks, (index) => [
          toss(`spark${index}`, (index - 2.5) * 30, 50 + (index % 3) * 12, 30, 1),
          during(0.7, 1, fadeOut(`spark${index}`)),
        ]).flat(),
        ...pieces(3, (index) => [
          go(`arrow${index}`, { y: 80 }, "quadOut"),
          during(0.6, 1, fadeOut(`arrow${index}`)),
        ]).flat(),
      ),
    },
  },
} satisfies Skeletons;
