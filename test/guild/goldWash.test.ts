/*
 * Plays the gold wash map from the first visit to the end of its day: digging, capturing,
 * defending, inviting and losing blocks. All tests but the last table share one game and run in
 * order, and several rely on a dialog or a resting team left by the one before. Taps go through
 * the real screen, while `refreshGuildData`, `rereadState` and dispatched events stand in for news
 * from the server. Digs and captures cover the map with a mask, and `untilUncovered` is how the
 * tests wait for its end.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { rereadState } from "#core/data/intake.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { cutPercent } from "#guild/goldWash/blocks.ts";
import { focusBlock } from "#guild/goldWash/enter.ts";
import { goldWashState, refreshGuildData } from "#guild/goldWash/GuildGoldWashCtl.ts";
import { ownGroup } from "../../server/guild/goldWash/groups.ts";
import { blockOf } from "../../server/guild/goldWash/territory.ts";
import { Game } from "../driver.ts";
import { arrangeMap, blocks, raid } from "./goldWashMap.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran", arrangeMap));
afterAll(() => game.stop());

const map = "GuildGoldWashView";
const block = (name: keyof typeof blocks) => `${map}/Block${blocks[name]}`;
/**
 * Read anew at each call. The first of the three counts is the shovels.
 */
const supplies = () => goldWashState().guildGoldWashProp;

/** Waits for the end of a dig or a capture, and closes the find's pop-up on the way. */
async function untilUncovered() {
  await game.until(() => game.find(`${map}/Mask`));
  await game.until(() => !game.find(`${map}/Mask`) || game.find("GuildGoldWashShovelRewardView"));
  if (game.find("GuildGoldWashShovelRewardView")) await game.tapInTurn("GuildGoldWashShovelRewardView/BtnClose");
  await game.until(() => !game.find(`${map}/Mask`));
}

it("enters from the competitions tab, and tells the story on the first visit", async () => {
  // Puts the guide back to its start, so the story plays; finishing it must move the step to 1.
  services.setGuideStep?.(GuideEventType.GuideGuildGoldWash, 0);
  await game.goto("guild");
  await game.tapInTurn("GuildMainView/Toggle3", "GoldWash/BtnEnter");
  for (const button of ["BtnNext", "BtnNext", "BtnFinish"]) {
    await game.play(2.5);
    await game.tapInTurn(button);
  }
  expect(services.getGuideStep?.(GuideEventType.GuideGuildGoldWash)).toBe(1);
  // A drag that starts on one block and ends on another must move the map without opening a
  // block's dialog.
  await game.drag(block("middle"), block("own"));
  await game.play(1);
  expect(game.find("GuildGoldWashInfoView")).toBeFalsy();
  // Enters a second time, now without the story, and leaves the map open for the tests that
  // follow.
  await game.tapInTurn(`${map}/BtnClose`, "GoldWash/BtnEnter");
});

it("digs with one shovel however often it is tapped, and buys the slot's wait off", async () => {
  const [shovels] = supplies();
  const points = goldWashState().scoreRewardsBase.progress[2];
  await game.tapInTurn(block("own"));
  // The first dig is refused, so the slot's button must come back and be usable again.
  game.failNext("/guild-gold-wash/wash", "refused");
  await game.tapInTurn("Slot0/BtnDig");
  // The place is taken beforehand, because the button may be gone by the second tap.
  const place = game.find("Slot0/BtnDig")!.toWorld();
  await game.tapAt(place);
  await game.tapAt(place);
  await untilUncovered();
  // One refused request and one for the double tap make two. Just the successful one costs a
  // shovel.
  expect(game.sent("/guild-gold-wash/wash")).toHaveLength(2);
  expect(game.text("GuildGoldWashTop/goldWashShovelCount")).toBe(String(shovels - 1));
  expect(goldWashState().scoreRewardsBase.progress[2]).toBeGreaterThan(points);

  const { diamond } = LoginData;
  await game.tapInTurn(block("own"));
  // The price is read from the screen, so the test holds for whatever wait is left.
  const price = Number(game.text("Slot0/Price"));
  await game.tapInTurn("Slot0/BtnSpeedUp");
  expect(LoginData.diamond).toBe(diamond - price);
  expect(game.find("Slot0/BtnDig")).toBeTruthy();
});

it("brings the block's dialog back after a dig that is cut short", async () => {
  // Needs the own block's dialog, which the test before leaves open with its slot ready.
  await game.tap("Slot0/BtnDig");
  await game.until(() => game.find(`${map}/Digger`) && !game.find("GuildGoldWashInfoView"));
  // A tap on the mask cuts the animation short. Either the dialog or a find may come next, and a
  // find has to be closed first.
  await game.tap(`${map}/Mask`);
  await game.until(() => game.find("GuildGoldWashInfoView") || game.find("GuildGoldWashShovelRewardView"));
  if (game.find("GuildGoldWashShovelRewardView")) await game.tapInTurn("GuildGoldWashShovelRewardView/BtnClose");
  await game.tapInTurn("GuildGoldWashInfoView/BtnClose");
});

it("uncovers the map after a dig whose find cannot be shown", async () => {
  // The cast lets through a find with an unknown score type and no other fields, to make showing
  // it fail.
  const data = { addScoreType: "x", addScore: 1 } as never;
  EventCenter.dispatchEvent(EventConst.GuildGoldWashAniDig, { cellId: blocks.own, data });
  await untilUncovered();
  expect(game.find(`${map}/Mask`)).toBeNull();
});

it("beats a defender, and waits once until the block can be dug", async () => {
  await game.tapInTurn(block("weak"), "GuildGoldWashOccupyView/BtnOccupy", "GuildGoldWashTeamView/BtnOccupy");
  await game.tapInTurn("PetSmashBattleView/BtnSkip", "PetSmashBattleEndView/BtnClose");
  await game.see("GuildGoldWashOccupySuccessView");
  expect(game.text("GuildGoldWashOccupySuccessView/Outcome")).toContain("成功赶走了");
  await game.play(0.5);
  await game.tap("GuildGoldWashOccupySuccessView/BtnClose");
  await untilUncovered();
  // Each mark is checked before its minutes pass: `Protected` is there at once, two minutes go by,
  // and then `Shovels` must have taken its place.
  for (const [mark, minutes] of [
    ["Protected", 2],
    ["Shovels", 0],
  ] as const) {
    expect(game.find(`${block("weak")}/${mark}`), mark).toBeTruthy();
    await game.skip({ minutes });
    await game.play(0.3);
  }
});

it("closes the card of a block that another member has taken first, and says why", async () => {
  const toast = vi.spyOn(TipDefeat, "show");
  await game.tapInTurn(block("free"), "GuildGoldWashOccupyView/BtnOccupy");
  await game.see("GuildGoldWashTeamView/BtnOccupy");
  const before = goldWashState().map[blocks.free]!;
  // Works on a copy, so `before` stays as it was and can put the block back at the end.
  const taken = structuredClone(before);
  // The second entry of `base` is the guild that holds the block.
  taken.base[1] = LoginData.guild.gid;
  refreshGuildData({ block: taken });
  await game.until(() => !game.find("GuildGoldWashTeamView"));
  expect(toast).toHaveBeenCalledWith("该沙块已被我方占领");
  toast.mockRestore();
  refreshGuildData({ block: before });
});

it("attacks with other pets while the first team rests, and buys one pet's rest off", async () => {
  // The team sent out in the earlier fight, kept to compare with the new one. All six of its pets
  // must be marked as resting.
  const resting = goldWashState().myAttack.team;
  const lineup = "GuildGoldWashPetLineupView";
  const marked = () => game.findAll("GuildGoldWashTeamView/Resting").length;
  await game.tapInTurn(block("free"), "GuildGoldWashOccupyView/BtnOccupy");
  await game.see("GuildGoldWashTeamView/BtnChange");
  expect(marked()).toBe(6);
  await game.tapInTurn("GuildGoldWashTeamView/BtnChange", `${lineup}/OnKeyBtn`);
  expect(game.find("GuildGoldWashTop/Bar")).toBeFalsy();
  const offers = () => game.findAll(`${lineup}/BtnSpeedUp`).length;
  const button = await game.row(lineup, 6, "BtnSpeedUp");
  const before = offers();
  // The server carries out the purchase but its reply is lost, so the client has to find out by
  // itself that one offer is gone.
  game.failNext("/guild-gold-wash/fight-speed-up-pet", "lost");
  await game.tap(button);
  await game.until(() => offers() < before);
  await game.tapInTurn(`${lineup}/SaveBtn`);
  // One of six rests was bought off, which leaves five.
  expect(Object.keys(goldWashState().petCool)).toHaveLength(5);
  // The new team must share no pet with the old one, not even the pet whose rest was bought off.
  expect(goldWashState().myAttack.team.filter((id) => resting.includes(id))).toEqual([]);
  expect(marked()).toBe(0);
  await game.tapInTurn("GuildGoldWashTeamView/BtnOccupy", "GuildGoldWashOccupySuccessView/BtnClose");
  await game.play(1);
  expect(goldWashState().map[blocks.free]!.base[1]).toBe(LoginData.guild.gid);
});

it("defends a block, changes its pets, collects for a win, and withdraws", async () => {
  await game.tapInTurn(block("middle"), "OpenPost/BtnDefend", "GuildGoldWashTeamView/BtnDefend");
  // The raid happens on the server alone. Leaving the map and entering again brings its outcome to
  // the screen.
  await game.onServer((visit) => raid(visit, blocks.middle, 0));
  await game.tapInTurn(
    `${map}/BtnClose`,
    "GoldWash/BtnEnter",
    block("middle"),
    "Defender/BtnCollect",
    "ComReward2/eBtn",
  );
  await game.until(() => !game.find("ComReward2"));
  expect(game.find("Defender/Reward")).toBeFalsy();
  await game.tapInTurn("Defender/BtnChange", "GuildGoldWashPetLineupView/SaveBtn");
  expect(game.find("GuildGoldWashPetLineupView")).toBeFalsy();
  await game.tapInTurn(
    "Defender/BtnRecords",
    "BtnReplay",
    "PetSmashBattleView/BtnSkip",
    "GuildGoldWashDefensiveRecordView/BtnClose",
  );
  await game.tapInTurn(block("middle"), "Defender/BtnWithdraw");
  // 0 stands for defending no block.
  expect(goldWashState().myDefense.block).toBe(0);
});

it("asks for defenders in the chat, whose row leads back to the block", async () => {
  // Continues in the dialog of the block from which the test before has just withdrawn.
  await game.tapInTurn("OpenPost/BtnInvite");
  // These characters have a meaning in queries and markup, and must reach the chat unchanged.
  await game.type("GuildGoldWashInviteMembersView/Message", "a&b=<c>");
  await game.tapInTurn("BtnSend", `${map}/BtnClose`, "GuildMainView/Toggle1");
  await game.see("MsgGoldWashDefenseRequest");
  expect(game.text("MsgGoldWashDefenseRequest/Message")).toBe("a&b=<c>");
  expect(game.find("MsgGoldWashTip")).toBeTruthy();
  await game.tapInTurn("MsgGoldWashDefenseRequest/BtnGoto");
  await game.see(`${map}/Finger`);
});

it("lifts the mask of a capture whose camera move is cancelled", async () => {
  EventCenter.dispatchEvent(EventConst.GuildGoldWashAniFlag, { cellId: blocks.own });
  // Moves the camera elsewhere at once, which cancels the move that the capture is waiting for.
  // The mask must lift all the same.
  focusBlock(blocks.middle);
  await untilUncovered();
});

it.each([
  ["shovel", "/guild-gold-wash/wash", "middle", ["Slot0/BtnDig"], "GuildGoldWashInfoView"],
  [
    "flag",
    "/guild-gold-wash/fight",
    "strong",
    ["GuildGoldWashOccupyView/BtnOccupy", "GuildGoldWashTeamView/BtnOccupy"],
    "GuildGoldWashTeamView",
  ],
] as const)("opens the wish wall and sends nothing without a %s", async (_, path, name, taps, view) => {
  // Keeps the supplies to put them back, and the number of requests sent so far, since earlier
  // tests have used the same paths.
  const [held, requests] = [supplies(), game.sent(path).length];
  // Empties the client's supplies only, so it is the client that must hold the request back.
  refreshGuildData({ guildGoldWashProp: [0, 0, 0] });
  // Closing the wish wall must uncover the dialog from which it was opened.
  await game.tapInTurn(block(name), ...taps, "GuildGoldWashLotteryView/BtnClose", `${view}/BtnClose`);
  expect(game.sent(path)).toHaveLength(requests);
  refreshGuildData({ guildGoldWashProp: held });
});

it("learns on a return that an open block was lost meanwhile", async () => {
  await game.tapInTurn(block("own"));
  await game.see("GuildGoldWashInfoView/Slot0");
  // Changes the holder on the server without telling the client, which learns of it only through
  // `rereadState`.
  const setHolder = (gid: number) => game.onServer((visit) => (blockOf(ownGroup(visit), blocks.own).gid = gid));
  setHolder(0);
  rereadState();
  await game.until(() => !game.find("GuildGoldWashInfoView/Slot0"));
  setHolder(LoginData.guild.gid);
  rereadState();
  await game.see("GuildGoldWashInfoView/Slot0");
  await game.tapInTurn("GuildGoldWashInfoView/BtnClose");
});

it("merges a pushed loss even when the update names an unknown block", () => {
  const { map: all, myDefense } = goldWashState();
  const changed = (id: number, gid: number) => {
    const record = structuredClone(all[blocks.own]!);
    // The 99s are a false position. The merge must take the new holder but keep the block's own
    // place.
    Object.assign(record.base, [id, gid, 99, 99]);
    return record;
  };
  const place = all[blocks.own]!.base.slice(2, 4);
  // Pretends to defend the own block, so that its loss must also clear the defence.
  myDefense.block = blocks.own;
  refreshGuildData({ block: changed(999, 0), blocks: { [blocks.own]: changed(blocks.own, 10_002) } });
  // The unknown block 999 is not added, and it does not keep the known block in the same update
  // from being merged.
  expect([myDefense.block, all[999], all[blocks.own]!.base.slice(1, 4)]).toEqual([0, undefined, [10_002, ...place]]);
});

it("leaves the screen free when the day ends during a dig", async () => {
  // Stops two to three minutes before the end of the day. With 7,230 seconds left it skips 120 - 2
  // = 118 minutes and leaves 150 seconds, so the 3 minutes skipped during the dig always cross the
  // end.
  await game.skip({ minutes: Math.floor(goldWashState().washGrade.remain / 60) - 2 });
  await game.tapInTurn(block("middle"));
  await game.tap("Slot0/BtnDig");
  await game.until(() => game.find(`${map}/Digger`));
  await game.skip({ minutes: 3 });
  await untilUncovered();
  await game.until(() => game.text(`${map}/PhaseTime`).includes("距离开放"));
  expect(game.find(block("middle"))).toBeTruthy();
  await game.tapInTurn(`${map}/BtnClose`);
  expect(game.find("GuildGoldWashTop")).toBeFalsy();
});

// Guards against two errors. In floating point 0.29 * 100 is just under 29, so plain cutting would
// show 28. And 9.99 must be cut to 9.9, not rounded up to 10.
it.each([
  [0.29, 29],
  [0.0999, 9.9],
  [0.001, 0.1],
])("shows a chance of %f as %f percent", (chance, percent) => expect(cutPercent(chance)).toBe(percent));
