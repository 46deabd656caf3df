import { hasPicture } from "#engine/draw/pictures.ts";
import type { Rewards } from "../data/wire.ts";
import { Global } from "../state/Global.ts";
import { getRewardObj } from "./rewards.ts";

export const genderUrl = (gender: number) => `image/comIcon/gender${gender === 1 ? 1 : 0}`;

export const getCostIcon = (type: string) => `image/comIcon/comIcon_${type}`;

/** The icons of rewards, in the order of their keys. */
export const getRewardIconImage = (rewards: Rewards) => Object.keys(rewards).map((type) => getRewardObj(type).icon);

/** A picture with letters in it may have a second version for all languages but simplified Chinese. None has now. */
export const getLanguagePath = (path: string) => (Global.language === "zh" ? path : `${path}_en`);

/** Facilities that look alike on several islands. */
const chair = 101;
const wc = 102;

/** A public facility as it stands on an island. */
function getBuildImage(island: number, type: number, level = 1) {
  const home = type === wc ? 1 : type === chair ? Math.min(island, 2) : island;
  return `image/island${home}/public/public_${type}_${level}`;
}

/** A public facility in a list. */
export const getFacilityImage = (island: number, type: number, level = 1) =>
  type === chair || type === wc
    ? getBuildImage(island, type, level)
    : `image/buildCreate/facility/icons/island${island}/image_${type - 100}`;

/** The same, cropped to fill a tile: on the island, bench and toilet keep room for their higher levels. */
export const getFacilityIcon = (island: number, type: number, level = 1) =>
  getFacilityImage(island, type, level) + (type === chair || type === wc ? "_icon" : "");

/** A building at a stage of its growth, from 0. The islands from the fifth on have only full-grown ones. */
export function getBuildShowImage(island: number, id: number, stage: number) {
  const isFacility = id === chair || id === wc;
  const suffix = island > 4 ? "_3" : stage > 0 ? `_${stage + 1}` : "";
  const path = `image/island${isFacility ? 1 : island}/build_${isFacility ? id - 93 : id}${suffix}`;
  const translated = getLanguagePath(path);
  return hasPicture(translated) ? translated : path;
}
