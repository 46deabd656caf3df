/*
 * Checks which dots, entries and locks the main screen derives from a login reply, and that its
 * entries have texts. The real features are registered once, and before each test the quiet reply
 * resets the shared login data. A test then deals only the fields that differ. Those it leaves out
 * keep their values, so the steps of a longer test build on one another.
 */
import { beforeEach, expect, it } from "vitest";
import type { IslandBuild, LoginReply } from "#core/data/wire.ts";
import type { MainEntry } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { addFeatures, isDotLit, mainEntries, services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { FileCtl } from "#core/utils/FileCtl.ts";
import { clock } from "#engine";
import { isEntryLocked, shownEntries } from "#hud/mainButton/shownEntries.ts";
import { bareIsland } from "#town/model/bareIsland.ts";
import { features } from "./features.ts";

addFeatures(features);
// The first guide hides most of the main screen.
services.isGuideEnd = () => true;

/**
 * All slots hold the same finished building, which is enough as long as only their number matters:
 * a change to one would show in all.
 */
const shops = (count: number) => ({ islandBuilds: Array<IslandBuild>(count).fill({ finish: true } as IslandBuild) });
/**
 * Replaces the whole island, so the number of shops and the island's index are always dealt
 * together.
 */
const withShops = (count: number, islandIdx = 1) => ({ island: { ...bareIsland, islandIdx, ...shops(count) } });
/**
 * The list is complete, not an addition: whatever is not named here is locked again.
 */
const unlock = (...unlocked: string[]) => ({ systemUnlock: { unlocked, running: [] } });

/** Nothing has happened, and everything is open. */
const quiet: Partial<LoginReply> = {
  ...withShops(3),
  ...unlock("pet", "guild", "slingshot", "jigsaw", "grabParking", "battlePass"),
  prestige: 50,
  mainSystemUnlock: { pet: 40 },
  loginDot: Array(9).fill(0),
  rankDotNew: [0, 0],
  petDot: [0, 0],
  exploreActivity: {},
  activity: {},
  friend: { donateDot: 0, requestDot: 0 },
  guild: { ...LoginData.guild, guildEnterDot: 0 },
  race: { ...LoginData.race, raceDot: [0, 0, 0] },
  dailyTaskDot: 0,
  battlePassDot: 0,
  noticeDot: 0,
  msgDot: 0,
  mailDot: 0,
  cardDot: 0,
  mergeDot: 0,
};
// The quiet reply names every field that the tests below change; a field missing there would leak
// from one test into the next.
beforeEach(() => {
  DataProxy.dealLoginData(quiet);
  // The hub's start button stores the same key when it is tapped, so each test begins as if that
  // had just happened.
  FileCtl.setUserValue("selectWayBtn", clock.now);
});

/**
 * Gathered from the features themselves, so a new badge takes part in every case below and must
 * stay dark where it is not named.
 */
const badges = [...new Set(features.flatMap(({ dots = {} }) => Object.keys(dots)))];
/**
 * Turns positions into the flags of the reply: 6 and 7 give 0, 0, 0, 0, 0, 0, 1, 1, 0.
 */
const lightAt = (...indexes: number[]) => ({
  loginDot: Array.from({ length: 9 }, (_, i) => Number(indexes.includes(i))),
});
/**
 * A running row without a dot, which each case adds.
 */
const way = { sortId: 1, beginRemain: 0, endRemain: 9, title: "" };

// Each case has its name, its changes to the quiet reply and the lit badges in alphabetical order.
// The hub's badge follows its rows: dice counts by its own dot, but jigsaw by the main screen's
// badge, so a dot of 1 in its row alone lights nothing.
it.each<[string, Partial<LoginReply>, string]>([
  ["nothing", {}, ""],
  ["the daily sign-in", lightAt(4), "daily dailySign"],
  ["mail", { mailDot: 1 }, "mail menu"],
  ["a better place", { rankDotNew: [0, 3] }, "menu rank"],
  ["a friend", { friend: { donateDot: 0, requestDot: 1 } }, "friend friendRequest menu"],
  ["a race in the guild", { race: { ...LoginData.race, raceDot: [0, 0, 1] } }, "guild raceEntry raceTask"],
  ["a party that is back", { petDot: [0, 1] }, "pet petTrips"],
  ["a staff card", lightAt(3), "card"],
  ["the slingshot and the jigsaw", lightAt(6, 7), "jigsaw slingshot"],
  ["a jigsaw that is locked", { ...lightAt(7), ...unlock("slingshot") }, ""],
  ["full dice in the merge game", { mergeDot: 2 }, ""],
  ["a way that tells it itself", { exploreActivity: { dice: { ...way, dot: 1 } } }, "explore"],
  ["a way whose old dot has gone out", { exploreActivity: { jigsaw: { ...way, dot: 1 } } }, ""],
  [
    "the jigsaw, which is on the way",
    { ...lightAt(7), exploreActivity: { jigsaw: { ...way, dot: 0 } } },
    "explore jigsaw",
  ],
])("lights the dots for %s", (_what, changes, lit) => {
  DataProxy.dealLoginData(changes);
  expect(badges.filter(isDotLit).sort().join(" ")).toBe(lit);
});

it("gives room only to usable entries, and shows a lock for locked ones", () => {
  const shown = (place: MainEntry["place"]) => shownEntries(place).map(({ name }) => name);
  // Reads all entries of the place, since the shown ones leave the locked ones out.
  const locked = () =>
    mainEntries("bottomLeft")
      .filter(isEntryLocked)
      .map(({ name }) => name);
  const closed = ["menu_btn_merge"];
  expect([shown("bottomLeft"), locked()]).toEqual([["main_btn_daily", "menu_btn_pet", "menu_btn_guild"], closed]);
  // Without its unlock the pet entry moves from the shown to the locked ones, and with two shops
  // on the first island the daily entry goes.
  DataProxy.dealLoginData({ ...unlock("guild"), ...withShops(2) });
  expect([shown("bottomLeft"), locked()]).toEqual([["menu_btn_guild"], ["menu_btn_pet", ...closed]]);
  // On the second island a single shop is enough for the daily entry, and the guild is still
  // unlocked from the step before.
  DataProxy.dealLoginData(withShops(1, 2));
  expect(shown("bottomLeft")).toEqual(["main_btn_daily", "menu_btn_guild"]);

  // The activities wait for the first timed game, and each is listed only while it runs.
  DataProxy.dealLoginData(unlock("guild"));
  expect(shown("right")).not.toContain("main_btn_activity");
  DataProxy.dealLoginData(unlock("grabParking"));
  expect(shown("activities")).not.toContain("act_parking");
  // Unlocked, but still one second from its beginning, so not listed yet.
  const park = { beginRemain: 1, endRemain: 9, carBackRemain: -1, dot: 0 } as const;
  DataProxy.dealLoginData({ activity: { park } });
  expect(shown("activities")).not.toContain("act_parking");
  DataProxy.dealLoginData({ activity: { park: { ...park, beginRemain: 0 } } });
  expect(shown("right")).toContain("main_btn_activity");
  expect(shown("activities")).toContain("act_parking");
});

// A text that begins with the language's code is taken for a missing one. Entries that have no
// text field are skipped.
it("has a text for every entry", async () => {
  await i18n.load("zh");
  const places = ["left", "right", "bottomLeft", "bottomRight", "menu", "activities"] as const;
  const texts = places.flatMap(mainEntries).flatMap((entry) => ("text" in entry ? i18n.t(entry.text) : []));
  expect(texts.filter((text) => text.startsWith("zh."))).toEqual([]);
});
