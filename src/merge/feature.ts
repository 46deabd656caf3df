/*
 * Registers the merge game with the app: its menu entry, dots, routes, reward places and starting
 * data. The routes lead to the board, the energy view and the gift shop, and the latter two can
 * point a finger at a button once their view is open. Leaving the main screen runs
 * `mergeActionUpdate`, so that queued moves reach the server.
 */
import type { Feature, Trip } from "#core/feature.ts";
import { awaitsPrestige } from "#core/flows/navigation/ways.ts";
import { ask } from "#core/net/ask.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { nodeIn, pointAt, pointAtPlace } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { openBoard } from "./model/announcements.ts";
import { MergeProxy } from "./model/MergeProxy.ts";
import { mergeData, refreshData } from "./model/mergeData.ts";
import { mergeActionUpdate, readBoard } from "./model/moveQueue.ts";
import type { MergeWelfareView } from "./supplies/MergeWelfareView.tsx";

/** Where a finger stands beside a button. */
const beside = { parent: "eItemScrollView", x: 40, y: -10 };

function openGame({ done }: Trip) {
  if (awaitsPrestige(FeatureType.merge, "ui_unlock37")) return;
  UIView._ins.closeAllView();
  // The board opens only after it was read successfully. The trip's `done` is handed on to the
  // view rather than called here.
  readBoard((isRead) => isRead && openView(ViewType.MergeView, undefined, { openCall: done }), { cool: 1 });
}

async function openEnergy({ done }: Trip) {
  await MergeProxy.OpenMergeEnergy();
  // The later `parent` replaces the one from `beside`, while its offsets stay.
  pointAt(ViewType.MergeEnergy, "ePayBtn", { ...beside, parent: "View" });
  done?.();
}

async function openWelfare({ parts: [, hand], done, id = 0 }: Trip) {
  if (!LoginData.paid?.switch) return;
  // The shop's data is fetched before the view opens. Waiting for `opened` matters because
  // `pointAtPack` looks up the view's component straight afterwards.
  await openView(ViewType.MergeWelfareView, await ask("/merge/show-gift", {})).opened;
  // `MergeGoodsInfo` travels to "mergeWelfare_hand" with a pack's id to get the finger. Other
  // trips just open the shop.
  if (hand === "hand") await pointAtPack(id);
  done?.();
}

/** Scrolls the gift shop to a pack, and points the finger at its price. */
async function pointAtPack(id: number) {
  const view = ViewType.MergeWelfareView;
  const shop = UIView._ins.getViewComponent<MergeWelfareView>(view);
  shop?.setItemPositon(id);
  await clock.wait(600);
  // The place is read after the wait, so that it reflects the scrolled position. The player may
  // have closed the shop meanwhile, and then no finger appears.
  const place = UIView._ins.isShow(view) && shop?.getItemBtnPos(id);
  if (place) pointAtPlace(view, place, beside);
}

/** The merge game. */
export const merge: Feature = {
  name: "merge",
  entries: [
    {
      name: "menu_btn_merge",
      place: "bottomLeft",
      order: 40,
      icon: "image/main/merge",
      text: "ui_unlock37",
      dot: "merge",
      goto: "merge",
      system: FeatureType.merge,
      decoration: "DiceMaxMark",
      lock: { name: "lockMerge", key: FeatureType.merge, text: "ui_unlock37" },
    },
  ],
  dots: {
    // 2 shows the "full" mark instead.
    merge: () => LoginData.mergeDot === 1 && "quiet",
    mergeEnergy: () => mergeData.energyDot !== 0,
    mergeGift: () => mergeData.giftDot !== 0,
  },
  goto: { merge: openGame, mergeEnergy: openEnergy, "mergeWelfare*": openWelfare },
  views: { [ViewType.MergeView]: { exit: "BtnClose" } },
  rewardPlaces: {
    // With no board open there is no resource bar to look in, hence the optional access.
    heart: () => nodeIn(openBoard()?.eResource, "heartIcon"),
    mergeEnergy: () => nodeIn(openBoard()?.eResource, "mergeEnergyIcon"),
  },
  defaults: { mergeOneBond: { remainTrial: 0, useCnt: 0 } },
  // A game in the background may be closed, with moves that only the device knows.
  mainScreen: [{ onLeave: mergeActionUpdate }],
  takes: { mergeEnergy: (mergeEnergy) => refreshData({ mergeEnergy }) },
  ignoreLoading: [ServerMsg.merge_action, ServerMsg.merge_merge_use_one_bond],
};
