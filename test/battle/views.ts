/*
 * Tells the driver how to bring up the views of the league, its pass and the hub: where to go,
 * what to tap, what to prepare on the server, or how to open a view directly. Shared pieces are
 * spread into the entries, so a key written after the spread replaces the shared one, as taps
 * often does. A view with several entries names its variants by state.
 */
import { smash } from "#battle/model/PetSmashProxy.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { pass as ladder } from "../../server/battle/pass/pass.ts";
import { textOf } from "../../server/core/texts.ts";
import type { Visit } from "../../server/core/visit.ts";
import type { Views } from "../driver/ways.ts";

const league = { goto: "petFight" };
const fight = { ...league, taps: ["PetSmashView/BattleBtn"] };
const ended = {
  month: 3,
  grade: 5,
  stage: 2,
  star: 1,
  seasonRewards: { diamond: 110, petFood: 2000 },
  des: "上赛季达到大师及以上段位，本赛季从精英开始",
};
const settled = {
  ...league,
  // Written after the spread, so the text in the player's own language replaces the des from
  // above.
  prepare: ({ player }: Visit) => (player.league.ended = { ...ended, des: textOf("ui_petHeadStart", player.language) }),
};

/**
 * Claims on the server first, so the pass opens with nothing left to collect.
 */
const pass = { ...league, taps: ["PetSmashView/ScoreNode"], prepare: (visit: Visit) => ladder.claimAll(visit) };
const finished = {
  ...pass,
  // The order matters: claimAll comes last so that it also takes what the paid side and the 2900
  // points have opened.
  prepare: (visit: Visit) => {
    ladder.unlockPaid(visit);
    ladder.add(visit, 2900);
    ladder.claimAll(visit);
  },
};
const hub = { goto: "selectWayView" };
/**
 * One chain of taps from the hub into a battle. Entries take as much of it as they need: the first
 * tap alone for the challenge, all three and a skip for the success.
 */
const stage = ["SelectWayView/eStartBtn", "PetChallengeView/BtnStart", "PetLineupView/SaveBtn"];

export const views: Views = {
  SelectWayView: [
    hub,
    {
      ...hub,
      state: "early",
      prepare: ({ player, now }) => {
        // Removes the jigsaw alone; the other opened systems stay as they were.
        player.unlocks.opened = player.unlocks.opened.filter((system) => system !== "jigsaw");
        player.unlocks.energySpent = 900;
        // No stage is passed, and the last emptying lies 3,600,000 ms back, which is one hour.
        player.road = { passed: 0, emptiedAt: now - 3_600_000 };
      },
    },
  ],
  PetChallengeView: { ...hub, taps: stage.slice(0, 1) },
  PetChallengeSuccessView: { ...hub, taps: [...stage, "PetSmashBattleView/BtnSkip"] },
  PetChallengeDefeatedView: { open: () => openView(ViewType.PetChallengeDefeatedView) },
  PetOnHookView: { ...hub, taps: ["SelectWayView/BtnIdle"] },
  PetSmashView: [league, { ...league, state: "info", taps: ["PetSmashView/GradeArea"] }],
  PetLineupView: [
    { ...league, taps: ["PetSmashView/BtnLineup"] },
    { ...league, state: "bonus", taps: ["PetSmashView/BtnLineup", "PetLineupView/BtnInfo"] },
  ],
  PetSmashBattleView: [
    { ...fight, state: "search", wait: 0.6 },
    { ...fight, state: "wave", wait: 8.4 },
  ],
  PetSmashBattleEndView: [
    { ...league, state: "boxes", prepare: ({ player }) => (player.league.unclaimed = { petFood: 60 }) },
    { state: "lost", open: () => openView(ViewType.PetSmashBattleEndView, { win: false, isStronger: true }) },
  ],
  PetSmashOpenView: [settled, { ...settled, state: "new season", taps: ["PetSmashOpenView/BtnNext"] }],
  PetSmashGradeUpView: {
    ...league,
    // The old data are a copy with the grade lowered by one, so at grade 5 the view shows the step
    // from 4 to 5 while smash.Data stays untouched. They are read when open runs, not when this
    // table is built.
    open: () => openView(ViewType.PetSmashGradeUpView, { oldData: { ...smash.Data, grade: smash.Data.grade - 1 } }),
    wait: 2.6,
  },
  PetSmashHistoryView: { ...league, taps: ["PetSmashView/BtnHistory"] },
  PetSmashRankView: { ...league, taps: ["PetSmashView/BtnRank"] },
  PetSmashRewardView: { ...league, taps: ["PetSmashView/BtnReward"] },
  PetSmashTaskView: { ...league, taps: ["PetSmashView/BtnTask"] },
  PetSmashBattlePassView: [pass, { ...finished, state: "finished" }],
  PetSmashBattlePassUnlockView: { ...league, taps: ["PetSmashView/BtnTask", "PetSmashTaskView/BtnUnlock"] },
  PetSmashBattlePassBoxView: [
    { ...finished, taps: [...pass.taps, "PetSmashBattlePassView/BtnBox"] },
    { ...league, state: "locked", open: () => openView(ViewType.PetSmashBattlePassBoxView) },
  ],
  PetSmashHelpView: { ...league, taps: ["PetSmashView/BtnHelp"] },
  PetSmashTipAddView: { ...league, taps: ["PetSmashView/BtnPlus"] },
  PetFightGiftView: { ...league, taps: ["PetSmashView/BtnGift"] },
  PetsSmashUnlockView: { open: () => openView(ViewType.PetsSmashUnlockView) },
};
