/*
 * Decides which bets a player may roll with and sells the next one. Bets from `fixedBets` open for
 * good, one after another; those in `qipanBetConfig` open through the highest energy noted on the
 * board. Logins and energy gains update that peak, `isAllowed` reads it, and the unlock handler
 * works on what `nextBet` finds.
 */
import type { BoardBlock } from "#core/data/wire.ts";
import type { Feature } from "../../core/feature.ts";
import { Refusal } from "../../core/refusal.ts";
import type { PlayerState } from "../../core/state.ts";
import { textOf } from "../../core/texts.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import { systemUnlock, unlock } from "../../hud/unlock/feature.ts";
import { unlocks } from "../../hud/unlock/tables.ts";
import { fixedBets, qipanBetConfig } from "./tables.ts";

const systemOf = (bet: number) => `betx${bet}`;
const isOpen = (player: PlayerState, bet: number) => hasUnlocked(player, systemOf(bet));

/** The highest bet that is unlocked for good. */
const levelOf = (player: PlayerState) => fixedBets.findLast((bet) => isOpen(player, bet)) ?? 1;

/** Must allow whatever the client offers, and it keeps offering a bet that high energy once allowed. */
export function isAllowed(player: PlayerState, bet: number): boolean {
  const level = levelOf(player);
  if (bet <= level) return true;
  const { mostEnergy } = player.board;
  // With bets 2 and 3 unlocked and a peak of 100, bet 5 passes and bet 10 (limit 300) does not;
  // bet 4 has no row and fails.
  return level === fixedBets.at(-1) && qipanBetConfig.some((one) => one.bet === bet && one.limit <= mostEnergy);
}

/**
 * Never lowers the peak, so spending energy does not take a bet away.
 */
export function noteEnergy({ board, bag }: PlayerState) {
  board.mostEnergy = Math.max(board.mostEnergy, bag.energy ?? 0);
}

/** The first bet that is still locked; `next` is 0 when none is. */
export function nextBet(player: PlayerState): BoardBlock["unlockBet"] {
  const now = levelOf(player);
  const next = fixedBets.find((bet) => !isOpen(player, bet));
  // Without a next bet no row matches, which leads to the all-zero answer below.
  const row = unlocks.find(({ system }) => next && system === systemOf(next));
  if (!next || !row) return { now, next: 0, need: 0, name: "", des: "" };
  const need = Math.max(0, (row.energy ?? 0) - player.unlocks.energySpent);
  const { language } = player;
  return { now, next, need, name: textOf(row.name, language), des: textOf(row.about, language) };
}

export const bets = {
  login: () => ({ qipanBetConfig }),

  deed: ({ player }, deed) => {
    if (deed === "login" || deed === "gain:energy") noteEnergy(player);
  },

  handlers: {
    "/system-unlock/unlock-dice-bet": ({ player }) => {
      const { next } = nextBet(player);
      if (!next) throw new Refusal("ui_pets435");
      unlock(player, systemOf(next));
      // Asks `nextBet` again, since the unlock has moved it on: after bet 2 it reports 3.
      return { systemUnlock: systemUnlock(player), unlockBet: nextBet(player) };
    },
  },
} satisfies Feature;
