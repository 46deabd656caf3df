/*
 * Draws visitors' faces, list cards and lost things, mostly as numbered series whose order sets
 * the number in the path.
 */
import { icon, numbered, type Pictures, paper, picture } from "../../draw/index.ts";
import { head, specialVisitors, surfer } from "../../people/index.ts";

/** Satisfaction, special visitors, and the things that visitors lose. */

const card = (fill: string, edge: string) => picture(96, 96, paper(0, 0, 96, 96, 24, fill, edge), { slice: 32 });

/**
 * The role pictures follow the key order of specialVisitors, so reordering that object renumbers
 * them. The const list keeps the moods as literal types.
 */
export default {
  ...numbered("image/satisfaction/sat_icon", ["sad", "calm", "glad"] as const, (mood) =>
    picture(72, 72, head(surfer, 36, 40, 66, mood)),
  ),
  ...numbered("image/satisfaction/sat_role", Object.values(specialVisitors), (look) =>
    picture(100, 100, head(look, 50, 62, 62)),
  ),
  "image/common/com_listbg_tourists": card("#fffdf5", "#ecd3a0"),
  "image/common/com_listbg_tourists_select": card("#fff0c4", "#ff8a3c"),
  ...numbered("image/events/looking/e_looking_item", ["purse", "camera", "teddy-bear", "key", "womans-hat"], (name) =>
    icon(name, 104),
  ),
} satisfies Pictures;
