import { afterEach, beforeEach, expect, it } from "vitest";
import { Refusal } from "../core/refusal.ts";
import { handlers } from "../features.ts";
import { GameServer } from "../web/server.ts";

let server: GameServer;
beforeEach(async () => {
  server = new GameServer({ port: 0, seed: 1 });
  await server.start();
  server.game.admit(7);
});
afterEach(async () => {
  await server.stop();
});

const gold = (costType: "video" | "diamond", rewardType: string) =>
  server.game.visit(7, (visit) => handlers["/video/got-gold"]!(visit, { costType, rewardType }));
const bag = () => server.game.visit(7, ({ player }) => ({ ...player.bag }));

it("gives more gold for each advert of a day, after a pause, up to a limit", () => {
  const before = bag().gold ?? 0;
  const first = gold("video", "1");
  expect(first.gold).toBe(before + first.rewards.gold!);
  expect(() => gold("video", "1")).toThrow(Refusal);
  for (let claim = 2; claim <= 5; claim++) {
    server.clock.step(61_000);
    // Another spelling of the number counts against the same limit.
    expect(gold("video", "01").gotGoldByVideo).toMatchObject({ gotCnt: claim + 1, remain: 5 - claim });
  }
  server.clock.step(61_000);
  expect(() => gold("video", "1")).toThrow(Refusal);
});

it("takes diamonds, ever more of them, and gives nothing for nothing", () => {
  const { diamond = 0 } = bag();
  expect(gold("diamond", "0").diamond).toBe(diamond - 20);
  expect(gold("diamond", "0").diamond).toBe(diamond - 50);
  for (const free of ["0", "00", "-0"]) expect(() => gold("video", free)).toThrow(Refusal);
});

it("counts the adverts among the ways to get more", () => {
  const claim = () =>
    server.game.visit(7, (visit) => {
      return handlers["/player/got-resource-pop-rewards"]!(visit, { id: "102", rewardType: "1" });
    });
  const wood = bag().wood ?? 0;
  const { resourcePops, ...granted } = claim();
  expect([granted.wood, resourcePops.wood?.list?.[1]?.cnts]).toEqual([wood + 30, [1, 3]]);
  claim();
  claim();
  expect(claim).toThrow(Refusal);
});
