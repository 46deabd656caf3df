import { circle, icon, outwards, type Picture, type Pictures, picture } from "../../draw/index.ts";

/** The sky behind the sun or the moon: a haze without a rim, since whatever looks like a button gets tapped. */
const sky = (colour: string, opacity: number): Picture =>
  picture(84, 84, circle(42, 42, 42, { fill: outwards(`${colour}ff`, `${colour}cc`, `${colour}00`), opacity }));

export default {
  "image/main/menu_icon1": icon("sun", 56),
  "image/main/menu_icon1_bg": sky("#eafaff", 0.33),
  "image/main/icon_night": icon("crescent-moon", 46),
  "image/main/icon_night_bg": sky("#34408c", 1),
  "image/main/income": icon("chart-increasing", 56),
} satisfies Pictures;
