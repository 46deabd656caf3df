import { colours, group, type Picture, picture, shadow } from "../draw/index.ts";
import { dress, type Look, type PartRecipe, part } from "../rig/index.ts";

export const boy: Look = { head: "boy-light", hair: "#2f2a2a", shirt: "#ff7043", trousers: "#3d5a8e" };
export const girl: Look = { head: "girl-light", hair: "#37302f", shirt: "#ff6fa5", trousers: "#7a4fa8" };

interface Stand {
  x: number;
  y: number;
  /** The scale relative to the figures on the island. */
  size: number;
  /** With raised arms. */
  cheers?: boolean;
}

/** A townsperson drawn large, so that a close-up stays sharp. Parts: the name, and the name with "Upper" and "Head". */
export function closeUp(name: string, look: Look, { x, y, size, cheers }: Stand, ...worn: PartRecipe[]): PartRecipe {
  const clothes = dress(look);
  const large = ({ width, height, body }: Picture): Picture => ({
    width: Math.ceil(width * size),
    height: Math.ceil(height * size),
    body: group({ transform: `scale(${size})` }, body),
    room: 64 * size,
  });
  const leg = large(clothes.legL!);
  const ground = picture(64 * size, 20 * size, shadow(32 * size, 10 * size, 60 * size, 16 * size, colours.night));
  return part(
    `${name}Place`,
    null,
    { x, y },
    part(`${name}Shadow`, ground),
    part(
      name,
      null,
      {},
      part(`${name}LegL`, leg, { x: -8 * size, anchor: [0.5, 0] }),
      part(`${name}LegR`, leg, { x: 8 * size, anchor: [0.5, 0] }),
      part(
        `${name}Upper`,
        large(cheers ? clothes.arms! : clothes.body!),
        { y: 18 * size, anchor: [0.5, 0] },
        part(`${name}Head`, large(clothes.head!), { y: 27 * size, anchor: [0.5, 0] }),
        ...worn,
      ),
    ),
  );
}
