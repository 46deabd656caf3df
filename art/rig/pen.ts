import { createHash } from "node:crypto";
import { element, group, moved, type Picture, path, picture, stroke } from "../draw/index.ts";
import { type PartRecipe, part } from "./figure.ts";

export const outlineWidth = 4.5;

/** Keeps drawings inside a shape. */
export function clipped(shape: string, ...content: string[]): string {
  const id = `clip${createHash("md5").update(shape).digest("hex").slice(0, 8)}`;
  return element("clipPath", { id }, path(shape, {})) + group({ clipPath: `url(#${id})` }, ...content);
}

/** A filled shape with markings inside and an outline on top. */
export const outlined = (shape: string, fill: string, line: string, ...markings: string[]) =>
  path(shape, { fill }) + (markings.length ? clipped(shape, ...markings) : "") + stroke(shape, line, outlineWidth);

/** A drawing and its mirror image. */
export const mirrored = (drawing: string) => drawing + group({ transform: "scale(-1 1)" }, drawing);

/** How far a drawing reaches from its joint at 0, 0; y points down, as in all drawings. */
export type Reach = readonly [left: number, top: number, right: number, bottom: number];

export const cut = ([left, top, right, bottom]: Reach, drawing: string): Picture =>
  picture(left + right, top + bottom, moved(left, top, drawing));

/** A part that turns around the joint of its picture. */
export function jointed(
  name: string,
  [left, top, right, bottom]: Reach,
  shown: Picture | null,
  place: PartRecipe["place"],
  ...parts: PartRecipe[]
): PartRecipe {
  return part(name, shown, { ...place, anchor: [left / (left + right), bottom / (top + bottom)] }, ...parts);
}

/** Flattens parts in their rest pose into one drawing, so that portraits and skeletons always match. */
export function still(parts: PartRecipe[], skin: Record<string, Picture> = {}): string {
  const drawings = parts.map(({ name, picture: own, place, parts: inner }) => {
    const { x = 0, y = 0, angle = 0, scaleX = 1, scaleY = 1, anchor = [0.5, 0.5], hidden } = place;
    if (hidden) return "";
    const shown = skin[name] ?? own;
    const drawing = shown ? moved(-shown.width * anchor[0], -shown.height * (1 - anchor[1]), shown.body) : "";
    const transform = `translate(${x} ${-y}) rotate(${-angle}) scale(${scaleX} ${scaleY})`;
    return group({ transform }, drawing, still(inner, skin));
  });
  return drawings.join("");
}
