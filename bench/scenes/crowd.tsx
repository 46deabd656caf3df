import { Container, Sprite as PixiSprite } from "pixi.js";
import { loadPicture, Node, Skeleton, Sprite, stage } from "#engine";
import { skeletons } from "#engine/skeletonModel.ts";
import type { Scene } from "../scene.ts";

const still = 500;
const walking = 300;
const walk = "walk_front";

/** Where a figure stands; the walking ones go round in circles. */
const placeOf = (index: number, seconds: number) => {
  const [x, y] = [(index * 197) % 750, (index * 331) % 1300];
  if (index < still) return { x, y };
  return { x: x + Math.cos(seconds + index) * 60, y: y + Math.sin(seconds + index) * 60 };
};

/** The parts of a figure that show; still ones are made of plain pictures. */
async function visibleParts() {
  const { data } = await skeletons.load("spine/person");
  return data.parts
    .filter(({ picture, hidden }) => picture && !hidden)
    .map(({ name, picture = "", anchor = [0.5, 0.5] as const, x = 0, y = 0, parent = -1 }) => {
      const upper = data.parts[parent]?.name === "upper";
      return { name, picture, anchor, x, y: y + (upper ? (data.parts[parent]?.y ?? 0) : 0), upper };
    });
}

export default {
  title: `${still} still and ${walking} walking figures, sorted by y ten times a second`,
  goal: 1.3,

  async ours() {
    const parts = await visibleParts();
    const ground = stage.root.add(<Node />);
    const figures = Array.from({ length: still + walking }, (_, index) =>
      ground.add(
        index < still ? (
          <Node {...placeOf(index, 0)}>
            {parts.map(({ picture, anchor, x, y }) => (
              <Sprite src={picture} anchor={[anchor[0], anchor[1]]} x={x} y={y} />
            ))}
          </Node>
        ) : (
          <Skeleton src="spine/person" skin={String((index % 10) + 1)} animation={walk} />
        ),
      ),
    );
    let time = 0;
    let sorted = 0;
    return (seconds) => {
      time += seconds;
      for (let index = still; index < figures.length; index++) figures[index]!.position = placeOf(index, time);
      if (time - sorted < 0.1) return;
      sorted = time;
      ground.sort((figure) => -figure.y);
    };
  },

  async bare(root) {
    const parts = await visibleParts();
    const ground = root.addChild(new Container());
    const pictures = await Promise.all(parts.map(({ picture }) => loadPicture(picture)));
    const figures = Array.from({ length: still + walking }, (_, index) => {
      const figure = ground.addChild(new Container());
      const sprites = parts.map(({ anchor, x, y }, at) => {
        const sprite = new PixiSprite(pictures[at]!.texture);
        sprite.anchor.set(anchor[0], 1 - anchor[1]);
        sprite.position.set(x, -y);
        return figure.addChild(sprite);
      });
      const { x, y } = placeOf(index, 0);
      figure.position.set(x, -y);
      return { figure, sprites };
    });
    let time = 0;
    let sorted = 0;
    return (seconds) => {
      time += seconds;
      const step = Math.sin(time * 10);
      for (let index = still; index < figures.length; index++) {
        const { figure, sprites } = figures[index]!;
        const { x, y } = placeOf(index, time);
        figure.position.set(x, -y);
        for (let at = 0; at < parts.length; at++) {
          const { name, y: rest, upper } = parts[at]!;
          const sprite = sprites[at]!;
          if (upper) sprite.position.y = -rest - step * 4;
          else if (name === "legL") sprite.position.y = -rest - Math.max(step, 0) * 8;
          else if (name === "legR") sprite.position.y = -rest - Math.max(-step, 0) * 8;
        }
      }
      if (time - sorted < 0.1) return;
      sorted = time;
      for (const { figure } of figures) figure.zIndex = figure.position.y;
      ground.sortChildren();
    };
  },
} satisfies Scene;
