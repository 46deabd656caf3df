/*
 * Tests what members of a guild do for and beside each other: signing, the shop's draw, gift
 * boxes, tasks, and giving fruit and puzzle pieces. The player taps in the game while a second
 * member, `fellow`, sends requests, and the client must show their effect without being reopened.
 * The tests share both players and run in order, so coins, pieces and open requests carry over.
 * Several check that a double tap, a refusal, a damaged or lost reply or a closed view neither
 * repeats an action nor blocks the screen.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { ViewType } from "#core/tables/ViewType.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { heldCount } from "#games/jigsaw/JigsawProxy.ts";
import { fruitsHeld } from "#guild/asks/requests.ts";
import { guildGiftBoxData } from "#guild/boxes/record.ts";
import { guild } from "#guild/guild.ts";
import { guildTaskData } from "#guild/tasks/record.ts";
import { signing } from "../../server/guild/hall/tables.ts";
import { taskKinds } from "../../server/guild/tasks/tables.ts";
import { Game } from "../driver.ts";

const game = new Game();
let fellow: ReturnType<Game["addPlayer"]>;

beforeAll(async () => {
  // Two pieces of kind 1, so one can be given away later, and just enough coins for one draw at
  // 5000.
  await game.start("1001", "veteran", ({ player }) => Object.assign(player.bag, { jigsaw1: 2, guildCoin: 5000 }));
  fellow = game.addPlayer(1002);
  // The fellow brings a piece of kind 4 in two of the later tests, so two are needed.
  game.onServer((visit) => (visit.of(1002)!.player.bag.jigsaw4 = 2));
  await game.goto("guild");
});
afterAll(() => game.stop());

/**
 * Picks the row by its place on the screen, the one with the smallest `y`, because the order in
 * which rows are found need not be the order of the chat.
 */
const lastAsk = () => game.findAll("Chat/GuildAskRow").sort((a, b) => a.worldBox.y - b.worldBox.y)[0]!;

it("shows at once what another member's signature adds to the activity", async () => {
  const { exp } = guild.guildData;
  await fellow.send("/guild/sign", {});
  await game.until(() => guild.guildData.exp === exp + signing.exp);
  expect(game.text("GuildMainView/Activity")).toContain(String(exp + signing.exp));
});

it("draws in the shop, which cannot be closed during the run", async () => {
  await game.tapInTurn("Hall/BtnShop");
  expect(game.text("GuildShopView/BtnStart")).toBe("5000");
  // The tap on the close button falls into the run and must have no effect, so the reward still
  // appears.
  await game.tapInTurn("BtnStart", "GuildShopView/BtnClose");
  await game.see("ComReward");
  await game.play(2);
  await game.tapAt({ x: 375, y: 60 });
  await game.until(() => !game.find("ComReward"));
  expect([game.text("GuildShopView/Coins"), game.text("GuildShopView/Counter")]).toEqual(["0", "1/4"]);
  // The coins are down to 0, so this tap may not send a second request.
  await game.tapInTurn("BtnStart");
  expect(game.sent("/guild/shop-roll-new")).toHaveLength(1);
  await game.tapInTurn("GuildShopView/BtnClose");
});

it("claims the star's box once", async () => {
  await game.tapInTurn("Hall/BtnStars");
  await game.tap(await game.row("GuildStarRewardView", 0, "BtnClaim"));
  await game.takeRewards();
  expect(game.text("GuildStarRewardView")).toContain("已领取");
  expect(guild.guildData.guildDot.star).toBe(0);
  await game.tapInTurn("GuildStarRewardView/BtnClose");
});

it("closes the shop after a failed draw", async () => {
  game.failNext("/guild/shop-roll-new", "refused");
  await game.tapInTurn("Hall/BtnShop", "BtnStart", "GuildShopView/BtnClose");
  // Two requests in the game so far: the draw of the earlier test and this refused one. The run
  // must end in spite of the refusal, or the shop could not be closed.
  expect([game.sent("/guild/shop-roll-new").length, game.find("GuildShopView")]).toEqual([2, null]);
});

it("shows the prize, and lets the player leave, when a damaged reply has broken off the draw", async () => {
  game.onServer(({ player }) => (player.bag.guildCoin = guild.guildData.guildCoin + 5000));
  await game.tapInTurn("Hall/BtnShop");
  // Renames a key of the reply, so the server has made the draw but the client fails while reading
  // the result.
  game.network.changeReply = (text) => text.replace('"guildShop"', '"lost"');
  await game.tapInTurn("BtnStart");
  // Put back at once, so that later replies arrive whole.
  game.network.changeReply = (text) => text;
  // Takes the expected fault out of the list while counting it, so that it does not remain there.
  expect(game.faults.splice(0)).toHaveLength(1);
  await game.closeRewards("ComReward");
  await game.tapInTurn("GuildShopView/BtnClose");
  expect(game.find("GuildShopView")).toBeNull();
});

it("ends a draw when the shop is hidden during the run", async () => {
  await game.tapInTurn("Hall/BtnShop", "BtnStart");
  // Hides the view directly, since its close button does nothing during the run.
  UIView._ins.hideView(ViewType.GuildShopView);
  await game.see("ComReward");
  await game.play(2);
  await game.tapAt({ x: 375, y: 60 });
  await game.until(() => !game.find("ComReward"));
  await game.tapInTurn("Hall/BtnShop", "GuildShopView/BtnClose");
  expect(game.find("GuildShopView")).toBeNull();
});

it("turns one card of a box, sees another member turn theirs, and claims the other boxes", async () => {
  const { id } = (await fellow.send("/guild/gift-box", {})).list[0]!;
  await game.tapInTurn("Hall/BtnGiftBox", `GuildGiftBoxView/Box${id}`);
  await fellow.send("/guild/gift-box-get", { id, idx: 2 });
  await game.see("Card2/Info");
  // Card 2 already belongs to the fellow, so the tap on it does nothing and card 1 is the
  // player's.
  await game.tapInTurn("Card2", "Card1");
  await game.takeRewards();
  await game.tapInTurn("Card4", "GuildGiftBoxOpenView/BtnClose");
  // One request, though two members have turned a card and the player tapped three: the fellow's
  // own requests are not counted, and the taps on cards 2 and 4 sent none.
  expect([game.sent("/guild/gift-box-get").length, game.find(`Box${id}/Clock`)]).toEqual([1, null]);
  await game.tapInTurn("BtnAll");
  await game.takeRewards();
  expect([game.find("GuildGiftBoxView/Clock"), guild.guildData.guildDot.gift]).toEqual([null, 0]);
  await game.tapInTurn("GuildGiftBoxView/BtnClose");
});

it("gives up one task, finishes another and wins the first box", async () => {
  await game.tapInTurn("GuildMainView/Toggle4", "BtnRefresh", "BtnTask", "BtnGiveUp", "BtnTask");
  // The spy still lets the message appear and records its text.
  const told = vi.spyOn(TipDefeat, "show");
  await game.tapGrey("BtnTask");
  expect(told.mock.calls).toEqual([["任务还没有完成"]]);
  const { desc, need } = guildTaskData.value!.task!;
  // Finds the deed by the task's text, as the task is drawn by chance. Two more than needed shows
  // that the progress is not capped: a need of 3 would read "5/3".
  game.onServer((visit) => visit.did(taskKinds.find((kind) => kind.desc === desc)!.deed, need + 2));
  // The open page follows, as a friend may finish the task by taking a gift.
  await game.until(() => game.text("TaskCard/Progress") === `${need + 2}/${need}`);
  expect([guild.guildData.guildDot.task, game.find("BtnGiveUp")]).toEqual([1, null]);
  await game.tapInTurn("BtnTask");
  await game.takeRewards();
  await game.see("RoleBubble");
  expect(game.text("TaskBox")).toContain("精品礼盒");
  await game.tapInTurn("BtnContribute");
  expect(game.text("GuildTaskContributeView/Count")).toBe("4/14");
  await game.tapInTurn("GuildTaskContributeView/BtnClose");
});

it("gives fruit from the chat and a piece from the help list", async () => {
  await game.tapInTurn("GuildMainView/Toggle1");
  // Waits for a row to exist before looking for the last one, then searches for the button inside
  // that row alone.
  await game.tap(game.find("BtnAnswer", await game.see("Chat/GuildAskRow").then(lastAsk))!);
  await game.until(() => game.text(lastAsk()).includes("已装箱"));
  await fellow.send("/guild/ask-jigsaw", { id: 1, type: "jigsaw" });
  await game.tapInTurn("BtnHelpList");
  // A double tap gives only one, though the next request moves up.
  await game.tapTwice(await game.row("GuildJigsawListView", 0, "BtnGive"));
  await game.tapInTurn("GuildJigsawListView/BtnClose");
  // One of the two pieces of kind 1 is gone. Had both taps counted, none would be left.
  expect([fruitsHeld(2), heldCount(1)]).toEqual([17, 1]);
  expect(game.text("Chat")).toContain("已赠送");
});

it("cancels a request in the chat, and collects the piece that another brings", async () => {
  const before = heldCount(4);
  const ask = async () => {
    await game.tapInTurn("Chat/BtnAsk", "Piece4");
    // A double tap asks too.
    await game.tapTwice("Slot0/BtnSlot");
    await game.tapInTurn("GuildJigsawAskView/BtnClose");
  };
  // The first request is cancelled and a second made, which shows that cancelling frees the slot.
  await ask();
  await game.tap(game.find("BtnAnswer", lastAsk())!);
  await game.until(() => game.text(lastAsk()).includes("已取消"));
  await ask();
  // `fid` is the player who asked, and `id` the request that now sits in the first slot.
  await fellow.send("/guild/help", { fid: 1001, id: guild.guildData.slotList[0]!.id });
  await game.until(() => game.text(lastAsk()).includes("领取"));
  // The same button that made the request now collects the piece.
  await game.tapInTurn("Chat/BtnAsk", "Slot0/BtnSlot");
  await game.takeRewards();
  await game.tapInTurn("GuildJigsawAskView/BtnClose");
  expect(heldCount(4)).toBe(before + 1);
  expect(game.text(lastAsk())).toContain("已领取");
});

it("learns of a gift that came while the chat was hidden", async () => {
  await game.tapInTurn(
    "Chat/BtnAsk",
    "Piece4",
    "Slot0/BtnSlot",
    "GuildJigsawAskView/BtnClose",
    "GuildMainView/Toggle0",
  );
  // Sent while another tab is open, so the chat is not there to take the news and must catch up
  // when it is shown again.
  await fellow.send("/guild/help", { fid: 1001, id: guild.guildData.slotList[0]!.id });
  await game.play(0.5);
  await game.tapInTurn("GuildMainView/Toggle1", "Chat/BtnAsk");
  expect(game.text("Slot0/BtnSlot")).toBe("领取");
  await game.tapInTurn("GuildJigsawAskView/BtnClose");
});

// Collects the piece that the test above has left in the slot.
it("shows a piece as collected in the chat although the reply was lost", async () => {
  const before = heldCount(4);
  // The server hands the piece over, but its answer never arrives. The client has to find out from
  // a new reading, which may take longer than usual, hence the longer wait.
  game.failNext("/guild/ask-got-jigsaw", "lost");
  await game.tap(game.find("BtnAnswer", lastAsk())!);
  await game.until(() => game.text(lastAsk()).includes("已领取"), 40);
  expect(heldCount(4)).toBe(before + 1);
});

it("reads the boxes again when one expires", async () => {
  game.onServer((visit) => visit.did("unlockIsland"));
  await game.tapInTurn("GuildMainView/Toggle0", "Hall/BtnGiftBox");
  // Counted after the view has opened, so that the one further reading comes from the expiry.
  const before = game.sent("/guild/gift-box").length;
  const { id } = guildGiftBoxData.value!.list[0]!;
  // A box lasts no longer than a day, and the five seconds carry the clock past its end.
  await game.skip({ hours: 24, seconds: 5 });
  await game.until(() => guildGiftBoxData.value!.list.every((box) => box.id !== id));
  expect(game.sent("/guild/gift-box")).toHaveLength(before + 1);
});

it("offers the new day's task on a tab that stays open over midnight", async () => {
  await game.tapInTurn("GuildGiftBoxView/BtnClose", "GuildMainView/Toggle4", "BtnTask");
  await game.see("BtnGiveUp");
  // Fourteen hours lead past midnight while the tab stays open. The running task must then give
  // way to the new day's offer, which has the refresh button.
  await game.skip({ hours: 14 });
  await game.see("BtnRefresh");
});
