import { clock, Signal } from "#engine";
import type { PlainEvent } from "../declared.ts";
import { EventCenter } from "../EventCenter.ts";
import { HttpErrorType } from "../net/failures.ts";
import { HttpServer } from "../net/HttpServer.ts";
import { Retry } from "../net/Retry.ts";
import { unasked } from "../net/unasked.ts";
import { handOver, takenBlocks } from "../plugins.ts";
import { Global } from "../state/Global.ts";
import { LoginData } from "../state/LoginData.ts";
import { EventConst } from "../tables/EventConst.ts";
import { holdingEvents, holdingNames } from "../tables/holdings.ts";
import { outdated } from "../tables/limits.ts";
import { ServerMsg } from "../tables/ServerMsg.ts";
import { accept, valueToStore } from "./freshness.ts";
import { isVip } from "./queries.ts";
import { isOutdated, playerState, renewBlocks, rereadScreen } from "./served.ts";
import type { LoginReply } from "./wire.ts";

/** Features take their blocks in this order; unlisted blocks come last. */
const blockOrder = [
  "uid",
  "friend",
  "adultList",
  "petDot",
  "activity",
  "natureAddConfig",
  "teamNatureAddConfig",
  "jigsaws",
  "island",
  "paid",
  "chatDot",
  "qipanInfo",
  "guild",
  "setting",
  "selectRoad",
];

/** Stores the player's whole state in the record, and hands the features their blocks. */
export function dealLoginData(reply: Partial<LoginReply>) {
  // The sign-in's reply may be applied late, after a dialog.
  const keys = Object.keys(reply).filter((key) => accept(reply, key));
  const news: Partial<LoginReply> = Object.fromEntries(keys.map((key) => [key, valueToStore(reply, key)]));
  Object.assign(LoginData, news);
  if (news.dayNight) dealDayNightTime();
  handOver(news, new Set([...blockOrder, ...takenBlocks()]));
  renewBlocks(news);
  if (news.selectRoad) EventCenter.dispatchEvent(EventConst.RefreshSelectHungUp);
}

/** Converts `dayNight` to minutes of a 24-hour day. Call it exactly once for each `dayNight` that was stored. */
export function dealDayNightTime() {
  const { begin, end, now, conf } = LoginData.dayNight;
  const minutes = 1440 / conf;
  LoginData.dayNight = { begin: (begin - 30) * minutes, end: (end - 30) * minutes, now: now * minutes, conf };
}

/** Whether the next re-entry reply starts the pop-up chain. A re-read in the middle of play does not. */
let isReturn = false;
export const isReturning = () => isReturn;
let reEntry: Retry | undefined;

/** Re-reads the player's whole state after an absence or in another language, and then greets the player. */
export function player_reEnter() {
  isReturn = true;
  // The player waits for it.
  startReading();
}

/** Whether the server may have acted on a request that failed with this code: it may, unless it refused. */
export const mayHaveActed = (code: number) => code < HttpErrorType.codeerror;

/** For the error callback of a request that changes something: the screen may no longer be true. */
export function rereadIfLost(code: number) {
  if (mayHaveActed(code) || code === outdated) startReading();
}

/** In milliseconds. The re-read may be as bad as the reply that caused it, so it does not follow at once. */
const pauseAfterBadReply = 10_000;
let isRereadDue = false;

/** For a reply that was damaged, or whose callback has thrown before it took the totals. */
export function rereadAfterBadReply() {
  if (isRereadDue || !LoginData.token) return;
  isRereadDue = true;
  clock.after(pauseAfterBadReply, () => {
    isRereadDue = false;
    rereadState();
  });
}

/** A re-entry without pop-ups, for when the record may be out of date. Retries until it succeeds. */
export const rereadState = () => unasked(startReading);

function startReading() {
  reEntry ??= new Retry(reEnter);
  reEntry.start();
}

/** Read when the request leaves: the player may have moved to another island while it waited. */
const reEnterParams = {
  get islandId() {
    // On the way the server knows better where they are.
    return Global.isIslandChange ? 0 : (LoginData.island?.islandIdx ?? 1);
  },
  get shareCode() {
    return Global.loginParams?.shareCode ?? "";
  },
};

function reEnter(ended: (isDone: boolean) => void) {
  const success = (reply: LoginReply) => {
    const greets = isReturn;
    isReturn = false;
    ended(true);
    takeState(reply);
    EventCenter.dispatchEvent(EventConst.initDayAndNight);
    playerState.take(reply);
    // News that was quicker is missing in this reply.
    const isOvertaken = isOutdated(reply);
    rereadScreen();
    if (isOvertaken) rereadState();
    if (greets) welcomeBack();
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    Global.isOfflineEnd = true;
  };
  const failure = () => {
    if (Global.isPaying) isReturn = false;
    Global.isPaying = false;
    Global.isOfflineEnd = true;
    ended(false);
  };
  HttpServer._ins.getReq(ServerMsg.player_reEnter, reEnterParams, success, failure);
}

/** Stores the state, and dispatches the events of the counters that it changed. */
function takeState(reply: LoginReply) {
  const counters: (readonly [PlainEvent | null, () => unknown])[] = [
    ...holdingNames.map((name) => [holdingEvents[name], () => LoginData[name]] as const),
    [EventConst.RefreshPetProp, () => LoginData.petProp.join()],
    [EventConst.RefreshVip, isVip],
    [EventConst.RefreshEnergy, () => LoginData.energy],
    [EventConst.RefreshPrestige, () => LoginData.prestige],
    [EventConst.RefreshSpeed, () => LoginData.speed],
    [EventConst.RefreshSelection, () => LoginData.selection.status],
    [EventConst.RefreshUnlockFeatureItem, () => JSON.stringify(LoginData.systemUnlock)],
  ];
  const before = counters.map(([, read]) => read());
  dealLoginData(reply);
  const changed = counters.filter(([, read], index) => read() !== before[index]);
  for (const event of new Set(changed.map(([event]) => event))) if (event) EventCenter.dispatchEvent(event);
}

/** The player is back after an absence, and their state has been read: the greetings may begin. */
export const returned = new Signal();

/** No pop-up after a payment. */
function welcomeBack() {
  if (Global.isPaying) Global.isPaying = false;
  else returned.emit();
}
