/*
 * Makes the pictures for lining up pets: the training ground, an empty place, and a sleeping dog
 * for each breed. The empty place comes in two pictures of the same size, 110 by 122, so the disc
 * and the white dog shape fit over each other without an offset.
 */
import {
  at,
  box,
  bunting,
  down,
  ellipse,
  group,
  icon,
  type Pictures,
  path,
  picture,
  place,
  sunburst,
  vignette,
} from "../../draw/index.ts";
import { breeds } from "../../pets/breeds.ts";
import { dog, silhouette, sleeping } from "../../pets/portrait.ts";

const root = "image/miniGames/petSmash/lineup/";

/** The training ground on which the chosen pets line up. */
const ground = vignette(
  704,
  216,
  box(0, 0, 704, 216, 0, { fill: down("#6cc8f7", "#dff8ff") }),
  sunburst(352, 80, 190),
  place("cloud", 150, 44, 56),
  place("cloud", 560, 40, 50),
  path("M-20 92Q120 40 300 78T720 62V220H-20Z", { fill: "#b7e88a" }),
  path("M-20 104Q200 66 420 92T724 88V220H-20Z", { fill: down("#a8e063", "#6cc04a") }),
  bunting(704),
  place("deciduous-tree", 30, 70, 74),
  place("deciduous-tree", 676, 62, 70),
  place("tulip", 18, 190, 30),
  place("blossom", 686, 188, 30),
);

/** An empty place invites with the shape of a pet. */
const slot = picture(
  110,
  122,
  ellipse(55, 104, 52, 16, { fill: "#4f9a3a", opacity: 0.5 }) +
    ellipse(55, 99, 52, 17, { fill: down("#ffffff", "#ffe9b3"), stroke: "#fff", strokeWidth: 4 }) +
    ellipse(55, 99, 40, 11, { fill: "none", stroke: "#e0b060", strokeWidth: 3, strokeDasharray: "9 7" }),
);
/**
 * `silhouette` turns the fills and strokes into plain white, so the gradients they referred to are
 * not needed and the defs blocks are cut out first. The opacity lies on the whole group, so
 * overlapping limbs don't show through.
 */
const invitation = picture(
  110,
  122,
  group({ opacity: 0.62 }, silhouette("#ffffff", dog(breeds[10020]!, 55, 56, 104).replace(/<defs>.*?<\/defs>/g, ""))),
);

/**
 * The sleeping dogs follow the entries of `breeds`, and the species becomes the end of the key.
 */
export default {
  [`${root}ground`]: ground,
  [`${root}slot`]: slot,
  [`${root}invitation`]: invitation,
  [`${root}zzz`]: icon("zzz", 48, { hue: 215 }),
  ...Object.fromEntries(
    Object.entries(breeds).map(([species, breed]) => [
      `${root}asleep_${species}`,
      picture(232, 226, at(116, 172, 0.94, sleeping(breed))),
    ]),
  ),
} satisfies Pictures;
