import { box, colours, down, ellipse, icon, type Pictures, picture, place } from "../../draw/index.ts";

/** Mail, settings and the calendar of the day's first entry. */
export default {
  "image/mail/mail_1_0": icon("envelope", 96),
  "image/mail/mail_1_1": icon("page-facing-up", 96),
  "image/mail/mail_2_0": icon("wrapped-gift", 96),
  "image/mail/mail_2_1": icon("open-mailbox-with-lowered-flag", 96),
  "image/setting/music": icon("musical-notes", 96),
  "image/setting/sound": icon("speaker-high-volume", 96),
  "image/setting/language": icon("open-book", 64),
  "image/setting/code": icon("wrapped-gift", 64),
  "image/setting/community": icon("speech-balloon", 64),
  "image/setting/account": icon("link", 64),
  "image/setting/edit": icon("pencil", 56),
  "image/setting/lock": icon("locked", 60),
  "image/dayOpen/sky": picture(16, 128, box(0, 0, 16, 128, 0, { fill: down("#5ec6fb", "#fff1cf") }), { slice: 4 }),
  "image/dayOpen/sea": picture(16, 64, box(0, 0, 16, 64, 0, { fill: down("#7fe3f5", "#2aa9dd") }), { slice: 4 }),
  "image/dayOpen/islet": picture(
    190,
    170,
    ellipse(95, 146, 94, 22, { fill: "#ffffff", opacity: 0.55 }) +
      ellipse(95, 140, 78, 20, { fill: "#ffe3a3" }) +
      place("palm-tree", 95, 74, 144),
  ),
  "image/dayOpen/calendar": picture(
    100,
    208,
    box(0, 52, 100, 156, 44, { fill: "#e2c793" }) +
      box(0, 36, 100, 156, 44, { fill: "#fff6df" }) +
      box(0, 36, 100, 100, 40, { fill: colours.red }),
    { slice: [48, 140, 48, 62] },
  ),
  "image/dayOpen/inset": picture(64, 64, box(0, 0, 64, 64, 28, { fill: "#a498f8" }), { slice: 30 }),
  "image/dayOpen/ring": picture(32, 88, box(2, 2, 28, 84, 14, { fill: "#ffffff", stroke: "#b9c4d6", strokeWidth: 4 })),
  "image/dayOpen/page": picture(72, 72, box(0, 0, 72, 72, 32, { fill: "#fffdf5" }), { slice: 34 }),
  "image/dayOpen/sun": icon("sun", 220),
} satisfies Pictures;
