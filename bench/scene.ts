import type { Container } from "pixi.js";

/**
 * The same picture made twice, with the engine and with the bare renderer. Each function builds it and returns what has
 * to be done on every frame besides what runs by itself.
 */
export interface Scene {
  title: string;
  /** How many times the bare renderer's time a frame may take, or by how many milliseconds it may exceed that. */
  goal: number;
  isDifference?: boolean;
  ours(): Promise<(seconds: number) => void>;
  bare(root: Container): Promise<(seconds: number) => void>;
}
