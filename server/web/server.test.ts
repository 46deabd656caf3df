/*
 * Runs the whole server inside the test process and talks to it over HTTP and WebSocket, reaching
 * into the game directly where a test must arrange or inspect state. Each test begins with an
 * empty data folder, a fixed seed and a time source that stands still at noon, so time passes only
 * when a test moves the clock. The current server, its address and the folder are module
 * variables: a restart replaces the first two and keeps the folder, which is how stored state is
 * tested. Errors that the server reports as faults are collected, and many tests end by expecting
 * none.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { get } from "node:http";
import { networkInterfaces, tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from "vitest";
import { WebSocket } from "ws";
import type { ServerReply, SocketMessage } from "#core/net/wire.ts";
import { GuildPosition } from "#guild/wireRules.ts";
import { Channel } from "../core/channel.ts";
import { minute } from "../core/clock.ts";
import { findPerson } from "../core/directory.ts";
import { wholeState } from "../core/join.ts";
import { Refusal } from "../core/refusal.ts";
import { Store } from "../core/store.ts";
import { useToday } from "../core/today.ts";
import { charge, grant, grantList } from "../core/wallet.ts";
import { firstRolls } from "../guide/tables/firstRolls.ts";
import { guildRecord } from "../guild/replies.ts";
import { markPaid, placeOrder } from "../shop/orders.ts";
import { befriend } from "../social/friends/friendships.ts";
import { jigsawOffer, makeOffer } from "../social/gifts/offers.ts";
import { finishedIsland } from "../town/heyday.ts";
import { GameServer, type ServerOptions } from "./server.ts";

/**
 * Local time, and months count from 0: this is 5 March, twelve hours before midnight.
 */
const noon = new Date(2027, 2, 5, 12).getTime();

let folder = "";
let server: GameServer;
let address = "";
let faults: unknown[] = [];
const sockets: WebSocket[] = [];

/**
 * The options are spread last, so a test can override any default. The folder stays the same until
 * the next test, so a second start finds what the first server stored.
 */
async function start(options: Partial<ServerOptions> = {}) {
  const onFault = (error: unknown) => void faults.push(error);
  server = new GameServer({ port: 0, data: folder, seed: 1, time: () => noon, onFault, ...options });
  address = await server.start();
}

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), "server-"));
  faults = [];
  return start();
});

afterEach(async () => {
  // splice(0) also empties the list for the next test. The sockets are cut and the server is
  // stopped before its folder is removed.
  for (const socket of sockets.splice(0)) socket.terminate();
  await server.stop();
  rmSync(folder, { recursive: true });
});

/**
 * Sends a form by POST, with the numbers turned into text and the bare token as the authorization
 * header. The HTTP status is not looked at: refusals are read from errcode and errmsg in the JSON.
 */
async function ask(path: string, params: Record<string, string | number> = {}, token = "") {
  const body = new URLSearchParams(Object.entries(params).map(([key, value]) => [key, String(value)]));
  const reply = await fetch(address + path, { method: "POST", headers: { authorization: token }, body });
  return (await reply.json()) as ServerReply<Record<string, unknown>>;
}

/**
 * The language "tc" is why later tests expect messages in traditional Chinese.
 */
const signIn = async (uid = 1001) => (await ask("/basic/login", { user_id: uid, language: "tc" })).data.token as string;

const playerUids = () => server.game.turn((turn) => turn.playerUids());

/** Restarts the server with parts of a stored player replaced by this JSON, or deleted. */
async function restartWith(uid: number, parts: Record<string, string | undefined>) {
  // The server must be stopped before its store is written to, and the new one reads the result at
  // its start. With {} as the parts this is a plain restart.
  await server.stop();
  const store = new Store(folder);
  store.write(Object.entries(parts).map(([id, json]) => ({ kind: `player/${uid}`, id, json })));
  store.close();
  await start();
}

const bagOf = (uid: number) => server.game.visit(uid, ({ player }) => player.bag);

/** Opens the push channel; `next` waits for a message, or for the end of the connection. */
async function listen(fromUid: unknown, token: unknown, only?: string[]) {
  const socket = new WebSocket(`${address.replace("http", "ws")}/ws`);
  sockets.push(socket);
  // Messages that come before anyone asks wait in this queue. There is room for one waiting reader
  // only, since `wake` holds a single resolver.
  const arrived: string[] = [];
  let wake = () => {};
  const tell = (what: string) => {
    arrived.push(what);
    wake();
  };
  socket.on("message", (data) => {
    const message = JSON.parse(String(data)) as SocketMessage;
    // Townspeople act whenever time passes, so a test that moves the clock names the types that it waits for.
    if (!only || only.includes(message.type)) tell(message.type);
  });
  // The end of the connection passes by the filter, so a listener with an empty list hears nothing
  // but "closed".
  socket.on("close", () => tell("closed"));
  await new Promise((resolve) => socket.on("open", resolve));
  // Nothing here waits for the server to accept the login; a test that goes on to push something
  // calls `admitted` first.
  socket.send(JSON.stringify({ type: "login", fromUid, toUid: -1, content: "", token }));
  return async () => {
    while (!arrived.length) await new Promise<void>((resolve) => (wake = resolve));
    return arrived.shift();
  };
}

/**
 * Polls until the server counts the player as connected, giving the event loop a turn between
 * looks. After a refused login it would wait until the test times out.
 */
const admitted = async (uid: number) => {
  while (![...server.present()].includes(uid)) await new Promise((resolve) => setTimeout(resolve));
};

it("returns the complete state at the sign-in", async () => {
  await signIn();
  const gaps: string[] = [];
  // Walks the state before it becomes JSON, which would drop undefined fields and turn NaN into
  // null. A gap is reported by its path, such as "reply.town.islands.0".
  const look = (value: unknown, path: string) => {
    if (value === undefined || Number.isNaN(value)) gaps.push(path);
    else if (value && typeof value === "object")
      for (const [key, one] of Object.entries(value)) look(one, `${path}.${key}`);
  };
  look(server.game.visit(1001, wholeState), "reply");
  expect(gaps).toEqual([]);
});

it("keeps its state over a restart", async () => {
  const token = await signIn();
  await ask("/shop/buy-diamond-item", { id: 101, buyCnt: 2 }, token);
  // The time source still says noon after the restart, so the clock can only show noon plus a
  // minute if its offset was stored too.
  server.clock.step(minute);
  const before = bagOf(1001);
  await server.stop();
  await start();
  expect(bagOf(1001)).toEqual(before);
  expect(server.clock.now).toBe(noon + minute);
  // The token from before the restart must still be good.
  expect((await ask("/player/sync-energy", {}, token)).errcode).toBe(0);
});

it("keeps a paid order over a restart, and delivers it once", async () => {
  const token = await signIn();
  // The order is paid but not delivered when the server stops, as if it had gone down in between.
  const midasOrderId = server.game.visit(1001, (visit) => {
    const order = placeOrder(visit, "midasOrderId", "purchase1001", {});
    markPaid(order);
    return order.id;
  });
  const before = bagOf(1001).diamond ?? 0;
  // Both rounds restart first, so each answer rests on stored state. The first delivers 120
  // diamonds; the second reports a repeat and leaves the balance at the same sum.
  for (const isRepeat of [undefined, 1]) {
    await restartWith(1001, {});
    expect((await ask("/pay-on-midas/dispatch", { midasOrderId }, token)).data.isRepeat).toBe(isRepeat);
    expect(bagOf(1001).diamond).toBe(before + 120);
  }
});

it("refuses in the player's language, and changes nothing", async () => {
  const token = await signIn();
  const before = bagOf(1001);
  // One purchase is too dear, two have a count that is not accepted, and one names an item that is
  // not found. "1e1" is there because Number would read it as 10.
  const cases: [string, Record<string, string | number>, string][] = [
    ["/shop/buy-diamond-item", { id: 101, buyCnt: 99 }, "鑽石不足"],
    ["/shop/buy-diamond-item", { id: 101, buyCnt: -1 }, "網路開小差了，請稍後重試"],
    ["/shop/buy-diamond-item", { id: 101, buyCnt: "1e1" }, "網路開小差了，請稍後重試"],
    ["/shop/buy-diamond-item", { id: 113, buyCnt: 1 }, "未找到對應物品"],
  ];
  for (const [path, params, message] of cases) {
    const { errcode, errmsg } = await ask(path, params, token);
    // The path is part of the comparison so that a failure shows which request it was.
    expect([path, errmsg, errcode > 0]).toEqual([path, message, true]);
  }
  expect(bagOf(1001)).toEqual(before);
  // A refusal is an ordinary answer and must not be reported as a fault.
  expect(faults).toEqual([]);
});

it("returns the new totals with a reward", async () => {
  await signIn();
  server.game.visit(1001, (visit) => {
    expect(grant(visit, { petToy: 1, petTag10010: 2 })).toEqual({
      rewards: { petToy: 1, petTag10010: 2 },
      petProp: [100, 11, 0, 0],
      petTag: { 10010: 2 },
    });
    const doubled = [{ type: "energy", val: 4, double: 1 }];
    // 50 + 4 = 54: a reward may lift energy above its maximum, and the mark `double` does not make
    // the 4 an 8.
    expect(grantList(visit, doubled)).toMatchObject({ rewardsList: doubled, energy: 54, maxEnergy: 50 });
    grant(visit, { vipDay: 2 });
    // Two days are exactly 172,800 seconds, because the clock stands still between the grant and
    // the look.
    expect(wholeState(visit).vipRemain).toBe(2 * 86_400);
    expect(() => grant(visit, { gold: 0.5 })).toThrow("0.5 gold");
  });
});

it("undoes everything of a turn that fails half-way", async () => {
  await signIn(1001);
  const next = await listen(1002, await signIn(1002));
  await admitted(1002);
  const before = [bagOf(1001), bagOf(1002)];
  // The turn touches both players, the outgoing messages and a shared record before it throws, so
  // each kind of change has to be taken back.
  const attempt = () =>
    server.game.visit(1001, (visit) => {
      charge(visit, { gold: 5 });
      grant(visit.of(1002)!, { gold: 5 });
      visit.of(1002)!.push("msg:dot", "");
      visit.records("profile").delete(1002);
      throw new Error("no further");
    });
  expect(attempt).toThrow("no further");
  expect([bagOf(1001), bagOf(1002)]).toEqual(before);
  expect(server.game.visit(1001, (visit) => findPerson(visit, 1002))).not.toBeNull();
  // The failed turn's "msg:dot" would have been queued ahead of this message. That "notice:dot"
  // comes first shows that the other was never sent.
  server.push(1002, "notice:dot", "");
  expect(await next()).toBe("notice:dot");
});

it("lets nobody in with somebody else's token", async () => {
  const [token, other] = [await signIn(1001), await signIn(1002)];
  // A token is the uid, a dash and a secret. This one joins the uid of 1001 to the secret of 1002.
  const forged = `1001-${other.split("-").slice(1).join("-")}`;
  // In turn: no token, the forged one, a uid that never signed in, and a real token that lacks its
  // last character.
  for (const wrong of ["", forged, "1003-x", token.slice(0, -1)]) {
    expect((await ask("/player/sync-energy", {}, wrong)).errmsg).toBe("登录已过期，请重新登录");
  }
  // The token is genuine here but belongs to 1002, so it must not open the channel of 1001.
  expect(await (await listen(1001, other))()).toBe("closed");
  expect(await (await listen(1001, forged))()).toBe("closed");
});

it("closes a connection whose login has fields that cannot be converted", async () => {
  // This survives JSON, but turning it into a string or a number throws, since its toString is not
  // a function. The second attempt also shows that the first did not bring the server down.
  const unconvertible = { toString: 0 };
  expect(await (await listen(unconvertible, await signIn()))()).toBe("closed");
  expect(await (await listen(1001, unconvertible))()).toBe("closed");
});

it("does not count a player as present because somebody tries their uid", async () => {
  await signIn();
  // An hour passes first, so that a wrongly counted attempt would show as a time later than noon.
  server.clock.step(60 * minute);
  await ask("/player/sync-energy", {}, "1001-guess");
  expect(await (await listen(1001, "1001-guess"))()).toBe("closed");
  expect(server.game.turn((turn) => turn.visit(1001)!.player.presence.seenAt)).toBe(noon);
});

it("ends the connections of a deleted account, which would get the pushes of the next player of that uid", async () => {
  const token = await signIn();
  // The empty filter drops all messages, so the next thing heard can only be the end of the
  // connection.
  const next = await listen(1001, token, []);
  await admitted(1001);
  await ask("/player/del-account", {}, token);
  expect([...server.present()]).toEqual([]);
  expect(await next()).toBe("closed");
});

it("confirms a deletion again when the first answer was lost", async () => {
  const token = await signIn();
  // Both calls carry the same run and number, which mark the second as a repeat of the first. Any
  // other request with the token of the deleted player is still refused.
  const remove = () => ask("/player/del-account", { run: "a", number: 1 }, token);
  expect([(await remove()).errcode, (await remove()).errcode]).toEqual([0, 0]);
  expect(playerUids()).not.toContain(1001);
  expect((await ask("/player/sync-energy", {}, token)).errcode).not.toBe(0);
});

it("regenerates energy by its own clock, up to the cap", async () => {
  const token = await signIn();
  server.game.visit(1001, (visit) => charge(visit, { energy: 3 }));
  const energyAfter = async (minutes: number) => {
    server.clock.step(minutes * minute);
    const { energy, energyRemainSecond } = (await ask("/player/sync-energy", {}, token)).data;
    return [energy, energyRemainSecond];
  };
  // One energy returns every five minutes. From 47, four minutes bring nothing and leave 60
  // seconds; after eleven in all there are two more, and the next is due at fifteen, 240 seconds
  // away.
  expect(await energyAfter(4)).toEqual([47, 60]);
  expect(await energyAfter(7)).toEqual([49, 240]);
  // Ten hours would bring far more than the missing one, so the cap of 50 holds and no time
  // remains.
  expect(await energyAfter(600)).toEqual([50, 0]);
  // Granted energy may exceed the cap: 60 stays 60, neither growing nor shrinking.
  server.game.visit(1001, (visit) => grant(visit, { energy: 10 }));
  expect(await energyAfter(600)).toEqual([60, 0]);
});

it("begins a new day at midnight and notifies connected players", async () => {
  const token = await signIn();
  const next = await listen(1001, token, ["notice:dot", "zeroTime"]);
  await admitted(1001);
  await ask("/player/set-client-daily", { key: "fbDayShow", val: 1 }, token);
  // Uses up a daily allowance of one, so a second call on the same day is refused.
  const once = () => server.game.visit(1001, (visit) => useToday(visit, "gift", 1));
  once();
  expect(once).toThrow(Refusal);
  // This is 23:00, still the same day, and the next step lands exactly on midnight. The message
  // pushed in between must arrive before "zeroTime", which shows that the day did not change too
  // early.
  server.clock.set(noon + 11 * 60 * minute);
  server.push(1001, "notice:dot", "");
  server.clock.step(60 * minute);
  expect([await next(), await next()]).toEqual(["notice:dot", "zeroTime"]);
  const { clientDaily, manageDay } = (await ask("/player/re-enter", {}, token)).data;
  expect([clientDaily, manageDay]).toMatchObject([{ fbDayShow: 0 }, { cnt: 2, isFirst: 1 }]);
  // Would throw if yesterday's use still counted.
  once();
});

it("broadcasts a player's chat line to all connected players", async () => {
  const listeners = [await listen(1001, await signIn(1001)), await listen(1002, await signIn(1002))];
  await admitted(1001);
  await admitted(1002);
  // A toUid of null addresses everybody, so the sender receives the line as well.
  server.game.visit(
    1001,
    (visit) => void visit.pushes.push({ toUid: null, fromUid: 1001, type: "notice:dot", content: "" }),
  );
  expect(await Promise.all(listeners.map((next) => next()))).toEqual(["notice:dot", "notice:dot"]);
});

it("tells a player's other devices also of what was sent ahead, and of nothing without the player's token", async () => {
  // The spy sits on the prototype and so catches the calls of the channel that the server has
  // already made.
  const told = vi.spyOn(Channel.prototype, "tellOthers");
  onTestFinished(() => told.mockRestore());
  const token = await signIn(1002);
  const requests = JSON.stringify([["/player/sync-energy", "run=phone&number=1"]]);
  // The token sent here is the bare uid, which proves nothing. None of these endpoints may pass
  // anything on because of it.
  for (const path of ["/get-config", "/basic/log-no-auth", "/basic/login", "/basic/send-ahead"])
    await ask(path, { run: "x", user_id: 1001, requests }, "1002");
  expect(told).not.toHaveBeenCalled();
  await ask("/basic/send-ahead", { requests }, token);
  // One call in all, with the run of the enclosed request, "phone".
  expect(told.mock.calls).toEqual([[1002, "phone"]]);
});

it("sends raiders now and then", async () => {
  const next = await listen(1001, await signIn(), ["attack:fail"]);
  await admitted(1001);
  // The town is given a single shop, taken from a finished island. The fixed seed makes the chance
  // events of the next 61 minutes come out the same in each run.
  server.game.visit(1001, ({ player }) => (player.town.islands[0]!.shops = finishedIsland(1).shops.slice(0, 1)));
  server.clock.step(minute);
  server.clock.step(60 * minute);
  expect(await next()).toBe("attack:fail");
});

it("announces a feature that can be unlocked, and unlocks it once", async () => {
  const token = await signIn();
  const next = await listen(1001, token);
  await admitted(1001);
  // Without the prestige granted below, the unlocking is refused.
  expect((await ask("/system-unlock/unlock", { system: "goOut" }, token)).errcode).toBeGreaterThan(0);
  server.game.visit(1001, (visit) => grant(visit, { prestige: 10 }));
  expect(await next()).toBe("systemUnlock");
  const { data } = await ask("/system-unlock/unlock", { system: "goOut" }, token);
  expect(data.systemUnlock).toMatchObject({ unlocked: ["goOut"] });
  const repeated = await ask("/system-unlock/unlock", { system: "goOut" }, token);
  // Asking again is no error, but the state must be the same as after the first time.
  expect(repeated.data.systemUnlock).toEqual(data.systemUnlock);
});

it("adds new fields to an older state", async () => {
  const token = await signIn();
  // The town is deleted altogether and the account keeps only a name, so the picture and the
  // island count below must come from the defaults.
  await restartWith(1001, { town: undefined, account: '{"name":"小雨"}' });
  const { data } = await ask("/player/re-enter", {}, token);
  expect(data).toMatchObject({ name: "小雨", headImg: "1", unlockIsland: 1 });
});

// The first is JSON that breaks off; the other two are valid JSON but not the object that a bag
// is.
it.each(['{"gold":10', "[]", "5"])(
  "leaves the damaged record %s alone, names it, and serves the others",
  async (bag) => {
    const token = await signIn(1001);
    await signIn(1002);
    await restartWith(1002, { bag });
    expect((await ask("/basic/login", { user_id: 1002 })).errcode).toBeGreaterThan(0);
    // The array must match in length too: exactly one fault, which names both the record and the
    // folder.
    expect(faults).toMatchObject([{ message: expect.stringContaining(`"player/1002/bag" in ${folder}`) }]);
    // The text must stay as it was, byte for byte, so that it can still be repaired by hand.
    expect(new Store(folder).read("player/1002", "bag")).toBe(bag);
    expect((await ask("/player/sync-energy", {}, token)).errcode).toBe(0);
  },
);

it("lets the world and their friends go on around a guild member whose record is damaged", async () => {
  for (const uid of [1001, 1002]) await fetch(`${address}/dev/restart?uid=${uid}&as=veteran`);
  // Ties the two together by a friendship and an open gift before the record of 1002 is damaged,
  // so that the requests of 1001 below come across that player.
  server.game.visit(1001, (visit) => {
    const friend = visit.of(1002)!;
    befriend(visit, friend);
    grant(visit, { [`${jigsawOffer.item}1`]: 1 });
    makeOffer(visit, friend, jigsawOffer, 1, 1);
  });
  await ask("/guild-gold-wash/enter", {}, await signIn(1002));
  const token = await signIn();
  await restartWith(1002, { bag: "[]" });
  for (const path of [
    "/friend/show",
    "/friend/donate-all",
    "/guild/show",
    "/guild/help-list",
    "/slingshot/friend-list",
  ])
    expect(await ask(path, {}, token)).toMatchObject({ errcode: 0 });
  // Twenty-five hours are sure to cross a midnight. Being settled up to the present shows that the
  // damaged member did not halt the daily work.
  server.clock.step(25 * 60 * minute);
  const { calendar, worldChat } = server.game.turn(({ world }) => world);
  expect(calendar.settledUntil).toBe(server.clock.now);
  // Chat lines carry seconds and the clock milliseconds. The latest line must be less than an hour
  // old, so the townspeople are still talking.
  expect(worldChat.at(-1)!.at * 1000).toBeGreaterThan(server.clock.now - 60 * minute);
  server.clock.step(7 * 24 * 60 * minute);
  const { box } = server.game.visit(1001, ({ player }) => player.mail);
  // The prizes of the task race and of the rankings.
  expect(box.map(({ title }) => title)).toEqual(expect.arrayContaining(["mail37", "mail43"]));
  // Their gift comes back once the record is repaired.
  expect(server.game.turn(({ world }) => world.openOffers)).toContainEqual(expect.objectContaining({ to: 1002 }));
  expect(faults).toEqual([]);
});

it("rejects an oversized request, and has no test accounts or developer routes in public", async () => {
  // 300,000 digits in one field, to go over the limit on the size of a body.
  const body = new URLSearchParams({ user_id: "1".repeat(300_000) });
  expect((await fetch(`${address}/basic/login`, { method: "POST", body })).status).toBe(413);
  await server.stop();
  await start({ isPublic: true });
  expect((await ask("/basic/login", { user_id: 1001 })).errcode).toBeGreaterThan(0);
  expect((await fetch(`${address}/dev/restart?uid=1001`)).status).toBe(404);
  // The refused sign-in must not have created the player either.
  expect(playerUids()).toEqual([]);
});

it("answers the open endpoints without a sign-in, and knows no path that has no handler", async () => {
  for (const path of ["/get-config", "/basic/log-no-auth"]) expect((await ask(path)).errcode).toBe(0);
  expect((await fetch(`${address}/christmas/show`, { method: "POST" })).status).toBe(404);
});

it("lets a developer set and step the clock, but not out of the calendar", async () => {
  const open = async (action: string) => (await fetch(`${address}/dev/${action}`)).status;
  // 8:00 plus two hours is 10:00 local time, which is checked after a restart at the end.
  expect([await open("clock?time=2027-04-01T08:00"), await open("travel?hours=2")]).toEqual([200, 200]);
  // "soon" is no date. The eleven digits pass as a whole number, but so many days lead beyond what
  // a Date can express. Neither attempt may move the clock.
  expect([await open("clock?time=soon"), await open("travel?days=99999999999")]).toEqual([400, 400]);
  await server.stop();
  await start();
  expect(server.clock.now).toBe(new Date(2027, 3, 1, 10).getTime());
});

it("restarts the members of a guild, its leader too, without leaving a gap in it", async () => {
  const restart = async (query: string) => (await fetch(`${address}/dev/restart?${query}`)).status;
  // The guild also has members with uids from 2000 up; only the two players matter here.
  const membersOf = (uid: number) =>
    server.game.visit(uid, (visit) => guildRecord(visit).members.filter((member) => member.uid < 2000));
  // 1002 is restarted twice, so the second time they leave a guild that they are in. They must be
  // listed once afterwards.
  for (const uid of [1001, 1002, 1002]) expect(await restart(`uid=${uid}&as=veteran`)).toBe(200);
  expect(membersOf(1001).map(({ uid, position }) => [uid, position])).toEqual([
    [1001, GuildPosition.leader],
    [1002, GuildPosition.member],
  ]);
  // The leader begins as "new" and so is not put back into the guild, which leaves 1002 as the
  // only one of the two.
  expect(await restart("uid=1001")).toBe(200);
  expect(membersOf(1002)).toHaveLength(1);
  // A month of daily and weekly work would run into any trace left of the departed leader.
  server.clock.step(30 * 24 * 60 * minute);
  expect(faults).toEqual([]);
});

/** The status of a request to this address. Unlike `fetch`, it can send any header. */
const statusAt = (hostname: string, headers: Record<string, string>, path = "/dev/restart?uid=1001") =>
  new Promise((resolve, reject) => {
    const options = { hostname, port: new URL(address).port, path, headers };
    // resume() discards the body, which would otherwise hold up the connection. A refused
    // connection rejects the promise.
    get(options, (response) => resolve(response.resume().statusCode)).on("error", reject);
  });

it.each<[Record<string, string>, number]>([
  [{ origin: "http://localhost:5173" }, 200],
  [{ host: "localhost.example.com" }, 403],
  [{ origin: "https://example.com" }, 403],
  [{ origin: "null" }, 403],
  [{ referer: "https://example.com/page" }, 403],
  [{ "sec-fetch-site": "cross-site" }, 403],
])("answers a developer's request with the headers %o: %i", async (headers, status) => {
  await signIn();
  // The status alone would not show whether the action ran. A restart as "new" leaves no player,
  // while a refused one leaves 1001 in place.
  expect([await statusAt("127.0.0.1", headers), playerUids()]).toEqual([status, status === 200 ? [] : [1001]]);
});

it("signs nobody in for a foreign domain that leads to this machine, nor in a copy that is sent ahead", async () => {
  const path = "/basic/login?user_id=1001";
  expect(await statusAt("127.0.0.1", { host: "example.com" }, path)).toBe(403);
  await ask("/basic/send-ahead", { requests: JSON.stringify([["/basic/login", "user_id=1001&run=a&number=1"]]) });
  expect(playerUids()).toEqual([]);
  // The same path works with the proper host, so the 403 above was due to the header.
  expect(await statusAt("127.0.0.1", {}, path)).toBe(200);
});

/**
 * Undefined on a machine without an external IPv4 address; the tests that need one are then
 * skipped.
 */
const outside = Object.values(networkInterfaces())
  .flat()
  .find((one) => one?.family === "IPv4" && !one.internal)?.address;

it.runIf(outside)("listens on other addresses only when told to, and keeps /dev/ from them", async () => {
  // By default the server does not listen on this address at all, so the connection itself fails.
  await expect(statusAt(outside!, {})).rejects.toThrow("ECONNREFUSED");
  await server.stop();
  await start({ host: "0.0.0.0" });
  // The Host header claims to be local, yet the request is refused: the header alone does not open
  // /dev/.
  expect(await statusAt(outside!, { host: "localhost" })).toBe(403);
});

it.runIf(outside)("lets no other device choose its dice", async () => {
  await server.stop();
  await start({ host: "0.0.0.0" });
  const diceFrom = async (hostname: string, uid: number) => {
    // Points `ask` at the chosen interface of the same server, since it builds its requests from
    // this variable.
    address = `http://${hostname}:${new URL(address).port}`;
    await ask("/dice/roll", { moves: 0, bet: 1, mustIds: "6,6" }, await signIn(uid));
    return server.game.visit(uid, ({ player }) => player.board.dice);
  };
  expect(await diceFrom("127.0.0.1", 1001)).toEqual([6, 6]);
  // The wish for two sixes is ignored from outside, and the player gets the regular first roll.
  expect(await diceFrom(outside!, 1002)).toEqual(firstRolls[0]);
});

it.each([
  ["http://localhost:5173", "http://localhost:5173"],
  ["https://example.com", null],
])("answers the page %s, which sends a preflight: %s", async (origin, allowed) => {
  // A preflight only asks for permission, so the sign-in in its address must not be carried out,
  // whichever page it comes from.
  const { headers } = await fetch(`${address}/basic/login?user_id=1001`, { method: "OPTIONS", headers: { origin } });
  expect(headers.get("access-control-allow-origin")).toBe(allowed);
  expect(playerUids()).toEqual([]);
});
