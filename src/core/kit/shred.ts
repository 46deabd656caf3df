/*
 * Hands `gush` a fixed recipe for 36 pieces of confetti, so that callers choose just the position
 * and the parent node.
 */
import type { Node } from "#engine";
import { gush } from "./SpineParticleGold.tsx";

/**
 * Yields the paths from confetti1 to confetti6; another picture needs its number added here.
 */
const paper = [1, 2, 3, 4, 5, 6].map((number) => `image/kit/confetti${number}`);

/** A pop of confetti. */
export const popShred = (x: number, y: number, parent: Node) =>
  gush(
    {
      x,
      y,
      totalCount: 36,
      emission_rate: 1,
      startoffset: { x: 20, y: 10 },
      direction: { min: -70, max: 70 },
      speedX: { min: 0.1, max: 0.75 },
      speedY: { min: 0.3, max: 1.2 },
      gravity: { x: 0, y: 0.0024 },
      scale: { min: 0.7, max: 1.2, adjust: 0.995 },
      rotation: { min: 0, max: 360, speed: 0.4 },
      removeY: { min: -420, max: -220 },
    },
    parent,
    paper,
  );
