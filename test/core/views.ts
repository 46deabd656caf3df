/*
 * Describes how the driver brings each of the kit's views onto the screen. An entry holds one way
 * or a list of ways told apart by `state`, and a way gets there by `goto`, by `taps` or by an
 * `open` function. A string in place of a way says why there is none. The `open` functions run
 * only when a way is followed, so the player's data and the clock are read at that moment and not
 * when the table is loaded.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { GetResourceViewType, showGetResourceView } from "#core/flows/more/more.ts";
import { ComRewardType, ViewManager } from "#core/flows/ViewManager.ts";
import type { Guide } from "#core/kit/guide/Guide.tsx";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { rewardTypes } from "#core/utils/rewardTypes.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import type { Views } from "../driver/ways.ts";

/* The kit's views show what their callers hand over, so most of them are opened with samples. */

const { t } = i18n;
const rewards = { gold: 45_600, diamond: 20, wood: 100 };

/**
 * Takes the first `count` types of the reward table, or all if it has fewer. The amounts grow as
 * cubes, 1, 2, 9, 28 and so on up to 24390 for the thirtieth, so short and long numbers stand side
 * by side.
 */
const manyRewards = (count: number) =>
  Object.keys(rewardTypes)
    .slice(0, count)
    .map((type, index) => ({ type, val: index ** 3 + 1 }));

/**
 * Maps a reward type to the minutes since its purchase. The clock counts milliseconds and `at`
 * counts seconds, so `wood: 70` lies 4200 seconds back. An empty record gives an empty list.
 */
const log = (purchases: Record<string, number>) => ({
  title: t("ui_pets489"),
  list: Object.entries(purchases).map(([type, minutesAgo]) => ({
    at: Math.floor(clock.now / 1000) - minutesAgo * 60,
    desc: t("ui_peak_exchanged", { 1: getRewardObj(type).name, 2: 5 }),
  })),
});

/**
 * States of one view can differ in `wait` alone: the cloud is caught coming after 0.2 and covering
 * after 1.2.
 */
export const views: Views = {
  GetGoldView: { goto: "gotGold" },
  GetResourceView: [
    { state: "diamonds", goto: "gotDiamond" },
    { state: "wood", open: () => showGetResourceView(GetResourceViewType.Wood) },
  ],
  ComGotoView: { open: () => openView(ViewType.ComGotoView, LoginData.resourcePops.littlePet!) },
  TipNotEnoughGold: { open: () => openView(ViewType.TipNotEnoughGold, { y: 100 }) },
  TipNotEnoughPrestige: { open: () => openView(ViewType.TipNotEnoughPrestige, { y: 100 }) },
  TipNotEnoughWood: { open: () => openView(ViewType.TipNotEnoughWood, { y: 100 }) },

  ComAlert: {
    open: () =>
      ViewManager._ins.showAlert({
        desc: t("ui_chat30"),
        confirmBtnLabel: t("ui_main9"),
        cancelBtnLabel: t("ui_main10"),
      }),
  },
  CommonConfirmView: { goto: "gotGold", taps: ["GetGoldView/Diamond/BtnChange"] },
  CommonConfirmByDiamondView: {
    open: () =>
      openView(ViewType.CommonConfirmByDiamondView, { title: t("ui_pets536"), desc: t("ui_pets537"), cnt: 200 }),
  },
  DiamondChangeView: { goto: "diamondChange_petFood" },
  DiamondConfirmView: { open: () => DataProxy.buyUseDiamond(110) },

  ComHelp: {
    open: () =>
      openView(ViewType.ComHelp, [
        { title: t("guild64"), desc: t("guild65") },
        { title: t("guild66"), desc: t("guild67") },
      ]),
  },
  ComLogView: [
    { open: () => openView(ViewType.ComLogView, log({ gold: 3, wood: 70, petFood: 1500, diamond: 5000 })) },
    { state: "empty", open: () => openView(ViewType.ComLogView, log({})) },
  ],
  ComIconBubble: {
    // The bubble is handed a node of the town, so the dice button must be found before it opens.
    open: async (game) =>
      openView(ViewType.ComIconBubble, { node: await game.see("diceBtn"), obj: getRewardObj("gold") }),
  },
  ComIconBubbleRewards: {
    open: async (game) => openView(ViewType.ComIconBubbleRewards, { node: await game.see("diceBtn"), rewards }),
  },

  ComReward: { open: () => ViewManager._ins.showReward(rewards, null, ComRewardType.comReward1), wait: 0.6 },
  ComReward2: [
    { open: () => ViewManager._ins.showReward(rewards) },
    { state: "many", open: () => ViewManager._ins.showRewardList(manyRewards(30)), wait: 3 },
  ],
  ComReward3: "It is gone as soon as it has opened.",

  Cloud: [
    { state: "comes", open: () => ViewManager._ins.showCloud(), wait: 0.2 },
    { state: "covers", open: () => ViewManager._ins.showCloud(), wait: 1.2 },
  ],
  SpinePetBox: {
    open: () =>
      openView(ViewType.SpinePetBox, {
        type: "comIcon_petBox3",
        data: { firstProp: [], secondProp: [], delAdult: null, rewards: {} },
      }),
    wait: 0.6,
  },
  SpineVideoVisitor: { open: () => openView(ViewType.SpineVideoVisitor, 1), wait: 0.6 },
  Guide: {
    open: () => {
      // The component is looked up inside the callback because the guide has none before it is
      // opened; if it is not found, the call is skipped.
      const openCall = () => UIView._ins.getViewComponent<Guide>(ViewType.Guide)?.slingshotShow(null, 1);
      openView(ViewType.Guide, undefined, { openCall });
    },
  },
  MaskView: { open: () => openView(ViewType.MaskView) },
  LoadMask: { open: () => openView(ViewType.LoadMask) },
};
