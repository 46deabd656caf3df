/*
 * Turns the parts of the "spine/person" model into figures of plain sprites. visibleParts() picks
 * the parts that have a picture and are not hidden, and barePeople() loads their pictures once and
 * returns a factory whose figures share those textures. The model's y points up and Pixi's down,
 * hence the negated y and mirrored anchors.
 */
import { Container, Sprite } from "pixi.js";
import { loadPicture } from "#engine";
import { skeletons } from "#engine/animation/skeletonModel.ts";

/** The parts of a figure that show, for figures made of plain pictures. */
export async function visibleParts() {
  const { data } = await skeletons.load("spine/person");
  return data.parts
    .filter(({ picture, hidden }) => picture && !hidden)
    .map(({ name, picture = "", anchor = [0.5, 0.5] as const, x = 0, y = 0, parent = -1 }) => {
      // Without a parent the index is -1, which finds no part, so upper is false.
      const upper = data.parts[parent]?.name === "upper";
      return { name, picture, anchor, x, y: y + (upper ? (data.parts[parent]?.y ?? 0) : 0), upper };
    });
}

/** Makes figures with the bare renderer; `walk` sets one to a moment of its gait, from -1 to 1. */
export async function barePeople() {
  const parts = await visibleParts();
  const pictures = await Promise.all(parts.map(({ picture }) => loadPicture(picture)));
  return () => {
    const figure = new Container();
    const sprites = parts.map(({ anchor, x, y }, at) => {
      const sprite = new Sprite(pictures[at]!.texture);
      sprite.anchor.set(anchor[0], 1 - anchor[1]);
      sprite.position.set(x, -y);
      return figure.addChild(sprite);
    });
    const walk = (step: number) => {
      for (let at = 0; at < parts.length; at++) {
        const { name, y: rest, upper } = parts[at]!;
        const sprite = sprites[at]!;
        // A step of 0.5 lifts legL by 4 and leaves legR at rest; -0.5 does the reverse.
        if (upper) sprite.position.y = -rest - step * 4;
        else if (name === "legL") sprite.position.y = -rest - Math.max(step, 0) * 8;
        else if (name === "legR") sprite.position.y = -rest - Math.max(-step, 0) * 8;
      }
    };
    return { figure, walk };
  };
}
