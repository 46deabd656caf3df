import { hasPicture } from "#engine/draw/pictures.ts";

let HeadImgCount: number | null = null;

/** How many heads there are to choose from. */
export function getHeadImgCount(): number {
  if (HeadImgCount === null) {
    HeadImgCount = 0;
    while (hasPicture(`image/headImg/head${HeadImgCount + 1}`)) HeadImgCount++;
  }
  return HeadImgCount || 5;
}

/** The picture of a player's head: one of ours by its number, or their own from a safe address. */
export function URLHeadImg(head: string | number | null | undefined): string {
  const text = String(head ?? "");
  if (text.startsWith("https://")) return text;
  const number = Math.max(1, Number.parseInt(text, 10) || 1);
  return `image/headImg/head${((number - 1) % getHeadImgCount()) + 1}`;
}

export const getHeadMask = (frame: number) => `image/comIcon/comIcon_avatarFrame${frame || 1}`;
