/*
 * Takes card packs by video or red bag, lets a treat cover one more, then upgrades cards; the
 * cards are looked up last, so pieces just drawn count.
 */
import { packs } from "../../../server/games/cards/tables.ts";
import type { Mayor } from "../Mayor.ts";

export function cards(mayor: Mayor) {
  for (const { id, price } of packs) {
    if (!price) mayor.watches("/card/shop-buy", { id });
    while (mayor.has(`redBag${id}`)) mayor.tries("wheel", "/card/shop-buy", { id, rewardType: 0 });
  }
  // Picks the first pack with a price in table order; a table without one would throw here.
  const { id, price = 0 } = packs.find(({ price }) => price)!;
  if (mayor.treats("cards", price)) mayor.tries("wheel", "/card/shop-buy", { id, rewardType: 0 });
  for (const card of mayor.look("/card/show").cards)
    if (card.piece >= card.needPiece) mayor.tries("claim", "/card/upgrade", { id: card.id });
}
