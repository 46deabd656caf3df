/*
 * Fills the ground with 800 figures, of which the last 300 walk in circles, and sorts them by
 * depth as they move. ours() builds the still ones from sprites and the walking ones from
 * skeletons, while bare() makes them all with barePeople(). Both take their places from placeOf(),
 * so the two crowds stand and move alike.
 */
import { Container } from "pixi.js";
import { Node, Skeleton, Sprite, stage } from "#engine";
import { barePeople, visibleParts } from "../people.ts";
import type { Scene } from "../scene.ts";

const still = 500;
const walking = 300;
const walk = "walk_front";

/** Where a figure stands; the walking ones go round in circles. */
const placeOf = (index: number, seconds: number) => {
  // Scatters the figures without chance, so that each run gets the same crowd: figure 4 stands at
  // 788 % 750 = 38 and 1324 % 1300 = 24.
  const [x, y] = [(index * 197) % 750, (index * 331) % 1300];
  if (index < still) return { x, y };
  return { x: x + Math.cos(seconds + index) * 60, y: y + Math.sin(seconds + index) * 60 };
};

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
      // The skeletons are created without a place and get their first one here.
      for (let index = still; index < figures.length; index++) figures[index]!.position = placeOf(index, time);
      if (time - sorted < 0.1) return;
      sorted = time;
      ground.sort((figure) => -figure.y);
    };
  },

  async bare(root) {
    const make = await barePeople();
    const ground = root.addChild(new Container());
    const figures = Array.from({ length: still + walking }, (_, index) => {
      const person = make();
      const { x, y } = placeOf(index, 0);
      person.figure.position.set(x, -y);
      ground.addChild(person.figure);
      return person;
    });
    let time = 0;
    let sorted = 0;
    return (seconds) => {
      time += seconds;
      const step = Math.sin(time * 10);
      for (let index = still; index < figures.length; index++) {
        const { figure, walk } = figures[index]!;
        const { x, y } = placeOf(index, time);
        figure.position.set(x, -y);
        walk(step);
      }
      if (time - sorted < 0.1) return;
      sorted = time;
      // Pixi's y grows downwards, so a figure lower on the screen gets a higher zIndex and covers
      // those behind it.
      for (const { figure } of figures) figure.zIndex = figure.position.y;
      ground.sortChildren();
    };
  },
} satisfies Scene;
