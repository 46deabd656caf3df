/*
 * Draws a card on a witch cell, which brings gold, brings energy or names a cell to go to. Gold
 * and energy are returned with the landing as rewards, while a journey waits in the event until
 * the client asks for it. That request then moves the figure as a roll would.
 */
import type { DiceGridType } from "#board/wire.ts";
import type { Rewards } from "#core/data/wire.ts";
import type { Feature } from "../../core/feature.ts";
import { whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Visit } from "../../core/visit.ts";
import { boardRecord } from "../record.ts";
import { move, moveReply } from "../rolls.ts";
import { type Landing, takeEvent } from "../rules.ts";
import { cells } from "../tables.ts";
import { worthOf } from "../worth.ts";
import { witchCards } from "./tables.ts";

/** The steps from a cell to the next one of a kind. */
const stepsTo = (kind: DiceGridType, from: number) => [...cells.slice(from), ...cells].indexOf(kind) + 1;

function drawWitchCard(visit: Visit): Landing {
  const isRacing = boardRecord(visit).day3.endRemain > 0;
  const deck = witchCards.filter(({ isForRace }) => isRacing || !isForRace);
  const { type, to, goldRolls, energy } = visit.random.pickBy(deck, ({ weight }) => weight);
  const rewards: Rewards = {};
  if (goldRolls) rewards.gold = worthOf(visit, "gold", goldRolls);
  if (energy) rewards.energy = energy;
  const { step } = visit.player.board;
  // Cells count from 1, and 0 means no journey. From cell 60 the next "attack" is 7 steps on, past
  // the end of the board: (59 + 7) % 62 + 1 = 5.
  const stepIdx = to ? ((step - 1 + stepsTo(to, step)) % cells.length) + 1 : 0;
  return { rewards, event: { witch: { type, des: "", cnt: rewards.gold ?? energy ?? 0, stepIdx } } };
}

export const witch = {
  board: { landings: { witch: drawWitchCard } },

  handlers: {
    "/dice/go": (visit, { moves }) => {
      const { board } = visit.player;
      // The client names the count of moves it expects. If the board has not got that far, the
      // journey is still to be made; otherwise this is a repeat, answered without moving again.
      if (whole(moves) < board.moves) return moveReply(visit);
      const { stepIdx } = takeEvent(visit, "witch").event;
      if (!stepIdx) throw new Refusal("tips16");
      // The whole distance stands in for the first die. Adding 62 keeps it positive across the
      // last cell: from 60 to 5 it is 7.
      move(visit, [(stepIdx - board.step + cells.length) % cells.length, 0]);
      return moveReply(visit);
    },
  },
} satisfies Feature;
