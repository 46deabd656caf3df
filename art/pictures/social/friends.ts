import { icon, type Pictures } from "../../draw/index.ts";

const pictures: Pictures = {
  "image/friend/merge2/f_dice": icon("game-die", 80),
  "image/friend/merge2/f_dice2": icon("game-die", 80, { saturate: 0, lighten: -0.15 }),
  "image/friend/merge2/f_icon2": icon("wrapped-gift", 48),
  "image/comIcon/image_ok0": icon("check-mark-button", 48),
};

export default pictures;
