/*
 * Offers wood on a factory cell and pays the share that the player's click has hit. The event
 * holds the amount for a bet of 1, already raised by the player's cards; bet and percentage come
 * in only with the click.
 */
import type { Feature } from "../../core/feature.ts";
import { oneOf } from "../../core/params.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { raisedBy } from "../../games/cards/effects.ts";
import { type Landing, takeEvent } from "../rules.ts";
import { worthOf } from "../worth.ts";
import { factory } from "./tables.ts";

export const enterWoodFactory = (visit: Visit): Landing => ({
  event: {
    woodCapacity: {
      remainCnt: 1,
      wood: raisedBy(visit.player, "factoryWood", worthOf(visit, "wood", factory.woodRolls)),
    },
  },
});

export const woodFactory = {
  board: { landings: { woodFactory: enterWoodFactory } },

  handlers: {
    "/wood-factory/click": (visit, { per }) => {
      // The percentage comes from the client, so it is held against the table before the event is
      // taken.
      const percent = oneOf(per, factory.weights);
      const { event, bet } = takeEvent(visit, "woodCapacity");
      // Rounded down once, at the end: 33 wood at bet 2 and 70 percent is 46.2, so 46.
      return grant(visit, { wood: Math.floor((event.wood * bet * percent) / 100) });
    },
  },
} satisfies Feature;
