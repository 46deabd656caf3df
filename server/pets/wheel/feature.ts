/*
 * Sells draws on a weighted wheel for pet coins, and pays coins for players whom the player has
 * invited. A draw charges first, picks slots by weight, then grants the goods in one sum and the
 * pets as one litter. The invitation side keeps the paid guests in the player's petWheel part and
 * counts collections in a daily counter. The two dots and the replies are worked out from the same
 * state, so a handler must change it before it builds its reply.
 */
import { PetDot } from "#pets/wire.ts";
import { findPerson, headOf } from "../../core/directory.ts";
import type { Feature, Handlers } from "../../core/feature.ts";
import { sumOf } from "../../core/numbers.ts";
import { oneOf, whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { leftToday, useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant, sumRewards } from "../../core/wallet.ts";
import { genesOfQuality } from "../breeding.ts";
import { petDots } from "../dots.ts";
import { givePets } from "../replies.ts";
import { readyCount } from "../training/feature.ts";
import { wheelInvites, wheelSlots } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** `paidGuests` are the invited players whose coins have been collected. */
    petWheel: { paidGuests: number[]; hasSeenInvites: boolean };
  }
}

const invitesLeft = (visit: Visit) => leftToday(visit, "petWheelInvite", wheelInvites.perDay);

const unpaidGuests = ({ player }: Visit) =>
  player.invitations.guests.filter(({ uid }) => !player.petWheel.paidGuests.includes(uid));

/**
 * Serves as a handler of its own and as the tail of the reply to a collection. A guest whom
 * findPerson does not find is left out of the list.
 */
function inviteRecord(visit: Visit) {
  const { invitations, petWheel } = visit.player;
  // Set before petDots runs below, so that the invitation dot can be lit in this very reply.
  petWheel.hasSeenInvites = true;
  const petRollInvite = invitations.guests.flatMap(({ uid }) => {
    const guest = findPerson(visit, uid);
    return guest ? { ...headOf(guest), got: petWheel.paidGuests.includes(uid) } : [];
  });
  return { petRollInvite, inviteRemain: invitesLeft(visit), petDot: petDots(visit) };
}

/** Only mini-game builds show the list, so it is lit only for a player who has seen that. */
const inviteDot = (visit: Visit) =>
  visit.player.petWheel.hasSeenInvites ? Math.min(invitesLeft(visit), unpaidGuests(visit).length) : 0;

const handlers = {
  "/pet/roll/show": (visit) => {
    // The weights become shares of their sum: they add up to 100, so slot 8 with weight 2 is shown
    // as 0.02.
    const total = sumOf(wheelSlots.map(({ weight }) => weight));
    const list = wheelSlots.map(({ id, weight, rewards, pet }) => ({
      id,
      rewards: rewards ?? { [`pet_adult_${pet}`]: 1 },
      pro: weight / total,
    }));
    return { list, invitePetCoin: wheelInvites.coins, petDot: petDots(visit) };
  },

  "/pet/roll/roll": (visit, params) => {
    // The bet is both the price in coins and the number of draws.
    const bet = oneOf(params.bet, [1, 10]);
    const paid = charge(visit, { petCoin: bet });
    const slots = Array.from({ length: bet }, () => visit.random.pickBy(wheelSlots, ({ weight }) => weight));
    const goods = grant(visit, sumRewards(slots.map(({ rewards }) => rewards ?? {})));
    visit.did("petWheel", bet);
    const litter = slots.flatMap(({ pet }) => (pet ? genesOfQuality(visit.random, pet) : []));
    // Ten draws stop on the rarest of their prizes.
    const [rarest] = [...slots].sort((one, other) => one.weight - other.weight);
    // With at least one draw there is a rarest slot. Draws of slots 1, 4 and 6 weigh 22, 14 and 6,
    // so rollId is 6.
    return { ...paid, ...goods, ...givePets(visit, litter), rollId: rarest!.id, trainDot: readyCount(visit, "SSR") };
  },

  "/pet/roll/show-invite": inviteRecord,

  "/pet/roll/got-invite-rewards": (visit, { fid }) => {
    const uid = whole(fid);
    // Refuses a player who was not invited as well as a guest already paid, before a use of the
    // day is counted.
    if (!unpaidGuests(visit).some((guest) => guest.uid === uid)) throw new Refusal("ui_pets203");
    useToday(visit, "petWheelInvite", wheelInvites.perDay);
    // Recorded before inviteRecord builds the reply, which then shows this guest as got.
    visit.player.petWheel.paidGuests.push(uid);
    return { ...grant(visit, { petCoin: wheelInvites.coins }), ...inviteRecord(visit) };
  },
} satisfies Handlers;

/** The wheel that gives pets and goods for pet coins. */
export const petWheel = {
  player: { petWheel: () => ({ paidGuests: [], hasSeenInvites: false }) },

  veteran: ({ player }) => {
    player.bag.petCoin = 12;
  },

  petDots: {
    [PetDot.wheel]: ({ player }) => Math.min(1, player.bag.petCoin ?? 0),
    [PetDot.wheelInvites]: inviteDot,
  },

  deed: (visit, deed, count) => {
    // A balance equal to the gain means that there were no coins before. Gaining 3 and holding 3
    // lights the dot; gaining 3 and holding 5 changes nothing, so nothing is pushed.
    if (deed === "gain:petCoin" && visit.player.bag.petCoin === count) visit.push("pet:dot", petDots(visit));
  },

  handlers,
} satisfies Feature;
