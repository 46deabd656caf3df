/*
 * Carries out a throw of the dice from request to reply. The handler checks and charges the stake,
 * `move` walks the figure, pays the landing and stores the new board, and `moveReply` reads the
 * result back from the player. Since the reply is derived from stored state, a request that was
 * already served can be answered again without another move.
 */
import type { DiceRollReply } from "#board/wire.ts";
import { energyFields } from "../core/energy.ts";
import type { Handlers } from "../core/feature.ts";
import { whole } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import type { Visit } from "../core/visit.ts";
import { charge, grant, totals, useUp } from "../core/wallet.ts";
import { systemUnlock } from "../hud/unlock/feature.ts";
import { piggyBankRecord } from "../shop/gifts/runs.ts";
import { speedOf } from "../town/income.ts";
import { enterTown } from "../town/visit.ts";
import { isAllowed, noteEnergy } from "./bet/feature.ts";
import { cellsOf, dropSomething } from "./cells.ts";
import { land } from "./landings.ts";
import { milestoneReply, payMilestone } from "./milestones.ts";
import { boardRecord } from "./record.ts";
import { boardRules, gather } from "./rules.ts";
import type { Board } from "./state.ts";
import { cells } from "./tables.ts";

/** Moves the figure and plays its landing. `dice` may also be steps that the witch has chosen. */
export function move(visit: Visit, dice: Board["dice"]) {
  const { player } = visit;
  const { board } = player;
  // Steps count from 1, so the sum is shifted to 0 for the remainder and back: from the last cell,
  // dice of 2 and 1 lead to cell 3.
  const step = ((board.step - 1 + dice[0] + dice[1]) % cells.length) + 1;
  board.step = step;
  const landed = land(visit, cellsOf(board)[step - 1]!);
  // A robbery pays exactly what its safes show.
  const isDoubled = Boolean(landed.rewards.gold && landed.kind !== "steal" && player.bag.doubleGoldCard);
  if (isDoubled) useUp(visit, { doubleGoldCard: 1 });
  // 100 gold at a bet of 3 pays 300, or 600 with the card; other rewards grow with the bet alone.
  const times = (key: string) => (isDoubled && key === "gold" ? 2 * board.bet : board.bet);
  const rewards = Object.fromEntries(Object.entries(landed.rewards).map(([key, count]) => [key, count * times(key)]));
  grant(visit, rewards);
  delete board.drops[step];
  // Puts a new object in place, so `board` is stale from here on and later steps must read
  // `player.board`. The multiplied `rewards` follow `landed` to replace its amounts for a bet of
  // 1.
  player.board = { ...board, ...landed, rewards, dice, moves: board.moves + 1 };
  payMilestone(visit);
  for (const { moved } of boardRules(visit)) moved?.(visit);
  dropSomething(visit);
}

/** The reply for the last move. It is the same when repeated after a lost reply. */
export function moveReply(visit: Visit): DiceRollReply {
  const { player, now } = visit;
  const { bag, board } = player;
  const { bet: _, ...qipanInfo } = boardRecord(visit);
  return {
    qipanInfo,
    rewards: board.rewards,
    ...totals(visit, Object.keys(board.rewards)),
    ...energyFields(player, now),
    gold: bag.gold ?? 0,
    doubleGoldCard: bag.doubleGoldCard ?? 0,
    speed: speedOf(enterTown(visit), now),
    systemUnlock: systemUnlock(player),
    piggyBank: piggyBankRecord(visit),
    ...milestoneReply(visit),
    ...gather(visit, ({ reply }) => reply?.(visit)),
  };
}

function throwDice({ player, random }: Visit, wish = ""): Board["dice"] {
  const arranged = player.guide.firstRolls.shift();
  const [, first, second] = /^([1-6]),([1-6])$/.exec(wish) ?? [];
  if (first && second) return [Number(first), Number(second)];
  return arranged ?? [random.whole(1, 6), random.whole(1, 6)];
}

export const rolls = {
  "/dice/roll": (visit, { moves, bet, mustIds }) => {
    const { player } = visit;
    // A lower count means that this roll has been made: once the board stands at 8 moves, a repeat
    // with 7 gets the stored result and costs nothing.
    if (whole(moves) < player.board.moves) return moveReply(visit);
    const stake = whole(bet, 1);
    noteEnergy(player);
    if (!isAllowed(player, stake)) throw new Refusal("ui_frame6");
    charge(visit, { energy: stake });
    visit.did("roll");
    // Set before `move`, which multiplies the rewards by it and whose landings may read it.
    player.board.bet = stake;
    move(visit, throwDice(visit, mustIds));
    return moveReply(visit);
  },
} satisfies Handlers;
