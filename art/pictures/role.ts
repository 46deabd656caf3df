/*
 * Draws the thought bubbles of visitors by laying one sign each on the same white bubble. The
 * place in the list decides the number in the picture's name, so a new thought in the middle would
 * shift those after it.
 */
import { box, down, numbered, path, picture, place, stroke } from "../draw/index.ts";

const bubble =
  path("M22 46L29 60L36 46Z", { fill: "#8fb4cc" }) +
  box(3, 3, 52, 48, 18, { fill: "#8fb4cc" }) +
  box(3, 1, 52, 47, 18, { fill: down("#ffffff", "#eaf6fd") }) +
  path("M23 46L29 56L35 46Z", { fill: "#eaf6fd" });

const thought = (name: string) => place(name, 29, 24, 36);
/**
 * A white line of 9 under a red one of 5 leaves a rim of 2 on either side, which sets the bar off
 * from the sign below.
 */
const isClosed = stroke("M15 38L43 10", "#ffffff", 9) + stroke("M15 38L43 10", "#e8453c", 5);

/** What visitors think, in the order of the game's list; the tip points at the head. */
const thoughts = [
  thought("star-struck"),
  thought("angry-face"),
  thought("astonished-face"),
  thought("pouting-face"),
  thought("toilet"),
  thought("toilet") + isClosed,
  thought("chair"),
  thought("red-heart"),
];

export default numbered("image/role/emoji_", thoughts, (drawing) => picture(58, 62, bubble + drawing));
