/*
 * Checks which view `openBuilds` and `buildBtnClick` lead to for a given island state. The spies
 * replace showing a view and the toast by entries in `opened`, so a test sets fields of
 * `islandData`, makes the call and compares the entries. `beforeEach` renews the log, the income
 * and the island, while the target that `openBuilds` postpones lives in its module and outlasts a
 * single test.
 */
import { beforeEach, expect, it, vi } from "vitest";
import type { IslandBuild, IslandPublic, NextBuild } from "#core/data/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { bareIsland } from "../model/bareIsland.ts";
import { islandData, setIslandData } from "../model/IslandProxy.ts";
import { type BuildTarget, buildBtnClick, openBuilds } from "./openBuilds.ts";

let opened: string[] = [];
// Logs a view as its name after the slash plus its data as JSON. Missing data becomes `{}`, and an
// undefined `id` drops out, so a bare `createShop()` reads `{"type":"build"}`.
vi.spyOn(UIView._ins, "showView").mockImplementation((view, _, { data }: { data?: unknown } = {}) => {
  opened.push(`${view.slice(view.indexOf("/") + 1)} ${JSON.stringify(data ?? {})}`);
});
vi.spyOn(TipDefeat, "show").mockImplementation(() => opened.push("tip"));

const shop = (finish: boolean, status = 0) =>
  ({
    id: 1,
    finish,
    status,
    repairTime: 0,
    rubbishes: [],
    lvls: [1, 1, 0],
    nextDecorate: [],
  }) as unknown as IslandBuild;
/**
 * The income is 100 in these tests: a need of 100 is met, and 101 leads to `BuildSpeedView`.
 */
const next = (needSpeed: number, isBuilding: number) => [{ id: 2, needSpeed, isBuilding } as NextBuild];
const facility = (unlock: number, lvl: number) =>
  [{ id: 101, status: 0, unlock: { unlock }, upgrade: { lvl, maxLvl: 5 } }] as unknown as IslandPublic[];

beforeEach(() => {
  opened = [];
  LoginData.speed = 100;
  // The clone keeps `bareIsland` intact when a test changes the state.
  setIslandData(structuredClone(bareIsland));
});

it.each<[string, object, string, BuildTarget?]>([
  ["what others have done", { islandBuilds: [shop(true, 1)], nextBuilds: next(1, 1) }, "BuildTrashView {}"],
  [
    "the shop under construction, whoever holds the next one",
    { status: 2, islandBuilds: [shop(false)], nextBuilds: next(900, 0) },
    'BuildCreateView {"type":"build","id":1}',
  ],
  ["the next shop", { nextBuilds: next(100, 1) }, 'BuildCreateView {"type":"build","id":2}'],
  ["one that needs more income", { nextBuilds: next(101, 0) }, 'BuildSpeedView {"nowSpeed":100,"needSpeed":101}'],
  ["one that is held", { nextBuilds: next(100, 0) }, 'BuildLockView {"type":"build","id":2}'],
  ["the next island", { status: 3, publics: facility(1, 0) }, 'BuildCreateView {"type":"build"}'],
  ["facilities", { status: 4, publics: facility(1, 0) }, 'BuildCreateView {"type":"public"}'],
  ["their upgrades on the last island", { status: 5, publics: facility(2, 4) }, 'BuildCreateView {"type":"public"}'],
  [
    "what was asked for",
    { nextBuilds: next(900, 1) },
    'BuildCreateView {"type":"public","id":101}',
    { type: "public", id: 101 },
  ],
  ["nothing", { status: 4, publics: facility(2, 5) }, ""],
])("leads to %s", (_, island, expected, target) => {
  Object.assign(islandData, island);
  openBuilds(target);
  // An empty log joins to "", which is what the row "nothing" expects; a second view would add a
  // comma and fail.
  expect(opened.join()).toBe(expected);
});

it("goes on to what was asked for when the island has been cleaned up", () => {
  const bench: BuildTarget = { type: "public", id: 101 };
  // The first call postpones the bench behind the clean-up list, and the second, without a target,
  // must keep it. The third opens it and forgets it, so the fourth gets the next shop, 2.
  for (const [status, target] of [[1, bench], [1], [0], [0]] as const) {
    Object.assign(islandData, { islandBuilds: [shop(true, status)], nextBuilds: next(100, 1) });
    openBuilds(target);
  }
  const [trash, panel] = ["BuildTrashView {}", "BuildCreateView "];
  expect(opened).toEqual([trash, trash, panel + JSON.stringify(bench), `${panel}{"type":"build","id":2}`]);
});

it.each([
  [4, "MapView {}"],
  [5, "tip"],
])("opens the next step when all is built on an island of status %i", (status, expected) => {
  // No shops are left and the facility is at level 5 of 5, so `nextStep` returns null and the
  // status alone decides.
  Object.assign(islandData, { status, publics: facility(2, 5) });
  buildBtnClick();
  expect(opened.join()).toBe(expected);
});
