/*
 * Handles the server's pushes about attacks and adverts from other players. A success changes the
 * model if it concerns the island that is loaded, and events then have the island redraw. A
 * failure leaves the model alone. Either way the player gets a sound and a notice, even if another
 * island was meant.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { getBuildById, getPublicById, islandData } from "../model/IslandProxy.ts";
import type { AdReport, AttackReport } from "./wire.ts";

const tell = (typeIcon: "attack" | "ad", isSuccess: boolean, report: AttackReport | AdReport) => {
  SoundManager._ins.playEffect(SoundType.attack_notice);
  EventCenter.dispatchEvent(EventConst.RefreshAttackNode, { ...report, typeIcon, isSuccess });
};

/** An attack has gone through: the shop or facility shows it, if it stands on this island. */
function damage({ islandId, buildId, status, fixGold, attackPlayer, rubbishes }: AttackReport) {
  // Only fires and leaks are drawn, so a status from 3 on changes nothing here.
  if (status >= 3 || islandId !== islandData.islandIdx) return;
  const harm = { status, fixGold, attackPlayer };
  const shop = getBuildById(buildId);
  const facility = getPublicById(buildId);
  // Without a list in the report, Object.assign gets undefined, which it skips, and the shop keeps
  // its heaps.
  if (shop) Object.assign(shop, harm, rubbishes && { rubbishes });
  if (facility) Object.assign(facility, harm);
  if (!shop && !facility) return;
  // The handler draws from the record it is given, so the new values must already be in it.
  EventCenter.dispatchEvent(EventConst.RefreshBuildingStatus, facility ?? shop);
  // An open speed-up offer belongs to the state before this attack, so it goes.
  UIView._ins.destroyView(ViewType.BuildFixView);
  EventCenter.dispatchEvent(EventConst.RefreshBuildBtn);
}

/** What others do to the town. */
export const trouble: Feature = {
  name: "trouble",
  pushes: {
    "attack:success": {
      content: {
        islandId: "number",
        buildId: "number",
        status: "number",
        fixGold: "number",
        attackPlayer: "record?",
        rubbishes: "list?",
      },
      run: (report) => {
        damage(report);
        tell("attack", true, report);
      },
    },
    "attack:fail": {
      content: { islandId: "number", buildId: "number" },
      run: (report) => tell("attack", false, report),
    },

    "ad:success": {
      content: { id: "number", islandId: "number" },
      run: (report) => {
        if (report.islandId === islandData.islandIdx) {
          // Added before the event, because initAds looks in `beAd` to decide which shops show an
          // advert.
          islandData.beAd.push(report);
          EventCenter.dispatchEvent(EventConst.IslandRefreshAd);
        }
        tell("ad", true, report);
      },
    },
    "ad:fail": {
      content: { islandId: "number" },
      run: (report) => tell("ad", false, report),
    },
  },
};
