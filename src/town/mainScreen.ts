import type { Feature } from "#core/feature.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const entries: Feature["entries"] = [
  {
    name: "m_map",
    place: "bottomLeft",
    order: 20,
    icon: "image/main/task_map",
    text: "ui_main5",
    view: ViewType.MapView,
    goto: "map",
    system: FeatureType.Map,
  },
];
