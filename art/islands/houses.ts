/*
 * Draws a house in one of three stages, with its door at x = 0 and the ground at y = 0. `frameOf`
 * derives the measures for a stage as heights above the ground, and the drawing functions turn
 * them into negative y. `drawHouse` stacks the parts from back to front: towers, chimney, walls,
 * windows, roof, then the door. `reachOf` relies on the same measures and on the tower's offset in
 * `drawHouse`, so those have to change together.
 */
import { across, box, circle, down, ellipse, path, place, shade, stroke } from "../draw/index.ts";
import { type Drawing, drawing } from "./drawing.ts";
import { chimney, drawRoof, ground, type Roof, roofHeight, towerTop } from "./roofs.ts";

export interface House {
  width: number;
  /**
   * Floors at stage 1; `frameOf` adds the later ones.
   */
  floors: number;
  wall: string;
  roof: Roof;
  roofColour: string;
  /** Door, awning edge and other wood. */
  trim: string;
  material?: "plaster" | "boards" | "bricks" | "logs" | "neon";
  smoke?: boolean;
}

/** 1: as first built; 2 and 3: extended. */
export type Stage = 1 | 2 | 3;

/** The measures that ornaments are hung and put by. */
export interface Frame {
  width: number;
  /** Height of the eaves and of the roof's top over the ground. */
  eaves: number;
  top: number;
  /** Middles of the windows, nearest to the door first. */
  windows: [x: number, y: number][];
}

/** Width of the towers beside a house of stage 3, as a part of its width. */
const wingPart = 0.26;

const lowFloor = 84;
const highFloor = 60;

export function frameOf(house: House, stage: Stage): Frame {
  // A house of one floor has 1, 2 and 2 floors over the stages, one of two floors has 2, 3 and 4.
  const floors = house.floors + (stage > 1 ? 1 : 0) + (stage > 2 && house.floors > 1 ? 1 : 0);
  // A width of 218 grows to 242 and then 262.
  const width = Math.round(house.width * [1, 1.11, 1.2][stage - 1]!);
  const eaves = lowFloor + highFloor * (floors - 1);
  const windows: Frame["windows"] = [];
  for (let floor = 0; floor < floors; floor++) {
    const y = floor ? lowFloor + highFloor * (floor - 1) + 26 : 46;
    // A width of 218 gives 3 columns 66 apart, at -66, 0 and 66. On the ground floor the middle
    // one falls away to leave room for the door.
    const columns = Math.floor((width - 24) / 54);
    const step = (width - 20) / columns;
    for (let column = 0; column < columns; column++) {
      const x = (column - (columns - 1) / 2) * step;
      if (floor || Math.abs(x) > 46) windows.push([Math.round(x), y]);
    }
  }
  // Lower floors first, then by distance from the middle. The sort is stable, so of two equally
  // distant windows the left one stays first.
  windows.sort(([ax, ay], [bx, by]) => ay - by || Math.abs(ax) - Math.abs(bx));
  return { width, eaves, top: eaves + roofHeight[house.roof], windows };
}

export function walls({ wall, material }: House, width: number, height: number): string {
  const rows = Math.floor(height / 17);
  const line = shade(wall, -0.07);
  // One entry is picked at the end by material; without a material it is plaster, which adds
  // nothing.
  const texture = {
    plaster: "",
    neon: stroke(`M${-width / 2 + 7} -10V${-height + 20}M${width / 2 - 7} -10V${-height + 20}`, "#7df3ff", 4, {
      opacity: 0.8,
    }),
    boards: Array.from({ length: rows }, (_, row) =>
      stroke(`M${-width / 2 + 6} ${-12 - row * 17}H${width / 2 - 6}`, line, 2.5),
    ).join(""),
    logs: Array.from(
      { length: rows + 1 },
      (_, row) =>
        box(-width / 2 - 5, -19 - row * 17, width + 10, 17, 8, {
          fill: down(shade(wall, 0.07), wall, shade(wall, -0.12)),
        }) +
        [-1, 1]
          .map((side) => circle(side * (width / 2 + 1), -10.5 - row * 17, 7, { fill: shade(wall, 0.13) }))
          .join(""),
    ).join(""),
    bricks: Array.from({ length: rows * 5 }, (_, index) => {
      const row = Math.floor(index / 5);
      // Multiples of 0.618 scatter the bricks evenly without random numbers, so the same house
      // looks the same each time. A brick ends at least 12 before the right edge of the wall.
      const x = -width / 2 + 14 + ((index * 0.618 + row * 0.31) % 1) * (width - 50);
      return box(x, -16 - row * 17, 24, 10, 3, { fill: line });
    }).join(""),
  }[material ?? "plaster"];
  return (
    box(-width / 2, -height, width, height, 9, { fill: across(shade(wall, 0.05), wall, shade(wall, -0.07)) }) +
    texture +
    box(-width / 2, -height, width, 24, 4, { fill: down("2b1a0055", "2b1a0000") })
  );
}

export const plinth = (width: number, wall: string, stone = "#e9dcc6") =>
  box(-width / 2 - 9, -13, width + 18, 19, 8, { fill: shade(wall, -0.26) }) +
  box(-width / 2 - 9, -15, width + 18, 15, 7, { fill: stone });

export function door(trim: string, arched: boolean): string {
  // Both tops start at the left edge and end at [27, -46], where the outline below goes on.
  // Another shape has to end there too.
  const top = arched ? "A27 27 0 0 1 27 -46" : "V-64Q-27 -70 -21 -70H21Q27 -70 27 -64V-46";
  return (
    path(`M-33 0V-46${arched ? "A33 33 0 0 1 33 -46" : "V-70Q-33 -77 -26 -77H26Q33 -77 33 -70V-46"}V0Z`, {
      fill: shade(trim, 0.24),
    }) +
    path(`M-27 0V-46${top}V0Z`, { fill: down(shade(trim, 0.04), shade(trim, -0.06)) }) +
    stroke("M0 -4V-66", shade(trim, -0.16), 3) +
    box(-20, -58, 15, 24, 5, { fill: down("#d8f6ff", "#8fd8f5") }) +
    box(5, -58, 15, 24, 5, { fill: down("#d8f6ff", "#8fd8f5") }) +
    circle(-5, -24, 3, { fill: "#ffd25a" }) +
    circle(5, -24, 3, { fill: "#ffd25a" })
  );
}

/** A window; with `lit` it glows and shows what stands behind the glass. */
export function pane(x: number, y: number, frame: string, lit?: string): string {
  // `y` is the height of the window's middle above the ground, as in `Frame`, and is negated here.
  return (
    box(x - 22, -y - 21, 44, 42, 9, { fill: shade(frame, 0.2) }) +
    box(x - 18, -y - 17, 36, 34, 6, { fill: lit ? down("#fff6cf", "#ffd98a") : down("#c9f1ff", "#7fcdf0") }) +
    (lit
      ? place(lit, x, -y + 1, 31)
      : stroke(`M${x - 11} ${-y + 5}L${x + 3} ${-y - 11}`, "#ffffff", 5, { opacity: 0.7 })) +
    box(x - 24, -y + 17, 48, 8, 4, { fill: shade(frame, 0.28) })
  );
}

const flowers = (x: number, y: number) =>
  box(x - 21, -y + 18, 42, 11, 4, { fill: "#b5713a" }) +
  [-14, -5, 5, 14]
    .map(
      (shift, index) =>
        circle(x + shift, -y + 17, 6, { fill: "#5fb445" }) +
        circle(x + shift, -y + 13, 4.5, { fill: ["#ff6f91", "#ffffff", "#ffcf45", "#ff8a5c"][index] ?? "" }),
    )
    .join("");

/** How far the finished house reaches to each side. */
export const reachOf = (house: House): number => frameOf(house, 3).width * (0.5 + wingPart * 0.74);

export function drawHouse(house: House, stage: Stage): Drawing {
  const { wall, roof, roofColour, trim, smoke } = house;
  const { width, eaves, top, windows } = frameOf(house, stage);
  const parts = [ground(width)];
  const wing = stage > 2 ? width * wingPart : 0;
  if (wing) {
    for (const side of [-1, 1]) {
      // About a quarter of the tower lies behind the wall and 0.74 of it stands out, the share
      // that `reachOf` counts. For a first width of 218 the finished house reaches about 181 to
      // each side.
      const x = side * (width / 2 + wing * 0.24);
      const height = eaves * 0.74;
      parts.push(
        box(x - wing / 2, -height, wing, height, 8, { fill: across(shade(wall, 0.01), shade(wall, -0.08)) }),
        towerTop(x, -height, wing, roofColour),
        pane(x + side * 9, 44, trim),
        pane(x + side * 9, Math.min(height - 34, 106), trim),
      );
    }
  }
  // Goes before the roof, which then covers its foot.
  if (smoke) parts.push(chimney(width / 2 - 52, -eaves - 34, "#c9694a"));
  parts.push(plinth(width, wall), walls(house, width, eaves));
  // A band on each boundary between floors; a house of one floor gets none, since its eaves are at
  // 84 already.
  for (let height = lowFloor; height < eaves; height += highFloor) {
    parts.push(box(-width / 2 - 4, -height - 6, width + 8, 10, 5, { fill: shade(trim, 0.22) }));
  }
  // Windows on the ground floor sit at 46, so the limit of 60 gives flower boxes to upper floors
  // only, from stage 2 on.
  parts.push(...windows.map(([x, y]) => pane(x, y, trim) + (stage > 1 && y > 60 ? flowers(x, y) : "")));
  parts.push(drawRoof(roof, width, -eaves, roofColour, wall));
  if (stage > 2) {
    for (const side of [-1, 1]) parts.push(place("glowing-star", side * (width / 2 - 4), -eaves - 6, 34));
  }
  parts.push(
    ellipse(0, 3, 44, 9, { fill: "#000000", opacity: 0.14 }),
    door(trim, roof === "dome" || roof === "icing" || roof === "barrel"),
    box(-38, -4, 76, 10, 5, { fill: "#f4e8d2" }),
  );
  // Leaves a margin beyond the walls, or beyond the towers at stage 3, where 0.8 of their width is
  // more than the 0.74 that stands out. Smoke needs 84 above the roof instead of 26.
  const half = width / 2 + Math.max(34, wing * 0.8);
  return drawing(-half, -top - (smoke ? 84 : 26), half + 12, 27, parts.join(""));
}
