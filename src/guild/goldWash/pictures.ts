import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import type { GoldType } from "./wireKinds.ts";

export const goldWashImages = "image/guild/guildGoldWash/";

/** The picture, under `goldWashImages`, and the name of a find; neither for an unknown size. */
export function getGoldInfoByType(type: GoldType): { icon?: string; name?: string } {
  if (![1, 2, 3, 4].includes(type)) return {};
  return { icon: `goldWashGold${type}`, name: i18n.t(`guildGoldWash${120 + type}` as TextKey) };
}
