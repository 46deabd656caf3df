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
  onClose(): void;
}

/** One playing of a sound. */
export interface Channel {
  setVolume(volume: number): void;
  /** Ends it without a word. */
  stop(): void;
}

/** Plays a loaded sound: once, or again and again between two of its moments. */
export type PlaySound = (options: {
  loop: { from: number; to: number } | null;
  volume: number;
  onEnd: () => void;
}) => Channel;

export interface TextFieldOptions {
  text: string;
  multiline: boolean;
  /** The keyboard that is offered. */
  kind: "text" | "number" | "password";
  fontSize: number;
  color: number;
  align: "left" | "center" | "right";
  /** The whole text, after each change by the player. */
  onInput(text: string): void;
  /** The player has finished. */
  onEnd(): void;
}

/** The device's own text field while it is open. */
export interface TextField {
  text: string;
  /** Keeps the field where its node stands; called on every frame. */
  place(): void;
  close(): void;
}

/** Fonts come in shares: the letters of the game's first picture, those that are met soon, and all others. */
export type FontShare = "first" | "common" | "rare";

/** What the engine needs from the machine that it runs on. */
export interface Host {
  /** Loads a picture file; `resolution` is the number of its pixels to a design unit. */
  loadTexture(file: string, resolution: number): Promise<Texture>;
  /** Gives the memory of a loaded picture file back. */
  freeTexture(texture: Texture): void;
  loadJson(file: string): Promise<unknown>;
  /** Makes the letters of a language usable; until then texts would be measured wrongly. */
  loadFonts(language: string, shares?: FontShare[]): Promise<void>;
  /** Opens a text field in the place of a node. */
  openTextField(node: Node, options: TextFieldOptions): TextField;
  openSocket(address: string, events: SocketEvents): Socket;
  /** Whether anything could be heard now. Pages are silent until the player touches them, and while they are hidden. */
  isAudible(): boolean;
  /** Loads a sound file; null gives a short tone that stands in for one that is still to be made. */
  loadSound(file: string | null): Promise<PlaySound>;
  storage: Pick<Storage, "getItem" | "setItem" | "removeItem">;
}

/** A storage that lasts for one run. */
export function passingStorage(): Host["storage"] {
  const stored = new Map<string, string>();
  return {
    getItem: (key) => stored.get(key) ?? null,
    setItem: (key, value) => void stored.set(key, value),
    removeItem: (key) => void stored.delete(key),
  };
}

export let host: Host;

export function setHost(next: Host) {
  host = next;
}

let pending = 0;

/** Marks work that is under way outside of the frames. */
export function track<T>(work: Promise<T>): Promise<T> {
  pending++;
  const done = () => {
    pending--;
  };
  work.then(done, done);
  return work;
}

/** Whether anything is being loaded or requested. Tests wait for it, so that waiting takes none of the game's time. */
export const isWaiting = () => pending > 0;
