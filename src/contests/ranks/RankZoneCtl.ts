import { greetWith } from "#core/flows/greetings.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { track } from "#engine";
import type { PetScoreType, ScoreType } from "./RankZoneM.ts";
import type { RiseKind } from "./riseToasts.tsx";

declare module "#core/feature.ts" {
  interface Services {
    /** Each fetches the zone's list of a score and opens its ranking. */
    showRankView(scoreType: ScoreType): void;
    showRankPetView(scoreType: PetScoreType): void;
    /** Floats `addSpeed` and `addSpeedRank` of the player record, if the output has changed. */
    showRankChangUpView(): void;
    /** The same for `addPetScore` and `addPetScoreRank`. */
    showPetScoreUpTitle(): void;
  }
}

function showRise(kind: RiseKind, gain: number, places: number) {
  if (!gain) return;
  SoundManager._ins.playEffect(SoundType.shop_upgrade);
  track(import("./riseToasts.tsx")).then(
    ({ floatRise }) => floatRise(kind, gain, places),
    // A toast that cannot be loaded is skipped.
    () => {},
  );
}

/** Opens the rankings and their notices; other features reach it through `services`. */
export const RankZoneCtl = {
  showRankView(scoreType: ScoreType) {
    HttpServer._ins.getReq(ServerMsg.rank_zone_show, { type: scoreType }, (data) =>
      openView(ViewType.RankZoneView, { data, scoreType }),
    );
  },

  showRankPetView(scoreType: PetScoreType) {
    HttpServer._ins.getReq(ServerMsg.rank_zone_show, { type: scoreType }, (data) =>
      openView(ViewType.RankZonePetView, { data, scoreType }),
    );
  },

  showRankChangUpView: () => showRise("RankChangeUpView", LoginData.addSpeed, LoginData.addSpeedRank),
  showPetScoreUpTitle: () => showRise("PetScoreUpTitle", LoginData.addPetScore, LoginData.addPetScoreRank),
};

/** The greeting that tells of lost places, if there are any. */
export const showRankChangeDownView = () =>
  Boolean(LoginData.rankZoneDecline?.declineVal) && greetWith(ViewType.RankChangeDownView);
