/*
 * Plays the dice board over HTTP against a real server with its own data folder for each test.
 * Requests go through `ask` and `roll`, while `give`, `change` and `player` reach into the game
 * directly to prepare or check the state. Refusals show up as a non-zero `errcode`, not as
 * exceptions.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, it } from "vitest";
import type { DiceRollReply } from "#board/wire.ts";
import { grant } from "../core/wallet.ts";
import { rollWorth } from "../town/income.ts";
import { GameServer } from "../web/server.ts";
import type { Board } from "./state.ts";
import { cells } from "./tables.ts";

const uid = 7;
let folder = "";
let server: GameServer;
let address = "";

/**
 * Port 0 lets the system choose a free port, so the address is known only after the start. Called
 * again in a test, it opens the same folder.
 */
async function start(isPublic = false) {
  server = new GameServer({ port: 0, data: folder, seed: 1, isPublic });
  address = await server.start();
  server.game.admit(uid);
}

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), "board-"));
  return start();
});

afterEach(async () => {
  // The server has to stop before its data folder goes.
  await server.stop();
  rmSync(folder, { recursive: true });
});

const player = () => server.game.visit(uid, ({ player }) => player);
const give = (rewards: Record<string, number>) => server.game.visit(uid, (visit) => void grant(visit, rewards));
const change = (board: Partial<Board>) =>
  server.game.visit(uid, ({ player }) => void Object.assign(player.board, board));

/**
 * Sends the parameters as a form with the player's token, read afresh for each request.
 */
async function ask<T>(path: string, params: Record<string, string | number> = {}) {
  const body = new URLSearchParams(Object.entries(params).map(([key, value]) => [key, String(value)]));
  const reply = await fetch(address + path, { method: "POST", headers: { authorization: player().token }, body });
  return (await reply.json()) as { errcode: number; data: T };
}

/**
 * `moves` defaults to the player's current count at the time of the call, which makes it a new
 * roll; an older count asks for a repeat.
 */
const roll = (bet = 1, mustIds = "", moves = player().board.moves) =>
  ask<DiceRollReply>("/dice/roll", { bet, mustIds, moves });

it("moves the figure by the dice, charges the bet and grants the reported rewards", async () => {
  give({ energy: 500 });
  for (let i = 0; i < 60; i++) {
    // The sums below need the values from before the roll.
    const before = player();
    const { errcode, data } = await roll();
    const { idx, idx2, step, moves } = data.qipanInfo;
    const energy = before.bag.energy! - 1 + (data.rewards?.energy ?? 0);
    expect([errcode, moves, data.energy]).toEqual([0, before.board.moves + 1, energy]);
    // Cells count from 1 to 62, hence the shift by one: from cell 60 a throw of 7 leads to (66 %
    // 62) + 1 = 5.
    expect(step).toBe(((before.board.step + idx + idx2 - 1) % 62) + 1);
    expect(data.gold).toBe(before.bag.gold! + (data.rewards?.gold ?? 0));
    expect(player().bag.wood).toBe(before.bag.wood! + (data.rewards?.wood ?? 0));
  }
});

it("repeats the reply of a roll that got lost, without charging or granting again", async () => {
  const first = await roll(1, "1,2", 0);
  const { bag } = player();
  // The jigsaw's count-down goes on.
  const again = { ...first.data, jigsaws: expect.anything() };
  // Other dice with the same count: were it rolled anew, the step would differ.
  expect((await roll(1, "5,5", 0)).data).toEqual(again);
  expect(player().bag).toEqual(bag);
  // Only the first and the third request moved the figure: 1 + 3 + 10 = 14.
  expect((await roll(1, "5,5", 1)).data.qipanInfo.step).toBe(14);
});

it("multiplies a coin cell by the bet and by a card", async () => {
  give({ energy: 100, doubleGoldCard: 1 });
  server.game.visit(uid, ({ player }) => void player.unlocks.opened.push("betx2", "betx3"));
  const { gold } = rollWorth(player().town);
  // `indexOf` counts from 0 and cells from 1. Starting two cells before it, the dice 1 and 1 land
  // exactly there.
  const cell = cells.indexOf("gold", 2) + 1;
  change({ step: cell - 2 });
  const { data } = await roll(3, "1,1");
  expect(data.qipanInfo).toMatchObject({ step: cell, stepStatus: "gold", rollBet: 3 });
  expect(data.doubleGoldCard).toBe(0);
  // Bet 3 times 2 for the card makes 6, so a sixth is the plain reward of the cell.
  expect(data.rewards!.gold! % 6).toBe(0);
  expect(data.rewards!.gold! / 6).toBeGreaterThan(gold);
  expect(data.rewards!.gold! / 6).toBeLessThan(4 * gold);
});

it("picks up what has dropped onto an empty cell, once", async () => {
  const cell = cells.indexOf("space", 1) + 1;
  change({ step: cell - 2, drops: { [cell]: "petToy" } });
  const { petToy = 0 } = player().bag;
  const { data } = await roll(1, "1,1");
  expect([data.qipanInfo.stepStatus, data.rewards, data.petProp?.[1]]).toEqual(["petToy", { petToy: 1 }, petToy + 1]);
  // A second landing finds the cell empty.
  expect(player().board.drops[cell]).toBeUndefined();
});

it("allows unlocked bets, and those that high energy once allowed", async () => {
  const allowed = async () => {
    // Besides the real bets, it tries zero, a bet that no table has and a fraction.
    const bets = [0, 1, 2, 3, 4, 5, 10, 1.5];
    const replies: number[] = [];
    for (const bet of bets) replies.push((await roll(bet)).errcode);
    return bets.filter((_, index) => replies[index] === 0);
  };
  expect(await allowed()).toEqual([1]);
  expect((await ask("/system-unlock/unlock-dice-bet")).errcode).toBeGreaterThan(0);
  // Stands in for energy spent on rolls, which the unlock counts; the energy in the bag stays as
  // it is.
  server.game.visit(uid, ({ player }) => void (player.unlocks.energySpent = 700));
  const { data } = await ask("/system-unlock/unlock-dice-bet");
  expect(data).toMatchObject({ unlockBet: { now: 2, next: 3, need: 0 }, systemUnlock: { unlocked: ["betx2"] } });
  expect(await allowed()).toEqual([1, 2]);
  await ask("/system-unlock/unlock-dice-bet");
  expect(await allowed()).toEqual([1, 2, 3]);
  // Lifts the peak to the limit of 100 for bet 5, but not to the 300 for bet 10.
  give({ energy: 100 });
  expect(await allowed()).toEqual([1, 2, 3, 5]);
  // Now below the limit of bet 5, yet enough to pay for the rolls; the noted peak still allows it.
  server.game.visit(uid, ({ player }) => void (player.bag.energy = 40));
  expect(await allowed()).toEqual([1, 2, 3, 5]);
});

it("lets only testers choose the dice, and refuses a roll without energy", async () => {
  const steps = async () => {
    // Back to cell 1 before each roll, so that two sixes would always lead to 13.
    change({ step: 1 });
    return (await roll(1, "6,6")).data.qipanInfo.step;
  };
  expect([await steps(), await steps(), await steps()]).toEqual([13, 13, 13]);
  await server.stop();
  await start(true);
  // A single 13 could come up by chance, so three rolls are compared.
  expect([await steps(), await steps(), await steps()]).not.toEqual([13, 13, 13]);
  server.game.visit(uid, ({ player }) => void (player.bag.energy = 0));
  expect((await roll()).errcode).toBeGreaterThan(0);
});
