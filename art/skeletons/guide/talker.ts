/*
 * Draws a secretary who holds a clipboard and greets with her right arm, and gives her two clips,
 * one for waiting and one for talking. Both spread the same breathing and head sway, so she stays
 * in motion either way, and speech is a run of swapped face pictures.
 */
import { icon } from "../../draw/index.ts";
import { actor, faceFor, greeting, secretary } from "../../people/index.ts";
import { bob, breathe, clip, during, flip, part, type Skeletons, swing } from "../../rig/index.ts";

const size = 3.6;
/**
 * The names follow the order of the moods, so reordering the list would swap her faces without an
 * error.
 */
const [open, shut, blinking] = (["happy", "calm", "content"] as const).map((mood) => faceFor(secretary, mood, size));

const alive = [breathe("girlUpper", 0.02), swing("girlHead", 2)];

export default {
  /** The town hall's young secretary, who leads through the guides. Her feet stand at the origin. */
  "spine/guide/talker": {
    parts: [
      actor("girl", secretary, {
        size,
        mood: "calm",
        left: "chest",
        holdsLeft: part("clipboard", icon("clipboard", 104), { x: -14, y: 4, angle: 8 }),
        right: greeting,
      }),
    ],
    animations: {
      animation: clip(2.8, ...alive, swing("girlArmR", 7), during(1.9, 2.15, flip("girlFace", blinking!, shut!))),
      talk: clip(
        1.6,
        ...alive,
        bob("girlHead", 4, 3),
        swing("girlArmR", 14, 3),
        flip(
          "girlFace",
          ...Array.from({ length: 12 }, (_, beat) => (beat === 8 ? blinking! : beat % 2 ? shut! : open!)),
        ),
      ),
    },
  },
} satisfies Skeletons;
