import { services } from "../plugins.ts";
import { Const } from "../state/Const.ts";
import { LoginData } from "../state/LoginData.ts";
import type { FeatureType } from "../tables/FeatureType.ts";
import { petProps } from "../tables/holdings.ts";

export { isVip } from "../utils/vip.ts";

export const isUnlockFeature = (key: FeatureType) => LoginData.systemUnlock.unlocked.includes(key);

/** A locked feature's progress; null once it is unlocked. */
export const getSystemData = (key: string) =>
  LoginData.systemUnlock.running.find(({ system }) => system === key) ?? null;

export function setSystemCanUnlock(key: string, value: number) {
  const row = getSystemData(key);
  if (row) row.canUnlock = value;
}

/** False while there is nothing of the currency, even for a price of 0. */
export function isCostEnough(key: string, amount: number): boolean {
  const held = fieldOf(key);
  return held > 0 && held >= amount;
}

/** How much the player has of what a reward key names. */
export function getCoinsCnt(key: string): number {
  if (key.includes("petTag")) return LoginData.petTag[key.slice("petTag".length)] ?? 0;
  const boxKey = /^petBoxKey([123])$/.exec(key)?.[1];
  if (boxKey) return LoginData.petBoxKeys[Number(boxKey) - 1] ?? 0;
  const prop = petProps.indexOf(key);
  return prop < 0 ? fieldOf(key) : (LoginData.petProp[prop] ?? 0);
}

function fieldOf(key: string): number {
  const value: unknown = Reflect.get(LoginData, key);
  return typeof value === "number" ? value : 0;
}

const costImages = new Map([
  ["gold", Const.urlGold],
  ["diamond", Const.urlDiamond],
  ["energy", Const.urlEnergy],
  ["wood", Const.urlWood],
]);

export const getCostImage = (key: string) => costImages.get(key);

export const getCardNameById = (id: number) => LoginData.cardConfigs.find((card) => card.id === id)?.name ?? "";

export const getShopDiamondItem = (id: number) =>
  LoginData.shopDiamondItemConfigs.find((item) => item.id === id) ?? null;

const firstGuide = 0;

/** Whether the first guide is still running. */
export const isGuide = () => !(services.isGuideEnd?.(firstGuide) ?? true);

/** Whether the sun is up over the town. */
export function isDay(): boolean {
  const { begin, now, end } = LoginData.dayNight;
  return begin < now && now < end;
}

const buildOf = (id: number) => LoginData.island?.islandBuilds.find((build) => build.id === id);

export const isBuildFinish = (id: number) => buildOf(id) !== undefined;

/** The number of shops on the largest island. */
const mostShops = 11;

/** Whether a shop is open; an id that no shop has counts as open. */
export const isFinished = (id: number) => id > mostShops || !(id > 0) || Boolean(buildOf(id)?.finish);
