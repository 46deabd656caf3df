/*
 * Puts the machine's date forward and back under a game and checks that its time never falls
 * behind what it had reached. The daily sign-in shows which day the game takes it to be.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, expect, it } from "vitest";
import { carryOut } from "../carryOut.ts";
import { GameServer } from "../web/server.ts";
import { dayLength, minute } from "./clock.ts";

const data = mkdtempSync(join(tmpdir(), "clock-"));
afterEach(() => rmSync(data, { recursive: true }));

it("goes on from where it was when the machine's date is put back, also over a restart", () => {
  const today = new Date(2027, 2, 5, 12).getTime();
  let machine = today;
  const start = () => new GameServer({ port: 0, data, time: () => machine }).game;
  let game = start();
  const daysAhead = () => (game.clock.now - today) / dayLength;
  const sign = () => game.visit(1001, (visit) => carryOut(visit, "/player/sign", {}));
  game.admit(1001);
  machine += 60 * dayLength;
  sign();
  machine = today;
  expect(sign).toThrow("ui_sign12");
  expect(daysAhead()).toBe(60);
  // Steps of a minute count as time passing. One jump of twelve hours would be taken for a changed
  // date and use up the lead, leaving the game at 60 days.
  for (const end = today + dayLength / 2; machine < end; machine += minute) daysAhead();
  expect([daysAhead(), sign()]).toMatchObject([60.5, { signDay: 2 }]);

  game.close();
  machine = 0;
  game = start();
  expect(daysAhead()).toBe(60.5);
  // The machine learns its date only now: nothing is left of the lead.
  machine = today + 70 * dayLength;
  expect(daysAhead()).toBe(70);
  expect(() => game.clock.set(today)).toThrow("never goes back");
  game.close();
});
