import { Deadline, secondsLeft } from "#core/data/Deadline.ts";
import type { IslandBlock, IslandBuild, IslandPublic } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { copyObject } from "#core/utils/StaticFunc.ts";
import { clock, Signal } from "#engine";
import { bareIsland } from "./bareIsland.ts";
import { valuesOf } from "./shopRecord.ts";

/** The model of the current island: the server's last record of it, and derived values. */
export * as IslandProxy from "./IslandProxy.ts";

/** Never keep a reference to it: a re-entry replaces the whole record. */
export let islandData: IslandBlock = bareIsland;

/** The values of the island's `status`. */
export enum IslandStatus {
  islandStatusChooseBuild = 1,
  islandStatusChooseDecorate = 2,
  islandStatusCanBuy = 3,
  islandStatusHasBuy = 4,
  islandStatusNoOpen = 5,
}

/** The facilities that have a function. Ids above 99 are facilities, all others shops. */
export enum PublicType {
  chair = 101,
  wc = 102,
  machine = 105,
  light = 106,
  statue = 108,
}

export enum PublicUnlockStatus {
  Lock = 0,
  Unlock = 1,
  Finish = 2,
}

/** What a building offers to visitors. */
export interface RolePlace {
  id: number;
  /** 0 when it can be used. */
  status: number;
  capacity: number;
  serverTime: number;
  price: number;
}

/** Milliseconds until a building is repaired, by its id. */
export const fixBuildTimes = new Map<number, number>();

/** When the announced special visitor comes. The record's own count-down stands still under the dice board. */
export const specialVisitorDue = new Deadline();

/** Emitted when records of shops have been replaced by those of a reply. */
export const buildsReplaced = new Signal();

export const isPublic = (id: number) => id > 99;

const dataOf = (isGuide: boolean) => (isGuide && Global.guideIslandData) || islandData;

// --- Replies ---

export function setIslandData(island: IslandBlock) {
  islandData = island;
  expectSpecialVisitor(island.specialVisitor);
  restartCoins(island.islandBuilds);
  buildsReplaced.emit();
}

/**
 * Merges a reply into the island's record: lists are replaced whole, unknown keys are dropped. Some replies bring the
 * buildings of the island on which the server has the player; another device may have travelled there.
 */
export function refreshIslandData(reply: object | null | undefined) {
  if (!reply) return;
  const { islandBuilds } = islandData;
  const island: Partial<IslandBlock> = Reflect.get(reply, "islandData") ?? reply;
  const { islandId } = island.islandBuilds?.[0] ?? {};
  if (islandId && islandId !== (island.islandIdx ?? islandData.islandIdx)) return;
  copyObject(islandData, island);
  islandData.cargoShip = adopt(island.cargoShip, islandData.cargoShip);
  islandData.lostItem = adopt(island.lostItem, islandData.lostItem);
  if (island.specialVisitor) expectSpecialVisitor(island.specialVisitor);
  if (islandData.islandBuilds === islandBuilds) return;
  restartCoins(islandData.islandBuilds);
  buildsReplaced.emit();
}

const expectSpecialVisitor = (sent: Partial<IslandBlock["specialVisitor"]> | undefined) =>
  specialVisitorDue.set(sent?.remain ?? 0, sent);

/** Returns the reply's own object, from whose arrival its count-downs run, with the fields that it leaves out filled in. */
const adopt = <T extends object>(sent: T | undefined, held: T): T =>
  sent ? Object.assign(sent, { ...held, ...sent }) : held;

/** Fresh records hold the pets' coins as of now, so counting restarts from here. */
function restartCoins(builds: IslandBuild[]) {
  for (const { id } of builds) Global.goldPetCoinGetTime[id] = Math.floor(clock.now / 1000);
}

export function refreshBuildInfo(build: IslandBuild) {
  restartCoins([build]);
  replace(islandData.islandBuilds, build.id, build);
  buildsReplaced.emit();
}

export function refreshAllBuildInfo(builds: IslandBuild[]) {
  for (const build of builds) refreshBuildInfo(build);
}

export const refreshPublicById = (id: number, facility: IslandPublic) => replace(islandData.publics, id, facility);

function replace<T extends { id: number }>(list: T[], id: number, next: T) {
  const index = list.findIndex((entry) => entry.id === id);
  if (index >= 0) list[index] = next;
}

export function refreshPublicRewards(reply: Partial<Pick<IslandBlock, "publicRewards">> | null | undefined) {
  if (!reply?.publicRewards) return;
  islandData.publicRewards = reply.publicRewards;
  EventCenter.dispatchEvent(EventConst.RefreshMachine);
}

// --- Advert buffs ---

export const buffLeft = (buff: IslandBlock["islandBuffs"][number]) => secondsLeft(buff.islandBuffRemain, buff);

/** The seconds until the last of them ends. */
export const buffsLeft = () => Math.max(0, ...islandData.islandBuffs.map(buffLeft));

// --- Shops ---

export const getBuildById = (id: number, isGuide = false) =>
  dataOf(isGuide).islandBuilds.find((build) => build.id === id) ?? null;

/** The shop that is under construction or still wants ornaments. */
export const getNowBuild = () =>
  islandData.islandBuilds.find(({ finish, nextDecorate }) => !finish || nextDecorate.length > 0) ?? null;

export const getBuildFinishBuilds = () => islandData.islandBuilds.filter(({ finish }) => finish);

/** The finished shop after this one, or before it; after the last comes the first. */
export function getNextBuildId(id: number, isPrevious = false): number {
  const ids = getBuildFinishBuilds().map((build) => build.id);
  const index = ids.indexOf(id);
  return index < 0 ? id : (ids.at((index + (isPrevious ? -1 : 1)) % ids.length) ?? id);
}

/** Whether the building button has something to offer right now. */
export function isCanBuild(): boolean {
  const build = getNowBuild();
  return build
    ? build.nextDecorate.some(({ costType, costNum }) => DataProxy.isCostEnough(costType, costNum))
    : islandData.nextBuilds.some(({ needHappy }) => LoginData.prestige >= needHappy);
}

/** The cargo that was delivered to a shop. */
export const getGoodsById = (id: number) => LoginData.goods.list.find((goods) => goods.id === id) ?? null;

// --- Facilities ---

export const getPublicById = (id: number, isGuide = false) =>
  dataOf(isGuide).publics.find((facility) => facility.id === id) ?? null;

export const getPublicIndex = (id: number) => islandData.publics.findIndex((facility) => facility.id === id);

const isBuilt = ({ unlock }: IslandPublic) => unlock.unlock >= PublicUnlockStatus.Finish;
const canGrow = ({ upgrade }: IslandPublic) => Boolean(upgrade) && upgrade.lvl < upgrade.maxLvl;

export const getPublicCanBuildIndex = () =>
  islandData.publics.findIndex(
    ({ unlock }) =>
      unlock.unlock === PublicUnlockStatus.Unlock && DataProxy.isCostEnough(unlock.costType, unlock.costNum),
  );

export const getPublicCanUpgradeIndex = () =>
  islandData.publics.findIndex(
    (facility) =>
      isBuilt(facility) &&
      canGrow(facility) &&
      DataProxy.isCostEnough(facility.upgrade.costType, facility.upgrade.costNum),
  );

export const isHasPublicBuild = () => islandData.publics.some((facility) => !isBuilt(facility));

export const isHasPublicBuildOrUpgrade = () =>
  islandData.publics.some((facility) => !isBuilt(facility) || canGrow(facility));

// --- Visitors ---

/** What a shop or facility offers to visitors; null for a shop that is not there. */
export function getRoleBuildORPublic(id: number, isGuide = false): RolePlace | null {
  if (isPublic(id)) {
    const facility = getPublicById(id, isGuide);
    if (!facility || !isBuilt(facility)) return { id, status: 999, capacity: 1, serverTime: 1, price: 0 };
    const { capacity, time } = facility.upgrade;
    return { id, status: facility.status, capacity, serverTime: time, price: 0 };
  }
  const build = getBuildById(id, isGuide);
  if (!build) return null;
  const { price, seconds: serverTime, places: capacity } = valuesOf(build);
  return { id, status: build.status, capacity, serverTime, price };
}
