import { Component } from "../scene/component.ts";
import { Ended, guard } from "../time/clock.ts";
import type { Motion } from "./motion.ts";

/** After this many seconds without its figure, an animation counts as over for whoever waits for its end. */
const longestLoad = 10;

export interface PlayOptions {
  /** True loops until something else is played; a number repeats it that many times. */
  loop?: boolean | number;
  /** The animation that is looped afterwards. */
  next?: string;
  /** Called at the end of each loop, unless another animation has replaced this one. */
  onEnd?: () => void;
  /** Animations of track 1 play on top of those of track 0. */
  track?: 0 | 1;
  /** False does not restart the animation if it is already playing. */
  restart?: boolean;
}

interface Playing<Thing, Event> extends PlayOptions {
  name: string;
  motion: Motion<Thing, Event> | null;
  time: number;
  rounds: number;
  /** How long it has waited for its figure. */
  waited: number;
  /** Called when another animation takes its place before its end. */
  onCut?: () => void;
}

/** Base class of components that play named animations; the subclass decides what they move. */
export abstract class Player<Thing, Event> extends Component {
  /** Speed, as a factor. */
  timeScale = 1;
  paused = false;
  private tracks: (Playing<Thing, Event> | null)[] = [null, null];

  /** The animation of that name, or null while there is nothing to animate. */
  protected abstract motionOf(name: string): Motion<Thing, Event> | null;
  protected abstract get things(): Thing[];
  protected abstract tell(event: Event): void;
  /** Called before an animation begins. */
  protected settle() {}
  /** Called after everything has moved. */
  protected moved() {}

  /** Plays an animation, once by default. The callback of the one that it replaces is not called. */
  play(name: string, options: PlayOptions = {}) {
    const { track = 0, loop = false, restart = true } = options;
    const last = this.tracks[track];
    const rounds = loop === true ? Number.POSITIVE_INFINITY : Number(loop) || 1;
    last?.onCut?.();
    if (!restart && last?.name === name) Object.assign(last, { next: undefined, onEnd: undefined, ...options, rounds });
    else {
      this.tracks[track] = { ...options, name, rounds, time: 0, waited: 0, motion: null };
      this.settle();
      this.show();
    }
  }

  /** Plays an animation and resolves at its end. If it is replaced or its node destroyed, the waiting flow ends. */
  played(name: string, options: Omit<PlayOptions, "onEnd"> = {}): Promise<void> {
    return this.until(
      new Promise((resolve, reject) => {
        this.play(name, { ...options, onEnd: resolve });
        this.tracks[options.track ?? 0]!.onCut = () => reject(new Ended("replaced"));
      }),
    );
  }

  /** The name of the animation on a track. */
  playing(track: 0 | 1 = 0): string | null {
    return this.tracks[track]?.name ?? null;
  }

  /** Stops one track or both in their current pose, without calling callbacks. */
  clear(track?: 0 | 1) {
    for (const one of track === undefined ? [0, 1] : [track]) {
      this.tracks[one]?.onCut?.();
      this.tracks[one] = null;
    }
  }

  /** Shows the first frame of an animation and stays there. */
  rewind(name: string) {
    this.clear();
    this.settle();
    this.motionOf(name)?.show(this.things, 0);
    this.moved();
  }

  override update(seconds: number) {
    if (!this.paused) this.pass(seconds);
  }

  /** Advances the time, even when paused, so that an owner can animate it only while it is visible. */
  pass(seconds: number) {
    const passed = seconds * this.timeScale;
    for (const track of [0, 1] as const) {
      const playing = this.tracks[track];
      // A callback of the first track may destroy the node.
      if (playing && this.isRunning) this.advance(playing, track, passed);
    }
    if (this.isRunning) this.moved();
  }

  /** Draws the current frame. */
  protected show() {
    for (const playing of this.tracks) {
      if (!playing) continue;
      playing.motion ??= this.motionOf(playing.name);
      playing.motion?.show(this.things, playing.time);
    }
    this.moved();
  }

  /** Rebinds the tracks after the targets or the animations have changed. */
  protected renew() {
    this.settle();
    for (const playing of this.tracks) if (playing) playing.motion = null;
    this.show();
  }

  private advance(playing: Playing<Thing, Event>, track: 0 | 1, passed: number) {
    playing.motion ??= this.motionOf(playing.name);
    const { motion, time } = playing;
    if (!motion) return this.awaitFigure(playing, passed);
    playing.time += passed;
    const ended = playing.time >= motion.length;
    const events = motion.eventsBetween(time, playing.time);
    if (ended && --playing.rounds > 0) {
      playing.time %= motion.length;
      events.push(...motion.eventsBetween(0, playing.time));
    }
    motion.show(this.things, playing.time);
    for (const event of events) {
      this.tell(event);
      if (this.tracks[track] !== playing) return;
    }
    if (!ended) return;
    const { next, onEnd } = playing;
    if (playing.rounds <= 0) {
      this.tracks[track] = null;
      if (next) this.play(next, { loop: true, track });
    }
    if (onEnd) guard(onEnd, this.node);
  }

  /** On a stalled line a file may neither arrive nor fail. */
  private awaitFigure(playing: Playing<Thing, Event>, passed: number) {
    playing.waited += passed;
    const { onEnd } = playing;
    if (playing.waited < longestLoad || !onEnd) return;
    playing.onEnd = undefined;
    guard(onEnd, this.node);
  }
}
