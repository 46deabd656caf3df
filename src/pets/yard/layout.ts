import { stage, type Vec2 } from "#engine";

/* Places in the yard, from the middle of its picture. */

export const yardSize: [number, number] = [1100, 1700];

/** The height of the chat bar and the buttons below it, which no pet walks behind. */
const bars = 285;

/** Convex, so that no straight walk between two of its points leaves it. */
export function walkArea(): Vec2[] {
  const lowest = Math.max(-560, bars - stage.height / 2);
  return [
    { x: -470, y: 130 },
    { x: -380, y: 220 },
    { x: 380, y: 220 },
    { x: 470, y: 130 },
    { x: 470, y: lowest + 130 },
    { x: 360, y: lowest },
    { x: -360, y: lowest },
    { x: -470, y: lowest + 130 },
  ];
}

export const bedPlaces: Vec2[] = [
  { x: 0, y: 90 },
  { x: -178, y: 160 },
  { x: 178, y: 160 },
];

/** `reach` is half the width and half the depth of the ground that each takes. */
export const decorations = [
  { image: "pond", x: -200, y: -250, reach: { x: 140, y: 70 } },
  { image: "tree", x: 410, y: -40, reach: { x: 70, y: 36 } },
  { image: "bowls", x: 190, y: -340, reach: { x: 90, y: 36 } },
];

export const oval = (reach: Vec2): Vec2[] =>
  Array.from({ length: 8 }, (_, corner) => ({
    x: reach.x * Math.cos((corner * Math.PI) / 4),
    y: reach.y * Math.sin((corner * Math.PI) / 4),
  }));
