/*
 * Checks what becomes of a reward when its claim fails after the player has watched a video or
 * shared the game. A claim that was never sent is repeated at the next tap without a second video,
 * even after the view was closed. Where only the reply was lost, the offer is made anew. All cases
 * use one client and one list of requests, so they count from where the last case ended.
 */
import { afterAll, afterEach, beforeAll, expect, it, vi } from "vitest";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { AdManager } from "#platform/adverts/AdManager.ts";
import type { Visit } from "../../server/core/visit.ts";
import { leave } from "../driver/ways.ts";
import { Game } from "../driver.ts";
import { ways } from "../monkey/starts.ts";

type Path = Parameters<Game["sent"]>[0];

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
// Replies are lost here on purpose, so both sides' holdings are not compared at the end.
afterAll(() => game.stop({ compareHoldings: false }));
// Without this, the mocked channel and the counted calls would reach the next test.
afterEach(() => vi.restoreAllMocks());

const useFreeSpin = ({ player }: Visit) => (player.today.shopFreeSpin = 1);

it.each<[string, string, Path, ((visit: Visit) => unknown)?]>([
  ["GetGoldView", "BtnVideo", "/video/got-gold"],
  ["FreeEnergyView (energy)", "BtnVideo", "/video/add-rewards"],
  ["FreeEnergyView (gold)", "BtnVideo", "/video/add-rewards"],
  ["MergeEnergy (video)", "BtnVideo", "/merge/got-energy"],
  ["PetSmashTipAddView", "BtnVideo", "/pet-fight/got-ticket"],
  ["PaidShopWheelView", "rollBt", "/pay-shop/luck-roll", useFreeSpin],
  ["InvestNewView", "BtnVideo", "/invest/got1"],
  ["OfflineView (calm)", "BtnOffline", "/player/got-offline-reward"],
])(
  "%s: a watched video counts after a failed claim, also when the view was closed",
  async (title, button, path, prepare) => {
    const way = ways.find((other) => other.title === title)!;
    // The array only runs both preparations in order, the way's own first.
    await game.follow({ ...way, prepare: (visit) => [way.prepare?.(visit), prepare?.(visit)] });
    const adverts = vi.spyOn(AdManager._ins, "showVideo");
    const claims = () => game.sent(path).length;
    // Two cases claim at the same path, so earlier requests must not count.
    const before = claims();
    game.failNext(path, "unsent");
    await game.tap(`${way.view}/${button}`);
    await game.until(() => claims() > before, 20);
    await game.play(2);
    await leave(game, way.view);
    await game.followAgain(way);
    await game.tap(`${way.view}/${button}`);
    await game.until(() => claims() > before + 1, 20);
    // Two taps, two claims, one video.
    expect(adverts).toHaveBeenCalledOnce();
    await game.play(2);
    await leave(game, way.view);
  },
);

it("makes an offer anew after a reply that was lost", async () => {
  const way = ways.find(({ title }) => title === "FreeEnergyView (energy)")!;
  await game.follow(way);
  game.failNext("/video/add-rewards", "lost");
  await game.tap("FreeEnergyView/BtnVideo");
  await game.until(() => !game.find("FreeEnergyView"), 60);
  await game.followAgain(way);
  expect(game.find("FreeEnergyView/BtnVideo")).toBeTruthy();
  await leave(game, way.view);
});

it("gives gold once for a share whose reply was lost", async () => {
  const way = ways.find(({ title }) => title === "GetGoldView")!;
  await game.skip({ minutes: 2 });
  vi.spyOn(Global, "channel", "get").mockReturnValue("wx");
  // Reports the share as done at once.
  const share = vi.spyOn(services, "shareGame").mockImplementation((_, done) => done());
  await game.follow(way);
  game.failNext("/video/got-gold", "lost");
  await game.tap("GetGoldView/BtnVideo");
  await game.play(20);
  await leave(game, way.view);
  await game.skip({ minutes: 2 });
  await game.followAgain(way);
  await game.tap("GetGoldView/BtnVideo");
  // Unlike a watched video, the share is asked for again.
  expect(share).toHaveBeenCalledTimes(2);
  await game.play(2);
  await leave(game, way.view);
});
