/*
 * Provides a gift box that opens, and a pointing hand that shows the player where to tap or swipe.
 * The box leaves its animations to openingBox, while the hand and its ring are keyed here.
 */
import { at, circle, colours, giftBody, giftLid, picture, place } from "../../draw/index.ts";
import { clip, keys, openingBox, part, type SkeletonRecipe, type Skeletons } from "../../rig/index.ts";

function giftBox(colour: string): SkeletonRecipe {
  const chest = picture(128, 92, at(64, 91, 1.2, giftBody(colour)));
  const lid = picture(148, 84, at(74, 83, 1.2, giftLid(colour)));
  // The lid hangs on the box, so it follows the box's movements; its anchor at the bottom middle
  // is the point it turns around.
  return openingBox(part("box", chest, { anchor: [0.5, 0] }, part("lid", lid, { y: 68, anchor: [0.5, 0] })));
}

const ring = picture(120, 120, circle(60, 60, 52, { fill: "none", stroke: "#ffffff", strokeWidth: 9 }));
const finger = picture(110, 110, place("backhand-index-pointing-up-light", 55, 55, 104));

/**
 * The hand's anchor lies near its top, so the press shrinks it towards the fingertip. The ring
 * appears at 0.3, just as the hand is down. In "swipe" the hand is invisible from 0.9, which hides
 * its jump back from 160 to 0, and the ring is kept at opacity 0.
 */
export default {
  "spine/common/gift": giftBox(colours.red),
  /** Its tip stands at the origin. */
  "spine/common/finger": {
    parts: [
      part("ring", ring, { scaleX: 0.6, scaleY: 0.6 }),
      part("hand", finger, { x: 6, y: 2, anchor: [0.42, 0.95], angle: 24 }),
    ],
    animations: {
      tap: clip(
        0.9,
        keys("hand", {
          scale: [
            [0, 1],
            [0.3, 0.84, "quadOut"],
            [0.6, 1, "backOut"],
          ],
          y: [
            [0, -14],
            [0.3, 0, "quadIn"],
            [0.7, -14, "sineOut"],
          ],
        }),
        keys("ring", {
          scale: [
            [0.25, 0.3],
            [0.8, 1.7, "quadOut"],
          ],
          opacity: [
            [0, 0],
            [0.25, 0],
            [0.3, 230],
            [0.8, 0],
          ],
        }),
      ),
      swipe: clip(
        1.4,
        keys("hand", {
          x: [
            [0, 0],
            [0.2, 0],
            [0.7, 160, "sineInOut"],
          ],
          opacity: [
            [0, 0],
            [0.15, 255],
            [0.75, 255],
            [0.9, 0],
          ],
        }),
        keys("ring", { opacity: [[0, 0]] }),
      ),
    },
  },
} satisfies Skeletons;
