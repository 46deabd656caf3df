import { circle, colours, down, icon, type Picture, type Pictures, picture } from "../../draw/index.ts";

/** The sky behind the sun or the moon. */
const sky = (top: string, bottom: string): Picture =>
  picture(
    64,
    68,
    circle(32, 36, 31, { fill: colours.night, opacity: 0.35 }) +
      circle(32, 32, 31, { fill: "#ffffff" }) +
      circle(32, 32, 26, { fill: down(top, bottom) }),
  );

export default {
  "image/main/menu_icon1": icon("sun", 50),
  "image/main/menu_icon1_bg": sky("#5ec6fb", "#c4f0ff"),
  "image/main/icon_night": icon("crescent-moon", 42),
  "image/main/icon_night_bg": sky("#2c3f8f", "#7a6fd0"),
  "image/main/income": icon("chart-increasing", 56),
} satisfies Pictures;
