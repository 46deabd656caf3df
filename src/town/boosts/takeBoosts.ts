import { EventCenter } from "#core/EventCenter.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { islandData, refreshAllBuildInfo } from "../model/IslandProxy.ts";
import type { Boosts } from "../wire.ts";

/** Takes a reply's buffs and goods, and the shops' records, by which the coin bars count at the new rate. */
export function takeBoosts({ islandBuffs, islandBuilds, goods }: Boosts) {
  if (goods.islandId !== islandData.islandIdx) return;
  const types = new Set([...islandData.islandBuffs, ...islandBuffs].map(({ islandBuff }) => islandBuff));
  islandData.islandBuffs = islandBuffs;
  LoginData.goods = goods;
  refreshAllBuildInfo(islandBuilds);
  for (const type of types) {
    const isShow = islandBuffs.some(({ islandBuff }) => islandBuff === type);
    EventCenter.dispatchEvent(EventConst.RefreshBuildBuffEffect, { isShow, type });
  }
}
