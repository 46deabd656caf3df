/*
 * Exercises the store from single records up to whole game turns. The first tests use `Store` and
 * `Draft` directly, on a temporary folder when files matter, and cover commits, failed writes,
 * damage and locking. The later ones drive a game with a clock set by hand, to see what its turns
 * write, how energy returns and what remains of a forgotten player.
 */
import { copyFileSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import Database from "libsql";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { GameServer } from "../web/server.ts";
import { minute } from "./clock.ts";
import { Draft } from "./draft.ts";
import { lockFolder, Store } from "./store.ts";
import { charge, holdings } from "./wallet.ts";

let folder = "";
beforeEach(() => void (folder = mkdtempSync(join(tmpdir(), "store-"))));
afterEach(() => {
  // The spy sits on `Store.prototype`, which all stores share, so it would otherwise go on
  // recording in later tests.
  vi.restoreAllMocks();
  rmSync(folder, { recursive: true });
});

const guildsOf = (draft: Draft) => draft.collection<{ members: number[] }>("guild");

it("keeps committed changes of a collection over a restart, and drops the others", () => {
  const store = new Store(folder);
  const first = new Draft(store);
  for (const id of [10, 9, 8]) guildsOf(first).set(id, { members: [] });
  first.commit();

  const change = (draft: Draft) => {
    const guilds = guildsOf(draft);
    // Changed in place with no `set` afterwards, so the commit has to notice changes inside a
    // value that was only fetched.
    guilds.get("10")!.members.push(1001);
    guilds.delete(9);
    guilds.set(1, { members: [1002] });
    // The draft shows its own uncommitted changes. Keys are strings in order of insertion, not in
    // numeric order.
    expect(guilds.keys()).toEqual(["10", "8", "1"]);
    return draft;
  };
  // Never committed, so the next draft must still find three guilds without members.
  change(new Draft(store));
  expect(guildsOf(new Draft(store)).values()).toEqual([{ members: [] }, { members: [] }, { members: [] }]);
  change(new Draft(store)).commit();
  store.close();
  expect(guildsOf(new Draft(new Store(folder))).values()).toEqual([
    { members: [1001] },
    { members: [] },
    { members: [1002] },
  ]);
});

it("writes nothing when one of several writes fails", () => {
  const store = new Store();
  const good = { kind: "player/1", id: "bag", json: "{}" };
  // The null breaks the NOT NULL rule of the table. It comes second in the write, so the good
  // record before it has to be undone as well.
  const bad = { kind: "player/2", id: "bag", json: null as unknown as string };
  // Read before the failing write, so that the size of 0 below also holds for a kind that has been
  // read already.
  store.snapshot(good.kind);
  expect(() => store.write([good, bad])).toThrow("NOT NULL");
  expect([store.read(good.kind, good.id), store.snapshot(good.kind).size]).toEqual([undefined, 0]);
  store.write([good]);
  expect(store.read(good.kind, good.id)).toBe("{}");
});

it("names a damaged database and leaves it as it is", () => {
  const file = join(folder, "game.db");
  const junk = "no database ".repeat(100);
  writeFileSync(file, junk);
  expect(() => new Store(folder)).toThrow(`${file} is damaged`);
  expect(readFileSync(file, "utf8")).toBe(junk);
});

it("names a record that is no text any more, and reads the others", () => {
  const store = new Store(folder);
  for (const id of ["bag", "park"]) store.write([{ kind: "player/1", id, json: '{"好":1}' }]);
  store.close();
  const database = new Database(join(folder, "game.db"));
  // The byte ff never occurs in valid UTF-8, and the cast stores it as text all the same.
  database.exec("UPDATE records SET json = CAST(x'7b22ff223a317d' AS TEXT) WHERE id = 'park'");
  database.close();
  const damaged = new Store(folder);
  // Listing the ids still works with a damaged record among them, and the intact one keeps its
  // non-ASCII key. A snapshot needs the text of the whole kind, so it fails below.
  expect([damaged.read("player/1", "bag"), damaged.ids("player/1")]).toEqual(['{"好":1}', ["bag", "park"]]);
  for (const read of [() => damaged.read("player/1", "park"), () => damaged.snapshot("player/1")])
    expect(read).toThrow('The record "player/1/park"');
});

it("has everything in one file once it is closed, and keeps a second server off its folder", () => {
  const lock = lockFolder(folder);
  expect(() => lockFolder(folder, 0)).toThrow(`Another server uses the folder "${folder}"`);
  lock.close();
  // Succeeds only because closing the first lock has released the folder.
  lockFolder(folder).close();

  const store = new Store(folder);
  store.write([{ kind: "player/1", id: "bag", json: "{}" }]);
  store.close();
  const copy = join(folder, "copy");
  mkdirSync(copy);
  // Only this one file is copied, so a record still held in a side file of the database would be
  // missing from the copy.
  copyFileSync(store.file, join(copy, "game.db"));
  expect(new Store(copy).read("player/1", "bag")).toBe("{}");
});

function startGame() {
  // Months count from 0, so this is noon on 5 March, local time. The server asks for the time
  // through a closure, so a test moves the clock by changing `time.now`.
  const time = { now: new Date(2027, 2, 5, 12).getTime() };
  const { game } = new GameServer({ port: 0, seed: 1, time: () => time.now });
  game.admit(1);
  game.admit(2);
  return { game, time };
}

it("writes only what a turn has changed, and nothing of a player who was only read", () => {
  const { game, time } = startGame();
  game.visit(2, () => {});
  time.now += 10 * minute;
  // This turn brings the world and the first player up to date; the second stays ten minutes behind.
  game.visit(1, () => {});
  // Set up only now, so that the writes of admission and of catching up are not recorded.
  const write = vi.spyOn(Store.prototype, "write");
  game.visit(1, (visit) => {
    visit.player.language = "tc";
    // Turning them into JSON reads every part of the other player and of the world, which must not
    // count as a change.
    JSON.stringify([visit.of(2)?.player, visit.world]);
  });
  expect(write.mock.calls).toEqual([[[{ kind: "player/1", id: "language", json: '"tc"' }]]]);
});

it("regenerates energy from the turn that took it from a full bar", () => {
  const { game, time } = startGame();
  time.now += 12 * minute;
  game.visit(1, (visit) => charge(visit, { energy: 3 }));
  time.now += 6 * minute;
  // Only the six minutes since the charge count, not the twelve with a full bar before it; 240
  // seconds are the four minutes still to wait.
  expect(game.visit(1, holdings)).toMatchObject({ energy: 48, energyRemainSecond: 240 });
});

it("forgets all of one player and nothing of another", () => {
  const { game } = startGame();
  for (const uid of [1, 2]) game.visit(uid, ({ player }) => (player.language = "tc"));
  game.forget(1);
  expect(game.turn((turn) => [turn.visit(1), turn.playerUids()])).toEqual([null, [2]]);
  game.admit(1);
  // Player 1 is back at the initial language, which shows that the old parts were deleted and not
  // just hidden. Player 2 keeps the changed one.
  expect([1, 2].map((uid) => game.visit(uid, ({ player }) => player.language))).toEqual(["zh", "tc"]);
});
