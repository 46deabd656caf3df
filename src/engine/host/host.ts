import type { Texture } from "pixi.js";
import type { Node } from "../scene/node.ts";

/** A text channel to a server. Every socket ends with one `onClose`, also one that never opened. */
export interface Socket {
  send(text: string): void;
  close(): void;
}

export interface SocketEvents {
  onOpen(): void;
  onText(text: string): void;
  /** A close always follows. */
  onError(error: unknown): void;
  onClose(): void;
}

/** One playback of a sound. */
export interface Channel {
  setVolume(volume: number): void;
  /** Stops it without calling the end callback. */
  stop(): void;
}

/** Plays a loaded sound once, or looped between two times. */
export type PlaySound = (options: {
  loop: { from: number; to: number } | null;
  volume: number;
  onEnd: () => void;
}) => Channel;

export interface TextFieldOptions {
  text: string;
  multiline: boolean;
  /** The kind of on-screen keyboard. */
  kind: "text" | "number" | "password";
  fontSize: number;
  color: number;
  align: "left" | "center" | "right";
  /** Called with the whole text after each edit. */
  onInput(text: string): void;
  /** Called when the player finishes editing. */
  onEnd(): void;
  /** Called after `onEnd` when they did so by Enter; a phone's keyboard then shows that this key sends. */
  onEnter?: (() => void) | null;
}

/** The device's own text field while it is open. */
export interface TextField {
  text: string;
  /** Keeps the field at its node's position; called on every frame. */
  place(): void;
  close(): void;
}

/**
 * Fonts come in subsets: the characters of the first screen, those needed soon, and all others of the game. The spare
 * ones, which only players write, load by themselves once a text has one.
 */
export type FontShare = "first" | "common" | "rare" | "spare";

/** What the engine needs from the machine that it runs on. */
export interface Host {
  /** Loads a picture file; `resolution` is its pixels per design unit. */
  loadTexture(file: string, resolution: number): Promise<Texture>;
  /** Frees a loaded picture file. */
  freeTexture(texture: Texture): void;
  loadJson(file: string): Promise<unknown>;
  /** Loads a language's fonts; until then texts would be measured wrongly. */
  loadFonts(language: string, shares?: FontShare[]): Promise<void>;
  /** Opens a text field in the place of a node. */
  openTextField(node: Node, options: TextFieldOptions): TextField;
  openSocket(address: string, events: SocketEvents): Socket;
  /** Whether audio can play now. Pages are silent until the first touch, and while they are hidden. */
  isAudible(): boolean;
  /** Loads a sound file; null gives a short placeholder tone. */
  loadSound(file: string | null): Promise<PlaySound>;
  storage: Pick<Storage, "getItem" | "setItem" | "removeItem">;
}

/** An in-memory storage. */
export function passingStorage(): Host["storage"] {
  const stored = new Map<string, string>();
  return {
    getItem: (key) => stored.get(key) ?? null,
    setItem: (key, value) => void stored.set(key, value),
    removeItem: (key) => void stored.delete(key),
  };
}

/** Keeps in memory what a storage has no room for: it throws when it is full. */
export function roomyStorage(stored: Host["storage"]): Host["storage"] {
  const rest = passingStorage();
  return {
    getItem: (key) => rest.getItem(key) ?? stored.getItem(key),
    setItem(key, value) {
      rest.removeItem(key);
      try {
        stored.setItem(key, value);
      } catch {
        rest.setItem(key, value);
      }
    },
    removeItem(key) {
      rest.removeItem(key);
      stored.removeItem(key);
    },
  };
}

export let host: Host;

export function setHost(next: Host) {
  host = next;
}

let pending = 0;

/** Tracks pending asynchronous work. */
export function track<T>(work: Promise<T>): Promise<T> {
  pending++;
  const done = () => {
    pending--;
  };
  work.then(done, done);
  return work;
}

/** For a wait inside tracked work that only the player can end: the work does not count as pending meanwhile. */
export async function untracked(wait: Promise<void>) {
  pending--;
  await wait;
  pending++;
}

/** Whether anything is being loaded or requested. Tests wait for it, so that waiting takes none of the game's time. */
export const isWaiting = () => pending > 0;
