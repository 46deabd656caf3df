/*
 * Taps the main screen's entries one after another in one running game and checks that each opens
 * its view. The table drives a parameterised test, and a closing test compares it with what
 * `mainEntries()` registers, so that a newly registered entry fails until it has a row here. The
 * game and its player are shared by the rows, so each test ends by going back to MainButton, where
 * the next one begins.
 */
import { afterAll, afterEach, beforeAll, expect, it } from "vitest";
import { mainEntries } from "#core/plugins.ts";
import type { Deed } from "../../server/core/deeds.ts";
import type { Visit } from "../../server/core/visit.ts";
import { goals } from "../../server/guide/goals/tables.ts";
import { gifts, series } from "../../server/shop/gifts/tables.ts";
import { vip } from "../../server/shop/privileges/tables.ts";
import { leave, type ViewName, type Way } from "../driver/ways.ts";
import { Game } from "../driver.ts";
import { boostIncome, offerVideo } from "../town/setups.ts";

const game = new Game();
game.frame = 0.1;
beforeAll(() => game.start("1001", "veteran"));
afterEach(() => leave(game, "MainButton"));
afterAll(() => game.stop());

/**
 * Looked up by destination, so the row that needs it does not depend on the goal's place in the
 * table. Without such a goal this would be -1.
 */
const diceGoal = goals.findIndex(({ goto }) => goto === "dice");
/**
 * Works in two stages: the table row hands over a gift or series now, and the returned function
 * runs later with a visit. It reports the trigger's whole count in one call, so a count of 5 is
 * `did(deed, 5)`, not five calls.
 */
const earn =
  ({ trigger }: { trigger: { deed: Deed; count: number } }) =>
  (visit: Visit) =>
    visit.did(trigger.deed, trigger.count);

/** An entry, the view that its tap opens, and what brings an entry that a veteran does not see. */
const entries: [name: string, view: ViewName, brings?: Way][] = [
  ["menu_btn_build", "BuildCreateView"],
  ["diceBtn", "NewDiceView"],
  ["menu_btn_explore", "SelectWayView"],
  ["menu_btn_guild", "GuildMainView"],
  ["menu_btn_pet", "PetNewView"],
  ["menu_btn_merge", "MergeView"],
  ["main_btn_daily", "DailyWelfareView"],
  ["m_map", "MapView"],
  ["chatNode", "ChatView"],
  ["PaidShop", "PaidShopView"],
  ["PaidWalfare", "PaidPrivilegeView"],
  ["paidNewGift", "PaidNewGiftView"],
  ["main_btn_adServer", "AdServerView"],
  ["get_gold_btn", "GetGoldView"],
  ["satisfaction", "SatisfactionView"],
  ["limitRankBtn", "LimitRankView"],

  ["m_rank", "RankZoneView"],
  ["m_notice", "NoticeView"],
  ["m_news", "NewsView"],
  ["m_mails", "MailView"],
  ["m_setting", "SettingView"],
  ["m_friend", "FriendView"],
  ["m_wanted", "AttackRankView"],
  ["m_hall", "CardView"],

  ["act_slingshot", "SlingshotView"],
  ["act_parking", "ParkingView"],
  ["act_jigsaw", "JigsawView"],
  ["act_bestMayor", "BestMayorView"],
  ["act_redFlower", "RedFlowerView"],
  ["act_petPeak", "PetPeakView"],
  ["act_petSmash", "PetSmashView"],

  ["investItem", "InvestView"],
  ["onlineItem", "OnlineView"],
  ["eventsLookingGate", "EventsLooking"],
  ["selectionRightNode", "SelectionView"],
  ["comparisonItem", "ComparisonOpenView"],
  ["videoItem", "VideoView", { happens: offerVideo("output", 52_000) }],
  ["incomeBuff", "BuildSpeedUpView", { prepare: boostIncome }],
  ["newGoalNode", "NewDiceView", { prepare: ({ player }) => (player.goal.index = diceGoal) }],
  ["coolGiftGate", "PaidCoolGiftView", { prepare: earn(series.coolGift) }],
  ["SpecialOfferGate", "PaidSpecialOfferView", { happens: earn(gifts.specialDiamond) }],
  ["BoostCompetitionGiftGate", "PaidBoostCompetitionGiftView", { happens: earn(series.boostCompetition) }],
  ["comeonGiftGate", "PaidComeonGiftView", { happens: earn(series.comeOnGift) }],
  ["supermarketGiftGate", "PaidSupermarketGiftView", { happens: earn(series.supermarket) }],
  ["vipWeekGate", "PaidVIPExperienceView", { happens: (visit) => visit.did("video", vip.week.videos) }],
];

/**
 * From an entry's `place` to the button that unfolds it. An entry with another place is tapped
 * directly.
 */
const groups: Record<string, string> = { menu: "main_btn_menu", activities: "main_btn_activity" };

it.each(entries)("%s opens %s", async (name, view, brings) => {
  const town = { view: "MainButton", title: name, wait: 1 } as const;
  // The town is first entered without the preparation, to prove that the entry is absent then.
  // Otherwise the row would also pass for an entry that shows regardless.
  if (brings) {
    await game.follow(town);
    expect(game.find(name)).toBeNull();
  }
  // Spreading an undefined `brings` adds nothing, so rows without one use the plain town.
  await game.follow({ ...town, ...brings });
  // An offer may pop up by itself first.
  await leave(game, "MainButton");
  // An entry without a place, or one that is not registered, looks up the empty key and gets no
  // group.
  const group = groups[mainEntries().find((entry) => entry.name === name)?.place ?? ""];
  // With place "menu", main_btn_menu is tapped first, unless the entry can be found already.
  if (group && !game.find(name)) await game.tap(group);
  // Without this, a view that was open before the tap would satisfy the wait below.
  expect(game.find(view)).toBeNull();
  await game.tap(name);
  await game.see(view);
  // A view can fail after it has appeared, so it runs for a second before the faults are read.
  await game.play(1);
  expect(game.faults).toEqual([]);
});

it("has tapped every entry", () => {
  // Other journeys tap these, on their channels and in a guild race.
  const elsewhere = ["invite2Gate", "act_popularize", "ttRecord", "main_btn_wx", "main_btn_fb", "raceNode"];
  const tapped = [...entries.map(([name]) => name), ...Object.values(groups), ...elsewhere];
  // A tapped name becomes an empty array and vanishes, so a failure prints the names that lack a
  // row.
  expect(mainEntries().flatMap(({ name }) => (tapped.includes(name) ? [] : name))).toEqual([]);
});
