/*
 * Runs a boost, a pet whose pedigree grows with each supporter who joins. The player's first look
 * starts a clock, and from then on townspeople fill places that other players leave empty; they
 * are caught up whenever the boost is shown, its dot is worked out or the midnight hook runs.
 * Other players join through a share code, and once enough supporters are in, the owner can turn
 * the pedigree into a real pet. All of it lives in the owner's `petBoost` record, which the
 * midnight hook replaces unless a pet is waiting in it.
 */
import { PetDot } from "#pets/wire.ts";
import { dayOf, minute } from "../../core/clock.ts";
import { allTownspeople, findPerson, headOf } from "../../core/directory.ts";
import type { Feature, Handlers } from "../../core/feature.ts";
import { sumOf } from "../../core/numbers.ts";
import { text } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import { sharerOf } from "../../core/shareCodes.ts";
import { fixedRandom } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { rounded } from "../attributes.ts";
import { genesOfPedigree, newPet } from "../breeding.ts";
import { petDots } from "../dots.ts";
import { changePets, welcome } from "../replies.ts";
import { species } from "../tables/pets.ts";
import { boost } from "./tables.ts";

/** One day's boost. */
export interface Boost {
  /** When the player first looked at it; 0 before. */
  openedAt: number;
  /**
   * No uid appears twice: both ways of joining check for it, because the length alone decides
   * whether the pet is ready.
   */
  supporters: { uid: number; isNew: boolean }[];
  isCollected: boolean;
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    petBoost: Boost;
  }
}

const newBoost = (): Boost => ({ openedAt: 0, supporters: [], isCollected: false });

const shareOf = ({ isNew }: { isNew: boolean }) => (isNew ? boost.share.newPlayer : boost.share.player);
/**
 * One new player and two others give 0.3 + 0.14 + 0.05 + 0.05 = 0.54.
 */
const pedigreeOf = ({ supporters }: Boost) => rounded(boost.pedigree + sumOf(supporters.map(shareOf)));
/**
 * Stays true from the third supporter to the fifth, so waiting before collecting can still raise
 * the pedigree.
 */
const isReady = ({ supporters, isCollected }: Boost) => !isCollected && supporters.length >= boost.needed;
/** The species of the day on which it was opened. */
const speciesOf = ({ player: { uid, petBoost }, now }: Visit) =>
  fixedRandom(uid, `boost ${dayOf(petBoost.openedAt || now)}`).pick(species).uuid;

/**
 * Works out from the opening time how many supporters are due and adds the difference, so a second
 * call at the same moment adds nobody.
 */
function callTownspeople(visit: Visit) {
  const { supporters, openedAt, isCollected } = visit.player.petBoost;
  if (!openedAt || isCollected) return;
  // Supporters of both kinds count: 25 minutes after opening 2 are due, so with one player already
  // in, one townsperson joins. The cap of three leaves the last two places to the share link.
  const due = Math.min(boost.needed, Math.floor((visit.now - openedAt) / minute / boost.townspersonMinutes));
  if (supporters.length >= due) return;
  const free = allTownspeople(visit).filter(({ uid }) => !supporters.some((one) => one.uid === uid));
  for (const { uid } of visit.random.shuffle(free).slice(0, due - supporters.length))
    supporters.push({ uid, isNew: false });
}

/** Lit only for a player who has found the boost: others could not clear the dot. */
function boostDot(visit: Visit) {
  callTownspeople(visit);
  const { petBoost } = visit.player;
  return flagOf(petBoost.openedAt && isReady(petBoost));
}

const handlers = {
  "/pet/boost/show": (visit) => {
    const state = visit.player.petBoost;
    // Must come before the townspeople are called and the species is read, since both depend on
    // the opening time.
    state.openedAt ||= visit.now;
    callTownspeople(visit);
    const pedigree = pedigreeOf(state);
    // The best case, in which new players take all the open places: without supporters it is 0.3 +
    // 5 x 0.14 = 1.
    const highest = rounded(pedigree + (boost.most - state.supporters.length) * boost.share.newPlayer);
    return {
      list: state.supporters.flatMap((supporter) => {
        // A supporter who is not found drops out of this list but still counts in the pedigree.
        const person = findPerson(visit, supporter.uid);
        return person ? [{ ...headOf(person), add: shareOf(supporter), isNew: supporter.isNew }] : [];
      }),
      needCnt: boost.needed,
      finish: state.isCollected,
      pet: { pedigree: [pedigree, highest] },
      species: speciesOf(visit),
    };
  },

  /** The sender has followed a link. A visit that does not count is no error: the client reports every one. */
  "/pet/boost/help": (visit, { shareCode }) => {
    const { uid, bag } = visit.player;
    const owner = sharerOf(visit, text(shareCode, 1, 20));
    if (!owner) return {};
    const { supporters, isCollected } = owner.player.petBoost;
    if (isCollected || supporters.length >= boost.most || supporters.some((one) => one.uid === uid)) return {};
    // Decided once and stored, so prestige gained later does not change the share.
    supporters.push({ uid, isNew: (bag.prestige ?? 0) < boost.newBelowPrestige });
    // Working out the owner's dot can also bring in townspeople who are due.
    if (boostDot(owner)) owner.push("pet:dot", petDots(owner));
    return {};
  },

  "/pet/boost/got": (visit) => {
    const { pets, petBoost } = visit.player;
    if (!isReady(petBoost)) throw new Refusal(petBoost.isCollected ? "ui_pets194" : "ui_pets192");
    petBoost.isCollected = true;
    const genes = genesOfPedigree(visit.random, speciesOf(visit), pedigreeOf(petBoost));
    return changePets(visit, () => welcome(visit, newPet(pets, genes)));
  },
} satisfies Handlers;

/** The pet that friends help to win. */
export const petBoost = {
  player: { petBoost: newBoost },

  midnight: (visit) => {
    const { player } = visit;
    // Comes before the readiness check, because supporters due since the last call may complete a
    // boost that would otherwise be replaced.
    callTownspeople(visit);
    // A pet that is ready waits until it is collected.
    if (!isReady(player.petBoost)) player.petBoost = newBoost();
  },

  petDots: { [PetDot.boost]: boostDot },

  handlers,
} satisfies Feature;
