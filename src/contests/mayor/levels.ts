import { isVip } from "#core/data/queries.ts";
import { i18n } from "#core/text/i18n.ts";
import type { BestMayorData, BestMayorLevel, VideoProgress } from "./wire.ts";

export const isSpecialLocked = (season: BestMayorData, level: BestMayorLevel) => !isVip() && level.video > season.video;

/** The lowest level with a free reward to claim, or with a special one that videos have unlocked; 0 without any. */
export const lowestClaimable = ({ rewardsList, level, video }: BestMayorData) =>
  rewardsList.find((row) => (!row.got[0] && row.id < level) || (!row.got[1] && row.video <= video))?.id ?? 0;

export const needsVideos = ({ videoMax }: VideoProgress) => !isVip() && videoMax !== 0;

/** What the next videos unlock, as rich text. */
export function unlockText({ remainVideo, videoMin, videoMax }: VideoProgress) {
  if (isVip()) return i18n.t("ui_battle_pass34");
  if (videoMax === 0) return i18n.t("ui_battle_pass21");
  return i18n.t("ui_battle_pass16", { 1: remainVideo, 2: videoMin, 3: videoMax });
}
