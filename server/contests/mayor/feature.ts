import type { BestMayorData, BestMayorLevel, VideoProgress } from "#contests/mayor/wire.ts";
import type { Rewards } from "#core/data/wire.ts";
import { everyMonth, roundAt } from "../../core/calendar.ts";
import { earn } from "../../core/earn.ts";
import type { Feature } from "../../core/feature.ts";
import { byId, oneOf } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import { checkReady } from "../../core/tasks.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant } from "../../core/wallet.ts";
import { scaledPrize } from "../../town/prizes.ts";
import {
  addExp,
  beginSeason,
  hasReady,
  levelInProgress,
  newSeason,
  rewardKinds,
  type Season,
  seasonLeftovers,
  stateOf,
  stillNew,
  take,
  takeReady,
} from "./season.ts";
import { levels, videoRanges } from "./tables.ts";
import { countDeed, hasPass, taskRows } from "./tasks.ts";

/** Returns the player's season, or refuses while the pass is locked. */
function enter(visit: Visit): Season {
  if (!hasPass(visit)) throw new Refusal("ui_pets435");
  // The pass may have been unlocked only after the day's login.
  countDeed(visit, "login", 1);
  return visit.player.mayorPass;
}

const levelRows = (visit: Visit, { claimed }: Season): BestMayorLevel[] =>
  levels.map(({ id, free, special, video, makeUpDiamond }) => ({
    id,
    freeRewards: scaledPrize(visit, stillNew(visit, free)),
    specialRewards: scaledPrize(visit, special),
    video,
    makeUpDiamond,
    got: [flagOf(claimed.free.includes(id)), flagOf(claimed.special.includes(id))],
  }));

function videoProgress({ video }: Season): VideoProgress {
  const next = levels.find((level) => level.video > video);
  if (!next) return { video, remainVideo: 0, videoMin: 0, videoMax: 0 };
  const videoMax = Math.min(next.id + videoRanges.levels - 1, levels.length);
  return { video, remainVideo: next.video - video, videoMin: next.id, videoMax };
}

function seasonRecord(visit: Visit): BestMayorData {
  const season = visit.player.mayorPass;
  const { round, level, exp, lastLevel, lastExp, hasNewMsgs } = season;
  const needs = levels.map(({ needExp }) => needExp);
  return {
    month: round + 1,
    level,
    exp,
    lastLevel,
    lastExp,
    ...videoProgress(season),
    endRemain: roundAt(everyMonth, visit.now).secondsLeft,
    needExp: levelInProgress(season)?.needExp ?? 0,
    // The bar of a season's first visit starts at level 0.
    needExpConfig: [needs[0]!, ...needs],
    rewardsList: levelRows(visit, season),
    msgDot: flagOf(hasNewMsgs),
    tasks: taskRows(visit),
  };
}

function noteVisit(season: Season) {
  season.lastLevel = season.level;
  season.lastExp = season.exp;
}

const dot = (visit: Visit) => flagOf(hasReady(visit));

const pay = (visit: Visit, rewards: Rewards) => ({
  ...grant(visit, rewards),
  rewardsList: levelRows(visit, visit.player.mayorPass),
  battlePassDot: dot(visit),
});

/** The monthly pass "best mayor": tasks raise its level, and videos or a VIP card unlock its special rewards. */
export const mayorPass = {
  player: { mayorPass: ({ now }) => newSeason(now) },

  login: (visit) => {
    const { id, secondsLeft } = roundAt(everyMonth, visit.now);
    return { battlePassDot: dot(visit), battlePassEndRemain: secondsLeft, battlePassMonth: id + 1 };
  },

  explore: { bestMayor: (visit) => ({ dot: dot(visit), endRemain: roundAt(everyMonth, visit.now).secondsLeft }) },

  veteran: (visit) => {
    const season = visit.player.mayorPass;
    noteVisit(season);
    countDeed(visit, "spend:energy", 130);
    addExp(season, 80);
    season.video = videoRanges.videos - 1;
  },

  settlements: [{ schedule: everyMonth, player: beginSeason }],
  leftovers: seasonLeftovers,

  deed: (visit, deed, count) => {
    // A VIP card opens the special rewards.
    if (countDeed(visit, deed, count) || (deed === "vip" && hasReady(visit))) visit.push("battlePass:dot", "");
  },

  handlers: {
    "/battle-pass/show": (visit) => {
      const season = enter(visit);
      const record = seasonRecord(visit);
      noteVisit(season);
      return record;
    },

    "/battle-pass/got-reward": (visit, { type, id }) => {
      enter(visit);
      const [level, kind] = [byId(levels, id), oneOf(type, rewardKinds)];
      checkReady(stateOf(visit, level, kind));
      return pay(visit, take(visit, level, kind));
    },

    "/battle-pass/got-all-reward": (visit) => {
      enter(visit);
      return pay(visit, takeReady(visit));
    },

    // The view may be out of date: a level that has been completed since costs nothing.
    "/battle-pass/make-up-level": (visit, { id }) => {
      const season = enter(visit);
      const wanted = id === undefined ? levelInProgress(season) : byId(levels, id);
      if (!wanted || wanted.id > season.level) throw new Refusal("ui_battle_pass33");
      const isDue = wanted.id === season.level;
      const paid = charge(visit, { diamond: isDue ? wanted.makeUpDiamond : 0 });
      if (isDue) addExp(season, wanted.needExp - season.exp);
      noteVisit(season);
      return { ...seasonRecord(visit), ...paid, battlePassDot: dot(visit) };
    },

    "/battle-pass/video": (visit, { rewardType }) => {
      const season = enter(visit);
      if (!videoProgress(season).videoMax) throw new Refusal("ui_battle_pass21");
      const { paid } = earn(visit, rewardType);
      season.video++;
      return { ...videoProgress(season), ...paid };
    },

    "/battle-pass/show-msg": (visit) => {
      const season = enter(visit);
      season.hasNewMsgs = false;
      return { msgDot: 0, msgs: season.msgs };
    },
  },
} satisfies Feature;
