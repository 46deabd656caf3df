/*
 * Runs fightForShop against a mocked server and a mocked view opener, which both answer at once,
 * so that the order of the views can be read from `opened`. Each case sets the fight's result and
 * the views that fail to open, then compares the path and the island's status.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { HttpServer } from "#core/net/HttpServer.ts";
import { type OpenOptions, UIView } from "#core/view/UIView.tsx";
import { bareIsland } from "../../model/bareIsland.ts";
import { islandData, setIslandData } from "../../model/IslandProxy.ts";
import { fightForShop } from "./fightForShop.ts";

const fight = { history: [], myTeam: {}, enemyTeam: {}, enemyPlayer: {}, status: 2 };
let success = 1;
let missing: string[] = [];
const opened: string[] = [];

type Opened = OpenOptions & { data?: { onSaved?: () => void } };

vi.spyOn(HttpServer._ins, "postReq").mockImplementation((_path, _params, take) =>
  take?.({ ...fight, success } as never),
);
vi.spyOn(UIView._ins, "showView").mockImplementation((view, _layer, { data, closeCall, failCall }: Opened = {}) => {
  const name = view.slice(view.lastIndexOf("/") + 1);
  // A view that fails is not recorded; the flow has to cope with failCall alone.
  if (missing.includes(name)) return failCall?.();
  opened.push(name);
  data?.onSaved?.();
  closeCall?.();
});

beforeEach(() => {
  setIslandData({ ...bareIsland, status: 1 });
  opened.length = 0;
});

it.each<[string, number, string[], string]>([
  ["won", 1, [], "PetLineupView PetSmashBattleView BuildLockSuccessView over"],
  ["lost", 0, [], "PetLineupView PetSmashBattleView BuildLockDefeatedView over"],
  ["won unseen", 1, ["PetSmashBattleView"], "PetLineupView BuildLockSuccessView over"],
  ["never fought", 1, ["PetLineupView"], ""],
])("continues after a fight that was %s", async (_, result, gone, way) => {
  [success, missing] = [result, gone];
  if (await fightForShop(4)) opened.push("over");
  // The island starts with status 1 and the fight's reply brings 2, so status 2 proves that the
  // reply was stored. Without a lineup nothing is sent and it stays 1.
  expect([opened.join(" "), islandData.status]).toEqual([way, way ? 2 : 1]);
});
