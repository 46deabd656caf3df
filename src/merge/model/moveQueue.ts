import { mayHaveActed, rereadState } from "#core/data/intake.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ComRewardType, ViewManager } from "#core/flows/ViewManager.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Retry } from "#core/net/Retry.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { outdated } from "#core/tables/limits.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { cellKeys } from "../rules/items.ts";
import { applyMove, type MoveRefusal } from "../rules/moves.ts";
import { batchLimit } from "../rules/records.ts";
import type { MergeAction, NumberedAction } from "../rules/types.ts";
import type { MergeActionReply } from "../wire.ts";
import { popUnlockItemView, showGuideBtnHand, takeMergeDot } from "./announcements.ts";
import { merge, mergeData, refreshData } from "./mergeData.ts";
import { pendingMoves } from "./pendingMoves.ts";

/** More pending moves than this are sent without being asked for. */
const queueLength = 10;

/** By the number of their move. */
const callbacks = new Map<number, (isAccepted: boolean) => void>();
const sender = new Retry(send);
let isSending = false;
let isSendWanted = false;
/** The server may have played moves whose reply, with its totals, never came. */
let isReplyMissing = false;

/** Whether a send awaits its reply. */
export const sendMergeAction = () => isSending;

/**
 * Makes a move on the model and queues it, or returns why the rules refuse it. `callback` runs once the reply has
 * updated the model.
 */
export function mergeAction(
  move: MergeAction,
  atOnce = false,
  callback?: (isAccepted: boolean) => void,
): MoveRefusal | undefined {
  const refusal = applyMove(mergeData, move);
  if (refusal) return refusal;
  const seq = pendingMoves.add(move, mergeData.lastSeq);
  if (callback) callbacks.set(seq, callback);
  if (atOnce || pendingMoves.list.length > queueLength) mergeActionUpdate();
  return undefined;
}

/** Ends a cool-down for a watched video: another's if the one that it was meant for is over or has moved. */
export function speedUpForVideo(pos1: string) {
  [pos1, ...cellKeys].find((key) => !mergeAction({ type: "speedUpByVideo", pos1: key }, true));
}

/** Sends the pending moves, after the send that is under way. */
export function mergeActionUpdate() {
  isSendWanted = true;
  sender.start();
}

/** Asks the server for what time has changed. */
export const syncBoard = () => void mergeAction({ type: "sync" }, true);

const nextBatch = () => pendingMoves.list.slice(0, batchLimit);

function send(ended: (isDone: boolean) => void) {
  const batch = nextBatch();
  const { uid } = LoginData;
  isSendWanted = false;
  if (!batch.length) {
    // A reply of another kind has confirmed the moves, without their totals.
    if (isReplyMissing) rereadState();
    isReplyMissing = false;
    return ended(true);
  }
  isSending = true;
  if (batch.length === batchLimit) isSendWanted = true;
  const success = (reply: MergeActionReply) => {
    isSending = false;
    ended(true);
    if (uid !== LoginData.uid) return;
    takeReply(reply, batch);
    if (isSendWanted) mergeActionUpdate();
  };
  const failure = (code: number) => {
    isSending = false;
    isReplyMissing ||= mayHaveActed(code);
    if (uid !== LoginData.uid) ended(true);
    else if (mayHaveActed(code)) ended(false);
    else readBoard(ended, {}, { batch, code });
  };
  HttpServer._ins.postReq(ServerMsg.merge_action, { actionList: JSON.stringify(batch) }, success, failure);
}

function drop(batch: NumberedAction[]) {
  pendingMoves.dropUpTo(batch.at(-1)!.seq);
  for (const { seq } of batch) callbacks.delete(seq);
}

function takeReply(reply: MergeActionReply, batch: NumberedAction[]) {
  if (reply.addPos?.length) merge.addPos = reply.addPos;
  if (reply.showHand) showGuideBtnHand();
  refreshData(reply);
  DataProxy.takeTotals(reply);
  isReplyMissing = false;
  EventCenter.dispatchEvent(EventConst.MergeRegreshData);
  if (batch.some(({ type }) => type === "finishOrder"))
    ViewManager._ins.showGotReward(reply, popUnlockItemView, ComRewardType.comReward2);
  else ViewManager._ins.showGotReward(reply, null, ComRewardType.comReward3);
  takeMergeDot(reply);
  if (reply.errTip) TipDefeat.show(reply.errTip);
  for (const { seq } of batch) {
    const callback = callbacks.get(seq);
    callbacks.delete(seq);
    callback?.(!reply.errTip);
  }
}

interface Refused {
  batch: NumberedAction[];
  code: number;
}

/**
 * Fetches the whole game, sending the pending moves along. A `refused` batch would block the queue for ever, so the game is
 * fetched without it. It is dropped only if that succeeds: an expired login also refuses, and must lose no moves.
 */
export function readBoard(ended?: (isDone: boolean) => void, params: { cool?: 1 } = {}, refused?: Refused) {
  const batch = refused ? [] : nextBatch();
  const { uid } = LoginData;
  const success = (reply: MergeActionReply) => {
    if (uid !== LoginData.uid) return ended?.(false);
    if (refused) drop(refused.batch);
    merge.mergeUnlockAtlas = { ...reply.mergeUnlockAtlas };
    takeReply(reply, batch);
    for (const { uuid } of mergeData.orders) merge.mergeOrdersList.add(uuid);
    ended?.(true);
    // The player has made moves elsewhere. Theirs here were made on an old board, but a video was watched.
    if (refused?.code === outdated)
      for (const move of refused.batch) if (move.type === "speedUpByVideo") speedUpForVideo(move.pos1);
    if (refused || batch.length === batchLimit) mergeActionUpdate();
  };
  const failure = (code: number) => {
    isReplyMissing ||= batch.length > 0 && mayHaveActed(code);
    if (uid === LoginData.uid && batch.length && !mayHaveActed(code)) readBoard(ended, params, { batch, code });
    else ended?.(false);
  };
  const actionList = batch.length ? JSON.stringify(batch) : "null";
  HttpServer._ins.getReq(ServerMsg.merge_show, { ...params, actionList }, success, failure);
}
