/*
 * Plays the guild boss from the first announcement to expulsion from the guild, and compares the
 * screen with the server after most actions. The tests share one game and run in order, so each
 * starts from the tab and the boss that the one before has left. `reopen` is the usual way to set
 * up a case: it changes the server while the tab is closed. `startAndStop` then makes a roll,
 * `rollEnd` waits for it, and `expectServerState` compares the two sides.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { isCovered } from "#core/kit/locks/coverTouches.tsx";
import { Skeleton, stopTweens } from "#engine";
import { guildOctopusData } from "#guild/boss/record.ts";
import { BossScene } from "#guild/boss/scene/BossScene.tsx";
import { OctopusEventType as Item } from "#guild/boss/wireKinds.ts";
import { guild } from "#guild/guild.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import type { Visit } from "../../server/core/visit.ts";
import { bossOf } from "../../server/guild/boss/boss.ts";
import { membership } from "../../server/guild/guilds.ts";
import { leave } from "../../server/guild/membership.ts";
import { Game } from "../driver.ts";
import { fillRing, startAndStop } from "./boss.views.ts";

const game = new Game();
// Makes the first visit count as unseen, which the announcement in the first test needs.
beforeAll(() => game.start("1001", "veteran", ({ player }) => (player.bossFight.hasSeenBoss = false)));
afterAll(() => game.stop());

const run = "/guild/octopus/run";
const ownBoss = (visit: Visit) => bossOf(visit, membership(visit).guild);
/**
 * Looked up at each call and not kept, because `reopen` leaves the tab and comes back to it.
 */
const scene = () => game.find("Boss/Scene")!.getComponent(BossScene)!;
const animationOf = (name: string) => game.find(`Boss/${name}`)!.getComponent(Skeleton)!.animation;
/**
 * The start button's return marks the end of a roll.
 */
const rollEnd = () => game.until(() => game.find("Boss/BtnStart"), 15, "the end of the roll");

/** Leaves the tab, changes the server's state, and comes back. */
async function reopen(change: (visit: Visit) => void) {
  await game.tap("Tabs/Toggle0");
  await game.play(0.5);
  game.onServer(change);
  await game.tap("Tabs/Toggle2");
  await game.play(0.6);
}

/**
 * Reads the screen and the server independently, after half a second for the display to settle.
 * Grid names count from 1 and the ring from 0, so `ring[5]` belongs to `grid_6`. A cell whose kind
 * is 0 must hold no item, any other exactly one.
 */
async function expectServerState() {
  await game.play(0.5);
  const { hurt, totalBlood } = game.onServer(ownBoss);
  const { bossFight, bag } = game.onServer(({ player }) => player);
  expect(game.text("Boss/ProgressLabel")).toBe(`${hurt}/${totalBlood}`);
  expect(game.text("Boss/CannonLabel")).toBe(`${bossFight.charge}/12`);
  expect(game.text("Boss/SpiritLabel")).toBe(String(bag.guildOctopusSpirit));
  expect(scene().walker.cell).toBe(bossFight.cell);
  const items = bossFight.ring.map((_, index) => game.findAll(`Boss/grid_${index + 1}/GuildOctopusDropItem`).length);
  expect(items).toEqual(bossFight.ring.map((kind) => (kind ? 1 : 0)));
}

it("announces the boss once, and explains an item", async () => {
  await game.goto("guildMonster");
  await game.see("GuildOctopusOpenView");
  await game.play(2.5);
  // The announcement has to close by itself, without a tap.
  expect(game.find("GuildOctopusOpenView")).toBeNull();
  await game.tap("Boss/grid_6/GuildOctopusDropItem");
  await game.play(0.3);
  expect(game.text("OctopusDropTip/Des")).toBe("每回合对章鱼造成45点伤害，持续3回合");
  expect(game.find("OctopusDropTip/Broad")!.worldBox.x).toBeCloseTo(50);
  await reopen(() => {});
  expect(game.find("GuildOctopusOpenView")).toBeNull();
});

it("sends the segment right of a separator, and the same one again after a refusal", async () => {
  // Starts late on the ring, so the roll also proves the wrap: from cell 22 the walker must come
  // to cell 3.
  await reopen(({ player }) => (player.bossFight.cell = 22));
  await game.tap("Boss/BtnStart");
  await game.play(0.8);
  const pointer = game.find("RollBroad/Point")!;
  // Without this the running tween would move the pointer away from the position set next.
  stopTweens(pointer);
  pointer.x = game.find("RollBroad/LineLayout")!.children[2]!.x - 1;
  game.failNext(run, "refused");
  await game.tap("Boss/BtnStop");
  await game.play(1.5);
  // The pointer is not set again, so the second request must repeat the id of the refused one: "4"
  // twice.
  await game.tap("Boss/BtnStop");
  await rollEnd();
  expect(game.sent(run).map(({ id }) => id)).toEqual(["4", "4"]);
  expect(scene().walker.cell).toBe(3);
  await expectServerState();
});

it("shows what a roll has done whose reply was lost", async () => {
  // Remembered before the roll, because with the reply lost the walker's move is the sign that the
  // client has learnt the result.
  const { cell } = scene().walker;
  game.failNext(run, "lost");
  await startAndStop(game);
  await game.until(() => scene().walker.cell !== cell && game.find("Boss/BtnStart"));
  await expectServerState();
});

// The rows depend on their order. The time bomb shows 3 after its own row, the Spirit roll brings
// it to 2, and two rolls later, in the Bomb row, its buff must be gone. Moving or running a row
// alone would break these numbers.
it.each([
  [Item.DoublePotion, () => expect(animationOf("Cannon")).toBe("cannon2_2")],
  [Item.FireBomb, () => expect(game.find("Boss/FireBuff")).toBeTruthy()],
  [Item.TimeBomb, () => expect(game.text("Boss/TimeBuffRemain")).toBe("3")],
  [Item.Spirit, () => expect(game.text("Boss/TimeBuffRemain")).toBe("2")],
  [Item.Hammer, () => expect(Object.values(guildOctopusData.events).filter(({ lvl }) => lvl === 2)).toHaveLength(1)],
  [Item.Bomb, () => expect(game.find("Boss/TimeBuff")).toBeNull()],
])("lands on %s", async (kind, check) => {
  await reopen((visit) => {
    // With one kind on every cell, the result does not depend on where the pointer stops.
    fillRing(visit, kind);
    // Only the Bomb row starts one short of the 12 that the cannon's label shows.
    visit.player.bossFight.charge = kind === Item.Bomb ? 11 : 0;
  });
  await startAndStop(game);
  // The upgrade view comes up during the roll, so it is awaited before the roll's end.
  if (kind === Item.Hammer) await game.until(() => game.find("GuildOctopusUpgradeView/NextLevelLabel"), 15);
  await rollEnd();
  check();
  await expectServerState();
});

it("offers more energy when it has run out, and claims a watched advert again after a failure", async () => {
  // With no spirit left, the start button has to open the offer instead of the roll bar.
  await reopen(({ player }) => (player.bag.guildOctopusSpirit = 0));
  await game.tap("Boss/BtnStart");
  await game.see("GuildOctopusFreeEnergy");
  const coins = guild.guildData.guildCoin;
  game.failNext("/guild/octopus/got-task-rewards", "refused");
  await game.tap("vdeoBtn");
  // The first claim goes out only after the advert, hence the long limit. It is refused, so the
  // spirit is still 0 when the loop begins.
  await game.until(() => game.sent("/guild/octopus/got-task-rewards").length === 1, 40);
  // The first button claims the advert already watched. Each offer adds 2, so the label must read
  // 2, 4 and 6.
  for (const [index, button] of ["vdeoBtn", "exchangeBtn", "getBtn"].entries()) {
    await game.tap(`GuildOctopusFreeEnergy/${button}`);
    await game.until(() => game.text("Boss/SpiritLabel") === String(2 + 2 * index), 1);
    await game.play(1.5);
    await game.tapAt({ x: 375, y: 60 });
    await game.play(2);
  }
  // Of the three offers just the exchange costs coins, 200 in all, and with everything taken the
  // dot is off.
  expect(guild.guildData).toMatchObject({ guildCoin: coins - 200, guildOctopusDot: 0 });
  await game.tap("GuildOctopusFreeEnergy/BtnClose");
  // Spending energy on the server makes a reward ready, and the dot must come back without any
  // tap.
  game.onServer((visit) => visit.did("spend:energy", 200));
  await game.until(() => guild.guildData.guildOctopusDot === 1);
});

it("shows another member's attacks in turn, and ranks them", async () => {
  const other = game.addPlayer(1002);
  // Fills the other player's ring, not the own one, so both of their rolls are bomb attacks.
  game.onServer((visit) => fillRing(visit.of(1002)!, Item.Bomb));
  await reopen(() => {});
  // Two attacks in quick succession: they have to be shown one after the other and leave no figure
  // behind.
  await other.send(run, { id: 2 });
  await other.send(run, { id: 2 });
  await game.see("Boss/OtherPerson");
  await game.play(3.5);
  expect(game.find("Boss/OtherPerson")).toBeNull();
  await expectServerState();

  await game.tap("Boss/BtnRank");
  await game.see("GuildOctopusRankView");
  await game.play(1);
  await game.tap(game.findAll("GuildOctopusRankView/Tab")[1]!);
  await game.play(1.2);
  expect(game.findAll("GuildOctopusRankView/RankList")).toHaveLength(1);
  expect(game.findAll("GuildOctopusRankView/RankRow").length).toBeGreaterThan(2);
  await game.tap("GuildOctopusRankView/BtnClose");
});

it("closes the roll bar when the boss falls while it slides in", async () => {
  await reopen(({ player }) => (player.bag.guildOctopusSpirit = 3));
  await game.tap("Boss/BtnStart");
  // Changes the client's record alone, right after the tap, so the boss falls while the bar is
  // still moving.
  guildOctopusData.hurt = guildOctopusData.totalBlood;
  await game.play(1.2);
  // A cover left over the screen would block every later touch, so its absence is checked along
  // with the bar's.
  expect([game.find("Boss/RollBroad"), isCovered()]).toEqual([null, false]);
});

it("defeats the boss, and meets the next one on a tab that stays open over midnight", async () => {
  await reopen((visit) => {
    fillRing(visit, Item.Bomb);
    // Leaves one point of blood, so any bomb defeats the boss.
    ownBoss(visit).hurt = ownBoss(visit).totalBlood - 1;
  });
  await startAndStop(game);
  await game.until(() => game.find("Boss/OctopusEndTip"), 15);
  expect(animationOf("Octopus")).toBe("animation5");
  expect(game.text("Boss/BtnStop/Words")).toBe("明日再来");

  await game.tap("Boss/SpiritNode");
  await game.see("GuildOctopusFreeEnergy/gotBtn");
  // Crosses midnight with both the tab and the energy dialog open; the claimed mark in the dialog
  // must vanish with the new day.
  await game.skip({ hours: 14 });
  await game.play(2);
  expect(game.find("GuildOctopusFreeEnergy/gotBtn")).toBeNull();
  await game.tap("GuildOctopusFreeEnergy/BtnClose");
  expect(game.text("Boss/RemainLabel")).toMatch(/^00:2\d:\d\d$/);
  // While the next boss is still on its way, neither button may be offered.
  expect([game.find("Boss/BtnStart"), game.find("Boss/BtnStop")]).toEqual([null, null]);
  await game.skip({ minutes: 30 });
  await game.see("GuildOctopusOpenView");
  await game.play(2.5);
  await expectServerState();

  await game.tap("Boss/BtnStart");
  // Crosses the next midnight with the roll bar open, which must close although nobody has stopped
  // the roll.
  await game.skip({ hours: 23.5 });
  await game.play(2);
  expect([game.find("Boss/RollBroad"), game.find("Boss/BtnStop")]).toEqual([null, null]);
  await game.skip({ minutes: 30 });
  await game.see("GuildOctopusOpenView");
  await game.play(2.5);
});

it("leaves nothing behind when the player is expelled while the bar slides in", async () => {
  await game.tap("Boss/BtnStart");
  game.onServer((visit) => {
    const { guild, member } = membership(visit);
    // Hands the player's position to the first member before leaving, so the guild keeps someone
    // in it. `guild` here is the server's guild and hides the imported client one.
    guild.members[0]!.position = member.position;
    leave(visit, ChatType.ChatGuildMsgFire);
  });
  await game.play(1);
  expect(game.find("GuildMainView")).toBeNull();
  // The bar's touch cover must go too, although the view it belonged to has been closed from
  // outside.
  expect(isCovered()).toBe(false);
});
