import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/ways.ts";
import type { Views } from "../driver/ways.ts";

export const views: Views = {
  PaidLoading: { open: () => openView(ViewType.PaidLoading) },
};
