/*
 * Runs a wheel that opens once the player's rolls reach a threshold and closes after some hours.
 * The state is the run's end and the index of the next spin; superJackpot turns these into the
 * current offer, and the dot, the sale check and the replies all follow from it. The free spin
 * comes through its handler or as a leftover, the paid ones through product delivery, and each
 * draw moves the index on so that the next offer appears.
 */
import type { PaidBlock } from "#core/data/wire.ts";
import { exploreDice } from "../../battle/explore/hub.ts";
import { hour, secondsTo } from "../../core/clock.ts";
import type { Feature } from "../../core/feature.ts";
import { handOver, type Leftovers } from "../../core/leftovers.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import type { Product } from "../products.ts";
import { jackpot } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** The last run of the super jackpot, and the index of its next spin. */
    jackpot: { endsAt: number; spin: number };
  }
}

/**
 * The factor scales the counts and leaves pro alone: 10 energy become 120 on the second spin. The
 * index must exist in jackpot.spins.
 */
const prizesOf = (spin: number) =>
  jackpot.prizes.map((prize) => ({ ...prize, cnt: prize.cnt * jackpot.spins[spin]!.factor }));

export function startJackpot(visit: Visit) {
  // The last run may go on over midnight.
  handOver(visit, freeSpin);
  // The end also serves as the run's name in orders, so it must stay unchanged while the run
  // lasts.
  visit.player.jackpot = { endsAt: visit.now + jackpot.hours * hour, spin: 0 };
  visit.push("limitGift3:unlock", "superJackpot");
}

function superJackpot({ player, now }: Visit): PaidBlock["superJackpot"] {
  const { endsAt, spin } = player.jackpot;
  const offer = jackpot.spins[spin];
  const endRemain = secondsTo(endsAt, now);
  // There is no offer once the time is up or the index has passed the last spin.
  if (!offer || !endRemain) return null;
  return { orderId: offer.orderId, price: offer.price, endRemain, rewardsPre: prizesOf(spin) };
}

const superJackDot = (visit: Visit) => flagOf(superJackpot(visit)?.price === 0);

const drawPrize = (visit: Visit, spin: number) => visit.random.pickBy(prizesOf(spin), ({ pro }) => pro);

/** The day's rolls have earned it. */
const freeSpin: Leftovers = {
  until: ({ player }) => player.jackpot.endsAt,
  take: (visit) => {
    if (!superJackDot(visit)) return {};
    // The increment takes effect after the index is read, so the free spin is drawn and the first
    // paid one comes next. The prize is returned here, not granted.
    const { type, cnt } = drawPrize(visit, visit.player.jackpot.spin++);
    return { [type]: cnt };
  },
};

/** A run is named by its end. */
function turnWheel(visit: Visit, spin: number, run = visit.player.jackpot.endsAt) {
  // Draws for the spin that was ordered, which may differ from the current one.
  const { id, type, cnt } = drawPrize(visit, spin);
  // An order of an earlier run may be delivered during this one, and must not skip a spin of it.
  if (visit.player.jackpot.endsAt === run && visit.player.jackpot.spin === spin) visit.player.jackpot.spin++;
  return { ...grant(visit, { [type]: cnt }), rollId: id, superJackpot: superJackpot(visit) };
}

/**
 * The index is taken before the free spin is filtered out. Filtering first would give the 6 yuan
 * spin index 0 and with it the factor 1.
 */
const products = jackpot.spins
  .map(
    ({ orderId, price }, spin): Product<number> => ({
      id: orderId,
      price,
      // Only the current spin is on sale, so the paid ones are bought in order.
      isOnSale: (visit) => superJackpot(visit)?.orderId === orderId,
      terms: ({ player }) => player.jackpot.endsAt,
      deliver: (visit, run) => turnWheel(visit, spin, run),
    }),
  )
  .filter(({ price }) => price > 0);

/** The dice board's wheel: a free spin, then paid ones with ever larger prizes. */
export const jackpotWheel = {
  player: { jackpot: () => ({ endsAt: 0, spin: 0 }) },
  products,
  leftovers: [freeSpin],
  login: (visit) => ({ paid: { superJackpot: superJackpot(visit) } }),
  board: { dots: (visit) => ({ superJackDot: superJackDot(visit) }) },

  deed: (visit, deed, count) => {
    if (deed !== "roll" || !visit.world.sales.isOpen) return;
    const { today } = visit.player;
    const before = today.jackpotRolls ?? 0;
    today.jackpotRolls = before + count;
    // Starts on the crossing alone: 38 rolls plus 5 pass 40, while the next call begins at 43 and
    // does nothing.
    if (before < jackpot.rolls && before + count >= jackpot.rolls) startJackpot(visit);
  },

  handlers: {
    "/paid/limit-gift/show-super-jackpot": (visit) => ({ superJackpot: superJackpot(visit) }),
    "/paid/limit-gift/got-free-super-jackpot": (visit) => {
      // The dot is set only for a spin of price 0, so a paid spin cannot be taken here.
      if (!superJackDot(visit)) throw new Refusal("pay_ended");
      return {
        ...turnWheel(visit, visit.player.jackpot.spin),
        superJackDot: superJackDot(visit),
        exploreDice: exploreDice(visit),
      };
    },
  },
} satisfies Feature;
