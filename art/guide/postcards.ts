import {
  at,
  box,
  down,
  ellipse,
  heap,
  type Picture,
  path,
  ripple,
  shadow,
  sunburst,
  twinkles,
  vignette,
} from "../draw/index.ts";
import type { Drawing } from "../islands/drawing.ts";
import { island1 } from "../islands/island1.ts";
import { drawShop } from "../islands/shops.ts";
import { figure, greeting, secretary as guide, type Look, type Pose } from "../people/index.ts";

/** Wide scenes for the top of a dialog, made of the town's own houses and people. */

const [width, height] = [560, 230];

const palettes = {
  day: { sky: ["#6fd0fb", "#dff8ff"], sea: "#45bde8", sand: "#ffe3a3", grass: ["#a8e063", "#6cc04a"] },
  night: { sky: ["#1d2a6b", "#6a62bd"], sea: "#2d4f9e", sand: "#b7a795", grass: ["#4f9a6a", "#357a55"] },
};

/** A building or a ship with its base at x, y. */
export const standingAt = ({ body }: Drawing, x: number, y: number, scale: number) => at(x, y, scale, body);

/** A finished shop of the first island. */
export const shop = (index: number) => drawShop("postcard", island1.shops[index]!, island1.weeds, 1).stages[2];

/** Stands for any shop of any island: it has neither a sign nor wares. */
export const anyShop = () => {
  const { ornaments, ...shop } = island1.shops[1]!;
  const plain = ornaments.filter(({ spot }) => spot === "awning" || spot === "eaves");
  return drawShop("postcard", { ...shop, ornaments: plain }, island1.weeds, 1).stages[2];
};

/** The guides' girl, with her feet at x, y; about 420 high at scale 1. */
export const secretary = (x: number, y: number, scale: number, pose: Pose = { left: "hip", right: greeting }) =>
  figure(guide, x, y, scale * 3.6, pose);

/** A townsperson with their feet at x, y; cheers unless told otherwise. */
export const person = (look: Look, x: number, y: number, size: number, pose: Pose = cheering) =>
  figure(look, x, y, size, pose);
const cheering: Pose = { left: "up", right: "up", mood: "glad" };

export const onGround = (x: number, y: number, size: number) => shadow(x, y, size, size / 5);

function skyAndSea(time: keyof typeof palettes) {
  const { sky, sea } = palettes[time];
  const above =
    time === "day"
      ? sunburst(width / 2, 130, 190) + heap("cloud", [60, 44, 76], [500, 52, 64])
      : twinkles([50, 40, 9], [130, 70, 6], [250, 30, 7], [420, 36, 6], [520, 76, 9]);
  return (
    box(0, 0, width, height, 0, { fill: down(...sky) }) +
    above +
    box(0, 128, width, height, 0, { fill: sea }) +
    ripple(14, 146) +
    ripple(496, 144)
  );
}

export const atSea = (...things: string[]): Picture => vignette(width, height, skyAndSea("day"), ...things);

/** Things on the island's lawn, which lies between y = 170 and the lower edge. */
export function onLawn(time: keyof typeof palettes, ...things: string[]): Picture {
  const { sand, grass } = palettes[time];
  return vignette(
    width,
    height,
    skyAndSea(time),
    ellipse(width / 2, 236, 380, 92, { fill: sand }),
    path("M-60 240Q-20 162 280 158Q580 162 620 240Z", { fill: down(...grass) }),
    ...things,
  );
}
