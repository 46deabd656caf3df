/*
 * Describes the ways to both investment views; the contract state first clears `got1`, so that the
 * first reward is still open.
 */
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import type { Views } from "../driver/ways.ts";

export const views: Views = {
  InvestView: [
    { state: "contract", prepare: ({ player }) => (player.invest.got1 = 0), goto: "invest" },
    { state: "second reward", goto: "invest" },
  ],
  InvestNewView: { open: () => openView(ViewType.InvestNewView) },
};
