/*
 * Sets how the frame treats the shop's views: which hide the title, and which button leads out.
 */
import type { Feature } from "#core/feature.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const views: Feature["views"] = {
  [ViewType.ShopView]: { hidesTitle: true },
  [ViewType.PaidShopView]: { hidesTitle: true, exit: "BtnBack" },
  [ViewType.PaidPrivilegeView]: { hidesTitle: true, exit: "BtnBack" },
  [ViewType.PaidLoading]: { isNeverRefused: true },
};
