import { Stock } from "../draw/stock.ts";
import { clock } from "../time/clock.ts";
import { type Tween, tween } from "../time/tween.ts";
import { type Channel, host, type PlaySound } from "./host.ts";

/** A sound's file, its length in seconds, and for a loop its start and end points. */
type Entry = [file: string, seconds: number, loopFrom?: number, loopTo?: number];

interface Sound {
  play: PlaySound;
  loop: { from: number; to: number };
}

let index: Promise<Record<string, Entry>> | null = null;
/** The index, once it is loaded. */
let entries: Record<string, Entry> = {};

const sounds = new Stock<Sound>(
  async (path) => {
    index ??= host.loadJson("sounds.json") as Promise<Record<string, Entry>>;
    entries = await index.catch((error) => {
      index = null;
      throw error;
    });
    const entry = entries[path];
    if (!entry) return { play: await host.loadSound(null), loop: { from: 0, to: 3 } };
    const [file, seconds, from = 0, to = seconds] = entry;
    return { play: await host.loadSound(file), loop: { from, to } };
  },
  () => {},
);

/** In milliseconds. */
const firstPause = 5000;

const lastTakes = new Map<string, number>();

/** A sound that is heard often has several takes, "sound/gold~2" and so on, which are played in turn. */
function nextTake(path: string): string {
  const number = (lastTakes.get(path) ?? 0) + 1;
  const take = `${path}~${number}`;
  const exists = take in entries;
  lastTakes.set(path, exists ? number : 1);
  return exists ? take : path;
}

interface Playing {
  name: string;
  /** The take of the sound that is played. */
  path: string;
  loop: boolean;
  /** Null while the sound is being loaded. */
  channel: Channel | null;
}

interface Options {
  loop?: boolean;
  /** Music and loops are soft while it plays. */
  solo?: boolean;
  /** Called when playback starts; never if loading fails or the sound is stopped first. */
  onStart?: () => void;
}

const solos = new Set<Playing>();
/** The volume of music and loops beside solos. */
const backing = { volume: 1 };
let fade: Tween<typeof backing> | null = null;

function makeRoom() {
  fade?.stop();
  const [seconds, volume] = solos.size ? [0.1, 0.3] : [0.8, 1];
  const apply = () => {
    for (const group of [audio.effects, audio.music]) group.applyVolume();
  };
  fade = tween(backing).to(seconds, { volume }, "linear", apply).start();
}

/** A group of sounds that share a volume. At volume 0 they keep playing silently. */
class Channels {
  private playing = new Map<number, Playing>();
  private lastId = 0;
  private _volume = 1;

  get volume() {
    return this._volume;
  }
  set volume(value: number) {
    this._volume = value;
    this.applyVolume();
  }

  applyVolume() {
    for (const playing of this.playing.values()) playing.channel?.setVolume(this.volumeOf(playing));
  }

  private volumeOf({ loop }: Playing) {
    return this._volume * (loop ? backing.volume : 1);
  }

  /** Plays a sound as soon as it is loaded. Returns an id that stops it, even while it is loading. */
  play(name: string, { loop = false, solo = false, onStart }: Options = {}): number {
    const id = ++this.lastId;
    // Drop it: sounds queued while audio is suspended would all play at once later.
    if (!loop && !host.isAudible()) return id;
    // The same when it is asked for again while it loads.
    for (const [known, { name: other, channel }] of this.playing) {
      if (!loop && other === name && !channel) return known;
    }
    const path = nextTake(name);
    const playing: Playing = { name, path, loop, channel: null };
    this.playing.set(id, playing);
    this.start(id, playing, { solo, onStart });
    return id;
  }

  /** Music and other loops that fail to load are tried again, at growing intervals. */
  private start(id: number, playing: Playing, { solo, onStart }: Options, pause = firstPause) {
    const { path, loop } = playing;
    sounds.take(path).then(
      (sound) => {
        if (!this.playing.has(id)) return;
        const onEnd = () => this.forget(id);
        playing.channel = sound.play({ loop: loop ? sound.loop : null, volume: this.volumeOf(playing), onEnd });
        if (solo) {
          solos.add(playing);
          makeRoom();
        }
        onStart?.();
      },
      (error) => {
        console.warn("load sound error", path, error);
        const again = () => this.playing.has(id) && this.start(id, playing, { solo, onStart }, 2 * pause);
        if (loop) clock.after(pause, again);
        else this.playing.delete(id);
      },
    );
  }

  /** Accepts a stale or missing id. */
  stop(id: number | null | undefined) {
    if (id == null) return;
    this.playing.get(id)?.channel?.stop();
    this.forget(id);
  }

  stopAll() {
    for (const id of [...this.playing.keys()]) this.stop(id);
  }

  private forget(id: number) {
    const playing = this.playing.get(id);
    if (!playing) return;
    sounds.drop(playing.path);
    this.playing.delete(id);
    if (solos.delete(playing)) makeRoom();
  }
}

/** The audio output: any number of effects, and one piece of music. */
export const audio = {
  effects: new Channels(),
  music: new Channels(),

  playMusic(path: string, loop = true) {
    this.music.stopAll();
    this.music.play(path, { loop });
  },
};
