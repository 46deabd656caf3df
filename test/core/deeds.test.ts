/*
 * Checks that the button of each task leads to a place where its deed can really be done. The
 * table gives, for each deed, the taps that a player makes there and the change to the player that
 * makes it possible. For every row, follow() returns to the town, prepares the player and goes to
 * the place that the server names; then the taps are made, and seen() waits until the server has
 * recorded the deed. The last two tests check that the table is complete and what a finished town
 * changes.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import type { DiceGridType } from "#board/wire.ts";
import { restPoint } from "#games/slingshot/aim.ts";
import { boxPlaces } from "#games/slingshot/Boxes.tsx";
import { mergeData } from "#merge/model/mergeData.ts";
import { findPair } from "#merge/rules/items.ts";
import type { Deed } from "../../server/core/deeds.ts";
import type { Feature } from "../../server/core/feature.ts";
import { sumBy } from "../../server/core/numbers.ts";
import { placeOf } from "../../server/core/places.ts";
import { Visit } from "../../server/core/visit.ts";
import { energyWindows } from "../../server/daily/energy/tables.ts";
import { dailyBoxes } from "../../server/daily/welfare/tables.ts";
import { dailyTasks } from "../../server/daily/welfare/tasks.ts";
import { features } from "../../server/features.ts";
import { genesOfQuality } from "../../server/pets/breeding.ts";
import { addChild } from "../../server/pets/nursery/beds.ts";
import { growTown } from "../../server/town/growTown.ts";
import { openOrder } from "../board/airport.ts";
import { landOn } from "../board/landOn.ts";
import { leave, type Way } from "../driver/ways.ts";
import { Game } from "../driver.ts";
import { press } from "../pets/roster.views.ts";
import { offerVideo } from "../town/setups.ts";

const game = new Game();
game.frame = 0.1;
/**
 * Spies on the prototype, so calls on every Visit are recorded. The real method still runs, and
 * the game behaves as usual.
 */
const did = vi.spyOn(Visit.prototype, "did");
beforeAll(() => game.start("1001", "veteran"));
afterAll(async () => {
  did.mockRestore();
  await game.stop();
});

const roll = "NewDiceView/BtnRoll";

const sure = "DiamondConfirmView/BtnSure";

/** Rolls onto a cell, whose event opens by itself. */
const event =
  (kind: DiceGridType, ...taps: string[]) =>
  async () => {
    // Sets up the cell on the server first; the roll that follows then opens its event.
    game.onServer((visit) => landOn(visit, kind));
    for (const tap of [roll, ...taps]) await game.tapAndWait(tap);
  };

/** How a player does each deed once, from the place that the button of its task leads to. */
const deeds: [deed: Deed, taps: string[] | (() => Promise<unknown>), prepare?: Way["prepare"]][] = [
  ["sign", ["SignPage/BtnSign"], ({ player }) => (player.signIn.lastDay = 0)],
  ["spend:energy", [roll]],
  ["upgradeShop", ["BuildLevelUpView/BtnUpgrade", "BuildLevelUpView/BtnClose"]],
  ["decorate", ["BuildCreateView/BtnBuildShop", "BuildCreateView/offlie_btn"]],
  ["gain:prestige", [...Array(5).fill("BuildLevelUpView/BtnUpgrade"), "BuildLevelUpView/BtnClose"]],
  ["video", ["GetGoldView/BtnVideo"]],
  ["dailyTask", async () => game.tap(await game.row("TaskPage", 0, "BtnGot")), (visit) => visit.did("sendEnergy")],
  ["onlineReward", ["OnlineView/BtnGet"], ({ player }) => (player.online.waited = 9_999_999)],
  ["sendEnergy", ["FriendView/BtnSendAll"]],
  [
    "feed",
    ["PetNewView/FeedBtn"],
    ({ player: { pets }, random, now }) => {
      // Empties the list so that the child added next is the only one to feed.
      pets.children = [];
      addChild(pets, genesOfQuality(random, "R"), now, "first");
    },
  ],
  ["openPetBox", ["PetBoxView/BtnFree"]],
  ["petFight", ["PetSmashView/BattleBtn"]],
  ["merge", mergePair],
  ["mergeOrder", ["MergeView/getBtn"]],
  [
    "attack",
    async () => {
      await event("attack")();
      // The event must be open before its list has a first row, so the row is looked up only now.
      await game.tapAndWait(await game.row("AttackView", 0, "ad_btn1"), 3);
    },
  ],
  ["steal", event("steal")],
  [
    "ad",
    async () => {
      await event("ad")();
      await game.tapAndWait(await game.row("AdView", 0, "ad_btn1"), 3);
    },
  ],
  ["wanted", ["AttackRankView/Btn", "WantedView/BtnWanted"]],
  [
    "packFruit",
    async () => {
      await openOrder(game);
      await game.tap("FruitOrderView/Btn");
    },
    ({ player: { bag } }) => Object.assign(bag, { fruit1: 20, fruit2: 20, fruit3: 20, fruit4: 20 }),
  ],
  [
    "fruitOrder",
    async () => {
      await openOrder(game);
      // findAll runs once, before the first tap, so the loop goes through the buttons as they
      // stood at the start.
      for (const button of game.findAll("FruitOrderView/Btn")) await game.tapAndWait(button, 0.3);
    },
    ({ player: { bag } }) => Object.assign(bag, { fruit1: 99, fruit2: 99, fruit3: 99, fruit4: 99 }),
  ],
  [
    "spend:diamond",
    async () => {
      await game.tap(await game.row("CardGiftView/Packs", 2, "Pack"));
      await game.tap(sure);
    },
    ({ player }) => (player.bag.redBag2 = 0),
  ],
  ["drawCard", ["CardGiftView/BtnOpen"]],
  ["upgradeStaff", ["CardView/Card201", "CardInfoView/upgradeBtn"], ({ player }) => (player.bag.card201 = 99)],
  ["giveJigsaw", ["ChatView/BtnAnswer"]],
  ["helpFruit", async () => game.tap(game.findAll("ChatView/BtnAnswer")[0]!)],
  ["shootBox", shoot],
  [
    "guildTask",
    async () => {
      await game.tapInTurn("GuildMainView/Toggle4", "BtnTask");
      // Lifts the progress far up on the server alone. The page is then left through Toggle0 and
      // entered again, so that BtnTask is tapped on the new state.
      game.onServer(({ player: { guildTask } }) => (guildTask.taken!.cnt = 1000));
      await game.tapInTurn("GuildMainView/Toggle0", "GuildMainView/Toggle4", "BtnTask");
    },
  ],
  ["jigsaw", ["JigsawView/reward"], ({ player }) => player.jigsaw.slots.fill(1)],
  ["video:VideoViewShare", ["videoItem", "VideoView/btnVideo"], offerVideo("output")],
  [
    "video:FreeEnergyOrGoldShare",
    ["NewDiceView/BtnFreeDice", "FreeDiceView/Window1/BtnVideo"],
    () => (energyWindows[0]!.timeRange = [7, 9]),
  ],
  [
    "video:WindfallShare",
    async () => {
      game.onServer((visit) => {
        landOn(visit, "gold");
        // Adds the windfall to the event after landOn has set it up, in the same visit, so both
        // are there when the roll is made.
        Object.assign(visit.player.board.event, { windfall: 5, windfallGold: 7000 });
      });
      await game.tap(roll);
      await game.tap("WindfallView/BtnVideo");
    },
  ],
  [
    "video:ShopWheelShare",
    ["PaidShopView/lotteryBtn", "PaidShopWheelView/rollBt"],
    ({ player }) => (player.today.shopFreeSpin = 99),
  ],
];

/**
 * This and shoot are function declarations, which exist before their line is reached, so the table
 * above can already name them.
 */
async function mergePair() {
  // Looks for the pair only when the deed is done, on the board as it is then; a fixed pair could
  // be gone.
  const { from, to } = findPair(mergeData)!;
  await game.drag(`MergeView/boardBg/${from}`, `MergeView/boardBg/${to}`);
  await game.tapAndWait("MergeView/BtnClose");
}

async function shoot() {
  const from = game.find("SlingshotView/stoneGroup")!.parent!.toWorld(restPoint);
  const { x, y } = boxPlaces[0]!;
  // Pulls the stone away from the box, by the distance divided by 4.5. For a box at x 90 whose y
  // is 450 above that of restPoint, the drag ends 20 below from.x and 100 below from.y.
  await game.drag(from, { x: from.x - x / 4.5, y: from.y + (restPoint.y - y) / 4.5 }, 0.1);
}

/**
 * Also succeeds if the deed came before the wait began, since it searches all calls recorded since
 * follow() cleared them.
 */
const seen = (deed: Deed) => game.until(() => did.mock.calls.some(([done]) => done === deed), 10, deed);

async function follow(deed: Deed, prepare?: Way["prepare"]) {
  await leave(game, "MainButton");
  await game.follow({ view: "MainButton", title: "town", wait: 0.5, prepare });
  // Must come after the preparation, because that may record deeds itself: the row of dailyTask
  // calls did("sendEnergy"). Without this, such a call could pass for the player's own.
  did.mockClear();
  // The server chooses the place from the player's present state, so it is asked after the
  // preparation, not before.
  await game.goto(game.onServer((visit) => placeOf(visit, deed))!);
  await game.play(3);
}

it.each(deeds)("the button of a task leads to where %s is done", async (deed, taps, prepare) => {
  await follow(deed, prepare);
  if (typeof taps === "function") await taps();
  else for (const tap of taps) await game.tapAndWait(tap);
  await seen(deed);
});

it("has the taps for every deed that has a place", () => {
  const placed = features.flatMap((feature: Feature) => Object.keys(feature.places ?? {}));
  // Both lists are sorted, so only the names count. A deed without taps, taps for a deed without a
  // place, or a doubled entry all make them differ.
  expect(placed.sort()).toEqual(deeds.map(([deed]) => deed).sort());
});

it("lets a finished town do all but build, and gives its tasks other deeds for that", async () => {
  // A function, because the places are read twice: before and after the town is finished.
  const places = () => game.onServer((visit) => deeds.map(([deed]) => [deed, placeOf(visit, deed)] as const));
  await follow("sign");
  const before = new Map(places());
  // growTown runs as the preparation, so the way to gain prestige is already chosen for a finished
  // town.
  await follow("gain:prestige", (visit) => growTown(visit, 1));
  // Only the places that changed are left. The two building deeds lose theirs, and prestige is now
  // gained at the pets.
  expect(places().filter(([deed, place]) => place !== before.get(deed))).toEqual([
    ["upgradeShop", null],
    ["decorate", null],
    ["gain:prestige", "pet"],
  ]);
  // Gains the prestige by training a pet, to show that the new place really serves for the deed.
  await press(game, ["PetNewView/ePetList", 1], "PetInfoView/BtnUpQuality", "PetUpQualityView/BtnTrain");
  await seen("gain:prestige");
  // Calls the server's handler directly, which gives the day's tasks as a finished town gets them.
  const { list } = game.onServer((visit) => dailyTasks.handlers["/daily-task/show"](visit)).dailyTask;
  const [toOpenAll] = dailyBoxes.slice(-1);
  // No task may lack a place to go to, and the scores together must reach what the last box needs,
  // or that box could not be opened that day.
  expect([list.filter(({ goto }) => !goto), sumBy(list, ({ score }) => score) >= toOpenAll!.need]).toEqual([[], true]);
});
