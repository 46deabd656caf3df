import type { Player } from "./Player.ts";

/** Waits for the reward pop-up and taps it away. */
export async function takeRewards(game: Player) {
  const popUp = () => ["ComReward", "ComReward2", "ComReward3"].some((name) => game.find(name));
  await game.until(popUp, 10);
  for (let taps = 0; taps < 20 && popUp(); taps++) {
    await game.play(1);
    if (popUp()) await game.tapAt({ x: 0, y: 500 });
  }
}
