/*
 * Lists how to reach the shop's views and their states, and provides the step that switches shop
 * tabs, which the shop tests use as well.
 */
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import type { Player } from "../driver/Player.ts";
import type { Views } from "../driver/ways.ts";

/**
 * The shop must be open or about to open, since this waits for it but does not open it. The index
 * counts from 0, so 3 is the fourth tab.
 */
export async function openTab(game: Player, index: number) {
  await game.see("PaidShopView");
  await game.play(1);
  await game.tap(game.findAll("PaidShopView/Tab")[index]!);
  await game.play(1);
}

export const views: Views = {
  PaidShopView: [
    { state: "welfare", goto: "shop" },
    { state: "hot packs", goto: "shop_hot" },
    { state: "dice", goto: "shop", open: (game) => openTab(game, 2) },
    { state: "diamonds", goto: "shop_diamond" },
  ],
  PaidSelectNode: {
    goto: "shop_hot5",
    open: async (game) => game.tap(await game.row("PaidShopView", 5, "reward2/select")),
  },
  PaidShopWheelView: { goto: "shop", taps: ["PaidShopView/lotteryBtn"], wait: 2 },
  PaidLoading: { open: () => openView(ViewType.PaidLoading) },
};
