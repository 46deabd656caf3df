/*
 * Plays the first guide while chosen requests fail in different ways, to show that the player can
 * still finish it. All failures are set before the start, and each waits for its request to come
 * up along the way.
 */
import { afterAll, expect, it } from "vitest";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType, GuideFirstStep as Step } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";

const game = new Game();
afterAll(() => game.stop());

const { GuideFirst } = GuideEventType;
const followUntil = (until?: Step) => followGuide(game, GuideFirst, { until, patience: 25 });

it("brings a new player through the first guide although every request fails once", async () => {
  game.failNext("/island/show-tmp", "status");
  game.failNext("/player/random-name", "status");
  game.failNext("/player/set-name", "lost");
  game.failNext("/invest/show", "status");
  // Two failures in a row for the same request: the first claim is refused, the second is carried
  // out but its answer gets lost.
  game.failNext("/invest/got1", "refused", "lost");
  game.failNext("/player/set-client-data", "unsent");
  game.failNext(ServerMsg.island_got_finish_reward, "status");
  await game.start("1001", "new");
  await game.tap("NewGuideAnimationView/BtnSkip");
  await followUntil(Step.Invest);
  // Drawing and saving a name were each set to fail once, so a second round is enough to get
  // through.
  for (let tries = 0; tries < 2; tries++) {
    await game.tap("SelectRoleView/BtnRandom");
    await game.tap("SelectRoleView/BtnSure");
  }
  const { name, stat } = LoginData;
  // The lost answer hides a renaming that the server may have done, so the count of renamings has
  // to agree on both sides as well as the name.
  game.onServer(({ player }) => expect(player.account).toMatchObject({ name, renames: stat.rename }));

  // The reward is paid although its answer is lost, and the contract offers the second one.
  await followUntil(Step.Build);
  await game.tap("InvestView/BtnClose");
  const tapAnywhere = () => game.tapAt({ x: 375, y: 900 });
  await followGuide(game, GuideFirst, { until: Step.Visitor, at: { [Step.Build]: tapAnywhere } });
  await game.tap("BuildCreateView/GetRewardBtn");
  await game.tap("ComReward2/eBtn");
  // Without a step to stop at, this follows the guide to its end.
  await followUntil();
  expect(services.isGuideEnd?.(GuideFirst)).toBe(true);
});
