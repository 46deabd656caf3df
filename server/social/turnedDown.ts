import { dayLength } from "../core/clock.ts";
import { isTownsperson } from "../core/townspeople.ts";
import type { Scene } from "../core/turn.ts";

declare module "../core/state.ts" {
  interface WorldParts {
    /** When a player or a guild last said no to a townsperson: "1001 10000001", "guild10001 10000001". */
    turnedDown: Record<string, number>;
  }
}

const isRecent = ({ now }: Scene, at = 0) => now - at < 7 * dayLength;

/** Whether a townsperson has had a no from them in the last week, and so does not ask again. */
export const isTurnedDown = (scene: Scene, by: number | string, uid: number) =>
  isRecent(scene, scene.world.turnedDown[`${by} ${uid}`]);

/** Remembers that a player or a guild has refused somebody, or sent them away. */
export function turnDown(scene: Scene, by: number | string, uid: number) {
  if (!isTownsperson(uid)) return;
  const recent = Object.entries(scene.world.turnedDown).filter(([, at]) => isRecent(scene, at));
  scene.world.turnedDown = { ...Object.fromEntries(recent), [`${by} ${uid}`]: scene.now };
}
