import { box, colours, edgeOf, icon, type Pictures, picture, place } from "../../draw/index.ts";

export default {
  "image/main/dice": picture(186, 128, place("game-die", 66, 58, 104) + place("game-die", 134, 76, 86, { angle: 14 })),
  "image/main/dice_plate": picture(
    160,
    52,
    box(0, 4, 160, 48, 24, { fill: edgeOf(colours.orange) }) + box(0, 0, 160, 48, 24, { fill: "#ffffff" }),
  ),

  "image/main/task_build": icon("hammer", 64),
  "image/main/task_clear": icon("broom", 64),
  "image/main/task_island": icon("desert-island", 64),
  "image/main/task_map": icon("world-map", 64),

  "image/main/shop": icon("wrapped-gift", 64),
  "image/main/pets": icon("paw-prints", 64),
  "image/main/guild": icon("shield", 64),
  "image/main/merge": icon("package", 64),
  "image/main/daily": icon("calendar", 64),
  "image/main/slingshot": icon("bullseye", 64),
  "image/main/jigsaw": icon("puzzle-piece", 64),
  "image/main/explore": icon("compass", 64),
  "image/main/friends": icon("envelope-with-arrow", 64),
  "image/main/community": icon("megaphone", 64),
  "image/main/parking": icon("automobile", 64),
  "image/main/menu": icon("clipboard", 64),
  "image/main/activities": icon("party-popper", 64),
} satisfies Pictures;
