import type { Player } from "./Player.ts";

/** Waits for a reward pop-up, and taps it away. */
export async function closeRewards(game: Player, view = "ComReward2") {
  await game.see(view);
  while (game.find(view)) await game.tapAt({ x: 10, y: 10 });
}
