/*
 * Checks the guild boss through its routes: what each landing does, how damage turns into boxes,
 * ranks and pushes, and when a roll or a claim is refused. Each test starts with a fresh game of
 * two veterans in one guild, and rolls are made as player 1001. Most tests go through `landOn`,
 * which takes chance out of a roll by fixing both the item and the steps. The clock starts at
 * noon, so passing 12 hours reaches midnight.
 */
import { beforeEach, expect, it } from "vitest";
import { OctopusEventType as Item } from "#guild/boss/wireKinds.ts";
import type { Visit } from "../../core/visit.ts";
import { type TestGame, withVeterans } from "../../testGame.ts";
import { boxesOf } from "../boxes/boxes.ts";
import { membership } from "../guilds.ts";
import { bossOf } from "./boss.ts";

let test: TestGame;
beforeEach(() => {
  test = withVeterans(1001, 1002);
});

const ownBoss = (visit: Visit) => bossOf(visit, membership(visit).guild);

/**
 * Fills the whole ring with one kind, so the item is known wherever the figure stops. It refills
 * before each roll, because a used item leaves its cell empty.
 */
function landOn(kind: Item, steps = 1) {
  test.visit(({ player }) => player.bossFight.ring.fill(kind));
  return test.ask("/guild/octopus/run", { id: "1", mustIds: String(steps) });
}

const { Bomb, FireBomb, TimeBomb, DoublePotion, Space } = Item;

// Bars part the rolls and commas the events of one roll; zero damage is left out. In the third row
// the potion doubles the time bomb, which ticks through 3, 2, 1 and ends with 200 × 2 = 400. In
// the last, two rolls of 6 steps fill the cannon's limit of 12, so it fires for 60.
it.each([
  [[DoublePotion, Bomb, Bomb], 1, "addHurt | bomb 200 | bomb 100"],
  [[FireBomb, Space, Space, Space], 1, "fireBegin 45 | fireRun 45 | fireRun 45 | "],
  [[DoublePotion, TimeBomb, Space, Space, Space], 1, "addHurt | timeBegin | timeRun | timeRun | timeEnd 400"],
  [[TimeBomb, TimeBomb], 1, "timeBegin | timeEnd 200, timeBegin"],
  [[Space, Bomb], 6, " | bomb 100, baseBomb 60"],
])("plays the landings %j", (kinds, steps, expected) => {
  const rolls = kinds.map((kind) =>
    landOn(kind, steps).eventsList.map(({ eventType, extra }) => `${eventType} ${extra.damage || ""}`.trim()),
  );
  expect(rolls.map((events) => events.join(", ")).join(" | ")).toBe(expected);
});

it("gives each box once, counts no damage beyond the boss's health, and tells only the others", () => {
  // With 150 health the boxes open at 60, 105 and 150. The first bomb's 100 opens one; the second
  // is cut to the 50 that is left and opens the other two.
  test.visit((visit) => Object.assign(ownBoss(visit), { totalBlood: 150, hurt: 0, today: {} }));
  landOn(Bomb);
  expect(landOn(Bomb).hurt).toBe(150);
  const kinds = test.visit((visit) => boxesOf(visit, membership(visit).guild).map(({ kind }) => kind));
  expect(kinds.filter((kind) => kind.startsWith("boss"))).toEqual(["boss1", "boss2", "boss3"]);
  expect(test.ask("/guild/octopus/show-rank").list).toMatchObject([{ uid: 1001, damage: 150 }]);
  expect(test.pushes.filter(({ type }) => type === "guildOctopus:attack").map(({ toUid }) => toUid)).toEqual([
    1002, 1002,
  ]);
  expect(() => landOn(Bomb)).toThrow("guildOctopus9");
  const claim = (id: string) => () => test.ask("/guild/octopus/got-task-rewards", { id, rewardType: "1" });
  expect(claim("1")).toThrow("guildOctopus9");
  expect(claim("2")).toThrow("guildOctopus9");
});

it("refuses a roll without energy, and begins anew after midnight", () => {
  for (let roll = 0; roll < 8; roll++) landOn(Bomb);
  expect(() => landOn(Bomb)).toThrow("guildOctopus22");
  test.passHours(12);
  // Exactly at midnight the boss is still 30 minutes away, hence 1800 seconds.
  expect(test.ask("/guild/octopus/show")).toMatchObject({ remain: 1800, isFirst: 0, hurt: 0, guildOctopusSpirit: 8 });
  expect(() => landOn(Bomb)).toThrow("guildOctopus37");
  expect(test.ask("/guild/octopus/show-rank").list).toEqual([]);
  // The star rests on the weekly tallies, which a new day's boss takes over, while the daily list
  // starts empty.
  expect(test.ask("/guild/show").guildStars.starOctopus).toBe(1001);
});

it("lets the townspeople hurt the boss, but defeat it only where a player has taken part", () => {
  // Looks at 23:54, shortly before the boss is replaced.
  const shareAtNight = () => {
    test.passHours(11.9);
    const { hurt, totalBlood } = test.ask("/guild/octopus/show");
    return hurt / totalBlood;
  };
  const share = shareAtNight();
  expect([share > 0.5, share <= 0.9]).toEqual([true, true]);
  test.passHours(12.1);
  for (let roll = 0; roll < 8; roll++) landOn(Bomb);
  expect(shareAtNight()).toBe(1);
});

// A veteran starts with 100 dice used: enough for task 3, whose first claim therefore succeeds,
// but short of the 300 for task 4.
it.each([
  ["an advert that was not watched", ["1"], "tips16"],
  ["a dice task that is not finished", ["4"], "guildOctopus_taskOpen"],
  ["a second claim", ["3", "3"], "tips25"],
])("refuses energy for %s", (_, ids, refusal) => {
  const claimAll = () => ids.map((id) => test.ask("/guild/octopus/got-task-rewards", { id, rewardType: "0" }));
  expect(claimAll).toThrow(refusal);
});
