import type { Player } from "../driver/Player.ts";

/** Taps each node once it has appeared and come to rest. */
export async function tapInTurn(game: Player, paths: string[]) {
  for (const path of paths) {
    await game.until(() => game.find(path), 10, path);
    await game.play(0.5);
    await game.tap(path);
  }
}
