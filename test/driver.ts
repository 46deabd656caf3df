import { readFileSync } from "node:fs";
import { join } from "node:path";
import { setImmediate } from "node:timers/promises";
import { isDeepStrictEqual } from "node:util";
import { expect, vi } from "vitest";
import { startGame } from "#app/game.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Params, Path, Reply } from "#core/net/wire.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { clock, faults, host } from "#engine";
import { type PictureManifest, setPictureManifest } from "#engine/draw/pictures.ts";
import { typeText } from "#engine/host/headless.ts";
import { front } from "#platform/front.ts";
import { settings } from "#platform/settings.ts";
import { dayLength } from "../server/core/clock.ts";
import { createPlayer, type PlayerKind } from "../server/core/playerKinds.ts";
import type { Visit } from "../server/core/visit.ts";
import { holdings } from "../server/core/wallet.ts";
import { markSigned } from "../server/daily/welfare/signIn.ts";
import { finishGuides } from "../server/guide/progress.ts";
import { starterGifts } from "../server/shop/gifts/starter.ts";
import { type Failure, Network } from "./driver/Network.ts";
import { Player, type Target } from "./driver/Player.ts";
import { PriceWatch } from "./driver/PriceWatch.ts";
import { startTime } from "./driver/startTime.ts";
import { TestServer } from "./driver/TestServer.ts";
import { type Backstage, follow, type ListedWay, walk } from "./driver/ways.ts";

clock.now = startTime;
settings.testPayment = true;

/** Plays the whole client without a screen against a server of its own. A test file has one client. */
export class Game extends Player {
  /** Script errors of client and server. A journey that expects one takes it out. */
  readonly faults: unknown[] = [];
  readonly network = new Network();
  server: TestServer;
  private address = "";
  /** The requests of other players and devices. */
  private others = 0;
  private account = "";
  /** The running client's clock, shared with the drivers before and after a restart. */
  private time = { now: () => clock.now };
  /** Compares what requests take with what the running client has shown, and is shared likewise. */
  private till = { prices: new PriceWatch(), network: this.network, isOpen: true };
  /** By how many milliseconds the device's clock is ahead of the server's. */
  private ahead = 0;

  constructor(private seed = 1) {
    super(setImmediate);
    this.server = this.newServer();
  }

  // --- Beginning and end ---

  /**
   * Starts the client. With a kind of player, that player is created first, `prepare` may change them, and the town is
   * on the screen when this returns. Without a kind, a new player is spared the first guide and nothing else.
   */
  async start(account: string, kind?: PlayerKind, prepare?: (visit: Visit) => void) {
    this.account = account;
    if (kind) createPlayer(this.server.game, Number(account), kind);
    else if (Number(account)) this.skipFirstGuide(Number(account));
    if (prepare) this.onServer(prepare);
    this.address ||= await this.server.start();
    this.network.install();
    // Requests take no time here, and neither does giving up on them.
    HttpServer._ins.pauses.fill(0);
    faults.report = (error) => this.faults.push(error);
    host.loadJson = async (file) => JSON.parse(readFileSync(join("assets", file), "utf8"));
    setPictureManifest((await host.loadJson("pictures.json")) as PictureManifest);
    await startGame(this.address, account);
    await this.settle();
    if (kind) await this.arrive();
  }

  /** Fails on script errors, and when the client's holdings differ from the server's after the player has left. */
  async stop({ compareHoldings = true } = {}) {
    try {
      if (compareHoldings && this.isSignedIn && !this.faults.length) {
        front.left.emit();
        await this.settle();
        await this.expectSameHoldings();
      }
    } finally {
      this.network.uninstall();
      await this.server.stop();
    }
    if (this.faults.length) throw this.faults[0];
  }

  /**
   * Closes the client and starts a new one with the same server and device storage; returns its driver. The test file's
   * imports still belong to the old client: read the new one by its labels, or `await import(…)` again.
   */
  async restart(): Promise<Game> {
    await this.settle();
    this.network.uninstall();
    this.server.hangUp();
    vi.resetModules();
    (await import("#engine/host/headless.ts")).startHeadless();
    const [engine, driver] = [await import("#engine"), await import("./driver.ts")];
    engine.host.storage = host.storage;
    engine.clock.now = this.time.now();
    this.time.now = () => engine.clock.now;
    const next = new driver.Game();
    await next.server.stop();
    Object.assign(this.till, next.till);
    const { server, address, faults, time, till, frame } = this;
    Object.assign(next, { server, address, faults, time, till, frame });
    await next.start(this.account);
    await next.arrive();
    return next;
  }

  // --- The server ---

  /** Reads or changes the player on the server, in one turn. */
  onServer<T>(act: (visit: Visit) => T): T {
    this.till.isOpen = false;
    try {
      return this.server.game.visit(this.isSignedIn ? LoginData.uid : Number(this.account), act);
    } finally {
      this.till.isOpen = true;
    }
  }

  /** Creates a second real player, who has no client and sends requests straight to the server. */
  addPlayer(uid: number, kind: PlayerKind = "veteran") {
    createPlayer(this.server.game, uid, kind);
    return this.device(uid);
  }

  /** Another device of the client's player, or of any other. */
  device(uid = LoginData.uid) {
    const { game } = this.server;
    return {
      uid,
      onServer: <T>(act: (visit: Visit) => T): T => game.visit(uid, act),
      /** Returns the reply; throws when the server refuses. */
      send: async <P extends Path>(path: P, params: Params<P>): Promise<Reply<P>> => {
        // What it pays for was no tap here.
        this.till.isOpen = false;
        const answered = this.network.bypass(ServerMsg.path + path, {
          method: "POST",
          headers: { authorization: game.visit(uid, ({ player }) => player.token) },
          body: new URLSearchParams({
            ...(params as Record<string, string>),
            run: "other",
            number: String(++this.others),
          }),
        });
        const response = await answered.finally(() => (this.till.isOpen = true));
        const { errcode, errmsg, data } = await response.json();
        if (errcode) throw new Error(`${path} was refused: ${errmsg}`);
        await this.play(0.1);
        return data;
      },
    };
  }

  /** Lets time jump for client and server, as for a device that slept. */
  async skip({ days = 0, hours = 0, minutes = 0, seconds = 0 }) {
    await this.settle();
    clock.now += (((days * 24 + hours) * 60 + minutes) * 60 + seconds) * 1000;
    // The client's first frame comes before any news. A step of the server's clock runs what has fallen due.
    clock.step(0);
    this.server.clock.step(0);
    await this.play(1);
  }

  /** Lets the next requests to a path fail, one for each failure named. */
  failNext(path: Path, ...failures: Failure[]) {
    this.network.plan(path, failures);
  }

  /** The parameters of all requests that the client has sent to a path. */
  sent(path: Path) {
    return this.network.requests.filter((request) => request.path === path).map(({ params }) => params);
  }

  /** Gives the client some time for what it has not sent or shown yet, then compares what both say the player owns. */
  async expectSameHoldings() {
    expect(await this.unlikeHoldings(), "the client's holdings that differ from the server's").toEqual([]);
  }

  /** The holdings that still differ after that time. */
  async unlikeHoldings() {
    const compare = () => {
      const { energyRemainSecond, ...owned } = this.onServer(holdings);
      return Object.entries(owned)
        .map(([key, server]) => ({ key, client: Reflect.get(LoginData, key), server }))
        .filter(({ client, server }) => !isDeepStrictEqual(client, server));
    };
    for (let seconds = 0; seconds < 30 && compare().length; seconds++) await this.play(1);
    return compare();
  }

  // --- The client ---

  /** Taps a text field and replaces its text. */
  async type(target: Target, text: string) {
    await this.tap(target);
    typeText(text);
    await this.play(0.1);
  }

  /** Follows a way of a `views.ts`, on a fresh server. */
  follow(way: ListedWay) {
    this.till.prices.forget();
    return follow(this, way, this.backstage(way));
  }

  /** Follows it once more with the same player, as they are now. */
  followAgain(way: ListedWay) {
    return walk(this, { ...way, happens: undefined }, this.backstage(way));
  }

  private backstage(way: ListedWay): Backstage {
    const { uid, token } = LoginData;
    return {
      prepare: async () => {
        await this.server.stop();
        this.beginDay();
        this.server = this.newServer();
        this.server.prepare(way, uid, token, Global.language);
        return (this.address = await this.server.start());
      },
      isConnected: async () => this.server.isPresent(uid),
      happen: async () => this.onServer((visit) => way.happens?.(visit)),
    };
  }

  /** Every way begins on the same morning for the server, however long the last one took. */
  private beginDay() {
    const late = (clock.now - startTime) % dayLength;
    if (late > dayLength / 4) {
      clock.now += dayLength - late;
      clock.step(0);
    }
    this.ahead = Math.floor((clock.now - startTime) / dayLength) * dayLength;
  }

  private skipFirstGuide(uid: number) {
    // A restart finds the player as they were.
    if (this.address) return;
    createPlayer(this.server.game, uid, "new");
    this.server.game.visit(uid, (visit) => {
      finishGuides(visit, [GuideEventType.GuideFirst]);
      // Otherwise the sign-in and the new-player gift would open over the town.
      markSigned(visit);
      starterGifts.settled(visit);
    });
  }

  private get isSignedIn() {
    return Boolean(LoginData.uid && LoginData.token);
  }

  private newServer() {
    const onFault = (error: unknown) => this.faults.push(error);
    const onPaid = (uid: number, key: string, amount: number) => {
      const { isOpen, prices, network } = this.till;
      const request = network.requests.at(-1);
      const fault = isOpen && request && uid === Number(this.account) && prices.faultOf(request, key, amount);
      if (fault) this.faults.push(new Error(fault));
    };
    return new TestServer(() => this.time.now() - this.ahead, onFault, this.seed, onPaid);
  }
}
