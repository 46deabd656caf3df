import type { Size } from "../math.ts";
import { Signal } from "../signal.ts";
import { clock } from "../time/clock.ts";
import { runTweens } from "../time/tween.ts";
import { runColliders } from "./collider.ts";
import { runComponents } from "./component.ts";
import { runLayouts } from "./layout.ts";
import { Node } from "./node.ts";

/** Everything is laid out in these units. */
export const design: Size = { width: 750, height: 1334 };

/** Screens narrower than this get borders above and below. */
const tallest = 750 / 1800;

/**
 * The visible world. Its origin is the lower left corner, its width is always the design's; a screen that is taller
 * than the design shows more height, a wider one is left free at the sides.
 */
class Stage {
  readonly root = new Node("Stage");
  readonly resized = new Signal();

  constructor() {
    this.root.anchorX = 0;
    this.root.anchorY = 0;
    this.root.resize(design.width, design.height);
    this.root.becomeStage();
  }

  get width() {
    return this.root.width;
  }

  get height() {
    return this.root.height;
  }

  get centre() {
    return { x: this.width / 2, y: this.height / 2 };
  }

  /** Fits the world to a screen and returns the area that it fills, in the screen's units. */
  fit(screen: Size): Size {
    const ratio = Math.min(Math.max(screen.width / screen.height, tallest), design.width / design.height);
    const height = Math.round(design.width / ratio);
    const changed = height !== this.height;
    this.root.resize(design.width, height);
    this.root.view.position.set(0, height);
    if (changed) this.resized.emit();
    const width = Math.min(screen.width, screen.height * ratio);
    return { width, height: width / ratio };
  }
}

export const stage = new Stage();

clock.onFrame(runComponents);
clock.onFrame(runTweens);
clock.onFrame(runLayouts);
clock.onFrame(runColliders);
