/*
 * Runs the game driver against one started player and checks that its own tools work: tapping and
 * dragging rows, typing, spotting broken texts, failing requests, skipping days, adding a player
 * and restarting. The tests share a single game and its server, so whatever one changes there is
 * still in place for the next. Where a test needs a control of its own, it puts a sample on the
 * stage and destroys it at the end.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { Button, EditBox, Label, Node, RichText, stage } from "#engine";
import { Game } from "../driver.ts";
import type { Failure } from "./Network.ts";
import { brokenTexts } from "./screen.ts";

/**
 * Reassigned by the restart at the end; `afterAll` reads the variable only when it runs, so it
 * stops the game that is current by then.
 */
let game = new Game();
beforeAll(() => game.start("1001", "settled", ({ player }) => (player.bag.wood = 7)));
afterAll(() => game.stop());

const onTop = (node: Node) =>
  stage.root.add(
    <Node name="Sample" x={375} y={667} order={9}>
      {node}
    </Node>,
  );

it.each(["vertical", "horizontal", "grid"] as const)(
  "taps a far row of a %s list, and drags it",
  async (layoutType) => {
    const tapped: number[] = [];
    class Row extends BaseItem<number> {
      override render() {
        return <Button size={[150, 150]} onClick={() => tapped.push(this.data)} />;
      }
    }
    const sample = onTop(<BaseList item={Row} layoutType={layoutType} size={[500, 500]} />);
    await game.play(0.1);
    const list = sample.findComponent(BaseList)!;
    // Entries are ten times their index, so a mix-up of the two shows: index 57 must report 570,
    // while the search for entry 20 must find index 2.
    list.setDataProvider(Array.from({ length: 60 }, (_, index) => index * 10));
    await game.tap(await game.row("Sample", 57));
    await game.tap(await game.row("Sample", (entry: number) => entry === 20));
    expect(tapped).toEqual([570, 20]);
    const before = list.scrollView.offset;
    // Moves 200 along both axes, so that one gesture serves vertical and horizontal lists alike.
    await game.drag({ x: 500, y: 500 }, { x: 300, y: 700 });
    expect(list.scrollView.offset).not.toEqual(before);
    sample.destroy();
  },
);

it("starts with a prepared player whose first shop is open", () => {
  expect([LoginData.wood, LoginData.speed > 0]).toEqual([7, true]);
});

it("types into a field", async () => {
  const sample = onTop(<EditBox name="Field" size={[300, 80]} />);
  await game.type("Field", "小岛");
  expect(sample.findComponent(EditBox)!.string).toBe("小岛");
  sample.destroy();
});

// The same kind of colour tag is broken in a Label but fine in a RichText, whose tags are stripped
// before the check. The "Lv3" that remains has too few letters to pass for an unresolved key.
it.each([
  [Label, "还差 undefined", true],
  [Label, "NaN万", true],
  [Label, "zh.noSuchKey", true],
  [Label, "ui_main9", true],
  [Label, "第{1}名", true],
  [Label, "<color=#ff0000>3</color>", true],
  [RichText, "<color=#ff0000>Lv3</color>", false],
])("knows a broken text (%#)", (Text, string, isBroken) => {
  const sample = onTop(<Text string={string} />);
  expect(brokenTexts()).toEqual(isBroken ? [string] : []);
  sample.destroy();
});

it.each<[Failure, boolean]>([
  ["refused", false],
  ["status", false],
  ["unsent", false],
  ["rubbish", true],
  ["lost", true],
])("fails a request as %s; the server has acted: %s", async (failure, hasActed) => {
  // Asks the server, since in the last two cases the client sees an error although the setting has
  // changed.
  const sound = () => game.onServer(({ player }) => player.account.setting.sound);
  const before = sound();
  game.failNext("/player/setting", failure);
  const ending = await new Promise((end) =>
    HttpServer._ins.postReq(
      "/player/setting",
      { type: "sound", isOn: sound() ? 0 : 1 },
      () => end("success"),
      () => end("error"),
    ),
  );
  expect([ending, sound() !== before]).toEqual(["error", hasActed]);
});

it("notices holdings that differ, until a new day has the client read them again", async () => {
  game.onServer(({ player }) => (player.bag.diamond = 4321));
  await expect(game.expectSameHoldings()).rejects.toThrow("holdings");
  await game.skip({ days: 1 });
  await game.until(() => LoginData.diamond === 4321);
});

it("acts as a second player", async () => {
  const other = game.addPlayer(1002);
  await other.send("/player/set-name", { name: "邻居", headImg: "2", gender: 1, price: 0 });
  expect(other.onServer(({ player }) => player.account.name)).toBe("邻居");
  await expect(other.send("/player/set-name", { name: "", headImg: "2", gender: 1, price: 0 })).rejects.toThrow(
    "refused",
  );
});

it("starts the client again", async () => {
  game.onServer(({ player }) => (player.bag.diamond = 1234));
  game = await game.restart();
  expect(game.text("MenuTop")).toContain("1234");
});
