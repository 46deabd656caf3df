/*
 * Draws a star that fades from opaque to clear; the colour must be #rrggbb, since alpha digits are
 * appended.
 */
import { outwards, path, picture, starPath } from "../draw/index.ts";

export const rays = (size: number, colour: string) =>
  picture(
    size,
    size,
    path(starPath(size / 2, size / 2, size / 2, 12, 0.35), { fill: outwards(`${colour}ff`, `${colour}00`) }),
  );
