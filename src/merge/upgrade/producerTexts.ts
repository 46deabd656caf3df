import { Const } from "#core/state/Const.ts";
import { Global } from "#core/state/Global.ts";
import { MergeProxy } from "../model/MergeProxy.ts";
import { idOf } from "../rules/items.ts";
import type { MergeItem } from "../rules/types.ts";

export const producerPicture = (item: MergeItem) => `image/miniGames/merge/upgradeProduce/${idOf(item)}`;

export const titleOf = (item: MergeItem) => MergeProxy.getSelectTipInfo(item)?.title ?? "";

/** A producer's description as numbered points. An empty point is left out but keeps its number. */
export function pointsOf(item: MergeItem): string[] {
  const isChinese = Global.language === Const.zh || Global.language === Const.zh_tw;
  const points = (MergeProxy.getSelectTipInfo(item)?.des ?? "").split(isChinese ? "，" : ",");
  return points.flatMap((point, index) => (point ? `${index + 1}.${point}` : []));
}
