/*
 * Holds a table of functions, keyed by view name, that open views with made-up but plausible data.
 * Importing it opens nothing: each entry reads the login data and the town when it is called, so a
 * game has to be running by then. Most entries go through one helper that puts the view on the UI
 * layer, while a few use the view manager or a view's own function.
 */
import { FreeType } from "#board/offers.ts";
import { DiceGridType } from "#board/wire.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { GetResourceViewType, showGetGoldView, showGetResourceView } from "#core/kit/more/more.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { ComRewardType, ViewManager } from "#core/view/ViewManager.ts";
import { stage } from "#engine";
import { findBuilding } from "#town/effects/buildings.ts";
import { fixBuildTimes } from "#town/model/IslandProxy.ts";

/**
 * The cast switches off type checking of the data, so the compiler won't notice when a view starts
 * to expect another shape.
 */
const show = (view: ViewType, data?: unknown) => UIView._ins.showView(view, LayerType.uiLayer, { data: data as never });
const desc = "今天天气真好，出去走走吧！";
const rewards = { gold: 500, wood: 3 };
const reward = { name: "金币", desc };

/** Opens in native shells only, and is gone as soon as it has opened. */
export const unseen: string[] = ["AccountChangeView", "ComReward3"];

/** How the views open that need to be told something. */
export const openers: Partial<Record<keyof typeof ViewType, () => void>> = {
  BuildExtendTipView: () =>
    show(ViewType.BuildExtendTipView, { cnt: 5, costType: "wood", addSpeed: 3, addServer: 1, addPrestige: 2 }),
  // The time for building 1 is set before the view opens, so that it is there from the first
  // drawing on. The spread makes a copy, which leaves the real building's status as it was.
  BuildFixView: () => {
    fixBuildTimes.set(1, 60_000);
    show(ViewType.BuildFixView, { ...findBuilding(1), status: 1 });
  },
  BuildLockPetHelpView: () => show(ViewType.BuildLockPetHelpView, { desc }),
  BuildLockSuccessView: () => show(ViewType.BuildLockSuccessView, { buildId: 1 }),
  BuildSpeedUpView: () => show(ViewType.BuildSpeedUpView, { list: [], speed: 0 }),
  BuildSpeedView: () => show(ViewType.BuildSpeedView, { nowSpeed: 10, needSpeed: 20 }),
  ComAlert: () => ViewManager._ins.showAlert({ desc, confirmBtnLabel: "确定" }),
  ComHelp: () => show(ViewType.ComHelp, [{ title: "规则", desc }]),
  // The bubbles take a node along with their content; the root of the stage serves, as it is there
  // whatever else is open.
  ComIconBubble: () => show(ViewType.ComIconBubble, { node: stage.root, obj: reward }),
  ComIconBubbleRewards: () => show(ViewType.ComIconBubbleRewards, { node: stage.root, rewards: { gold: 5 } }),
  ComLogView: () => show(ViewType.ComLogView, { title: "记录", list: [{ at: 1, desc }] }),
  CommonConfirmByDiamondView: () => show(ViewType.CommonConfirmByDiamondView, { title: "重置", desc, cnt: 20 }),
  CommonConfirmView: () => show(ViewType.CommonConfirmView, { desc }),
  // The third argument picks the look of the reward view. The next entry leaves it out and gets
  // ComReward2 for the same rewards.
  ComReward: () => ViewManager._ins.showReward(rewards, null, ComRewardType.comReward1),
  ComReward2: () => ViewManager._ins.showReward(rewards),
  // Starts from the first diamond item of the login data and overrides the fields that follow the
  // spread, so their order matters.
  DiamondChangeView: () =>
    show(ViewType.DiamondChangeView, { ...LoginData.shopDiamondItemConfigs[0], iconPath: "", nameIcon: "金币" }),
  DiamondConfirmView: () => show(ViewType.DiamondConfirmView, { diamond: 5, type: "gold", cnt: 100, isNormal: true }),
  FreeEnergyView: () => show(ViewType.FreeEnergyView, FreeType.gold),
  GetGoldView: () => showGetGoldView(),
  GetResourceView: () => showGetResourceView(GetResourceViewType.Diamond),
  // The view gets a callback for its end, which here does nothing.
  PretendAdView: () => show(ViewType.PretendAdView, { onEnd() {} }),
  QQAgreementPrivacy: () => show(ViewType.QQAgreementPrivacy, desc),
  // Repeats the sentence over 300 lines, to show the view with a long text.
  QQAgreementUser: () => show(ViewType.QQAgreementUser, `${desc}\n`.repeat(300)),
  SpinePetBox: () => show(ViewType.SpinePetBox, { type: "comIcon_petBox3", data: {} }),
  TipDrupItemView: () => show(ViewType.TipDrupItemView, DiceGridType.BagGold),
  TipNotEnoughGold: () => show(ViewType.TipNotEnoughGold, { y: 100 }),
  TipNotEnoughPrestige: () => show(ViewType.TipNotEnoughPrestige, { y: 100 }),
  TipNotEnoughWood: () => show(ViewType.TipNotEnoughWood, { y: 100 }),
  // Takes the first entry of the running unlocks; with an empty list the view gets undefined.
  UnlockFeatureView: () => show(ViewType.UnlockFeatureView, LoginData.systemUnlock.running[0]),
  UnlockDoubleEnergyView: () => show(ViewType.UnlockDoubleEnergyView, { Image: "", pThis: stage.root }),
};
