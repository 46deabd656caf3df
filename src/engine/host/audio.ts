import { Stock } from "../draw/stock.ts";
import { type Channel, host, type PlaySound } from "./host.ts";

/** A sound's file, its length in seconds, and for a loop its start and end points. */
type Entry = [file: string, seconds: number, loopFrom?: number, loopTo?: number];

interface Sound {
  play: PlaySound;
  loop: { from: number; to: number };
}

let index: Promise<Record<string, Entry>> | null = null;

const sounds = new Stock<Sound>(
  async (path) => {
    index ??= host.loadJson("sounds.json") as Promise<Record<string, Entry>>;
    const entry = (
      await index.catch((error) => {
        index = null;
        throw error;
      })
    )[path];
    if (!entry) return { play: await host.loadSound(null), loop: { from: 0, to: 3 } };
    const [file, seconds, from = 0, to = seconds] = entry;
    return { play: await host.loadSound(file), loop: { from, to } };
  },
  () => {},
);

interface Playing {
  path: string;
  /** Null while the sound is being loaded. */
  channel: Channel | null;
}

interface Options {
  loop?: boolean;
  /** Called when playback starts; never if loading fails or the sound is stopped first. */
  onStart?: () => void;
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
    for (const { channel } of this.playing.values()) channel?.setVolume(value);
  }

  /** Plays a sound as soon as it is loaded. Returns an id that stops it, even while it is loading. */
  play(path: string, { loop = false, onStart }: Options = {}): number {
    const id = ++this.lastId;
    // Drop it: sounds queued while audio is suspended would all play at once later.
    if (!loop && !host.isAudible()) return id;
    const playing: Playing = { path, channel: null };
    this.playing.set(id, playing);
    sounds.take(path).then(
      (sound) => {
        if (!this.playing.has(id)) return;
        const onEnd = () => this.forget(id);
        playing.channel = sound.play({ loop: loop ? sound.loop : null, volume: this._volume, onEnd });
        onStart?.();
      },
      (error) => {
        console.warn("load sound error", path, error);
        this.playing.delete(id);
      },
    );
    return id;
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
    if (playing) sounds.drop(playing.path);
    this.playing.delete(id);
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
