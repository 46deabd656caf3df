import { served } from "#core/data/served.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { guild } from "../guild.ts";
import type { GoldWashBlockRecord, GoldWashState, GoldWashUpdate } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    RefreshGoldWashAllProgress: GoldWashState["guildList"] | undefined;
    RefreshGoldWashCell: { cellData: GoldWashBlockRecord; cellId: number };
  }
}

const sharedFields = ["washGrade", "gradeConfig", "scoreRewards", "scoreRewardsBase", "dotInfo"] as const;
const mapFields = [
  ...["baseConfig", "guildGoldWashProp", "myAttack", "myDefense", "popDefense", "popGradeChange", "blockConfig"],
  ...["guildList", "rollRewards", "rollRewardsConfig", "petCool", "boneAddProps"],
] as (keyof GoldWashUpdate)[];

/** The map with all that belongs to it. Read when the player enters it, and again while its views are open. */
export const guildGoldWashData = served("/guild-gold-wash/enter", {});

/** Only for the map's views: there is none before the map has been entered. */
export const goldWashState = () => guildGoldWashData.value!;

/** Whether the battle is closed, as every night; if so, shows a toast. What only helps in it is not offered then. */
export function isClosed() {
  const isNight = goldWashState().washGrade.status !== 1;
  if (isNight) TipDefeat.show(i18n.t("goldWash_closed"));
  return isNight;
}

export const isOwnBlock = ({ base }: GoldWashBlockRecord) => base[1] > 0 && base[1] === LoginData.guild.gid;

export const hasGoldWashDot = () => Object.values(guild.goldWash?.dotInfo ?? {}).some(Boolean);

function copy(update: GoldWashUpdate, fields: readonly (keyof GoldWashUpdate)[], target: object | null) {
  for (const field of fields) {
    if (target && update[field] !== undefined && update[field] !== null)
      Object.assign(target, { [field]: update[field] });
  }
}

/** Merges a reply or a push into the map's state and the tab's summary, and tells the open views. */
export function refreshGuildData(update: GoldWashUpdate) {
  const state = guildGoldWashData.value;
  copy(update, sharedFields, guild.goldWash);
  copy(update, [...sharedFields, ...mapFields], state);
  if (update.guildList) EventCenter.dispatchEvent(EventConst.RefreshGoldWashAllProgress, update.guildList);
  if (update.dotInfo) {
    EventCenter.dispatchEvent(EventConst.RefreshGoldWashRedDot);
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  }
  if (!state) return;

  if (update.guildScore) {
    for (const [gid, entry] of Object.entries(state.guildList)) {
      const { score, rank } = update.guildScore[Number(gid)] ?? entry;
      Object.assign(entry, { score, rank });
    }
    EventCenter.dispatchEvent(EventConst.RefreshGoldWashAllProgress, state.guildList);
  }
  if (update.block) replaceBlock(state, update.block);
  for (const block of Object.values(update.blocks ?? {})) {
    if (state.myDefense.block === block.base[0] && !isOwnBlock(block)) state.myDefense.block = 0;
    replaceBlock(state, block);
  }
}

/** A block keeps its place; one that is not on the map is skipped. */
function replaceBlock({ map }: GoldWashState, block: GoldWashBlockRecord) {
  const [cellId] = block.base;
  const old = map[cellId];
  if (!old) return;
  [block.base[2], block.base[3]] = [old.base[2], old.base[3]];
  map[cellId] = block;
  EventCenter.dispatchEvent(EventConst.RefreshGoldWashCell, { cellData: block, cellId });
}
