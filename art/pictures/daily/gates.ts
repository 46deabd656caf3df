/*
 * Maps three entrances of the main screen to ready-made icons, 64 in size.
 */
import { icon, type Pictures } from "../../draw/index.ts";

export default {
  "image/main/online": icon("alarm-clock", 64),
  "image/main/invite": icon("love-letter", 64),
  "image/main/record": icon("video-camera", 64),
} satisfies Pictures;
