/*
 * Places the slingshot, the jigsaw and the hall on the main screen, and tells when each shows and
 * when its dot lights. The `dot` of an entry is a key of `dots` below, so the two have to be
 * renamed together. Nothing is cached: the checks read `LoginData` at each call, so a changed
 * record counts from the next call on.
 */
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { isTW } from "#core/utils/channel.ts";
import { showHall } from "./cards/card.ts";
import { packDotIndex } from "./cards/wire.ts";
import { enterSlingshot } from "./goto.ts";
import { jigsawDotIndex } from "./jigsaw/wire.ts";
import { slingshotDotIndexes } from "./slingshot/wire.ts";

/**
 * A missing record counts as 0 left, which hides the entry, since `isShown` wants more than 0.
 */
const slingshotLeft = () => LoginData.activity.slingshot?.endRemain ?? 0;
const jigsawLeft = () => LoginData.jigsaws?.closeTime ?? 0;

export const entries: Feature["entries"] = [
  {
    name: "act_slingshot",
    place: "activities",
    order: 10,
    icon: "image/main/slingshot",
    text: "ui_activity1",
    dot: "slingshot",
    onTap: enterSlingshot,
    system: FeatureType.Slingshot,
    isShown: () => slingshotLeft() > 0,
    remain: slingshotLeft,
    isSilent: true,
  },
  {
    name: "act_jigsaw",
    place: "activities",
    order: 30,
    icon: "image/main/jigsaw",
    text: "ui_activity2",
    dot: "jigsaw",
    goto: "jigsaw",
    system: FeatureType.Jigsaw,
    isShown: () => jigsawLeft() > 0,
    remain: jigsawLeft,
    isSilent: true,
  },
  {
    name: "m_hall",
    place: "menu",
    order: 80,
    icon: "image/main/main_icon_menu_merge",
    text: "ui_main1",
    dot: "card",
    onTap: showHall,
    system: FeatureType.Hall,
    lock: { name: "lockHall", key: FeatureType.Hall, text: "ui_main1", isShown: () => !isTW() },
  },
];

export const dots: Feature["dots"] = {
  // The login flag alone is not enough: while the feature is locked, the dot stays dark.
  slingshot: () =>
    Boolean(LoginData.loginDot[slingshotDotIndexes[0]]) && DataProxy.isUnlockFeature(FeatureType.Slingshot),
  jigsaw: () => Boolean(LoginData.loginDot[jigsawDotIndex]) && DataProxy.isUnlockFeature(FeatureType.Jigsaw),
  // Either source lights it, and unlike the two above it asks for no unlocked feature.
  card: () => Boolean(LoginData.cardDot || LoginData.loginDot[packDotIndex]),
};
