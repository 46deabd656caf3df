/*
 * Lists ways to bring each gold wash view on screen, keyed by view name. Nearly all are built by
 * `onMap`, which pairs a change of the server's state with a chain of taps that starts on the map.
 * Longer chains are put together from shorter ones, so a renamed button on the way to a fight
 * needs changing in one place.
 */
import { enterGoldWash } from "#guild/goldWash/enter.ts";
import type { Visit } from "../../server/core/visit.ts";
import { pass } from "../../server/guild/goldWash/pass.ts";
import type { Views, Way } from "../driver/ways.ts";
import { arrangeMap, blocks, defendMiddle, loseMiddle, raid } from "./goldWashMap.ts";

const onMap = (prepare: (visit: Visit) => void, ...taps: string[]): Way => ({
  prepare,
  // The map is entered directly, not through the guild's tabs. With no taps given, the way ends on
  // the map itself or on whatever it opens by itself.
  open: (game) => {
    enterGoldWash();
    return game.tapInTurn(...taps);
  },
});

const block = (name: keyof typeof blocks) => `GuildGoldWashView/Block${blocks[name]}`;
/**
 * Ends at the choice of a team, before any attack is sent.
 */
const toCard = (name: keyof typeof blocks) => [block(name), "GuildGoldWashOccupyView/BtnOccupy"];
/**
 * One tap more than `toCard` sends the attack. `toFight("free")` thus taps the block, then
 * `BtnOccupy` in two views in turn.
 */
const toFight = (name: keyof typeof blocks) => [...toCard(name), "GuildGoldWashTeamView/BtnOccupy"];

/**
 * Needs the defended middle block first; the raid is on the own block, so the map has news of
 * both.
 */
function withNews(visit: Visit) {
  defendMiddle(visit);
  raid(visit, blocks.own, 1);
}

/**
 * Sets a week's result, which the map shows on entry without a tap. From 3 to 4 is a promotion,
 * from 7 to 6 a relegation, and equal numbers mean no change.
 */
const afterWeek = (from: number, to: number, rank: number) =>
  onMap(({ player }) => (player.goldWash.result = { from, to, rank }));

const toWall = "GuildGoldWashView/BtnWish";

/**
 * The map is arranged first, so the pass is claimed on the state that the view will show.
 */
function withClaimedPass(visit: Visit) {
  arrangeMap(visit);
  pass.claimAll(visit);
}

/**
 * Where a way is spread, `state`, `goto` or `wait` is added around what `onMap` returns. `wait`
 * decides what is seen when the taps are the same: the "digging" state and
 * `GuildGoldWashShovelRewardView` both tap `Slot0/BtnDig`, but the first sets a wait of 1.4 to
 * catch the dig under way.
 */
export const views: Views = {
  GuildGoldWashView: [
    { state: "map", ...onMap(withNews) },
    { state: "digging", ...onMap(arrangeMap, block("own"), "Slot0/BtnDig"), wait: 1.4 },
  ],
  GuildMainView: {
    state: "map battle news",
    goto: "guildChat",
    ...onMap(
      withNews,
      block("middle"),
      "Defender/BtnWithdraw",
      "OpenPost/BtnInvite",
      "BtnSend",
      "GuildGoldWashView/BtnClose",
    ),
  },
  GuildGoldWashTop: onMap(arrangeMap),
  GuildGoldWashCourtInfoView: onMap(arrangeMap, "GuildGoldWashView/BtnArena"),
  GuildGoldWashHelpView: { goto: "guild", taps: ["GuildMainView/Toggle3", "GoldWash/BtnRules"] },
  GuildGoldWashInfoView: [
    { state: "open post", ...onMap(arrangeMap, block("own")) },
    { state: "defended", ...onMap(defendMiddle, block("middle")) },
    {
      state: "just taken",
      ...onMap(arrangeMap, ...toFight("free"), "GuildGoldWashOccupySuccessView/BtnClose", block("free")),
    },
  ],
  GuildGoldWashTipsView: onMap(defendMiddle, block("own"), "OpenPost/BtnDefend"),
  GuildGoldWashInviteMembersView: onMap(arrangeMap, block("own"), "OpenPost/BtnInvite"),
  GuildGoldWashDefensiveRecordView: onMap(defendMiddle, block("middle"), "Defender/BtnRecords"),
  GuildGoldWashOccupyView: onMap(arrangeMap, block("strong")),
  GuildGoldWashTeamView: onMap(arrangeMap, ...toCard("free")),
  GuildGoldWashPetVsPreView: { ...onMap(arrangeMap, ...toFight("weak")), wait: 0.7 },
  GuildGoldWashOccupySuccessView: onMap(arrangeMap, ...toFight("free")),
  GuildGoldWashOccupyDefeatView: onMap(
    arrangeMap,
    ...toFight("strong"),
    "PetSmashBattleView/BtnSkip",
    "PetSmashBattleEndView/BtnClose",
  ),
  GuildGoldWashPassView: onMap(withClaimedPass, "GuildGoldWashView/ScoreBox"),
  GuildGoldWashPassUnlockView: onMap(withClaimedPass, "GuildGoldWashView/ScoreBox", "GuildGoldWashPassView/BtnUnlock"),
  GuildGoldWashUpView: { ...onMap(arrangeMap, "GuildGoldWashView/BtnRaise", "BtnFeed10"), wait: 3.5 },
  GuildGoldWashLevelResultView: [
    { state: "promoted", ...afterWeek(3, 4, 1) },
    { state: "relegated", ...afterWeek(7, 6, 4) },
    { state: "unchanged", ...afterWeek(4, 4, 2) },
  ],
  GuildGoldWashOwnerRewardView: onMap(({ player }) => (player.goldWash.ownerGold = 36)),
  GuildGoldWashDefenseRewardView: [
    { state: "reward", ...onMap(loseMiddle) },
    {
      state: "take back",
      ...onMap(loseMiddle, "GuildGoldWashDefenseRewardView/BtnClaim", "ComReward2/eBtn"),
      wait: 2.5,
    },
  ],
  GuildGoldWashShovelRewardView: onMap(arrangeMap, block("own"), "Slot0/BtnDig"),
  GuildGoldWashLotteryView: onMap(arrangeMap, toWall),
  GuildGoldWashLotteryInfoView: onMap(arrangeMap, toWall, "GuildGoldWashLotteryView/BtnHelp"),
  GuildGoldWashReward: { ...onMap(arrangeMap, toWall, "Wish10/Btn"), wait: 1.6 },
  GuildGoldWashRankView: onMap(arrangeMap, "GuildGoldWashView/BtnRank"),
  GuildGoldWashContributionView: onMap(arrangeMap, "GuildGoldWashView/Block1"),
};
