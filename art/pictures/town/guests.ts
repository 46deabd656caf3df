import { icon, numbered, type Pictures, paper, picture } from "../../draw/index.ts";

/** Satisfaction, special visitors, and the things that visitors lose. */

const card = (fill: string, edge: string) => picture(96, 96, paper(0, 0, 96, 96, 24, fill, edge), { slice: 32 });

export default {
  ...numbered(
    "image/satisfaction/sat_icon",
    ["disappointed-face", "neutral-face", "smiling-face-with-smiling-eyes"],
    (name) => icon(name, 72),
  ),
  ...numbered("image/satisfaction/sat_role", ["cowboy-hat-face", "robot", "panda", "clown-face"], (name) =>
    icon(name, 100),
  ),
  "image/common/com_listbg_tourists": card("#fffdf5", "#ecd3a0"),
  "image/common/com_listbg_tourists_select": card("#fff0c4", "#ff8a3c"),
  ...numbered("image/events/looking/e_looking_item", ["purse", "camera", "teddy-bear", "key", "womans-hat"], (name) =>
    icon(name, 104),
  ),
} satisfies Pictures;
