/*
 * Builds the merge game's catalogue from the tables: for each chain its levels, titles,
 * descriptions and sale values. The texts depend only on the language, so one atlas per language
 * is made when the module loads. `atlasOf` then copies the one for the player's language and puts
 * in the gold that their own town pays.
 */
import { type Language, languages } from "#core/tables/languages.ts";
import { chestType, idOf, itemOf, speedUpType } from "#merge/rules/items.ts";
import type { MergeAtlasChain, MergeItemInfo } from "#merge/rules/types.ts";
import { type TextKey, type TextValues, textOf } from "../core/texts.ts";
import type { Visit } from "../core/visit.ts";
import { scaledGold } from "../town/prizes.ts";
import {
  chests,
  produceLvl,
  producerLevels,
  rewardChains,
  salePrices,
  speedUpSeconds,
  trades,
} from "./tables/chains.ts";

export const syncElementLvl = Object.fromEntries(trades.map(({ producer }) => [producer, produceLvl]));

/**
 * A chain's top level is the length of its table, so adding a row there raises the limit.
 * Producers are listed with `produceLvl` instead.
 */
export const elementMaxLvlConfig: Record<number, number> = {
  ...syncElementLvl,
  ...Object.fromEntries(trades.map(({ goods }) => [goods, salePrices.length])),
  ...Object.fromEntries(rewardChains.map(({ type, amounts }) => [type, amounts.length])),
  [speedUpType]: speedUpSeconds.length,
};

/**
 * A chest's level is its place in the table plus one, so reordering `chests` changes the ids found
 * here.
 */
const chestsWith = (type: number) =>
  chests.flatMap(({ items }, index) =>
    items.some((id) => itemOf(id).type === type) ? [idOf({ type: chestType, lvl: index + 1 })] : [],
  );

function makeAtlas(language: Language): MergeAtlasChain[] {
  const say = (key: TextKey, values?: TextValues) => textOf(key, language, values);
  const titleOf = (typeOrId: number) => say(`mergeTitle${typeOrId}` as TextKey);
  // `source` and each `level` are spread after the defaults, so a chain states only what differs,
  // such as a `sellType` other than gold.
  const chain = (type: number, levels: Partial<MergeItemInfo>[], source: Partial<MergeAtlasChain> = {}) => ({
    type,
    title: titleOf(type),
    produceLvl: 0,
    fromType: 0,
    fromIds: chestsWith(type),
    ...source,
    list: levels.map((level, index) => {
      const lvl = index + 1;
      const id = idOf({ type, lvl });
      // Ids within a chain are consecutive, so `id + 1` names the next level. The last level has
      // none and gets another text.
      const des = lvl < levels.length ? say("mergeDes203", { 1: titleOf(id + 1) }) : say("mergeDes184");
      return { id, lvl, title: titleOf(id), des, cost: 0, sellType: "gold", sellNum: 0, speedUpSecond: 0, ...level };
    }),
  });
  const sold = salePrices.map((sellNum) => ({ sellNum }));
  // Producing begins at `produceLvl`, so the price index is shifted. With a `produceLvl` of 4,
  // three plain levels come first and the first producing one reads `salePrices[3]`.
  const making = (goods: number) =>
    producerLevels.map(({ cost, count, weights, coolSeconds }, index) => ({
      cost,
      sellNum: salePrices[produceLvl - 1 + index],
      des: say("mergeDes207", { 1: count, 2: titleOf(goods), 3: weights.length, 4: coolSeconds / 60 }),
    }));
  return [
    ...trades.flatMap(({ producer, goods }) => [
      chain(producer, [...sold.slice(0, produceLvl - 1), ...making(goods)], { produceLvl }),
      chain(goods, sold, { fromType: producer }),
    ]),
    ...rewardChains.map(({ type, reward, amounts }) =>
      chain(
        type,
        amounts.map((sellNum, index) => ({
          sellType: reward,
          sellNum,
          des: say(index + 1 < amounts.length ? "mergeDes204" : "mergeDes205"),
        })),
      ),
    ),
    chain(
      speedUpType,
      speedUpSeconds.map((seconds) => ({ speedUpSecond: seconds, des: say("mergeDes206", { 1: seconds / 60 }) })),
    ),
    chain(
      chestType,
      chests.map((_, index) => ({ des: say(`mergeDes${idOf({ type: chestType, lvl: index + 1 })}` as TextKey) })),
    ),
  ];
}

const atlases = new Map(languages.map((language) => [language, makeAtlas(language)]));

/** Every chain with its levels, in the player's language and with the gold that their town pays. */
export function atlasOf(visit: Visit): MergeAtlasChain[] {
  // Only gold depends on the town; amounts of other rewards pass through as the table has them.
  const priced = (item: MergeItemInfo) =>
    item.sellType === "gold" ? { ...item, sellNum: scaledGold(visit, item.sellNum) } : item;
  const chains = atlases.get(visit.player.language) ?? [];
  // Chains and lists are copied because the atlas is shared by all players of a language; writing
  // prices into it would show one town's gold to another.
  return chains.map((chain) => ({ ...chain, list: chain.list.map(priced) }));
}
