/*
 * Holds the jigsaw's state and the questions asked about it: whether the round is open, which
 * pieces are held or can be placed, and whether the picture is full. Pieces are numbered from 1,
 * while slots and reply lists count from 0. The checks build on each other, from unlocked to
 * playing to the red dot, and `jigsawReply` gathers the state for the client without changing it.
 */
import type { Flag, Rewards } from "#core/data/wire.ts";
import { type Jigsaws, pieceNumbers, Slot } from "#games/jigsaw/wire.ts";
import { worthOf } from "../../board/worth.ts";
import { phaseAt } from "../../core/calendar.ts";
import { secondsTo } from "../../core/clock.ts";
import { whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import { usedToday } from "../../core/today.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import type { Visit } from "../../core/visit.ts";
import { finds, prize, schedule } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** Pieces that are not placed lie in the bag. */
    jigsaw: {
      /**
       * Piece n belongs at index n - 1, so piece 7 is at index 6. The value tells whether the own
       * piece or a universal one fills the slot.
       */
      slots: Slot[];
      /** Pictures exchanged in this round. */
      exchanged: number;
      /** The round in which the player last opened the view; null before the first visit. */
      seenRound: number | null;
      /**
       * In milliseconds, like `now`. It starts at 0, so the first request does not have to wait.
       */
      mayAskAt: number;
    };
  }
}

/**
 * Makes a new array on each call, so no two players share their slots.
 */
export const emptySlots = () => pieceNumbers.map(() => Slot.empty);

/** The piece that a request names. */
export const pieceNumber = (param: string | undefined) => whole(param, 1, pieceNumbers.length);

/** For `charge` and `grant`. */
export const onePiece = (number: number): Rewards => ({ [`jigsaw${number}`]: 1 });

export const piecesHeld = ({ player }: Visit, number: number) => player.bag[`jigsaw${number}`] ?? 0;

/**
 * Gives 0 during the rest, so callers can also use the result as a yes or no.
 */
export function secondsOpen({ now }: Visit) {
  const { phase, secondsLeft } = phaseAt(schedule, now);
  return phase === "open" ? secondsLeft : 0;
}

export const isPlaying = (visit: Visit) => hasUnlocked(visit.player, "jigsaw") && secondsOpen(visit) > 0;

export function requireUnlocked(visit: Visit) {
  if (!hasUnlocked(visit.player, "jigsaw")) throw new Refusal("tips4");
}

export function requirePlaying(visit: Visit) {
  // Comes first, so a player without the feature gets `tips4` whether or not the round is open.
  requireUnlocked(visit);
  if (!secondsOpen(visit)) throw new Refusal("ui_jigsaw8");
}

/**
 * Universal pieces count as well, since only empty slots matter.
 */
export const isComplete = ({ player }: Visit) => !player.jigsaw.slots.includes(Slot.empty);

/** The empty slots whose own piece the player holds. */
export const placeable = (visit: Visit) =>
  pieceNumbers.filter((number) => !visit.player.jigsaw.slots[number - 1] && piecesHeld(visit, number) > 0);

export function jigsawDot(visit: Visit): Flag {
  // Once the round's prizes are used up the dot stays off, even with a full picture.
  const hasPrizesLeft = isPlaying(visit) && visit.player.jigsaw.exchanged < prize.perRound;
  return flagOf(hasPrizesLeft && (isComplete(visit) || placeable(visit).length > 0));
}

/**
 * The gold is worked out for this visit, so it is not a fixed amount like the other prizes. Both
 * the reply and the exchange take their rewards from here.
 */
export const pictureRewards = (visit: Visit) => ({ ...prize.others, gold: worthOf(visit, "gold", prize.goldRolls) });

/** Belongs in every reply that has moved pieces. */
export function jigsawReply(visit: Visit): { jigsaws: Jigsaws } {
  const { player, now } = visit;
  const { slots, exchanged, seenRound, mayAskAt } = player.jigsaw;
  const { round, phase, secondsLeft } = phaseAt(schedule, now);
  // With 600 seconds left, an open round reports `openTime` 0 and `closeTime` 600, and a rest
  // reports them the other way round. The opening animation is due only in an open round that
  // differs from `seenRound`, which includes null.
  const isOpen = phase === "open";
  return {
    jigsaws: {
      showOpenAnimation: flagOf(isOpen && seenRound !== round),
      openTime: isOpen ? 0 : secondsLeft,
      closeTime: secondsOpen(visit),
      series: 1,
      nbJigsaw: player.bag.nbJigsaw ?? 0,
      pieces: [...slots],
      bags: pieceNumbers.map((number) => piecesHeld(visit, number)),
      rewardCount: exchanged,
      rewardLimit: prize.perRound,
      freeVideoJigsaw: usedToday(visit, "jigsawVideo"),
      freeVideoJigsawLimit: finds.videosPerDay,
      rewards: pictureRewards(visit),
      askJigsawRemain: secondsTo(mayAskAt, now),
    },
  };
}
