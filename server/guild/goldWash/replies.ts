/*
 * Turns the state of a group and a player into the records that the client reads, for one visitor
 * at a time: texts are in their language and times are seconds left from visit.now. blockRecord
 * and guildScore serve both replies and pushes. ownUpdate gathers what belongs to the player, and
 * wholeState adds the map, its settings, the grade and the waiting pop-ups to it.
 */
import type {
  GoldWashBlockRecord,
  GoldWashDefenderRecord,
  GoldWashDotInfo,
  GoldWashProps,
  GoldWashState,
  GoldWashSummary,
} from "#guild/goldWash/wire.ts";
import { secondsTo } from "../../core/clock.ts";
import { findPerson } from "../../core/directory.ts";
import { type TextKey, textOf } from "../../core/texts.ts";
import type { Visit } from "../../core/visit.ts";
import { findGuild } from "../guilds.ts";
import { plotOf, plots } from "./layout.ts";
import { pass, passRecords } from "./pass.ts";
import { isOpenAt, nextChange, weekNumber } from "./schedule.ts";
import type { Block, Defence, Group, Side } from "./state.ts";
import { arenaNames, diamondsPerSecond, rankedArenas } from "./tables/battle.ts";
import { boneAddProps, teamRecord } from "./teams.ts";
import { defendedBy, occupiedUntil, postedTeam, protectedUntil, rankedSides } from "./territory.ts";
import { wishConfig, wishState } from "./wishes.ts";

const say = ({ player }: Visit, key: TextKey, values = {}) => textOf(key, player.language, values);

/**
 * Ids start at 1, and three arenas in a row share an icon: 1 to 3 give icon 1, and 4 gives ceil(4
 * / 3) = 2.
 */
const arenaEntry = (visit: Visit, id: number) => ({
  id,
  name: say(visit, arenaNames[id - 1]!),
  icon: Math.ceil(id / 3),
});

/** A side's guild as it is called now. */
export function guildEntry(visit: Visit, side: Side) {
  // For a guild that can no longer be found, the name and icon stored when the group was made are
  // used.
  const { name, icon } = findGuild(visit, side.gid) ?? side;
  return { gid: side.gid, name, icon, score: side.score };
}

function defenderRecord(visit: Visit, group: Group, block: Block, defence: Defence): GoldWashDefenderRecord {
  const { uid, name, headImg, nowAvatarFrame } = findPerson(visit, defence.uid)!;
  // The score sent is that of the team at its post, which can be lower than the player's own
  // figure; the note then tells why. Unclaimed coins are shown to the defender alone, and others
  // see 0.
  const { team, note } = postedTeam(group, block, defence);
  return {
    uid,
    name,
    headImg,
    nowAvatarFrame,
    score: team.score,
    cnt: defence.wins,
    addGuildCoin: uid === visit.player.uid ? visit.player.goldWash.defenceCoins : 0,
    des: note ? say(visit, note) : "",
    pets: team.list.map(({ quality, qualityLvl = 0, uuid }) => [quality, qualityLvl, uuid]),
  };
}

export function blockRecord(visit: Visit, group: Group, block: Block): GoldWashBlockRecord {
  const { id, column, row, configId, near } = plotOf(block.id);
  const left = (time: number) => secondsTo(time, visit.now);
  const defense = block.defence ? defenderRecord(visit, group, block, block.defence) : undefined;
  // The client reads base by position, so the order of its eight values must not change.
  const [occupation, protection] = [left(occupiedUntil(block)), left(protectedUntil(block))];
  return {
    base: [id, block.gid, column, row, configId, occupation, defense?.score ?? 0, protection],
    slots: block.slots.map(left),
    near,
    owner: block.developer ? findPerson(visit, block.developer)!.name : "",
    defense,
  };
}

export const blockRecords = (visit: Visit, group: Group, blocks: Block[]) =>
  Object.fromEntries(blocks.map((block) => [block.id, blockRecord(visit, group, block)]));

/**
 * The rank is written into each entry because an object with whole-number keys lists them in
 * ascending order, not in the order of the ranking.
 */
export const guildScore = (group: Group) =>
  Object.fromEntries(rankedSides(group).map(({ gid, score }, index) => [gid, { score, rank: index + 1 }]));

export function dotInfo(visit: Visit, group: Group): GoldWashDotInfo {
  const { uid, bag, goldWash } = visit.player;
  // A lost defence comes first, then the block where the player stands with unclaimed coins. With
  // coins but no post the id is undefined, which ends as 0.
  const rewardingBlock = goldWash.defenceCoins > 0 ? defendedBy(group, uid)?.id : 0;
  return {
    score: Number(pass.show(visit).hasReady),
    roll: wishState(visit).firstFree,
    upgrade: Number((bag.goldWashBone ?? 0) > 0),
    blockId: goldWash.lostDefence?.blockId ?? rewardingBlock ?? 0,
  };
}

/** All that is the player's own. Every reply carries it. */
export function ownUpdate(visit: Visit, group: Group) {
  const { uid, bag, goldWash } = visit.player;
  // Rests that have ended are skipped here but stay in restsUntil.
  const resting = Object.entries(goldWash.restsUntil).filter(([, until]) => until > visit.now);
  return {
    guildGoldWashProp: [bag.goldWashShovel ?? 0, bag.goldWashFlag ?? 0, bag.goldWashBone ?? 0] as GoldWashProps,
    myAttack: teamRecord(visit, goldWash.attackTeam),
    myDefense: { ...teamRecord(visit, goldWash.defenceTeam), block: defendedBy(group, uid)?.id ?? 0 },
    petCool: Object.fromEntries(resting.map(([id, until]) => [id, secondsTo(until, visit.now)])),
    boneAddProps: boneAddProps(visit),
    rollRewards: wishState(visit),
    dotInfo: dotInfo(visit, group),
    guildScore: guildScore(group),
    ...passRecords(visit),
  };
}

function gradeRecords(visit: Visit, { arena }: Group): Pick<GoldWashState, "washGrade" | "gradeConfig"> {
  const { text, seconds } = nextChange(visit.now);
  // The texts want a percentage, so a share of 0.2 is passed as 20. The key 1 is the number of the
  // placeholder.
  const share = { 1: rankedArenas.share * 100 };
  const isRanked = arena >= rankedArenas.from;
  // The top arena is tested first, since it would otherwise also count as ranked and promise a
  // rise that does not exist. In the same way, arena 1 gets an empty text for the fall.
  const rise = arena === arenaNames.length ? "goldWash_atTop" : isRanked ? "goldWash_bestRise" : "goldWash_firstRises";
  const fall = arena === 1 ? "" : say(visit, isRanked ? "goldWash_worstFall" : "goldWash_lastFalls", share);
  return {
    washGrade: {
      ...arenaEntry(visit, arena),
      week: weekNumber(visit),
      remain: seconds,
      remainDes: say(visit, text),
      status: Number(isOpenAt(visit.now)),
    },
    gradeConfig: { des: [say(visit, rise, share), fall], list: arenaNames.map((_, at) => arenaEntry(visit, at + 1)) },
  };
}

export const summary = (visit: Visit, group: Group): GoldWashSummary => ({
  goldWashRankList: rankedSides(group).map((side) => guildEntry(visit, side)),
  dotInfo: dotInfo(visit, group),
  ...gradeRecords(visit, group),
  ...passRecords(visit),
});

function popUps(visit: Visit): Pick<GoldWashState, "popGradeChange" | "popOwner" | "popDefense"> {
  // A key is left out altogether when there is nothing to show. Building the pop-ups clears
  // nothing, so they return at each entry until the player reads or claims them.
  const { result, ownerGold, lostDefence, defenceCoins } = visit.player.goldWash;
  const arenas = result ? [arenaEntry(visit, result.from), arenaEntry(visit, result.to)] : [];
  return {
    ...(result && {
      popGradeChange: {
        id: arenas.map(({ id }) => id),
        name: arenas.map(({ name }) => name),
        icon: arenas.map(({ icon }) => icon),
        change: result.to - result.from,
        des: say(visit, "goldWash_result", { 1: result.rank, 2: arenas[1]!.name }),
      },
    }),
    ...(ownerGold > 0 && { popOwner: { addScore: ownerGold } }),
    ...(lostDefence && {
      popDefense: { addScore: defenceCoins, blockId: lostDefence.blockId, defenseCnt: lostDefence.wins },
    }),
  };
}

export function wholeState(visit: Visit, group: Group): GoldWashState {
  // The scores are taken out of the player's part because the guild list below carries them,
  // together with the ranks.
  const { guildScore: scores, ...own } = ownUpdate(visit, group);
  // Mirrored blocks share a configId, so later entries overwrite earlier ones with the same
  // values, and one entry per kind remains.
  const configs = plots.map(({ configId, shape, sand: { name, weights, ownerPer } }) => [
    configId,
    { name: say(visit, name), weights, ownerPer, showType: shape, speedUpNeedDiamond: diamondsPerSecond.slot },
  ]);
  // The colour follows the seat, not the rank, so a guild keeps it for the whole week while the
  // scores change.
  const guilds = group.sides.map((side, seat) => [
    side.gid,
    { ...guildEntry(visit, side), ...scores[side.gid], color: seat + 1 },
  ]);
  return {
    map: blockRecords(visit, group, group.blocks),
    blockConfig: Object.fromEntries(configs),
    guildList: Object.fromEntries(guilds),
    baseConfig: [diamondsPerSecond.pet],
    rollRewardsConfig: wishConfig(visit),
    ...own,
    ...gradeRecords(visit, group),
    ...popUps(visit),
  };
}
