/*
 * Runs a contest in which the player's town is ranked by income against similar towns, and pays
 * gold by place. All its state is in `player.selection`, whose status goes from ready through
 * open, running, decided and resting back to ready; an open issue that nobody joins goes straight
 * to resting. No timer drives this: advance compares `until` with the present moment, and the
 * handlers, the login and spending gold or wood call it. Places and prizes come from membersOf,
 * which decide freezes into `result` until the player collects it.
 */
import type { SelectionShowReply } from "#contests/selection/wire.ts";
import { minute, secondsTo } from "../../core/clock.ts";
import { findPerson, nearest, personOf } from "../../core/directory.ts";
import type { Feature } from "../../core/feature.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant, totals } from "../../core/wallet.ts";
import { fee, minutes, papers, prizes, promotedUpTo } from "./tables.ts";

/**
 * The replies carry these numbers to the client as they are.
 */
const status = { ready: 1, open: 2, running: 3, decided: 4, resting: 5 };

interface Selection {
  status: number;
  /** When the status ends, if it is one that ends by itself. */
  until: number;
  /** An index of `papers`. */
  paper: number;
  /** The town's income per minute when the issue was opened. */
  base: number;
  /**
   * Their uids, chosen when the issue is opened and kept until the next one.
   */
  rivals: number[];
  /** By uid: the rivals' incomes when the player joined. The result must not depend on when the player comes back. */
  speeds: Record<number, number>;
  /**
   * The place in the last collected result; 0 before the first.
   */
  lastPlace: number;
  result: { place: number; speed: number; gold: number; isLevelUp: boolean } | null;
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    selection: Selection;
  }
}

const after = (time: number, count: number) => time + count * minute;

/** The towns of the issue by their income right now, with the prize of each place. */
function membersOf(visit: Visit) {
  const { rivals, speeds, base, paper } = visit.player.selection;
  // The player has no entry in `speeds` and so counts with the present income, while rivals keep
  // the one stored at the start. Before the start `speeds` is empty and all incomes are live.
  // Rivals who cannot be found drop out. The sort is stable and the player stands first, so a tie
  // goes to the player.
  return [personOf(visit), ...rivals.flatMap((uid) => findPerson(visit, uid) ?? [])]
    .map((person) => ({ ...person, speed: speeds[person.uid] ?? person.speed }))
    .sort((a, b) => b.speed - a.speed)
    .map(({ uid, name, speed }, index) => ({
      uid,
      name,
      score: speed,
      rewardGold: Math.round(base * prizes[index]! * papers[paper]!.factor),
    }));
}

function decide(visit: Visit) {
  const { selection, uid } = visit.player;
  const members = membersOf(visit);
  const place = members.findIndex((member) => member.uid === uid) + 1;
  // Read before the paper moves up, so the gold is that of the paper just played.
  const { score, rewardGold } = members[place - 1]!;
  // The last paper has none after it, so a good place there brings gold but no promotion.
  const isLevelUp = place <= promotedUpTo && selection.paper < papers.length - 1;
  if (isLevelUp) selection.paper++;
  selection.result = { place, speed: score, gold: rewardGold, isLevelUp };
  selection.status = status.decided;
}

/** Moves on to the status that holds now. */
function advance(visit: Visit) {
  const { selection } = visit.player;
  const isOver = (one: number) => selection.status === one && visit.now >= selection.until;
  // The rest begins when the time to join ran out, not at this visit. Since the next line then
  // tests the new `until`, a player who comes back after both periods finds the status ready in a
  // single call.
  if (isOver(status.open))
    Object.assign(selection, { status: status.resting, until: after(selection.until, minutes.resting) });
  if (isOver(status.resting)) selection.status = status.ready;
  if (isOver(status.running)) decide(visit);
  return selection;
}

/**
 * Expects the status to be ready, and keeps the paper. The fee and the prizes depend on `base`, so
 * growth after the opening changes neither. Distance is measured on a logarithm, which compares
 * incomes by ratio: 1,000 is about as far from 2,000 as 10,000 is from 20,000. One rival fewer
 * than there are prizes leaves a place for the player.
 */
export function openIssue(visit: Visit) {
  Object.assign(visit.player.selection, {
    status: status.open,
    until: after(visit.now, minutes.toJoin),
    base: personOf(visit).speed,
    rivals: nearest(visit, ({ speed }) => Math.log1p(speed), prizes.length - 1).map(({ uid }) => uid),
    speeds: {},
  });
}

function statusRecord(visit: Visit) {
  const selection = advance(visit);
  // A countdown is 0 unless its own status holds, so at most one of the three runs.
  const left = (one: number) => (selection.status === one ? secondsTo(selection.until, visit.now) : 0);
  return {
    status: selection.status,
    canBeginRemain: left(status.resting),
    hideRemain: left(status.open),
    endRemain: left(status.running),
    des: papers[selection.paper]!.des,
  };
}

const feeOf = ({ base }: Selection) => Math.round(base * fee);

function issueRecord(visit: Visit): SelectionShowReply {
  // Must come first: it may decide the issue, which sets `result` and can change the paper read
  // below.
  const record = statusRecord(visit);
  const { selection, uid } = visit.player;
  // Once there is a result, the place, income and gold come from it, so a town that has grown
  // since does not alter them.
  const { result } = selection;
  const members = membersOf(visit);
  return {
    ...record,
    level: papers[selection.paper]!.level,
    lastSpeed: members.at(-1)!.score,
    firstSpeed: members[0]!.score,
    firstReward: { gold: members[0]!.rewardGold },
    joinGold: feeOf(selection),
    members: members.map(({ name, score, rewardGold }) => ({ name, score, rewardGold })),
    myRank: result?.place ?? members.findIndex((member) => member.uid === uid) + 1,
    lastRank: selection.lastPlace,
    isLevelUp: flagOf(result?.isLevelUp),
    rewards: { gold: result?.gold ?? 0 },
    speed: result?.speed ?? members.find((member) => member.uid === uid)!.score,
  };
}

/** The town selection: a paper ranks ten similar towns by their income, and pays gold by place. */
export const selection = {
  player: {
    // Before the first opening the list holds the player alone, in first place, and with a base of
    // 0 both prize and fee are 0.
    selection: () => ({
      status: status.ready,
      until: 0,
      paper: 0,
      base: 0,
      rivals: [],
      speeds: {},
      lastPlace: 0,
      result: null,
    }),
  },

  // An issue that has ended is decided before the town grows any further.
  deed: (visit, deed) => {
    if (deed === "spend:gold" || deed === "spend:wood") advance(visit);
  },

  login: (visit) => ({ selection: statusRecord(visit) }),

  handlers: {
    "/selection/show": issueRecord,

    "/selection/open": (visit) => {
      if (!hasUnlocked(visit.player, "selection")) throw new Refusal("ui_daily_task36");
      // In another status a repeated request changes nothing and simply returns the present one,
      // so an open issue keeps its rivals and its deadline.
      if (advance(visit).status === status.ready) openIssue(visit);
      return statusRecord(visit);
    },

    "/selection/start": (visit) => {
      // Brings the status up to date first, so an issue whose time to join has run out cannot be
      // started.
      const selection = advance(visit);
      // After a lost reply the player has paid already.
      if (selection.status !== status.open) return { ...issueRecord(visit), ...totals(visit, ["gold"]) };
      const paid = charge(visit, { gold: feeOf(selection) });
      // Fixes the rivals' incomes for the whole run. One who cannot be found is stored with 0.
      const speeds = selection.rivals.map((uid) => [uid, findPerson(visit, uid)?.speed ?? 0]);
      const until = after(visit.now, minutes.running);
      Object.assign(selection, { status: status.running, until, speeds: Object.fromEntries(speeds) });
      return { ...issueRecord(visit), ...paid };
    },

    "/selection/got-rank-reward": (visit) => {
      // Can itself decide an issue that has just ended, so the reward does not depend on an
      // earlier request to show it.
      const selection = advance(visit);
      const { result } = selection;
      if (!result) throw new Refusal("guild190");
      const until = after(visit.now, minutes.resting);
      // Clearing the result makes a second request end in the refusal above instead of paying
      // twice. Here the rest counts from the collecting, however long ago the issue ended.
      Object.assign(selection, { status: status.resting, until, lastPlace: result.place, result: null });
      return { ...grant(visit, { gold: result.gold }), ...statusRecord(visit) };
    },
  },
} satisfies Feature;
