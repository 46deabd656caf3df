/*
 * Tells the core how the views of these games are framed and at which node a reward belongs,
 * chosen by patterns on the reward's name.
 */
import type { Feature } from "#core/feature.ts";
import { isOnBoard } from "#core/flows/navigation/ways.ts";
import { exitButton, exploreButton, findInView } from "#core/kit/rewards/rewardPlace.ts";
import { Global } from "#core/state/Global.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const views: Feature["views"] = {
  [ViewType.CardView]: { hidesTitle: true },
  [ViewType.CardGiftView]: { exit: "BtnBack" },
  [ViewType.JigsawView]: { hidesTitle: true },
  [ViewType.SlingshotView]: { hidesTitle: true, exit: "closeBtn" },
};

const jigsawPlace = () => (!Global.isMenuHide && isOnBoard() ? exitButton() : exploreButton());

/**
 * A name such as `slingshotStone1` fits both `slingshotStone*` and `slingshot*`; the narrower
 * patterns stand first. Only the last one has no exit button to fall back on.
 */
export const rewardPlaces: Feature["rewardPlaces"] = {
  "jigsaw*": jigsawPlace,
  "nbJigsaw*": jigsawPlace,
  "slingshotStone*": () => findInView(ViewType.SlingshotView, "stoneBtn") ?? exitButton(),
  "slingshotCard*": () => findInView(ViewType.SlingshotView, "refreshBtn") ?? exitButton(),
  "slingshot*": () => findInView(ViewType.SlingshotView, "exchangeBtn"),
};
