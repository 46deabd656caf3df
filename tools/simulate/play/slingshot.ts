/*
 * Shoots down boxes at home and then at the neighbours' while stones last, and trades the winnings
 * for prizes. Nothing happens when the game has no closing time.
 */
import { exchanges } from "../../../server/games/slingshot/tables.ts";
import type { Mayor } from "../Mayor.ts";

/**
 * Gives the 1-based number of the first box still at 0, or 0 if none is left: [1, 0, 0] gives 2.
 * The loops use that 0 as their end.
 */
const hangingBox = ({ boxes }: { boxes: number[] }) => boxes.indexOf(0) + 1;

function shootAtHome(mayor: Mayor) {
  for (let idx = hangingBox(mayor.player.slingshot.island); idx; idx = hangingBox(mayor.player.slingshot.island))
    if (!mayor.tries("shot", "/slingshot/attack", { idx })) return;
  // Reached once the island is cleared. It starts over on a refreshed island and ends when a shot
  // or the refresh is refused.
  if (mayor.tries("choice", "/slingshot/refresh")) shootAtHome(mayor);
}

function shootAtNeighbours(mayor: Mayor) {
  mayor.tries("tap", "/slingshot/refresh-friend", { rewardType: 0 });
  const islands = [...mayor.look("/slingshot/friend-list").friendList].sort((a, b) => b.quality - a.quality);
  for (const { uid: fid } of islands) {
    let island: { boxes: number[]; canAttackCnt: number } | null = mayor.look("/slingshot/show-friend", { fid });
    // Each shot returns the island's new state for the next aim. A refused shot gives null, which
    // also ends the tour of the remaining neighbours.
    while (island?.canAttackCnt)
      island = mayor.tries("shot", "/slingshot/attack-friend", { fid, idx: hangingBox(island) });
    if (!island) return;
  }
}

export function slingshot(mayor: Mayor) {
  if (!mayor.look("/slingshot/show").closeTime) return;
  mayor.watches("/slingshot/get-stone");
  shootAtHome(mayor);
  if (mayor.has("slingshotStone")) shootAtNeighbours(mayor);
  const canExchange = (needs: number[]) => needs.every((kind) => mayor.has(`slingshot${kind}`));
  // Exchanges from the end of the table come first, each repeated while one of every needed kind
  // is in stock.
  for (const { id, needs } of [...exchanges].reverse())
    while (canExchange(needs) && mayor.tries("claim", "/slingshot/exchange", { idx: id }));
}
