import { type Easing, ease } from "../time/tween.ts";

/** A keyframe: a value at a time in seconds. The easing applies from the previous keyframe to this one. */
export type Key<Value = number> = [time: number, value: Value, easing?: Easing];

/**
 * One target's keyframes in a clip, relative to its rest pose: positions, angles and sizes are added, scales and
 * opacity (255 is opaque) are multiplied.
 */
export interface Moves {
  x?: Key[];
  y?: Key[];
  angle?: Key[];
  /** Both scales at once. */
  scale?: Key[];
  scaleX?: Key[];
  scaleY?: Key[];
  opacity?: Key[];
  width?: Key[];
  height?: Key[];
  active?: Key<boolean>[];
  picture?: Key<string>[];
}

export interface Clip<Event> {
  /** In seconds. */
  length: number;
  /** By the name of the animated target. */
  moves: Record<string, Moves>;
  events?: [time: number, event: Event][];
}

export type Property = "x" | "y" | "angle" | "scaleX" | "scaleY" | "opacity" | "width" | "height";
type Write<Thing, Value> = (thing: Thing, value: Value) => void;

/** Applies a clip's values to one kind of target. */
export type Writers<Thing> = { [P in Property]?: Write<Thing, number> } & {
  active: Write<Thing, boolean>;
  picture: Write<Thing, string>;
};

const scaled: ReadonlySet<Property> = new Set<Property>(["scaleX", "scaleY", "opacity"]);

/** The minimum number of samples per second of a clip; values in between are interpolated linearly. */
const rate = 60;

interface Track<Thing> {
  thing: number;
  write: Write<Thing, number>;
  samples: Float32Array;
}

interface Switches<Thing> {
  thing: number;
  write: Write<Thing, never>;
  keys: Key<never>[];
}

/**
 * A clip sampled in advance for one rest pose. Showing a frame only looks values up, so a crowd can share one cheaply.
 */
export class Motion<Thing, Event> {
  readonly length: number;
  private steps: number;
  private events: [time: number, event: Event][];
  private tracks: Track<Thing>[] = [];
  private switches: Switches<Thing>[] = [];

  /** `names` gives each target's index in the list passed to `show`, `rest` its rest pose. */
  constructor(
    clip: Clip<Event>,
    names: string[],
    writers: Writers<Thing>,
    rest: (thing: number, property: Property) => number,
  ) {
    // Looping a clip of length 0 would never end.
    this.length = Math.max(clip.length, 1 / rate);
    this.steps = Math.ceil(this.length * rate);
    this.events = clip.events ?? [];
    for (const [name, { scale, active, picture, ...moves }] of Object.entries(clip.moves)) {
      const thing = names.indexOf(name);
      if (thing < 0) continue;
      const both = scale && { scaleX: scale, scaleY: scale };
      for (const [key, keys] of Object.entries({ ...both, ...moves })) {
        const property = key as Property;
        const write = writers[property];
        if (write) this.tracks.push({ thing, write, samples: this.sample(keys, property, rest(thing, property)) });
      }
      if (active) this.switches.push({ thing, write: writers.active, keys: active as Key<never>[] });
      if (picture) this.switches.push({ thing, write: writers.picture, keys: picture as Key<never>[] });
    }
  }

  private sample(keys: Key[], property: Property, rest: number) {
    // One extra sample, so that the last one can be interpolated too.
    const samples = new Float32Array(Math.ceil(this.length * rate) + 2);
    for (let index = 0; index < samples.length; index++) {
      const value = valueAt(keys, Math.min(index / rate, this.length));
      samples[index] = !scaled.has(property)
        ? rest + value
        : property === "opacity"
          ? (rest * value) / 255
          : rest * value;
    }
    return samples;
  }

  show(things: Thing[], time: number) {
    const place = Math.min(time / this.length, 1) * this.steps;
    const index = Math.floor(place);
    for (const { thing, write, samples } of this.tracks) {
      const value = samples[index]!;
      write(things[thing]!, value + (samples[index + 1]! - value) * (place - index));
    }
    for (const { thing, write, keys } of this.switches) {
      const key = keys.findLast(([from]) => from <= time) ?? keys[0]!;
      write(things[thing]!, key[1]);
    }
  }

  /** The events between two times. */
  eventsBetween(from: number, to: number): Event[] {
    if (this.events.length === 0) return [];
    return this.events.filter(([time]) => time >= from && time < to).map(([, event]) => event);
  }
}

function valueAt(keys: Key[], time: number): number {
  const index = keys.findIndex(([at]) => at > time);
  if (index === 0 || keys.length === 0) return keys[0]?.[1] ?? 0;
  if (index < 0) return keys.at(-1)![1];
  const [from, start] = keys[index - 1]!;
  const [to, end, easing = "linear"] = keys[index]!;
  return start + (end - start) * ease(easing, (time - from) / (to - from));
}
