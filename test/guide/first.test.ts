/*
 * Takes a new player through the first guide, from the story pictures over the choice of name and
 * figure to the first shop and the first goal. The first three tests share one game and run in
 * order: each starts on the screen where the one before it stopped. They act through the interface
 * and then compare what the client shows with what the server holds. The last test uses a second
 * player, who rolls the dice by bare requests.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType, GuideFirstStep } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { Label, stage } from "#engine";
import { followGuide } from "../driver/guides.ts";
import { middleOf } from "../driver/screen.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => game.start("1001", "new"));
afterAll(() => game.stop());

const { GuideFirst, GuideUnlockNewGoal } = GuideEventType;

it("tells the story over the template island", async () => {
  await game.see("NewGuideAnimationView/BtnSkip");
  expect(game.find("TemplateIsland/mainBuild7")).not.toBeNull();
  expect(game.text("Step0")).toBe("大学毕业啦！");
  // The arrival goes on by itself, so seven steps take six taps.
  const turnPage = async () => game.tap(await game.until(() => game.find("BtnNext"), 20));
  await turnPage();
  // A tap hurries the next picture, which would play for six seconds.
  await game.until(() => game.find("Step1"));
  await game.play(0.5);
  await game.tapAt(stage.centre);
  // The limit of 2 is the real check here: a picture left to play for its six seconds would not
  // show the button in time.
  await game.until(() => game.find("BtnNext"), 2);
  expect(game.text("Step1")).toContain("登上邮轮");
  // One tap is done; these two and the three after the storm make up the six.
  for (let taps = 0; taps < 2; taps++) await turnPage();
  const storm = await game.until(() => game.find("LayoutThunderEnd"), 20);
  await game.tapAt(stage.centre);
  await game.play(0.4);
  // The seven lines of text must all be fully opaque 0.4 after the tap, so the tap has ended their
  // fading in.
  expect(storm.findComponents(Label).map(({ node }) => node.opacity)).toEqual(Array(7).fill(255));
  for (let taps = 0; taps < 3; taps++) await turnPage();
  await game.until(() => !game.find("NewGuideAnimationView"));
  await game.play(0.5);
  // The digit behind each "animation" is picked out and joined, so a step that is missing, logged
  // twice or out of order changes the string.
  const logged = JSON.stringify(game.sent("/player/tga-log"));
  expect(
    logged
      .match(/animation\W+\d/g)
      ?.map((entry) => entry.at(-1))
      .join(""),
  ).toBe("0123456");
});

it("stores the chosen name and figure", async () => {
  await followGuide(game, GuideFirst, { until: GuideFirstStep.Invest });
  await game.tap("SelectRoleView/BtnGirl");
  // The later choice has to win: the gender and picture expected below belong to this button.
  await game.tap("SelectRoleView/BtnBoy");
  // Seven draws may cost two requests in all, so at least five names come from what the client
  // already has.
  for (let draw = 0; draw < 7; draw++) await game.tap("SelectRoleView/BtnRandom");
  expect(game.sent("/player/random-name")).toHaveLength(2);
  // The signs & and = separate fields in a form-encoded body, so this name arrives whole only if
  // it is escaped on the way.
  await game.type("SelectRoleView/NameEditBox", "a&b=c");
  await game.tap("SelectRoleView/BtnSure");
  expect(game.onServer(({ player }) => ({ ...player.account }))).toMatchObject({
    name: "a&b=c",
    gender: 1,
    headImg: "2",
  });
  expect([LoginData.name, LoginData.gender, LoginData.headImg]).toEqual(["a&b=c", 1, "2"]);
  expect(game.text("MenuTop/headNode")).toContain("a&b=c");
});

it("leads by the finger alone to an upgraded shop and the first goal", async () => {
  // The present over the button opens, too.
  const tapPresent = () => game.tapAt(middleOf(game.find("BuildCreateView/Shine")!)!);
  await followGuide(game, GuideFirst, {
    until: GuideFirstStep.Visitor,
    at: { [GuideFirstStep.Build_Open_Click]: tapPresent },
  });
  await game.tap("ComReward2/eBtn");
  // The till over the shop is lit with it.
  const tapTill = () => game.tapAt(middleOf(game.find("GoldPetsProgress")!)!);
  await followGuide(game, GuideFirst, { patience: 25, at: { [GuideFirstStep.Build_Click]: tapTill } });
  // The tap on the till must count for the guide alone and send no request for the shop's gold.
  expect(game.sent(ServerMsg.island_got_build_gold)).toEqual([]);
  await followGuide(game, GuideUnlockNewGoal);
  // The round trip through JSON takes a plain copy, which the running game can no longer change.
  const { town, invest } = game.onServer(({ player }) =>
    JSON.parse(JSON.stringify({ town: player.town, invest: player.invest })),
  );
  expect(town.islands[0].shops[0]).toMatchObject({ isOpen: true, output: 5 });
  expect([invest.got1, town.sunFrom > 0]).toEqual([1, true]);
  await game.see("investItem/BtnInvest");
});

it("arranges the first rolls to bring gold and wood", async () => {
  const other = game.addPlayer(1003, "new");
  // Opened directly on the server, as this player plays none of the guide that leads there.
  other.onServer(({ player }) => player.unlocks.opened.push("goOut"));
  const found = [];
  for (let moves = 0; moves < 4; moves++) {
    const { rewards } = await other.send("/dice/roll", { moves, bet: 1, mustIds: "" });
    // Only the kinds are kept, in the order of the rolls; a roll without rewards adds nothing.
    found.push(...Object.keys(rewards ?? {}));
  }
  expect(found).toEqual(["gold", "wood", "gold", "gold"]);
});
