/**
 * Gradients are named after their own colours, so that a drawing just writes `fill: down("#fff", "#eee")`;
 * picture() adds the definitions of those that the drawing uses.
 */
const reference = (kind: string, colours: string[]) => `url(#${kind}_${colours.join("_").replaceAll("#", "")})`;

/** From the first colour at the top to the last at the bottom. */
export const down = (...colours: string[]) => reference("down", colours);
/** From the first colour at the left to the last at the right. */
export const across = (...colours: string[]) => reference("across", colours);
/** From the first colour in the middle to the last at the rim; eight digits give a colour with opacity. */
export const outwards = (...colours: string[]) => reference("outwards", colours);

const shapes: Record<string, [element: string, attributes: string]> = {
  down: ["linearGradient", 'x1="0" y1="0" x2="0" y2="1"'],
  across: ["linearGradient", 'x1="0" y1="0" x2="1" y2="0"'],
  outwards: ["radialGradient", 'cx=".5" cy=".5" r=".5"'],
};

function stop(colour: string, index: number, all: string[]): string {
  const opacity = colour.length === 8 ? ` stop-opacity="${Number.parseInt(colour.slice(6), 16) / 255}"` : "";
  return `<stop offset="${index / Math.max(1, all.length - 1)}" stop-color="#${colour.slice(0, 6)}"${opacity}/>`;
}

export function gradientsOf(body: string): string {
  const names = new Set(
    Array.from(body.matchAll(/url\(#((?:down|across|outwards)_\w+)\)/g), (match) => match[1] ?? ""),
  );
  const definitions = Array.from(names, (name) => {
    const [kind = "", ...colours] = name.split("_");
    const [element, attributes] = shapes[kind] ?? ["", ""];
    return `<${element} id="${name}" ${attributes}>${colours.map(stop).join("")}</${element}>`;
  });
  return definitions.length ? `<defs>${definitions.join("")}</defs>` : "";
}

type Channels = [hue: number, saturation: number, lightness: number];

function toChannels(hex: string): Channels {
  const [r = 0, g = 0, b = 0] = [1, 3, 5].map((at) => Number.parseInt(hex.slice(at, at + 2), 16) / 255);
  const most = Math.max(r, g, b);
  const range = most - Math.min(r, g, b);
  const lightness = most - range / 2;
  if (!range) return [0, 0, lightness];
  const sector = most === r ? (g - b) / range : most === g ? (b - r) / range + 2 : (r - g) / range + 4;
  return [sector * 60, range / (1 - Math.abs(2 * lightness - 1)), lightness];
}

function toHex([hue, saturation, lightness]: Channels): string {
  const reach = saturation * Math.min(lightness, 1 - lightness);
  const channel = (offset: number) => {
    const position = (((offset + hue / 30) % 12) + 12) % 12;
    const value = lightness - reach * Math.max(-1, Math.min(position - 3, 9 - position, 1));
    return Math.round(value * 255)
      .toString(16)
      .padStart(2, "0");
  };
  return `#${channel(0)}${channel(8)}${channel(4)}`;
}

const within = (value: number) => Math.max(0, Math.min(1, value));

export interface Recolour {
  /** Sets every colour's hue (0 to 360). */
  hue?: number;
  /** Rotates every colour's hue by this many degrees. */
  turn?: number;
  /** The saturation factor. */
  saturate?: number;
  /** Added to the lightness, -1 to 1. */
  lighten?: number;
}

export function recolour(body: string, { hue, turn = 0, saturate = 1, lighten = 0 }: Recolour): string {
  return body.replace(/#(?:[0-9a-f]{6}|[0-9a-f]{3})(?![0-9a-f])(?=["';)])/gi, (short) => {
    const hex = short.length === 4 ? `#${short.slice(1).replace(/./g, "$&$&")}` : short;
    const [own, saturation, lightness] = toChannels(hex);
    return toHex([hue ?? own + turn, within(saturation * saturate), within(lightness + lighten)]);
  });
}

/** A darker (below 0) or lighter shade of a colour. */
export function shade(colour: string, amount: number): string {
  const [hue, saturation, lightness] = toChannels(colour);
  return toHex([hue, saturation, within(lightness + amount)]);
}

/** The dark line around a thing of this colour. */
export function inkOf(colour: string): string {
  const [hue, saturation, lightness] = toChannels(colour);
  return toHex([hue, saturation * 0.7, 0.05 + lightness * 0.32]);
}
