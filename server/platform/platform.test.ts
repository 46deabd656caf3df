import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, it } from "vitest";
import { constConfig, dayShareCnt } from "../account/tables/settings.ts";
import { Refusal } from "../core/refusal.ts";
import type { Visit } from "../core/visit.ts";
import { handlers } from "../features.ts";
import { GameServer } from "../web/server.ts";
import { earn } from "./feature.ts";

let folder = "";
let server: GameServer;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), "platform-"));
  server = new GameServer({ port: 0, data: folder, seed: 1 });
  server.game.admit(7);
});
afterEach(() => rmSync(folder, { recursive: true }));

const visit = <T>(act: (visit: Visit) => T) => server.game.visit(7, act);

it("takes a card for a video, and a few shares of each button a day", () => {
  visit(({ player }) => (player.bag.videoCard = 1));
  expect(visit((one) => earn(one, "1", "a"))).toEqual({ videoCard: 0 });
  expect(visit((one) => earn(one, "1", "a"))).toEqual({ videoScore: 1 });
  for (let share = 0; share < dayShareCnt; share++) visit((one) => earn(one, "2", "a"));
  expect(() => visit((one) => earn(one, "2", "a"))).toThrow(Refusal);
  expect(visit((one) => earn(one, "2", "b"))).toEqual({});
  expect(() => visit((one) => earn(one, "3", "a"))).toThrow(Refusal);
});

it("pays for cards sent to friends until the day's are used up", () => {
  const send = () => visit((one) => handlers["/invite/direct-share"]!(one, {}));
  const before = visit(({ player }) => player.bag.diamond ?? 0);
  for (let left = constConfig.directShareLimit - 1; left >= 0; left--) {
    expect(send().dailyRemain.directShare).toBe(left);
  }
  expect(send).toThrow(Refusal);
  expect(visit(({ player }) => player.bag.diamond)).toBeGreaterThan(before);
});

it("counts the reminders that a player has allowed", () => {
  const report = (params: Record<string, string>) => visit((one) => handlers["/wx/subscribe-callback"]!(one, params));
  expect(report({ success: "1", tmpId: "dice", tmpStatus: "accept" }).wxSubscribe).toMatchObject({ dice: 1, sign: 0 });
  expect(report({ success: "1", tmpId: "dice", tmpStatus: "reject" }).wxSubscribe).toMatchObject({ dice: 1 });
  expect(() => report({ success: "1", tmpId: "toString", tmpStatus: "accept" })).toThrow(Refusal);
});
