/*
 * Sets up a daytime lawn with an alarm clock on the left and wrapped gifts on the right, leaving
 * the middle free for the tile laid over it.
 */
import { colours, heap, type Pictures, place, twinkles } from "../../draw/index.ts";
import { onGround, onLawn } from "../../guide/postcards.ts";

export default {
  /** The reward's tile stands in its middle. */
  "image/online/lawn": onLawn(
    "day",
    onGround(104, 204, 100),
    place("alarm-clock", 104, 152, 112, { angle: -8 }),
    onGround(456, 204, 120),
    heap("wrapped-gift", [490, 172, 70, { colour: colours.blue }], [436, 160, 96]),
    twinkles([160, 70, 12], [410, 76, 10]),
  ),
} satisfies Pictures;
