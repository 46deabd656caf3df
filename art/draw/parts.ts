import { down, shade } from "./paint.ts";
import { box, circle, group, path, stroke } from "./shapes.ts";

/** Colours of the interface; every picture takes them from here. */
export const colours = {
  orange: "#ff8a3c",
  green: "#66cf4f",
  red: "#ff5c4d",
  grey: "#c9c2b4",
  blue: "#4fb4f5",
  purple: "#a97bf0",
  yellow: "#ffc53d",
  pink: "#ff86b3",
  panel: "#fff7e3",
  field: "#f6e3bd",
  row: "#fffdf5",
  rowEdge: "#ecd3a0",
  brown: "#7a3d10",
  night: "#0b2a45",
} as const;

/** The darker lower edge that gives a coloured block its depth. */
const edges: Record<string, string> = {
  [colours.orange]: "#c4551a",
  [colours.green]: "#3c9a2d",
  [colours.red]: "#c22f2a",
  [colours.grey]: "#968e7e",
  [colours.blue]: "#2576bd",
  [colours.purple]: "#7146bd",
  [colours.yellow]: "#d0821a",
  [colours.pink]: "#cf4a80",
};

export const edgeOf = (colour: string) => edges[colour] ?? shade(colour, -0.18);

export interface Standing {
  colour: string;
  radius: number;
  /** Width of the white border. */
  border?: number;
  /** Height of the darker lower edge. */
  lift?: number;
}

/** A coloured, glossy block with a white border that stands on its darker edge; fills the box exactly. */
export function standing(x: number, y: number, width: number, height: number, look: Standing): string {
  const { colour, radius, border = 6, lift = 8 } = look;
  const top = height - lift;
  const inner = { x: x + border, y: y + border, width: width - border * 2, height: top - border * 2 };
  const innerRadius = Math.max(4, radius - border);
  const bottomShade = Math.max(3, height * 0.05);
  const gloss = Math.min(innerRadius, inner.height / 2) * 0.42;
  return [
    box(x, y + lift, width, top, radius, { fill: edgeOf(colour) }),
    box(x, y, width, top, radius, { fill: "#fff" }),
    box(inner.x, inner.y, inner.width, inner.height, innerRadius, { fill: shade(colour, -0.09) }),
    box(inner.x, inner.y, inner.width, inner.height - bottomShade, innerRadius, {
      fill: down(shade(colour, 0.07), colour),
    }),
    stroke(
      `M${inner.x + innerRadius} ${inner.y + gloss + 1}H${inner.x + inner.width - innerRadius}`,
      "#fff",
      Math.max(3, gloss),
      { opacity: 0.35 },
    ),
  ].join("");
}

/** The round version of standing(). */
export function standingDisc(x: number, y: number, radius: number, colour: string, border = 6, lift = 6): string {
  const face = radius - border;
  return [
    circle(x, y + lift, radius, { fill: edgeOf(colour) }),
    circle(x, y, radius, { fill: "#fff" }),
    circle(x, y, face, { fill: shade(colour, -0.09) }),
    circle(x, y - face * 0.05, face * 0.95, { fill: down(shade(colour, 0.07), colour) }),
    stroke(arc(x, y, face * 0.74, 205, 285), "#fff", Math.max(3, face * 0.14), { opacity: 0.45 }),
  ].join("");
}

/** An arc, clockwise from one angle to the other; 0 degrees is at the right. */
export function arc(x: number, y: number, radius: number, from: number, to: number): string {
  const at = (degrees: number) => {
    const angle = (degrees * Math.PI) / 180;
    return `${(x + radius * Math.cos(angle)).toFixed(2)} ${(y + radius * Math.sin(angle)).toFixed(2)}`;
  };
  return `M${at(from)}A${radius} ${radius} 0 ${to - from > 180 ? 1 : 0} 1 ${at(to)}`;
}

/** A white symbol with a thick outline, as on buttons. */
export const sign = (d: string, width: number, outline: string, colour = "#fff") =>
  stroke(d, outline, width * 1.9) + stroke(d, colour, width);

/** Raised paper: a light block with a soft edge, for rows and tiles. */
export function paper(x: number, y: number, width: number, height: number, radius: number, fill: string, edge: string) {
  return group(
    {},
    box(x, y + 4, width, height - 4, radius, { fill: edge }),
    box(x, y, width, height - 4, radius, { fill: edge }),
    box(x + 4, y + 4, width - 8, height - 12, radius - 4, { fill }),
  );
}

/** A filled outline with round corners, as thick as wanted around the path. */
export const plump = (d: string, fill: string, rim: string, width: number) =>
  path(d, { fill: rim, stroke: rim, strokeWidth: width, strokeLinejoin: "round" }) +
  path(d, { fill, stroke: fill, strokeWidth: width * 0.3, strokeLinejoin: "round" });

/** A panel of a colour on its darker lower edge; `light` brightens its top. */
export const slab = (colour: string, width: number, height: number, light: number, radius = 32) =>
  box(0, 6, width, height - 6, radius, { fill: shade(colour, -0.2) }) +
  box(0, 0, width, height - 6, radius, { fill: down(shade(colour, light), colour) });
