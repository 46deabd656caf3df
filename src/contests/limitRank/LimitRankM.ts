import { served } from "#core/data/served.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import type { LimitRankContest } from "./wire.ts";

export const LimitRankType = { speed: "speed", petScore: "petScore", useMergeEnergy: "useMergeEnergy" } as const;

export enum LimitRankViewType {
  Running = "running",
  Reward = "reward",
}

/** The running contest, and the one whose prizes are being paid. */
export const dashboard = served("/limit-rank/show-dashboard", {});

/** For the views, which open only after a reply. */
export const contestOf = (type: LimitRankViewType) =>
  type === LimitRankViewType.Running ? dashboard.value!.running : dashboard.value!.rewarding;

export const limitRankImages = "image/limitRank/";

export const placeText = (place: number) => (place === -1 ? i18n.t("ui_rank2") : formatNum(place));

export function scoreText({ type, scoreKey, scoreVal }: LimitRankContest) {
  const score = formatNum(scoreVal);
  return `${scoreKey}：${type === LimitRankType.speed ? i18n.t("ui_build42", { 1: score }) : score}`;
}
