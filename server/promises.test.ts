/*
 * Checks that the numbers written in the game's texts agree with the server's tables. The expected
 * figures are gathered by text key from the imported tables, in the order in which a text names
 * them. The test then reads the JSON texts, pulls the digits out of each language and compares
 * them with that row. Keys matched by the constant patterns are passed over. Whoever changes a
 * figure in a table, or adds a number to a text, has to keep both sides in step.
 */
import { readdirSync, readFileSync } from "node:fs";
import { expect, it } from "vitest";
import { groupSize } from "#guild/race/wireKinds.ts";
import { memberLimit } from "#guild/wireRules.ts";
import { mostTickets } from "#parking/rules/cars.ts";
import { littleTeamSize } from "#pets/little/wire.ts";
import { fightRules } from "./battle/fight/tables.ts";
import { league } from "./battle/league/tables.ts";
import { bets, editionMinutes, groups, joinRankLimit, minutes, roundCount, stages } from "./battle/peak/tables.ts";
import { hostility, warrant } from "./board/raids/tables.ts";
import { safes } from "./board/safes/tables.ts";
import { scratchCard } from "./board/scratch/tables.ts";
import { factory } from "./board/woodFactory/tables.ts";
import { listedPlaces } from "./contests/ranks/tables.ts";
import { odds } from "./games/cards/tables.ts";
import { hoursToNewIsland } from "./games/slingshot/tables.ts";
import { bossBoxes, bossRules, effects } from "./guild/boss/tables.ts";
import { boxRules } from "./guild/boxes/tables.ts";
import { openingHours } from "./guild/goldWash/tables/battle.ts";
import { activity } from "./guild/hall/tables.ts";
import { rules as race, schedule as raceWeek } from "./guild/race/tables.ts";
import { starTiers } from "./guild/stars/tables.ts";

import { earning, minutesBetweenTickets, shares } from "./parking/tables.ts";
import { photos } from "./pets/photo/tables.ts";
import { petFundScores, staff, vip } from "./shop/privileges/tables.ts";
import { diamondPacks } from "./shop/store/tables.ts";

/**
 * Rounding removes the traces of binary fractions: 100 * 0.29 is a little under 29, and a text
 * says 29.
 */
const percent = (share: number) => Math.round(100 * share);
/**
 * A clock time gives two figures, as "20:00" is read as 20 and 0. Hour 24 is written as 0.
 */
const hour = (of: number) => [of % 24, 0];
const first = scratchCard.first;
/**
 * Taken by position, so these names hold only while the first three stages keep their order in the
 * table.
 */
const [selection, best64, best8] = stages.map(({ rounds }) => rounds);
const { score } = photos;
/**
 * Each tier ends one level before the next begins, and the last ends at the highest level. If
 * tiers began at 1 and 5 and there were 10 levels, the pairs would be 1 to 4 and 5 to 10.
 */
const tiers = starTiers.map(({ fromLevel }, index) => [
  fromLevel,
  (starTiers[index + 1]?.fromLevel ?? activity.levels.length + 1) - 1,
]);

/** The fixed figures of a text, in its order. A text whose figures are values needs no row. */
const figures: Record<string, number[]> = {
  ui_petTeamShort: [fightRules.teamSize],
  ui_pets436: [league.unlockNeedPet],
  ui_pets461: [
    ...[...hour(20), 20, editionMinutes, roundCount, selection!, groups.count * groups.size, best64!, groups.count],
    ...[best8!, minutes.betting + minutes.result, minutes.betting, minutes.result],
  ],
  ui_pets462: [...hour(20), joinRankLimit],
  ui_pets463: [bets.least, bets.least, bets.limit, bets.won, 1, 1],
  ui_peak_stage2: [groups.count * groups.size],
  ui_peak_stage3: [groups.count],
  PetBattleOrder1: [league.ticketCost, league.keptFights],
  PetBattleOrder2: [fightRules.teamSize, 0, fightRules.mostWaves],
  littlePet32: [littleTeamSize],
  littlePet34: [fightRules.teamSize],
  ui_pets206: [photos.wall, photos.album],
  ui_pets207: [photos.luckyAdd],
  ui_pets209: [score.UR, score.SSR, score.SR, score.S, score.R, score.N],
  park9: [percent(earning.homeFactor - 1)],
  park21: [1],
  park39: [1],
  park36: [percent(shares.ticket), mostTickets, minutesBetweenTickets],
  park37: [percent(shares.expel), 1],
  park51: [mostTickets],
  park83: [mostTickets],
  park109: [mostTickets],
  guide_steal1: [safes.keys + 1],
  guide_steal2: [safes.keys - 1],
  ui_dice82: [safes.keys],
  guide_lottery2: [first.luckNum, first.luckNum],
  guide_lottery3: [first.luckNum, first.diamond],
  guide_WoodFactory2: factory.weights.slice(1),
  ui_enemy4: [hostility.listed],
  ui_enemy5: [hostility.ad, hostility.attack, hostility.steal],
  ui_enemy7: [warrant.hours, warrant.troubles],
  ui_enemy9: [warrant.hours],
  ui_enemy11: [warrant.troubles],
  rankzone03: [listedPlaces],
  slingshot45: [hoursToNewIsland],
  card34: [percent(odds.gold), percent(odds.owned), percent(1 - odds.gold - odds.owned)],
  // The first purchase is doubled.
  tips31: [2 * Math.max(...diamondPacks.map(({ cnt }) => cnt))],
  pay_weekTrial: [vip.week.days],
  ui_shop96: [vip.month.days],
  ui_shop125: [vip.month.days],
  ui_shop138: [staff.breeder.skills.addPedigree],
  ui_shop147: Object.values(petFundScores),
  guild63: [activity.levels.length],
  guild110: [boxRules.most],
  guild136: [memberLimit],
  guild213: [memberLimit],
  guild_starTier1: tiers[0]!,
  guild_starTier2: tiers[1]!,
  guild_starTier3: tiers[2]!,
  guild_starTier4: tiers[3]!,
  guildMatch42: [race.rankingLength],
  guildMatch_heatsTip: [groupSize],
  guildMatchOrder1: [...hour(raceWeek.phases.race), ...hour(raceWeek.phases.result)],
  guildOctopusOrder1: [1, 1, 1, 1, bossRules.dailyEnergy, 0],
  guildOctopusOrder2: [effects.fireTurns, effects.fuseTurns, ...effects.firePower],
  guildOctopusOrder3: bossBoxes.map(({ share }) => percent(share)),
  guildGoldWash141: [...hour(openingHours.phases.open), ...hour(openingHours.phases.after), 1, 1, 24],
};

/** Their figures are names, midnight, a single thing or the law: no table could contradict them. */
const constant = [
  /^(health3|verify7|mail30|popularize11|tips43|ui_titleDes\d|ui_unlock2\d|ui_sign\d|guildGift\d+|novice6\d)$/,
  /^(ui_pets(296|336|426|467|472|509)|park35|guide_1_8|friend41|ui_jigsaw6|ui_enemy6|ui_dice95|ui_daily_task7)$/,
  /^(ui_shop(71|83|110)|gift_sevenDays|guild(238|262|280)|guild_badName|guildMatch(75|112)|mergeDes190)$/,
  /^(guildOctopus(25|33|_energyAbout)|goldWash_\w+|guildGoldWash87|ui_build64|ui_video(36|42)|coconuts\d+|spring_nian\d+)$/,
];

/** The figures of a text without its tags, placeholders and list numbers. */
const figuresIn = (text: string) =>
  (
    text
      .replace(/<[^>]*>|\{\w+\}/g, " ")
      .replace(/^\s*\d+\. ?/gm, "")
      .match(/\d+/g) ?? []
  ).map(Number);

it("names in its texts the figures of the tables", () => {
  // Resolved from this module and not from the working directory, so the test can be started from
  // anywhere.
  const folder = new URL("../src/core/texts/", import.meta.url);
  const tables = readdirSync(folder).filter((file) => file.endsWith(".json"));
  // Each file maps a key to an array with one string per language; the entries of all files become
  // one list of pairs.
  const texts = tables.flatMap((file) =>
    Object.entries<string[]>(JSON.parse(readFileSync(new URL(file, folder), "utf8"))),
  );
  const wrong = texts.flatMap(([key, languages]) => {
    // Skipped before any row is looked up, so a row in figures for such a key would have no
    // effect.
    if (constant.some((keys) => keys.test(key))) return [];
    // A key without a row expects no figures, so a number newly written into such a text fails
    // until it gets a row or a pattern.
    const row = figures[key] ?? [];
    // A language that names no figure normally stays in and fails against a row that has some.
    // Where any language of the text contains "{1}%", those without figures are dropped, because
    // the placeholder is removed before the digits are sought and a value fills it later.
    const named = languages.map(figuresIn).filter((found) => found.length || !languages.join().includes("{1}%"));
    // Joined into strings, the lists must agree in order, length and repeats: 20 and 0 become
    // "20,0", which differs from "0,20". Two empty lists both give an empty string and agree.
    return named.filter((found) => String(found) !== String(row)).map((found) => ({ key, found, row }));
  });
  // Comparing the whole list makes a failure print every mismatch at once, with its key, the
  // figures found and those expected.
  expect(wrong).toEqual([]);
});
