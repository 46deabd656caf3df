/*
 * Tests what happens after the figure lands on special cells, and the trader's sales. `land` puts
 * the figure on a kind of cell and returns the event left on the board, which `ask` then settles
 * through the handlers. Most cases settle an event twice, since the second request must be refused
 * without paying again.
 */
import { expect, it } from "vitest";
import { diamondsWon } from "#board/scratch/wire.ts";
import type { DiceGridType } from "#board/wire.ts";
import { landOn } from "../../test/board/landOn.ts";
import { Refusal } from "../core/refusal.ts";
import { testGame, withVeterans } from "../testGame.ts";
import { bringTrader } from "./business/feature.ts";
import { boardRules, gather } from "./rules.ts";
import { cells } from "./tables.ts";
import { witchCards } from "./witch/tables.ts";

function setUp() {
  const game = testGame();
  const player = () => game.visit(({ player }) => player);
  const land = (kind: DiceGridType, bet = 1) => {
    game.visit((visit) => landOn(visit, kind, bet));
    return player().board.event;
  };
  return { ...game, player, land };
}

it("pays the wood factory once, by the bet and only for a zone of the dial", () => {
  const { ask, land } = setUp();
  const { wood } = land("woodFactory", 3).woodCapacity!;
  // 500 is no zone of the dial. The refusal must not use up the event, as the next request still
  // gets paid.
  expect(() => ask("/wood-factory/click", { per: "500" })).toThrow(Refusal);
  // Bet 3 at 70 percent makes 210 percent: a capacity of 50 would pay 105.
  expect(ask("/wood-factory/click", { per: "70" }).rewards).toEqual({ wood: Math.floor((wood * 210) / 100) });
  expect(() => ask("/wood-factory/click", { per: "70" })).toThrow(Refusal);
});

it("prints the guide's scratch card until one is claimed, and pays each card once", () => {
  const { ask, land } = setUp();
  // This card stays unscraped, so the next landing must print the guide's card again.
  land("lottery");
  const card = land("lottery", 2).lottery!;
  expect([card.luckNum, card.list[0]!.nums.includes(58), card.list[0]!.rewards]).toEqual([58, true, { diamond: 10 }]);
  // Doubled for the bet of 2. The cell then counts as empty, which closes the event.
  expect(ask("/lottery/scrape")).toMatchObject({
    rewards: { diamond: 2 * diamondsWon(card) },
    qipanInfo: { stepStatus: "space" },
  });
  expect(() => ask("/lottery/scrape")).toThrow(Refusal);
  expect(land("lottery").lottery!.luckNum).not.toBe(58);
});

it("sends the figure where the witch's card says, and repeats a lost reply without moving again", () => {
  const { ask, land, player } = setUp();
  const seen = new Set<string>();
  for (let draw = 0; draw < 60; draw++) {
    const { type, stepIdx } = land("witch").witch!;
    const { moves, step } = player().board;
    // `moves` is the count from before the walk, so calling `go` a second time repeats the same
    // request.
    const go = () => ask("/dice/go", { moves: String(moves) }).qipanInfo;
    seen.add(type);
    // Cards without a target pay or act at once, and there is nowhere to go.
    if (!stepIdx) {
      expect(go).toThrow(Refusal);
      continue;
    }
    const board = go();
    // The card's type names the kind of cell it leads to, and the dice in the reply must add up to
    // that cell, around the end of the board too.
    expect([`away_${board.stepStatus}`, board.step]).toEqual([
      type,
      ((step + board.idx + board.idx2 - 1) % cells.length) + 1,
    ]);
    expect(go()).toEqual(board);
  }
  // Enough draws to meet cards with and without a target; other types may turn up as well.
  expect([...seen]).toEqual(expect.arrayContaining(["away_lottery", "away_woodFactory", "goldGush", "dice"]));
});

it("offers windfalls on coin cells, and pays each once", () => {
  const { ask, land, player } = setUp();
  let event = land("gold", 2);
  // Windfalls come by chance, so it lands again until one is offered.
  for (let tries = 0; !event.windfall && tries < 300; tries++) event = land("gold", 2);
  const gold = player().board.rewards.gold! * event.windfall!;
  expect(() => ask("/player/got-windfall", { rewardType: "0" })).toThrow(Refusal);
  expect(ask("/player/got-windfall", { rewardType: "1" }).rewards).toEqual({ gold });
  expect(() => ask("/player/got-windfall", { rewardType: "1" })).toThrow(Refusal);
});

it("sells each of the trader's goods once, for its price, while he stays", () => {
  const { ask, visit, player, passHours } = setUp();
  visit(bringTrader);
  const [first, second] = ask("/pass-business/show").passBusiness.list;
  const buy = (id: number) => () => ask("/pass-business/buy", { id: String(id) });
  // An empty purse first: the refused purchase must leave the good on sale for the next one.
  visit(({ player }) => void Object.assign(player.bag, { gold: 0, diamond: 0 }));
  expect(buy(first!.id)).toThrow(Refusal);
  visit(({ player }) => void Object.assign(player.bag, { gold: 1e6, diamond: 1e6 }));
  expect(buy(first!.id)().rewards).toEqual(first!.rewards);
  // No good contains the currency it is paid in, so the balance falls by exactly the price.
  expect(player().bag[first!.costType]).toBe(1e6 - first!.costNum);
  expect(buy(first!.id)).toThrow(Refusal);
  // Longer than his stay of 30 minutes.
  passHours(1);
  expect(buy(second!.id)).toThrow(Refusal);
});

it("has a landing for every kind of cell on the board, in the drops and on the witch's cards", () => {
  // A veteran, so that drops which depend on progress are offered too.
  withVeterans(1001).visit((visit) => {
    const played = gather(visit, ({ landings }) => landings);
    const dropped = boardRules(visit).flatMap(({ drops }) => drops?.(visit) ?? []);
    const kinds = [...cells, ...dropped.map(({ kind }) => kind), ...witchCards.flatMap(({ to }) => to ?? [])];
    // Compares lists instead of counting, so a failure names the kinds without a landing.
    expect(kinds.filter((kind) => !played[kind])).toEqual([]);
  });
});
