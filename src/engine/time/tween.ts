import * as curves from "d3-ease";
import { Component } from "../scene/component.ts";
import { Node } from "../scene/node.ts";
import { Ended, guard, reportThrown } from "./clock.ts";

/** Names of the standard curves: "backOut" overshoots and settles, "quadIn" starts slowly, and so on. */
export type Easing = keyof typeof easings;

const easings = {
  linear: curves.easeLinear,
  quadIn: curves.easeQuadIn,
  quadOut: curves.easeQuadOut,
  quadInOut: curves.easeQuadInOut,
  cubicIn: curves.easeCubicIn,
  cubicOut: curves.easeCubicOut,
  cubicInOut: curves.easeCubicInOut,
  quartIn: curves.easePolyIn.exponent(4),
  quartOut: curves.easePolyOut.exponent(4),
  quartInOut: curves.easePolyInOut.exponent(4),
  quintIn: curves.easePolyIn.exponent(5),
  quintOut: curves.easePolyOut.exponent(5),
  quintInOut: curves.easePolyInOut.exponent(5),
  sineIn: curves.easeSinIn,
  sineOut: curves.easeSinOut,
  sineInOut: curves.easeSinInOut,
  expoIn: curves.easeExpIn,
  expoOut: curves.easeExpOut,
  expoInOut: curves.easeExpInOut,
  circIn: curves.easeCircleIn,
  circOut: curves.easeCircleOut,
  circInOut: curves.easeCircleInOut,
  backIn: curves.easeBackIn,
  backOut: curves.easeBackOut,
  backInOut: curves.easeBackInOut,
  elasticIn: curves.easeElasticIn,
  elasticOut: curves.easeElasticOut,
  elasticInOut: curves.easeElasticInOut,
  bounceIn: curves.easeBounceIn,
  bounceOut: curves.easeBounceOut,
  bounceInOut: curves.easeBounceInOut,
};

export const ease = (name: Easing, progress: number) => easings[name](progress);

/** One step of a tween. It takes the elapsed seconds and returns those left over. */
interface Step {
  begin(): void;
  advance(seconds: number): number;
}

type Numbers<T> = { [K in keyof T as T[K] extends number ? K : never]?: number };

/**
 * A sequence of changes to a node, a component or a plain object:
 *
 *     tween(node).to(0.3, { scale: 1 }, "backOut").delay(1).call(() => this.close()).start();
 *
 * A tween of a node (or of a component, or bound to one with `by`) pauses while the node is inactive and ends with it.
 * A tween that was stopped, or whose node was destroyed, calls no more callbacks.
 */
export class Tween<T extends object> {
  readonly owner: Node | null;
  private steps: Step[] = [];
  private at = -1;
  private rounds = 1;

  constructor(
    private target: T,
    owner?: Node | Component,
  ) {
    const bound = owner ?? target;
    this.owner = bound instanceof Node ? bound : bound instanceof Component ? bound.node : null;
  }

  /** Animates properties to values; `onStep` gets the progress, from 0 to 1, on every frame. */
  to(seconds: number, values: Numbers<T>, easing: Easing = "linear", onStep?: (progress: number) => void) {
    return this.change(seconds, values, false, easing, onStep);
  }

  /** Animates properties by amounts, relative to their values when this step starts. */
  by(seconds: number, amounts: Numbers<T>, easing: Easing = "linear", onStep?: (progress: number) => void) {
    return this.change(seconds, amounts, true, easing, onStep);
  }

  set(values: Partial<T>) {
    return this.call(() => Object.assign(this.target, values));
  }

  delay(seconds: number) {
    return this.change(seconds, {}, false, "linear");
  }

  call(run: () => void) {
    const advance = (seconds: number) => {
      guard(run, this.owner);
      return seconds;
    };
    this.steps.push({ begin: () => {}, advance });
    return this;
  }

  /** Runs other tweens in parallel, and continues when the longest has ended. */
  together(...others: Tween<object>[]) {
    for (const other of others) other.whole = this as Tween<object>;
    this.steps.push({
      begin: () => {
        for (const other of others) other.rewind();
      },
      advance: (seconds) => Math.min(...others.map((other) => other.advance(seconds)), seconds),
    });
    return this;
  }

  /** Repeats all steps so far; without a number, for ever. */
  repeat(times = Number.POSITIVE_INFINITY) {
    this.rounds = times;
    return this;
  }

  start() {
    this.rewind();
    running.add(this as Tween<object>);
    return this;
  }

  /** Starts it, and resolves when it has ended. One that is stopped, or whose node is destroyed, ends the waiting flow. */
  played(): Promise<void> {
    return new Promise((resolve, reject) => {
      this.start();
      this.onSettled = (isPlayed) => (isPlayed ? resolve() : reject(new Ended("stopped")));
    });
  }

  private onSettled: ((isPlayed: boolean) => void) | null = null;

  settle(isPlayed: boolean) {
    running.delete(this as Tween<object>);
    this.onSettled?.(isPlayed);
    this.onSettled = null;
  }

  /** Leaves all values as they are and calls no more callbacks. */
  stop() {
    this.settle(false);
    this.at = this.steps.length;
    this.left = 0;
  }

  get isRunning() {
    return running.has(this as Tween<object>);
  }

  private left = 0;
  /** The tween that runs this one `together` with others. */
  private whole: Tween<object> | null = null;

  /** Any step may stop the tween or destroy its node. */
  private get goesOn(): boolean {
    return this.left > 0 && this.owner?.isValid !== false && (this.whole?.goesOn ?? true);
  }

  rewind() {
    this.left = this.rounds;
    this.at = -1;
  }

  advance(seconds: number): number {
    let rest = seconds;
    let idle = 0;
    while (this.goesOn) {
      if (this.at < 0) this.begin(0);
      const step = this.steps[this.at];
      if (!step) {
        this.left--;
        this.at = -1;
        // An endless tween whose steps take no time would loop for ever.
        if (++idle > 1000) return 0;
        continue;
      }
      const after = step.advance(rest);
      if (after < 0) return -1;
      if (after < rest) idle = 0;
      rest = after;
      if (this.left > 0) this.begin(this.at + 1);
    }
    return rest;
  }

  private begin(index: number) {
    this.at = index;
    this.steps[index]?.begin();
  }

  private change(seconds: number, values: object, relative: boolean, easing: Easing, onStep?: (p: number) => void) {
    const target = this.target as Record<string, number>;
    const keys = Object.keys(values);
    const goals: number[] = Object.values(values);
    const starts: number[] = [];
    const curve = easings[easing];
    let passed = 0;
    this.steps.push({
      begin: () => {
        passed = 0;
        for (let index = 0; index < keys.length; index++) starts[index] = target[keys[index]!] ?? 0;
      },
      advance: (frame) => {
        passed += frame;
        const progress = seconds > 0 ? Math.min(passed / seconds, 1) : 1;
        const share = progress === 1 ? 1 : curve(progress);
        for (let index = 0; index < keys.length; index++) {
          const from = starts[index]!;
          const way = relative ? goals[index]! : goals[index]! - from;
          target[keys[index]!] = from + way * share;
        }
        if (onStep) guard(() => onStep(share), this.owner);
        return progress === 1 ? passed - Math.max(seconds || 0, 0) : -1;
      },
    });
    return this;
  }
}

const running = new Set<Tween<object>>();

export const tween = <T extends object>(target: T, owner?: Node | Component) => new Tween<T>(target, owner);

/** Stops every tween of a node, of its components and of objects bound to it; not those of its children. */
export function stopTweens(node: Node) {
  for (const one of [...running]) if (one.owner === node) one.stop();
}

export function runTweens(seconds: number) {
  for (const one of [...running]) {
    if (!running.has(one)) continue;
    if (one.owner && !one.owner.isValid) one.stop();
    else if (!one.owner || one.owner.activeInTree) {
      try {
        if (one.advance(seconds) >= 0) one.settle(true);
      } catch (error) {
        one.stop();
        reportThrown(error, one.owner);
      }
    }
  }
}
