/*
 * Checks that rewards can be shown and that they fly to the right place. The first test gathers
 * reward kinds from the server's tables and the client's lists and wants a picture and a name for
 * each. The next one opens screen after screen, shows one reward at a time through `lands`, and
 * watches whether the target node swells. The others follow a single hop through time and compare
 * the places tried here with those that the features declare.
 */
import { afterAll, beforeAll, expect, it, onTestFinished } from "vitest";
import { features } from "#app/features.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { ComRewardType, ViewManager } from "#core/flows/ViewManager.ts";
import { hopRewards } from "#core/kit/flights/hopRewards.tsx";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { rewardTypes } from "#core/utils/rewardTypes.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { hasPicture } from "#engine/draw/pictures.ts";
import { leave, type ViewName, type Way } from "../driver/ways.ts";
import { Game } from "../driver.ts";

const game = new Game();
game.frame = 0.1;
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

/**
 * The modules are loaded whole, so `kindsIn` starts at the file paths and reaches the tables
 * through the exports. The second pattern leaves the tests out.
 */
const tables = import.meta.glob<object>(["../../server/**/{tables,tables/*}.ts", "!**/*.test.ts"], { eager: true });

/** The reward keys in a table: those of the amounts that are named as rewards, or as a track of a ladder. */
function kindsIn(value: unknown, name = ""): string[] {
  if (!value || typeof value !== "object") return [];
  const entries = Object.entries(value);
  // An entry of this form names its kind in `type`, and the search goes no deeper into it.
  if ("type" in value && "val" in value) return [String(value.type)];
  const isAmounts = !Array.isArray(value) && entries.every(([, amount]) => typeof amount === "number");
  // Under the name `rewards`, `{ gold: 5, wood: 2 }` gives "gold" and "wood"; under `cost` it
  // gives nothing, since the search goes on into the numbers and ends there.
  if (isAmounts && /^(rewards|free|paid)$/.test(name)) return Object.keys(value);
  // Array items take the name of their array, so the amounts in `rewards: [{ gold: 1 }]` still
  // count as rewards. In an object, the key becomes the new name.
  return entries.flatMap(([key, inner]) => kindsIn(inner, Array.isArray(value) ? name : key));
}

it("has a picture and a name for every kind of reward", () => {
  const granted = kindsIn(tables);
  // A set, because the sources overlap. The numbered kinds run from `jigsaw1` to `jigsaw9` and
  // from `redBag5` to `redBag20`, and each card counts twice, as `card` and as `cardNew`.
  const kinds = new Set([
    ...granted,
    ...Object.keys(rewardTypes),
    ...LoginData.itemConfigs.map(({ type }) => type),
    ...LoginData.cardConfigs.flatMap(({ id }) => [`card${id}`, `cardNew${id}`]),
    ...Array.from({ length: 9 }, (_, index) => `jigsaw${index + 1}`),
    ...Array.from({ length: 16 }, (_, index) => `redBag${index + 5}`),
  ]);
  // A name or description that begins with "zh." counts as missing, even though it is not empty.
  const isShown = (kind: string) => {
    const { icon, name, desc } = getRewardObj(kind);
    return hasPicture(icon) && name && ![name, desc].some((text) => text.startsWith("zh."));
  };
  // Guards the search itself: if it found nothing in the tables, the check below could still pass
  // on the other sources.
  expect(granted).toEqual(expect.arrayContaining(["gold", "petFood", "parkGas"]));
  expect([...kinds].filter((kind) => !isShown(kind))).toEqual([]);
});

interface Screen extends Way {
  view: ViewName;
  /** The node that each kind of reward flies to there. */
  targets: Record<string, string>;
}

/**
 * The same kind may have a different place in each view. Where a view has no counter for it, the
 * target is the way out, such as `NewDiceView/eCloseBtn` for `parkGas`.
 */
const screens: Screen[] = [
  {
    view: "MainButton",
    targets: {
      gold: "MenuTop/goldIcon",
      wood: "MenuTop/woodIcon",
      diamond: "MenuTop/diamondIcon",
      prestige: "MenuTop/prestigeIcon",
      energy: "diceBtn",
      redBag1: "main_btn_menu",
      jigsaw3: "menu_btn_explore",
      nbJigsaw: "menu_btn_explore",
      doubleGoldCard: "menu_btn_explore",
    },
  },
  {
    view: "NewDiceView",
    prepare: ({ player }) => (player.bag.doubleGoldCard = 2),
    goto: "dice",
    targets: {
      gold: "goldIcon",
      wood: "woodIcon",
      diamond: "diamondIcon",
      energy: "NewDiceView/eDiceNode",
      fruit2: "NewDiceView/FruitDepot",
      doubleGoldCard: "NewDiceView/diceBuffItem",
      jigsaw3: "NewDiceView/eCloseBtn",
      slingshotStone: "NewDiceView/eCloseBtn",
      parkGas: "NewDiceView/eCloseBtn",
      redBag1: "NewDiceView/eCloseBtn",
    },
  },
  {
    view: "SlingshotView",
    goto: "slingshot",
    targets: {
      slingshotStone: "SlingshotView/stoneBtn",
      slingshotCard: "SlingshotView/refreshBtn",
      slingshot2: "SlingshotView/exchangeBtn",
      energy: "SlingshotView/closeBtn",
    },
  },
  {
    view: "ParkingView",
    goto: "Parking",
    targets: {
      parkExpelCard: "ParkingView/expelCardNode",
      parkParts: "ParkingView/carsNode",
      parkGas: "ParkingView/carsNode",
      energy: "ParkingView/closeBtn",
    },
  },
  {
    view: "GuildMainView",
    goto: "guild",
    targets: { guildCoin: "GuildMainView/guildCoin", energy: "GuildMainView/BtnBack" },
  },
  { view: "GuildMainView", goto: "guildMonster", targets: { guildOctopusSpirit: "GuildMainView/SpiritIcon" } },
  {
    view: "GuildGoldWashView",
    goto: "guild",
    taps: ["Tabs/Toggle3", "GoldWash/BtnEnter"],
    targets: {
      goldWashShovel: "goldWashShovel",
      goldWashFlag: "goldWashFlag",
      goldWashBone: "goldWashBone",
      goldWashGold: "GuildGoldWashView/goldWashGold",
    },
  },
  { view: "MergeView", goto: "merge", targets: { heart: "heartIcon", mergeEnergy: "mergeEnergyIcon" } },
  {
    view: "PopularizeView",
    open: () => openView(ViewType.PopularizeView),
    targets: { popularizeCoin: "PopularizeView/popIcon" },
  },
  {
    view: "BestMayorView",
    taps: ["main_btn_activity", "act_bestMayor"],
    open: (player) => player.closeRewards(),
    targets: { energy: "BestMayorView/BtnBack" },
  },
  { view: "CardGiftView", goto: "cardShop", targets: { redBag1: "CardGiftView/BtnBack" } },
  { view: "RankZoneView", taps: ["main_btn_menu", "m_rank"], targets: { energy: "RankZoneView/BtnBack" } },
  {
    view: "FruitOrderView",
    goto: "dice",
    open: async (player) => {
      await player.play(3);
      await player.tap("BtnOpen");
    },
    targets: { energy: "FruitOrderView/BtnClose" },
  },
];

/** Shows a reward, and tells whether the target swells, as it does when something lands on it. */
async function lands(kind: string, target: string, style: ComRewardType) {
  const node = game.find(target);
  let hasLanded = false;
  ViewManager._ins.showReward({ [kind]: 1 }, null, style);
  // In this style the reward waits in a window and flies only once that is closed; the other style
  // starts by itself.
  if (style === ComRewardType.comReward1) await game.closeRewards("ComReward");
  // Thirty steps of 0.1 make 3 units of play. The loop does not stop at the landing, so the flight
  // is over before the next reward is shown.
  for (let frames = 0; frames < 30; frames++) {
    // The swelling is brief, so it is looked for at each step and remembered. A missing node
    // counts as scale 0 and is reported as missed.
    hasLanded ||= (node?.scale ?? 0) > 1.1;
    await game.play(game.frame);
  }
  return hasLanded;
}

/** These fly only in the hopping style. */
const onlyHops = ["prestige", "doubleGoldCard"];

it.each(screens)("flies rewards to their places in $view", async (screen) => {
  // Misses are collected rather than asserted one by one, so a single failure lists all wrong
  // kinds of a screen. "energy hopping" and "energy" tell the two styles apart.
  const missed: string[] = [];
  try {
    await game.follow({ ...screen, title: screen.view, wait: 3 });
    for (const [kind, target] of Object.entries(screen.targets)) {
      if (!(await lands(kind, target, ComRewardType.comReward3))) missed.push(`${kind} hopping`);
      if (!onlyHops.includes(kind) && !(await lands(kind, target, ComRewardType.comReward1))) missed.push(kind);
    }
  } finally {
    await leave(game, screen.view);
  }
  expect(missed).toEqual([]);
});

it.each([
  { kind: "gold", flies: true },
  { kind: "petFood", flies: false },
])("lets hopping $kind fly to its counter, or fade in place without one", async ({ kind, flies }) => {
  // Also serves as the owner for `onEvents` and `offEvents`, so both must get this same array
  // along with the same handlers.
  const heard: string[] = [];
  const events = [EventConst.RefreshEnergy, EventConst.RefreshCoins, EventConst.RefreshMainButtonBtns];
  const handlers = Object.fromEntries(events.map((event) => [event, () => heard.push(event)]));
  EventCenter.onEvents(handlers, heard);
  onTestFinished(() => EventCenter.offEvents(handlers, heard));
  hopRewards([{ type: kind, cnt: 1 }]);
  const icon = UIView._ins.layerMap.topLayer.find("ComReward3")!.children[0]!;
  // Copies the starting height as a number; the icon's own `y` may change during the play.
  const { y } = icon;
  await game.play(1.6);
  // At 1.6 the icon is still there: gold has moved and is fully opaque, while pet food has kept
  // its height and begun to fade.
  expect({ hasMoved: icon.y !== y, isFading: icon.opacity < 255 }).toEqual({ hasMoved: flies, isFading: !flies });
  expect(heard).toEqual([]);
  await game.play(0.3);
  expect(icon.isValid).toBe(false);
  // The events come only when the icon is gone, between 1.6 and 1.9. Gold causes all three in this
  // order, pet food all but `RefreshEnergy`.
  expect(heard).toEqual(flies ? events : events.slice(1));
});

it("has flown to the places of every feature", () => {
  const flown = screens.flatMap(({ targets }) => Object.keys(targets));
  const declared = features.flatMap(({ rewardPlaces = {} }) => Object.keys(rewardPlaces));
  // No festival is held, so nothing grants its goods.
  const festivals = ["holidaySocks", "holidaySnow", "christmas*", "char_*"];
  // The star is dropped and the rest looked for within the kinds flown, so a key `jigsaw*` would
  // be met by `jigsaw3`. What remains must equal the festival list in order too, so a festival key
  // that gets a target has to leave that list.
  expect(declared.filter((key) => !flown.some((kind) => kind.includes(key.replace("*", ""))))).toEqual(festivals);
});
