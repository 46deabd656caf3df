/*
 * Runs the town jigsaw: pieces move between the bag and nine slots, and a full picture is
 * exchanged for a prize. Placing and taking out need only the unlocked feature, while exchanges
 * and video pieces also need an open round. Handlers change the state first and build
 * `jigsawReply` last, so that the reply shows the result; only the first view of a round departs
 * from this.
 */
import type { Rewards } from "#core/data/wire.ts";
import { jigsawDotIndex, pieceNumbers, Slot } from "#games/jigsaw/wire.ts";
import { roundIdAt } from "../../core/calendar.ts";
import { earn } from "../../core/earn.ts";
import type { Feature } from "../../core/feature.ts";
import { flag } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant } from "../../core/wallet.ts";
import { helpTicks } from "./help.ts";
import {
  emptySlots,
  isComplete,
  isPlaying,
  jigsawDot,
  jigsawReply,
  onePiece,
  pictureRewards,
  pieceNumber,
  placeable,
  requirePlaying,
  requireUnlocked,
  secondsOpen,
} from "./pieces.ts";
import { finds, prize, schedule, veteranPieces } from "./tables.ts";

/**
 * Gives either one universal piece or one numbered piece, each number being equally likely.
 */
const anyPiece = ({ random }: Visit): Rewards =>
  random.chance(finds.universalChance) ? { nbJigsaw: 1 } : onePiece(random.pick(pieceNumbers));

/** A filled slot stays as it is, so a request that is repeated after a lost reply costs nothing. */
function place(visit: Visit, number: number, filling: Slot.own | Slot.universal) {
  const { slots } = visit.player.jigsaw;
  if (slots[number - 1]) return;
  // The charge comes before the slot is filled, so a piece that the player lacks leaves the slot
  // empty.
  charge(visit, filling === Slot.own ? onePiece(number) : { nbJigsaw: 1 });
  slots[number - 1] = filling;
}

/** Not a `grant`: tasks must not count a piece that only comes back. */
function takeOut({ player: { jigsaw, bag } }: Visit, number: number) {
  const filling = jigsaw.slots[number - 1];
  // An empty slot gives nothing back, so a repeated request cannot make a second piece.
  if (!filling) return;
  // The slot remembers what filled it, so a universal piece returns as a universal one and not as
  // the slot's own number.
  const key = filling === Slot.own ? `jigsaw${number}` : "nbJigsaw";
  bag[key] = (bag[key] ?? 0) + 1;
  jigsaw.slots[number - 1] = Slot.empty;
}

/** The town jigsaw: nine pieces make a picture, which is exchanged for a prize. */
export const jigsaw = {
  player: { jigsaw: () => ({ slots: emptySlots(), exchanged: 0, seenRound: null, mayAskAt: 0 }) },
  world: { jigsawAnswers: () => [] },
  ticks: helpTicks,
  settlements: [{ schedule, player: ({ player }) => void (player.jigsaw.exchanged = 0) }],

  login: (visit) => {
    const { jigsaws } = jigsawReply(visit);
    return { jigsaws, activity: { jigsaw: { beginRemain: jigsaws.openTime, endRemain: jigsaws.closeTime } } };
  },

  explore: {
    jigsaw: (visit) => {
      // One of the two is 0: `openTime` while the round is open, `closeTime` during the rest.
      const { openTime, closeTime } = jigsawReply(visit).jigsaws;
      return { beginRemain: openTime, endRemain: closeTime, dot: jigsawDot(visit) };
    },
  },

  loginDots: (visit) => ({ [jigsawDotIndex]: jigsawDot(visit) }),
  places: { jigsaw: (visit) => (secondsOpen(visit) ? "jigsaw" : null) },

  board: {
    landings: { jigsaw: (visit) => ({ rewards: anyPiece(visit) }) },
    drops: (visit) => (isPlaying(visit) ? [{ kind: "jigsaw", weight: finds.dropWeight }] : []),
    reply: jigsawReply,
  },

  veteran: ({ player, now }) => {
    // The slots are copied because placing writes into the array. Setting `seenRound` to the
    // current round means that the first view brings neither the starter piece nor the opening
    // animation.
    Object.assign(player.jigsaw, { slots: [...veteranPieces.placed], seenRound: roundIdAt(schedule, now) });
    Object.assign(player.bag, veteranPieces.held);
  },

  handlers: {
    "/jigsaw/show": (visit) => {
      const { jigsaw } = visit.player;
      requireUnlocked(visit);
      // `seenRound` is null only until the first view, which makes the starter piece a single
      // gift.
      if (jigsaw.seenRound === null) grant(visit, onePiece(finds.starter));
      // Must be built before `seenRound` is updated, or the opening animation would never be
      // reported.
      const reply = { ...jigsawReply(visit), dot: jigsawDot(visit) };
      jigsaw.seenRound = roundIdAt(schedule, visit.now);
      return reply;
    },

    // Pieces last from round to round, so they can be placed during the rest too.
    "/jigsaw/update": (visit, { idx, isLoad, nbJigsaw }) => {
      requireUnlocked(visit);
      if (flag(isLoad)) place(visit, pieceNumber(idx), flag(nbJigsaw) ? Slot.universal : Slot.own);
      else takeOut(visit, pieceNumber(idx));
      return jigsawReply(visit);
    },

    "/jigsaw/update-all": (visit) => {
      requireUnlocked(visit);
      // The list is made before the loop. Each number uses its own piece, so placing one cannot
      // use up another's, and universal pieces stay in the bag.
      for (const number of placeable(visit)) place(visit, number, Slot.own);
      return jigsawReply(visit);
    },

    "/jigsaw/got-reward": (visit) => {
      const { jigsaw } = visit.player;
      requirePlaying(visit);
      // Checked before the picture, so a player at the limit hears of the limit and keeps the full
      // picture for a later round.
      if (jigsaw.exchanged >= prize.perRound) throw new Refusal("ui_jigsaw7");
      if (!isComplete(visit)) throw new Refusal("ui_jigsaw6");
      // Empties all nine slots. The pieces are spent, including the universal ones.
      jigsaw.slots = emptySlots();
      jigsaw.exchanged++;
      visit.did("jigsaw");
      return { ...grant(visit, pictureRewards(visit)), ...jigsawReply(visit) };
    },

    "/video/got-random-jigsaw": (visit, { rewardType }) => {
      requirePlaying(visit);
      useToday(visit, "jigsawVideo", finds.videosPerDay);
      const { paid, give } = earn(visit, rewardType);
      // `give` runs before `jigsawReply`, so the counts in the reply include the new piece.
      return { ...paid, ...give(anyPiece(visit)), ...jigsawReply(visit) };
    },
  },
} satisfies Feature;
