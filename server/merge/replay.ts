import type { RewardsListEntry } from "#core/data/wire.ts";
import { outdated } from "#core/tables/limits.ts";
import { energyCost, infoOf, speedUpPrice } from "#merge/rules/items.ts";
import { planMove } from "#merge/rules/moves.ts";
import { batchLimit, isMoveRecord } from "#merge/rules/records.ts";
import type { MergeAction, MergeGame, NumberedAction } from "#merge/rules/types.ts";
import type { MergeActionReply } from "#merge/wire.ts";
import { countVideo } from "../core/earn.ts";
import { json } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import { flagOf } from "../core/replies.ts";
import { textOf } from "../core/texts.ts";
import type { Visit } from "../core/visit.ts";
import { charge, grantList, prestigeOf, totals } from "../core/wallet.ts";
import { countOrder, needsOrderHint, readyOrders } from "./orders.ts";
import { coolIfEmpty, dropSample, levelUp, payStep, speedUpStep } from "./producers.ts";
import { mergeDotOf, progressOf } from "./progress.ts";
import { gameOf, reveal } from "./state.ts";
import { keepUp } from "./upkeep.ts";

/** Sent with every reply, since the client may have missed the reply that changed them. */
const currencies = ["gold", "diamond", "wood", "heart", "videoCard"];

const isBatch = (value: unknown): value is NumberedAction[] | null =>
  value === null || (Array.isArray(value) && value.length <= batchLimit && value.every(isMoveRecord));

/** The server's own side of a move that the rules allow. Returns its rewards, or refuses before anything has changed. */
function settle(visit: Visit, game: MergeGame, move: MergeAction): RewardsListEntry[] {
  if (move.type === "finishOrder") {
    countOrder(visit);
    return game.orders.find(({ id }) => id === move.id)!.rewardsList;
  }
  if (move.type === "unlock") {
    const cloud = game.unlock.find(({ id }) => id === move.id)!;
    if (prestigeOf(visit) < cloud.needPrestige) throw new Refusal("mergeDes210");
    reveal(game, cloud);
  }
  if (!("pos1" in move)) return [];
  const cell = game.board[move.pos1]!;
  switch (move.type) {
    case "sell":
    case "gotElementReward": {
      const info = infoOf(game, cell);
      // The other moves of the batch count even if a stored cell is bad.
      if (!info) throw new Refusal("mergeDes201");
      return [{ type: info.sellType, val: info.sellNum }];
    }
    case "merge":
      visit.did("merge");
      break;
    case "generate":
      visit.did("useMergeEnergy", energyCost(game, cell));
      break;
    case "unlockElement":
      charge(visit, { diamond: cell.unlockNeedDiamond ?? 0 });
      break;
    case "speedUpByGold":
      charge(visit, { gold: speedUpPrice(cell.produce!) });
      break;
    case "speedUpByVideo":
      countVideo(visit);
      break;
    case "upgradeProduce":
      payStep(visit, cell, move.useDiamond === 1);
      break;
    case "speedUpProduceUpgrade":
      speedUpStep(visit, cell);
      break;
    case "speedUpProduceFinish":
      levelUp(visit, cell);
      break;
  }
  return [];
}

function play(visit: Visit, move: MergeAction): RewardsListEntry[] {
  const game = gameOf(visit);
  const change = planMove(game, move);
  if (typeof change === "string") throw new Refusal(change);
  const rewards = settle(visit, game, move);
  change();
  if (move.type === "generate") coolIfEmpty(game.board[move.pos1]!);
  grantList(visit, rewards);
  keepUp(visit);
  return rewards;
}

const upgradeMoves: MergeAction["type"][] = ["upgradeProduce", "speedUpProduceUpgrade", "speedUpProduceFinish"];

/** The key of the producer that a move works on, with its level before the move. */
const producerIn = ({ player }: Visit, move: MergeAction) =>
  upgradeMoves.includes(move.type) && "pos1" in move
    ? { key: move.pos1, lvl: player.merge.state.board[move.pos1]?.lvl }
    : null;

/** So many changes of the device are remembered. */
const mostPlayers = 8;

/** Whether a client sends a move again, rather than one whose number another device has used meanwhile. */
function isPlayed({ player: { merge } }: Visit, { seq, by }: NumberedAction) {
  if (seq > merge.lastSeq) return false;
  const player = merge.players.find(({ upTo }) => seq <= upTo);
  if (player && player.by !== by) throw new Refusal("changed_elsewhere", {}, outdated);
  return true;
}

function notePlayer({ player: { merge } }: Visit, { seq, by }: NumberedAction) {
  const last = merge.players.at(-1);
  if (last && last.by === by) last.upTo = seq;
  else merge.players = [...merge.players, { by, upTo: seq }].slice(-mostPlayers);
}

/** Plays the client's moves in order, each number once. A refused move is skipped and explained; the others count. */
export function replay(visit: Visit, actionList: string | undefined): MergeActionReply {
  const { merge, language } = visit.player;
  const rewardsList: RewardsListEntry[] = [];
  const upgraded: string[] = [];
  let errTip = "";
  keepUp(visit);
  const readyBefore = readyOrders(visit);
  for (const move of json(actionList, isBatch) ?? []) {
    if (isPlayed(visit, move)) continue;
    merge.lastSeq = move.seq;
    notePlayer(visit, move);
    try {
      const producer = producerIn(visit, move);
      rewardsList.push(...play(visit, move));
      if (producer && merge.state.board[producer.key]!.lvl !== producer.lvl) upgraded.push(producer.key);
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      errTip ||= textOf(error.key, language, error.values);
    }
  }
  // After the last move, so that a sample cannot take a cell that a later move of the batch needs.
  const addPos = upgraded.flatMap((key) => dropSample(visit, key) ?? []);
  const showHand = flagOf(needsOrderHint(visit, readyBefore));
  return {
    ...progressOf(visit),
    ...totals(visit, currencies),
    rewardsList,
    errTip,
    addPos,
    showHand,
    mergeDot: mergeDotOf(visit),
  };
}
