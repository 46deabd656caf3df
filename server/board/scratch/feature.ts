/*
 * Prints a scratch card when the figure lands on a lottery cell, and pays it when the client
 * scrapes it. Landing grants nothing: the card is only stored as the event, with its lucky number,
 * rows and marquee. The handler takes that event, multiplies what the card has won by the bet and
 * answers with a fresh board record.
 */
import { diamondsWon } from "#board/scratch/wire.ts";
import { allTownspeople } from "../../core/directory.ts";
import type { Feature } from "../../core/feature.ts";
import type { Random } from "../../core/random.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { boardRecord } from "../record.ts";
import { type Landing, takeEvent } from "../rules.ts";
import { scratchCard } from "./tables.ts";

const { highestNumber, numbersInRow, rows, first, winnersShown } = scratchCard;
const numbers = Array.from({ length: highestNumber }, (_, index) => index + 1);

function printRow(random: Random, luckNum: number, wins: boolean): number[] {
  const nums = random.shuffle(numbers.filter((number) => number !== luckNum)).slice(0, numbersInRow);
  // The lucky number was filtered out above, so a losing row never shows it, and a winning row
  // shows it exactly once.
  if (wins) nums[random.whole(0, numbersInRow - 1)] = luckNum;
  return nums;
}

function printScratchCard(visit: Visit): Landing {
  const { random, player } = visit;
  const isFirst = !player.board.hasScratched;
  const luckNum = isFirst ? first.luckNum : random.pick(numbers);
  // The first card keeps the table's order and swaps its first row for a sure 10 diamonds; the
  // other four rows keep their own chances, so it may win more.
  const prizes = isFirst ? [{ diamond: first.diamond, chance: 1 }, ...rows.slice(1)] : random.shuffle(rows);
  const list = prizes.map(({ diamond, chance }) => ({
    nums: printRow(random, luckNum, random.chance(chance)),
    rewards: { diamond },
  }));
  const winners = random.shuffle(allTownspeople(visit)).slice(0, winnersShown);
  const marquee = winners.map(({ name }) => ({ name, diamond: random.pick(rows).diamond }));
  return { event: { lottery: { luckNum, list, marquee } } };
}

export const scratchCards = {
  board: { landings: { lottery: printScratchCard } },

  handlers: {
    "/lottery/scrape": (visit) => {
      const { event, bet } = takeEvent(visit, "lottery");
      visit.player.board.hasScratched = true;
      const paid = grant(visit, { diamond: diamondsWon(event) * bet });
      const { bet: _, ...qipanInfo } = boardRecord(visit);
      return { ...paid, qipanInfo };
    },
  },
} satisfies Feature;
