import { Component, clock, isTouched, lastTouch, type Node, use } from "#engine";
import { arrivalOf, lastArrival, news, renewArrival } from "../net/arrival.ts";
import { ask } from "../net/ask.ts";
import { HttpErrorType } from "../net/failures.ts";
import { HttpServer } from "../net/HttpServer.ts";
import { joinParams } from "../net/params.ts";
import { Retry } from "../net/Retry.ts";
import { isUnasked, unasked } from "../net/unasked.ts";
import type { Params, Path, Reply } from "../net/wire.ts";
import { services, traitsOf } from "../plugins.ts";
import { LoginData } from "../state/LoginData.ts";
import { ViewType } from "../tables/ViewType.ts";
import type { LoginBlocks } from "./wire.ts";

/*
 * We weighed @tanstack/query-core for this. It keeps copies of replies, which lose their moment of arrival, asks beside
 * our queue, and keeps time by timers that tests cannot step.
 */

/** All that last for the whole run or are on the screen. */
const records = new Set<Served>();

/** Replies from before this order are out of date. */
let freshSince = 0;

/** Whether something has happened since that the reply does not tell. */
export const isOutdated = (reply: object) => (arrivalOf(reply)?.order ?? freshSince) < freshSince;

/**
 * Something that the server tells: its value, the request that reads it, and who shows it. Any reply to that request
 * renews the value, whoever has asked, and redraws those who show it.
 */
export class Served<Value extends object = object> {
  private shownBy = new Set<Shows<Value>>();
  private retry: Retry;
  /** News has caused the running read. */
  private isCheck = false;
  /** Counts how often the value was renewed. */
  version = 0;

  constructor(
    private path: Path,
    private params: object,
    private last: Value | null = null,
    /** The login block that holds the value; without one it is kept here. */
    readonly block?: keyof LoginBlocks,
    private isLasting = false,
  ) {
    this.retry = new Retry((ended) =>
      // A refusal is an answer too: what it read may no longer exist.
      HttpServer._ins.getReq(
        path,
        params as never,
        () => ended(true),
        (code) => ended(code >= HttpErrorType.codeerror),
      ),
    );
    if (isLasting) records.add(this as unknown as Served);
  }

  get value(): Value | null {
    return this.block ? ((LoginData[this.block] as Value | undefined) ?? null) : this.last;
  }

  /** Takes a newer value, which another request's reply may carry too. */
  take(value: Value) {
    if (value === this.value) return;
    this.keep(value);
    this.renewed();
  }

  /** Takes the reply to its request. One that news has caused often brings nothing new, and then nothing is redrawn. */
  receive(reply: Value) {
    if (!this.isCheck || !this.value || !renewArrival(this.value, reply, isLike)) this.take(reply);
    this.isCheck = false;
    // News has overtaken it.
    if (isOutdated(reply)) this.freshen();
  }

  /** Takes it without redrawing: for an animation that leads there. */
  keep(value: Value) {
    if (this.block) Reflect.set(LoginData, this.block, value);
    else this.last = value;
  }

  renewed() {
    this.version++;
    for (const one of [...this.shownBy]) one.redraw();
  }

  /** Asks the server once, for a flow that goes on with the new value. */
  async fetch() {
    this.take((await ask(this.path, this.params as never)) as Value);
  }

  /** Asks the server, until it answers. */
  read() {
    this.retry.start();
  }

  isReadBy(path: string, params: object) {
    return path === this.path && joinParams(params as never) === joinParams(this.params as never);
  }

  isReadWith({ path, params }: Served) {
    return this.isReadBy(path, params);
  }

  /** Reads the value again if it is on the screen and out of date. */
  freshen() {
    if (!this.shownBy.size || (arrivalOf(this.value) && !isOutdated(this.value!))) return;
    // For the first value the player waits.
    if (this.value) unasked(() => this.read());
    else this.read();
  }

  /** Whether an opened view shows it: on the main screen and the board the pushes themselves keep it true. */
  get isInView() {
    return [...this.shownBy].some((one) => !one.isPermanent);
  }

  /** After news. The reply to one read goes to all records of its request. */
  check(isAsked: boolean) {
    this.isCheck = true;
    if (!isAsked) this.freshen();
  }

  appear(where: Shows<Value>) {
    records.add(this as unknown as Served);
    this.shownBy.add(where);
    this.freshen();
  }

  disappear(where: Shows<Value>) {
    this.shownBy.delete(where);
    if (this.shownBy.size) return;
    this.retry.stop();
    if (!this.isLasting) records.delete(this as unknown as Served);
  }
}

/** The login blocks that are the same as the reply to a request. */
type BlockOf<P extends Path> = {
  [B in keyof LoginBlocks]: LoginBlocks[B] extends Reply<P> ? B : never;
}[keyof LoginBlocks];

/**
 * A record for the whole run: `export const investment = served("/invest/show", {}, "invest")`. One with a login block
 * lives in `LoginData`, and the sign-in and each re-entry renew it too.
 */
export const served = <P extends Path>(path: P, params: Params<P>, block?: BlockOf<P>) =>
  new Served<Reply<P> & object>(path, params as object, null, block, true);

/** The player's whole state. Only a re-entry renews it. */
export const playerState = new Served("/player/re-enter", {}, null, undefined, true);
playerState.freshen = () => {};

/** In milliseconds: the taps of a series follow each other within this time. */
const tapPause = 700;

/**
 * Draws a record whenever it has been renewed while the node shows. A flow of the node's components that runs just then
 * is not interrupted.
 */
export class Shows<Value extends object = object> extends Component {
  private record: Served<Value> | null = null;
  private draw: (value: Value) => void = () => {};
  private drawn = 0;

  /** Goes over to a record whose present value is drawn already. */
  follow(record: Served<Value>, draw: (value: Value) => void) {
    this.record?.disappear(this);
    Object.assign(this, { record, draw, drawn: record.version });
    if (this.isRunning) record.appear(this);
  }

  /** Whether it belongs to a part of the screen that stays, rather than to a view that the player has opened. */
  get isPermanent() {
    for (let { node }: { node: Node | null } = this; node; node = node.parent)
      if (traitsOf(ViewType[node.name as keyof typeof ViewType]).isPermanent) return true;
    return false;
  }

  override onEnable() {
    this.record?.appear(this);
    if (this.drawn !== this.record?.version) this.redraw();
  }

  override onDisable() {
    this.record?.disappear(this);
  }

  redraw = () => {
    const { value, version = 0 } = this.record ?? {};
    if (!value || !this.isRunning) return;
    // Nothing is replaced under the player's finger. News also waits for a series of taps, and for a guide that points.
    const isBusy = clock.now - lastTouch.at < tapPause || services.isDimmed?.();
    if (isTouched() || (isUnasked() && isBusy) || this.node.components.some((component) => component.hasFlow))
      return this.scheduleOnce(isUnasked() ? this.redrawForNews : this.redraw, 0.2);
    this.drawn = version;
    unasked(() => this.draw(value));
  };

  private redrawForNews = () => unasked(this.redraw);
}

/** Lets a component show a record, now and whenever it changes, for as long as the component lives. */
export function show<Value extends object>(owner: Component, record: Served<Value>, draw: (value: Value) => void) {
  owner.node.addComponent(use(Shows<Value>)).follow(record, draw);
  if (record.value) draw(record.value);
  else record.read();
}

HttpServer._ins.replied.on((path, params, reply) => {
  for (const record of records) if (record.isReadBy(path, params)) record.receive(reply as never);
});

/** To be called when login blocks have been stored. */
export function renewBlocks(blocks: object) {
  for (const record of records) if (record.block && record.block in blocks) record.renewed();
}

/** After an absence, on a new day, after a broken connection: reads again whatever is on the screen. */
export function rereadScreen() {
  freshSince = lastArrival();
  for (const record of records) record.freshen();
}

/** In milliseconds: how long a burst of news may last, and the least time between two re-reads. */
const pauses = { burst: 100, rest: 1000 };
let checkedAt = Number.NEGATIVE_INFINITY;
let check: number | null = null;

news.on(() => {
  freshSince = lastArrival();
  const isDue = check === null;
  if (isDue) check = clock.after(Math.max(pauses.burst, checkedAt + pauses.rest - clock.now), checkScreen);
});

function checkScreen() {
  check = null;
  checkedAt = clock.now;
  const shown = [...records].filter(({ isInView }) => isInView);
  for (const [index, record] of shown.entries())
    record.check(shown.slice(0, index).some((other) => record.isReadWith(other)));
}

/** In seconds. What remains may also be a count, such as of what is left to buy, but those are smaller. */
const shortestWait = 60;

/** Whether a field tells seconds that run by themselves. */
const isClock = (field: string, value: number) =>
  ["leftTime", "slots"].includes(field) || (/remain(?!.*cnt)/i.test(field) && value >= shortestWait);

/** These change whenever one of many others comes or goes, of which no news tells. */
const presence = ["offlineSecond", "offlineAt"];

/** Whether a later reply says the same as an older one, whose clocks have gone on for `seconds`. */
function isLike(old: unknown, reply: unknown, seconds: number, field = ""): boolean {
  if (presence.includes(field)) return true;
  if (old && typeof old === "number" && typeof reply === "number" && isClock(field, old))
    // What has ended may have begun anew. Some views count in the record itself.
    return old > seconds && [old, old - seconds].some((left) => Math.abs(left - reply) <= 2);
  if (typeof old !== "object" || typeof reply !== "object" || !old || !reply) return old === reply;
  const isList = Array.isArray(old);
  const keys = new Set([...Object.keys(old), ...Object.keys(reply)]);
  return [...keys].every((key) =>
    isLike(Reflect.get(old, key), Reflect.get(reply, key), seconds, isList ? field : key),
  );
}
