/*
 * Handles the fruit order: the player packs its boxes with fruit, may ask the guild for one of
 * them, and collects the rewards once the order has been sent. The handlers check the state of a
 * box, change it and then call `sendIfPacked`, as any of these steps may complete the order. Each
 * reply carries the record as it stands after the change.
 */
import { FruitBoxStatus, FruitUnlockStatus, speedUpPrice } from "#board/fruit/wire.ts";
import type { Feature } from "../../core/feature.ts";
import { byId } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant, sumRewards } from "../../core/wallet.ts";
import { askedBox, askGuild, closeAsk, helpByTownsperson } from "./help.ts";
import {
  fruitRecord,
  isOpen,
  nextOrder,
  noOrder,
  orderAtAirport,
  priceOf,
  sendIfPacked,
  unlockStatus,
} from "./order.ts";
import { fruitCells, helpMinutes } from "./tables.ts";

const record = (visit: Visit) => ({ fruit: fruitRecord(visit) });
const isOffered = (visit: Visit) => unlockStatus(visit) !== FruitUnlockStatus.Lock;

function giveFirstOrder(visit: Visit) {
  // A count of 0 means that there has been no order yet, so repeated calls are harmless.
  if (!visit.player.fruit.count && isOffered(visit)) nextOrder(visit);
}

/** The fruit order at the board's airport. */
export const fruitOrder = {
  player: { fruit: noOrder },

  board: {
    landings: Object.fromEntries(fruitCells.map(({ kind, rewards }) => [kind, () => ({ rewards })])),
    // No fruit drops before the order is offered, though the landings exist for everybody.
    drops: (visit) => (isOffered(visit) ? fruitCells : []),
    moved: giveFirstOrder,
    record,
  },
  places: { packFruit: "fruit", fruitOrder: "fruit" },

  /** The first order with its fruit is skipped, so that some boxes are short. */
  veteran: (visit) => {
    // Has to be set before `nextOrder`, which then does not give the first order.
    visit.player.fruit.count = 1;
    nextOrder(visit);
    Object.assign(visit.player.bag, { fruit1: 20, fruit2: 20, fruit3: 20, fruit4: 1 });
  },

  duties: { fruitHelp: { minutes: helpMinutes, whileAway: 1, run: helpByTownsperson } },

  handlers: {
    "/fruit/show": (visit) => {
      // The order may have been unlocked since the last move, so opening the panel also gives it.
      giveFirstOrder(visit);
      return record(visit);
    },

    "/fruit/fill": (visit, { id }) => {
      const { boxes, sent } = orderAtAirport(visit);
      // The rewards of the last order must be collected before the next can be packed.
      if (sent.length) throw new Refusal("fruit12");
      const box = byId(boxes, id);
      if (!isOpen(box)) throw new Refusal("fruit18");
      charge(visit, priceOf(box));
      // Must run before the status changes: `askedBox` only finds open boxes, and the request in
      // the guild chat would stay open.
      if (box === askedBox(visit)) closeAsk(visit, visit.player.uid);
      box.status = FruitBoxStatus.Filled;
      visit.did("packFruit");
      sendIfPacked(visit);
      return record(visit);
    },

    "/fruit/ask-to-guild": (visit, { id }) => {
      askGuild(visit, byId(orderAtAirport(visit).boxes, id));
      return record(visit);
    },

    "/fruit/thanks": (visit, { id }) => {
      const box = byId(orderAtAirport(visit).boxes, id);
      if (box.status !== FruitBoxStatus.CanThanks) throw new Refusal("tips16");
      // The guild member has already paid the fruit, so nothing is charged here.
      box.status = FruitBoxStatus.Helped;
      sendIfPacked(visit);
      return record(visit);
    },

    "/fruit/got-all-rewards": (visit) => {
      // Takes the boxes out while reading them, so a second request finds none and is refused.
      const boxes = orderAtAirport(visit).sent.splice(0);
      if (!boxes.length) throw new Refusal("tips16");
      return { ...grant(visit, sumRewards(boxes.map(({ rewards }) => rewards))), ...record(visit) };
    },

    // Costs nothing when the plane has come back meanwhile.
    "/fruit/speed-up": (visit) => {
      const paid = charge(visit, { diamond: speedUpPrice(fruitRecord(visit)) });
      // Only after the price is known, since that depends on the time still left.
      visit.player.fruit.backAt = 0;
      return { ...paid, ...record(visit) };
    },
  },
} satisfies Feature;
