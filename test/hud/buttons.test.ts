/*
 * Checks the main screen's buttons: where they stand, how the two groups open and close, where the
 * menu's dot leads and what a locked feature says. The tests share one game whose main screen is
 * crowded with entries, and the changes they make to entries stay for the tests after them.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { mainEntries } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { entryNode, refreshEntries } from "#core/view/entries.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { Game } from "../driver.ts";
import { crowdMainScreen } from "./crowd.ts";

const game = new Game();
beforeAll(async () => {
  await game.start("1001", "veteran");
  crowdMainScreen();
  await game.play(1.5);
});
afterAll(() => game.stop());

const entryNamed = (name: string) => mainEntries().find((entry) => entry.name === name)!;
/**
 * Puts a mock in place of the entry's own action, so a tap is counted and the feature does not
 * open. The action is not put back, and calling this again starts a new count.
 */
const watchTaps = (name: string) => {
  const onTap = vi.fn();
  Object.assign(entryNamed(name), { onTap });
  return onTap;
};

it("keeps every entry on the screen and apart from the others, and the town's middle free", () => {
  // Entries of the two groups are left out because they are not on the screen until their group
  // opens.
  const names = mainEntries()
    .filter(({ place }) => !["menu", "activities", "middle"].includes(place))
    .map(({ name }) => name);
  const boxes = [...names, "menu_btn_build", "diceBtn"].map((name) => ({ name, ...entryNode(name)!.worldBox }));
  const town = { name: "town", x: 200, y: 480, width: 350, height: 560 };
  // Boxes that only touch do not overlap: one that ends at x 200 is still apart from the town,
  // which begins there.
  const overlap = (a: typeof town, b: typeof town) =>
    a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
  // Comparing a box only with those before it reports a pair once, while the town is added for
  // each box.
  const clashes = boxes.flatMap((one, index) =>
    [...boxes.slice(0, index), town]
      .filter((other) => overlap(one, other))
      .map((other) => `${one.name}, ${other.name}`),
  );
  expect(clashes).toEqual([]);
  expect(boxes.filter(({ x, y, width }) => x < 0 || y < 0 || x + width > 750)).toEqual([]);
});

it.each([
  ["m_mails", false],
  ["m_hall", true],
])("runs %s of the menu, which stays open: %s", async (name, staysOpen) => {
  const onTap = watchTaps(name);
  await game.tap("main_btn_menu");
  await game.play(0.3);
  await game.tap(`menuGroup/Layout/${name}`);
  await game.play(0.3);
  expect([onTap.mock.calls.length, Boolean(game.find("menuGroup"))]).toEqual([1, staysOpen]);
});

it("closes one group when the other opens, and that by its button or an entry", async () => {
  const shown = () => ["menuGroup", "actGroup"].filter((name) => game.find(name));
  const tap = async (name: string) => {
    await game.tap(name);
    await game.play(0.3);
    return shown();
  };
  const onTap = watchTaps("act_slingshot");
  // The menu is still open from m_hall in the test before, so this tap also has to close it.
  expect(await tap("main_btn_activity")).toEqual(["actGroup"]);
  expect(await tap("main_btn_activity")).toEqual([]);
  await tap("main_btn_activity");
  expect([await tap("act_slingshot"), onTap.mock.calls.length]).toEqual([[], 1]);
});

it("goes from the menu's dot to the most urgent news", async () => {
  const [news, mail] = [watchTaps("m_news"), watchTaps("m_mails")];
  // The notice dot would come first. With it out, news wins over mail although mail was lit
  // earlier, and the menu stays closed.
  LoginData.noticeDot = 0;
  DataProxy.light(LoginData, "mailDot");
  DataProxy.light(LoginData, "msgDot");
  await game.tap("menuBtnRed");
  expect([news.mock.calls.length, mail.mock.calls.length, game.find("menuGroup")]).toEqual([1, 0, null]);
});

it("shows a lock in a closed feature's place, which tells when it opens", async () => {
  const toasts = [TipDefeat, TipSuccess].map((kind) => vi.spyOn(kind, "show"));
  const { prestige } = LoginData;
  entryNamed("menu_btn_guild").isShown = () => false;
  refreshEntries();
  // One point below the threshold the toast names the condition, and at exactly 500 it says that
  // the condition is met.
  for (const reached of [499, 500]) {
    LoginData.prestige = reached;
    await game.tapAndWait("lockGuild", 1);
  }
  // Put back before the expectation, so that a failure does not leave the changed prestige behind.
  LoginData.prestige = prestige;
  // The messages are listed by kind of toast, TipDefeat before TipSuccess, not by time.
  const told = toasts.flatMap(({ mock }) => mock.calls.flat());
  expect([game.find("menu_btn_guild"), ...told]).toEqual([
    null,
    "声望达到500解锁公会",
    "条件已达成，回到小镇即可解锁公会",
  ]);
});
