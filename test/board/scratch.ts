import type { Player } from "../driver/Player.ts";

/** One stroke across a field of the scratch card, `y` above its middle. It may begin `beside` it. */
export async function swipe(game: Player, field: string, y: number, beside = 0) {
  const cover = await game.see(`ScratchCardView/${field}/ScratchNode`);
  const x = cover.width / 2 - 2;
  await game.drag(cover.toWorld({ x: -x - beside, y }), cover.toWorld({ x, y }));
}

/** Scratches a field free. */
export async function scratch(game: Player, field: string, beside = 0) {
  for (const y of [20, -20]) await swipe(game, field, y, beside);
}
