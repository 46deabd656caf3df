import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import type { LimitRankContest } from "./wire.ts";

export const LimitRankType = { speed: "speed", petScore: "petScore", useMergeEnergy: "useMergeEnergy" } as const;

export enum LimitRankViewType {
  Running = "running",
  Reward = "reward",
}

export const limitRankImages = "image/limitRank/";

export const placeText = (place: number) => (place === -1 ? i18n.t("ui_rank2") : formatNum(place));

export function scoreText({ type, scoreKey, scoreVal }: LimitRankContest) {
  const score = formatNum(scoreVal);
  return `${scoreKey}：${type === LimitRankType.speed ? i18n.t("ui_build42", { 1: score }) : score}`;
}
