import { restPoint } from "#games/slingshot/aim.ts";
import { boxPlaces } from "#games/slingshot/Boxes.tsx";
import type { Game } from "../driver.ts";

/** Pulls the pouch of the treasure hunt's board and lets it go. */
export async function pull(game: Game, x: number, y: number, wait = 2.2) {
  const from = game.find("SlingshotView/stoneGroup")!.parent!.toWorld(restPoint);
  await game.drag(from, { x: from.x + x, y: from.y + y }, 0.1);
  await game.play(wait);
}

export function shootAt(game: Game, box: number, wait?: number) {
  const { x, y } = boxPlaces[box - 1]!;
  return pull(game, -x / 4.5, (restPoint.y - y) / 4.5, wait);
}

/** Taps the words of its lesson away. */
export async function endTalk(game: Game) {
  await game.see("Guide");
  await game.play(1.1);
  await game.tapAt({ x: 375, y: 900 });
  await game.play(1);
}
