/*
 * Composes wide scenes from a background, dogs and things, handed to `vignette` from back to
 * front. The ring is drawn once and used with and without a prize, which goes in front of the
 * dogs. In each pair the left dog is flipped, so the two face each other.
 */
import {
  box,
  bunting,
  colours,
  down,
  ellipse,
  type Pictures,
  place,
  sunburst,
  twinkles,
  vignette,
} from "../../draw/index.ts";
import { breeds } from "../../pets/breeds.ts";
import { dog } from "../../pets/portrait.ts";

/**
 * Shorter than a single game's folder, because keys for two games are built on it. The picnic lies
 * elsewhere and has its full path.
 */
const root = "image/miniGames/";

/** Two dogs face each other in the ring, with something between them. */
const ring = (...prize: string[]) =>
  vignette(
    580,
    260,
    box(0, 0, 580, 260, 0, { fill: down("#4fb4f5", "#c9f3ff") }),
    sunburst(290, 130, 170),
    bunting(580),
    ellipse(290, 262, 380, 84, { fill: "#86d654" }),
    ellipse(290, 258, 310, 62, { fill: "#ffe9b3", stroke: colours.blue, strokeWidth: 8 }),
    dog(breeds[10010]!, 104, 150, 180, true),
    dog(breeds[10040]!, 476, 150, 180),
    ...prize,
  );

/**
 * The tickets come before the gift, so the gift covers their lower end.
 */
export default {
  [`${root}petSmash/image/ring`]: ring(),
  [`${root}petSmash/image/gift`]: ring(
    place("admission-tickets", 250, 90, 96, { angle: -40 }),
    place("wrapped-gift", 290, 156, 160),
    twinkles([380, 76, 14]),
  ),
  "image/comPet/petNew/idle_picnic": vignette(
    580,
    220,
    box(0, 0, 580, 220, 0, { fill: down("#8fdcf7", "#e9fbff") }),
    sunburst(290, 100, 140),
    ellipse(290, 236, 420, 96, { fill: down("#a8e063", "#6cc04a") }),
    dog(breeds[10020]!, 110, 124, 160, true),
    dog(breeds[10050]!, 470, 124, 160),
  ),
  [`${root}petPeak/stage`]: vignette(
    580,
    260,
    box(0, 0, 580, 260, 0, { fill: down("#5a41bd", "#a379e8") }),
    sunburst(290, 110, 190),
    ellipse(290, 280, 380, 80, { fill: "#4a3399" }),
    twinkles([30, 130, 9], [550, 40, 12], [246, 36, 8], [548, 150, 7]),
  ),
} satisfies Pictures;
