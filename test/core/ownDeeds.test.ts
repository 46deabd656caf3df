/*
 * Checks that a view shows what the player gains in a window opened over it. Each case starts from
 * a state that lacks something, records the look of the view, gets the thing through the window,
 * and records the look again. It then closes and reopens the view, and takes that fresh look as
 * the measure for the one that was updated in place. A separate test covers the ship's hold, where
 * the gain comes while the view is closed.
 */
import { afterAll, afterEach, beforeAll, expect, it } from "vitest";
import { shopDiamondItemConfigs } from "#core/data/shopItems.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Label, Sprite } from "#engine";
import type { Visit } from "../../server/core/visit.ts";
import { grant } from "../../server/core/wallet.ts";
import { shownNodes } from "../driver/screen.ts";
import { leave, listWays, type Views } from "../driver/ways.ts";
import { Game } from "../driver.ts";

const files = import.meta.glob<Views>("../*/**/{views,*.views}.ts", { import: "views", eager: true });
const ways = Object.values(files).flatMap(listWays);

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterEach(() => leave(game, "MainButton"));
afterAll(() => game.stop({ compareHoldings: false }));

async function exchangeFood() {
  await game.goto("diamondChange_petFood");
  await game.tapInTurn("DiamondChangeView/BtnBuy10", "ComAlert/BtnConfirm");
  await game.closeRewards();
  await game.tap("DiamondChangeView/BtnClose");
}

async function buyToys() {
  openView(ViewType.ChatHornView, shopDiamondItemConfigs.petToy);
  await game.tapInTurn("ChatHornView/BtnBuy", "DiamondConfirmView/BtnSure");
  await game.closeRewards();
}

/**
 * Needs the trip that the test below puts into `petTrips[1]`; its finds are what is collected
 * here.
 */
async function collectFinds() {
  await game.tapInTurn("PetsGetGoldView/BtnGoOut", "PetsEgressView/BtnGet");
  await game.closeRewards();
  await game.tap("PetsEgressView/BtnBack");
}

const chooseHead = () =>
  game.tapInTurn("NewDiceView/headNode", "SettingView/changeHead", "SettingHeadView/head3", "SettingView/BtnClose");

/** What the player lacks at first, and then gets in a window over the view. */
const cases: [way: string, lacks: Record<string, number>, get: () => Promise<unknown>][] = [
  ["PetNewView", { petFood: 0 }, exchangeFood],
  ["PetInfoView (roster)", { petFood: 0 }, exchangeFood],
  ["PetUpQualityView", { petToy: 0 }, buyToys],
  ["PetsGetGoldView", {}, collectFinds],
  ["NewDiceView (start)", {}, chooseHead],
];

/**
 * Matches texts such as "1:05" or "12:30:00". They change with time alone, so two looks could
 * never be compared with them included.
 */
const isClock = ({ string }: Label) => /\d:\d\d/.test(string);

/** All pictures, and all texts with their colours. */
const lookOf = (view: ViewType) =>
  shownNodes(UIView._ins.getView(view)!).flatMap((node) => {
    const label = node.getComponent(Label);
    // A clock yields an empty array, which `flatMap` drops. Below, a node with neither label nor
    // sprite is dropped in the same way.
    if (label) return isClock(label) ? [] : `${label.string} ${label.color}`;
    return node.getComponent(Sprite)?.src ?? [];
  });

it.each(cases)("%s shows what was got in a window over it", async (title, lacks, get) => {
  const way = ways.find((one) => one.title === title)!;
  const view = ViewType[way.view];
  await game.follow({
    ...way,
    // The way's own preparation runs first, so the lacking amounts overwrite whatever it put into
    // the bag.
    prepare: (visit) => {
      way.prepare?.(visit);
      grant(visit, { diamond: 10_000 });
      Object.assign(visit.player.bag, lacks);
      // The trip ends at the present moment, so its finds are due by the time the view is open.
      visit.player.petTrips[1] = { petIds: [], level: 1, endsAt: visit.now, finds: { petFood: 1 } };
    },
  });
  const before = lookOf(view);
  await get();
  await game.play(2);
  const after = lookOf(view);
  // Without this, a view that ignored the gain would fail only at the comparison further down, and
  // a window that gave nothing would pass.
  expect(after).not.toEqual(before);
  await leave(game, way.view);
  // Gets the plain way, without the preparation above, so the lacking amounts are not set again
  // and the gain is still there.
  await game.followAgain(way);
  expect(after).toEqual(lookOf(view));
  expect(game.faults).toEqual([]);
});

it("opens as much of the ship's hold as the player's prestige allows by now", async () => {
  // One short of what the ware needs: 749 keeps it locked, and the 1 granted later makes 750.
  const prepare = ({ player }: Visit) => (player.bag.prestige = 749);
  await game.follow({ view: "FreighterView", title: "locked", prepare, goto: "cargoShip" });
  expect(game.find("FreighterView/Ware3/BtnBuy")).toBeNull();
  await leave(game, "FreighterView");
  game.onServer((visit) => grant(visit, { prestige: 1 }));
  await game.goto("cargoShip");
  await game.see("FreighterView/Ware3/Ware");
  await game.play(1);
  // The required number was part of the locked ware's text, so it must be gone once the ware is
  // open.
  expect(game.text("FreighterView/Ware3")).not.toContain("750");
});
