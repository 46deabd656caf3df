import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNumKeep, toPercent } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { pet, setPetDot } from "../model/PetsProxy.ts";
import { PetDot } from "../wire.ts";
import type { LittlePetConfig } from "./wire.ts";

export const LittlePetPath = "image/miniGames/petLittlePet/";

export const getLittlePetConfigListDataById = (id: number | string): LittlePetConfig | null =>
  LoginData.littlePetConfigList.find((config) => config.id === Number(id)) ?? null;

export const getIconBgPath = (quality: number) => `${LittlePetPath}little_pet_bg${quality}`;

/** A little pet's icon and quality come from the item table. */
export const littlePetItem = (id: number) => getRewardObj(`littlePet${id}`);

/** A little pet's entry by name; one that the server has not sent is locked. */
export function littlePetState(id: number) {
  const [level = 0, pieces = 0, needed = 1, onDuty = 0, ownBonus = 0, teamBonus = 0, owned = 0] =
    pet.littlePetData.littlePets[id] ?? [];
  return { level, pieces, needed, ownBonus, teamBonus, isOnTeam: onDuty > 0, isOwned: owned > 0 };
}

/** A fraction in percent, cut to two decimals. */
export const percentOf = (fraction: number) => formatNumKeep(toPercent(fraction), 2);

/** What an effect applies to, followed by its bonus. */
export const effectText = (target = "", bonus: number) => target + i18n.t("littlePet18", { 1: percentOf(bonus) });

export function takeLittlePetDot({ littlePetDot }: { littlePetDot?: number }) {
  if (littlePetDot !== undefined) setPetDot(PetDot.littlePets, littlePetDot);
}
