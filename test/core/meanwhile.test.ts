/*
 * Checks that a view left open keeps up with changes made elsewhere: by others, by time, or by the
 * same player on a second device. Each table row names a way and a change; the shared test follows
 * the way, notes the view's texts, lets the change happen, and expects no outdated text and a
 * visible difference. One game serves the whole file, so player state and the list of faults carry
 * over from test to test.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import type { Path } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { GuildPosition } from "#guild/wireRules.ts";
import { headOf, personOf } from "../../server/core/directory.ts";
import { sendMail } from "../../server/core/mail.ts";
import { sendNews } from "../../server/core/news.ts";
import type { Visit } from "../../server/core/visit.ts";
import { askForPiece } from "../../server/guild/asks/asks.ts";
import { addBox } from "../../server/guild/boxes/boxes.ts";
import { guildOf, membership } from "../../server/guild/guilds.ts";
import { askFriendship } from "../../server/social/friends/requests.ts";
import { outdatedAfter, textsOf } from "../driver/leftOpen.ts";
import { leave, listWays, type Views } from "../driver/ways.ts";
import { Game } from "../driver.ts";

const files = import.meta.glob<Views>("../*/**/{views,*.views}.ts", { import: "views", eager: true });
const ways = Object.values(files).flatMap(listWays);

/** A townsperson who is no friend yet. */
const stranger = 10_000_007;

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop({ compareHoldings: false }));

/** As by somebody who plays for a day. */
const play = (visit: Visit) => {
  for (const deed of ["roll", "upgradeShop", "petFight", "merge", "feed", "video", "playMinute", "dailyTask"] as const)
    visit.did(deed, 200);
};

/** What others do, or time, by the view that is open meanwhile. */
const news: [way: string, happens: (visit: Visit) => unknown][] = [
  ["MailView", (visit) => sendMail(visit, { title: "mail1", content: "mail2" } as never)],
  ["NewsView", (visit) => sendNews(visit, { from: headOf(visit.player as never), content: "ui_main20" } as never)],
  ["DailyWelfareView (tasks)", play],
  ["RedFlowerView", play],
  ["PetSmashTaskView", play],
  ["AdServerView (preview)", (visit) => visit.did("video", 2)],
  ["GuildGiftBoxView", (visit) => addBox(visit, guildOf(visit)!, "race1")],
  [
    "GuildJigsawListView",
    (visit) => askForPiece(visit, guildOf(visit)!, personOf(visit.of(guildOf(visit)!.members.at(-1)!.uid)!), 3),
  ],
  ["FriendView (notifications)", (visit) => askFriendship(visit.of(stranger)!, visit)],
  [
    "GuildMembersVerifyView",
    (visit) => {
      guildOf(visit)!.applicants.push(stranger);
      visit.push("guild:verify", { memberDot: 1 });
    },
  ],
];

/** What the player does on another device. */
const deeds: [way: string, path: Path, params?: object][] = [
  ["CardView", "/card/upgrade", { id: 101 }],
  ["ChatView (world with emoji)", "/chat/send-word-msg", { msg: "hello" }],
  ["GuildMainView (hall)", "/guild/sign"],
  ["JigsawView (menu)", "/jigsaw/update-all"],
];

/**
 * Both tables become rows of title, event label and callback; the label only fills the test name,
 * as in "CardView is true again after /card/upgrade". The callbacks run inside the test, after
 * `beforeAll` has started the game.
 */
const cases = [
  ...news.map(([title, happens]) => [title, "others", () => game.onServer(happens)] as const),
  ...deeds.map(([title, path, params]) => [title, path, () => game.device().send(path, params as never)] as const),
];

it.each(cases)("%s is true again after %s", async (title, _event, meanwhile) => {
  // The title is the only link between the tables and the ways, so it must match exactly, brackets
  // included.
  const way = ways.find((one) => one.title === title)!;
  try {
    await game.follow(way);
    const before = textsOf(way);
    expect(await outdatedAfter(game, way, { meanwhile })).toEqual({});
    // Without this, a change that never reached the view would pass too. If `textsOf` gives
    // nothing both times, both sides are undefined and the check fails.
    expect(textsOf(way)?.join()).not.toBe(before?.join());
  } finally {
    await leave(game, way.view);
  }
  // `splice(0)` empties the list as it reads it, so these faults are not counted against the next
  // case.
  expect(game.faults.splice(0)).toEqual([]);
});

it("hears what the player has spent on another device, and that they have left their guild there", async () => {
  const device = game.device();
  await device.send("/shop/buy-diamond-item", { id: 101, buyCnt: 1 } as never);
  await game.until(() => LoginData.diamond === game.onServer(({ player }) => player.bag.diamond));
  await game.goto("guild");
  // Set on the server's own record before the request, so that an ordinary member quits, whatever
  // rank the veteran held.
  game.onServer((visit) => (membership(visit).member.position = GuildPosition.member));
  await device.send("/guild/quit", {});
  await game.until(() => !UIView._ins.isShow(ViewType.GuildMainView));
});

it("leaves two devices of a player in peace while nobody touches them", async () => {
  // Requests still under way can go out before the count is taken. No device is made here; the
  // tests above call `game.device()`.
  await game.play(5);
  const reads = () => game.sent("/player/re-enter").length;
  const before = reads();
  await game.play(60);
  expect(reads()).toBe(before);
});
