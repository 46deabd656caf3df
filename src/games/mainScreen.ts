import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import type { Feature } from "#core/feature.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const entries: Feature["entries"] = [
  {
    name: "act_slingshot",
    place: "right",
    order: 20,
    icon: "image/main/slingshot",
    text: "ui_entry_slingshot",
    dot: "slingshot",
    view: ViewType.SlingshotView,
    goto: "slingshot",
    system: FeatureType.Slingshot,
    isShown: () => (LoginData.activity.slingshot?.endRemain ?? 0) > 0,
  },
  {
    name: "act_jigsaw",
    place: "right",
    order: 30,
    icon: "image/main/jigsaw",
    text: "ui_entry_jigsaw",
    dot: "jigsaw",
    view: ViewType.JigsawView,
    goto: "jigsaw",
    system: FeatureType.Jigsaw,
  },
];

export const dots: Feature["dots"] = {
  slingshot: () => Boolean(LoginData.loginDot[6]) && DataProxy.isUnlockFeature(FeatureType.Slingshot),
  jigsaw: () => Boolean(LoginData.loginDot[7]) && DataProxy.isUnlockFeature(FeatureType.Jigsaw),
  card: () => Boolean(LoginData.cardDot || LoginData.loginDot[3]),
};
