/** SVG attributes by name; `strokeWidth` becomes stroke-width. */
export type Look = Record<string, string | number>;

const attributes = (look: Look) =>
  Object.entries(look)
    .map(([name, value]) => ` ${name === "viewBox" ? name : name.replace(/[A-Z]/g, "-$&").toLowerCase()}="${value}"`)
    .join("");

export const element = (name: string, look: Look, inside = "") => `<${name}${attributes(look)}>${inside}</${name}>`;

export const box = (x: number, y: number, width: number, height: number, rx: number, look: Look) =>
  element("rect", { x, y, width, height, rx, ...look });

export const circle = (cx: number, cy: number, r: number, look: Look) => element("circle", { cx, cy, r, ...look });

export const ellipse = (cx: number, cy: number, rx: number, ry: number, look: Look) =>
  element("ellipse", { cx, cy, rx, ry, ...look });

export const path = (d: string, look: Look) => element("path", { d, ...look });

/** A line with round ends and corners. */
export const stroke = (d: string, colour: string, width: number, look: Look = {}) =>
  path(d, {
    fill: "none",
    stroke: colour,
    strokeWidth: width,
    strokeLinecap: "round",
    strokeLinejoin: "round",
    ...look,
  });

/** A style that rounds a shape's corners: the stroke enlarges it on all sides by half its width. */
export const rimmed = (fill: string, width: number, rim = fill): Look => ({
  fill,
  stroke: rim,
  strokeWidth: width,
  strokeLinejoin: "round",
});

export const group = (look: Look, ...parts: string[]) => element("g", look, parts.join(""));

export const moved = (x: number, y: number, ...parts: string[]) =>
  group({ transform: `translate(${x} ${y})` }, ...parts);

/** Rotates (degrees) and scales parts around a point. */
export const turned = (x: number, y: number, angle: number, size: number, ...parts: string[]) =>
  group({ transform: `translate(${x} ${y}) rotate(${angle}) scale(${size}) translate(${-x} ${-y})` }, ...parts);

/** The soft dark spot under a thing that stands on the ground, which is grass unless told otherwise. */
export const shadow = (x: number, y: number, width: number, height = width / 3.2, colour = "#2b5a1e") =>
  ellipse(x, y, width / 2, height / 2, { fill: colour, opacity: 0.28 });

/** A star; `inner` is the radius of the notches, as a fraction of `radius`. */
export function starPath(x: number, y: number, radius: number, points = 5, inner = 0.5): string {
  const corners = Array.from({ length: points * 2 }, (_, index) => {
    const angle = (index * Math.PI) / points - Math.PI / 2;
    const reach = index % 2 ? radius * inner : radius;
    return `${(x + reach * Math.cos(angle)).toFixed(2)} ${(y + reach * Math.sin(angle)).toFixed(2)}`;
  });
  return `M${corners.join("L")}Z`;
}

/** Moves a drawing's origin to x, y and scales it. */
export const at = (x: number, y: number, scale: number, ...parts: string[]) =>
  group({ transform: `translate(${x} ${y}) scale(${scale})` }, ...parts);
