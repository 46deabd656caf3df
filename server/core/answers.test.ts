/*
 * Buys from a real server over HTTP and checks that each numbered request is carried out once,
 * while a repeat gets the kept answer. The balance afterwards shows how often a purchase really
 * ran. Each test has its own folder and server, and the clock stands still at noon unless a test
 * steps it. The last test calls `answerOnce` directly, with a counter in place of the shop.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, it } from "vitest";
import type { ServerReply } from "#core/net/wire.ts";
import { GameServer } from "../web/server.ts";
import { answerOnce } from "./answers.ts";
import { grant } from "./wallet.ts";

const noon = new Date(2027, 2, 5, 12).getTime();
const uid = 7;
let folder = "";
let server: GameServer;
let address = "";

async function start() {
  // Port 0 lets the system choose a free port, so the address is known only after the start. A
  // restart within a test uses the same folder and so finds the saved answers.
  server = new GameServer({ port: 0, data: folder, seed: 1, time: () => noon });
  address = await server.start();
}

beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), "answers-"));
  await start();
  server.game.admit(uid);
  server.game.visit(uid, (visit) => void grant(visit, { diamond: 1000 }));
});
afterEach(async () => {
  await server.stop();
  rmSync(folder, { recursive: true });
});

/** Buys something, as a client does that sends its requests with these numbers. */
async function buy(run: string, number: number) {
  const headers = { authorization: server.game.visit(uid, ({ player }) => player.token) };
  const body = new URLSearchParams({ id: "101", buyCnt: "1", run, number: String(number) });
  const reply = await fetch(`${address}/shop/buy-diamond-item`, { method: "POST", headers, body });
  return (await reply.json()) as ServerReply<{ diamond: number }>;
}
const diamonds = () => server.game.visit(uid, ({ player }) => player.bag.diamond);

it("carries a request out once, and gives a repeat its first answer with its age, even after a restart", async () => {
  const first = await buy("phone", 1);
  expect(first).toMatchObject({ errcode: 0, data: { diamond: diamonds() } });
  await server.stop();
  await start();
  // Time is otherwise frozen, so the age comes out as exactly 30.
  server.clock.step(30_000);
  expect(await buy("phone", 1)).toMatchObject({ errcode: 0, data: first.data, age: 30 });
  expect(diamonds()).toBe(first.data.diamond);
  expect((await buy("phone", 2)).data.diamond).toBeLessThan(first.data.diamond);
});

it("tells two clients of one player apart, and refuses a copy that comes after a later request", async () => {
  const answers = [await buy("phone", 1), await buy("tablet", 1), await buy("phone", 2)];
  const left = answers.map(({ data }) => data.diamond);
  expect(new Set(left).size).toBe(3);
  expect((await buy("tablet", 1)).data.diamond).toBe(left[1]);
  // Phone's request 2 has ended its request 1, so the low number is refused, not bought again.
  // Tablet's list is separate and still holds its own 1.
  expect((await buy("phone", 1)).errcode).toBeGreaterThan(0);
  expect(diamonds()).toBe(left[2]);
});

it("knows a repeat however many other clients have asked meanwhile", async () => {
  const first = await buy("phone", 1);
  // With phone these make six runs, more than the four kept in any case. Phone's is the oldest,
  // but stays because its answer is less than a minute old.
  for (const run of ["tablet", "laptop", "tv", "watch", "fridge"]) await buy(run, 1);
  const left = diamonds();
  expect((await buy("phone", 1)).data).toEqual(first.data);
  expect(diamonds()).toBe(left);
});

it("refuses a copy that was held up on the way until the player could pay", async () => {
  const own = (diamond: number) => server.game.visit(uid, ({ player }) => void (player.bag.diamond = diamond));
  own(0);
  const refusal = await buy("phone", 1);
  own(100);
  // The refusal was kept under number 1, so it is repeated although the player could now pay.
  expect(await buy("phone", 1)).toMatchObject({ errcode: refusal.errcode, errmsg: refusal.errmsg });
  expect(diamonds()).toBe(100);
  expect((await buy("phone", 2)).errcode).toBe(0);
});

it("carries out copies in their order, and answers the requests themselves with what the copies got", async () => {
  const headers = { authorization: server.game.visit(uid, ({ player }) => player.token) };
  const copies = [2, 3].map((number) => ["/shop/buy-diamond-item", `id=101&buyCnt=1&run=phone&number=${number}`]);
  const sendAhead = () => {
    const body = new URLSearchParams({ requests: JSON.stringify(copies) });
    return fetch(`${address}/basic/send-ahead`, { method: "POST", headers, body });
  };
  const before = diamonds()!;
  await sendAhead();
  const price = (before - diamonds()!) / 2;
  // Request 1 was under way; each then comes in its turn, and the copies once more.
  const left: number[] = [];
  for (const number of [1, 2, 3]) {
    left.push((await buy("phone", number)).data.diamond);
    await sendAhead();
  }
  // Request 1 runs after copies 2 and 3, so its balance is three prices down. Requests 2 and 3 get
  // their copies' answers, one and two prices down.
  expect(left.map((diamond) => (before - diamond) / price)).toEqual([3, 1, 2]);
  expect(before - diamonds()!).toBe(3 * price);
});

it("keeps the answers short however many clients send copies ahead, and refuses none of them", () => {
  let count = 0;
  const answer = () => ({ count: ++count, text: "x".repeat(5000) });
  const send = (run: string, number: number) =>
    server.game.visit(uid, (visit) => answerOnce(visit, "/pet/show", { run, number: String(number) }, true, answer));
  // These answers exceed a million characters, so the oldest clients' lists are dropped on the
  // way.
  for (let run = 1; run <= 10; run++) for (let number = 1; number <= 20; number++) send(`run${run}`, number);
  expect(server.game.visit(uid, ({ player }) => JSON.stringify(player.answers).length)).toBeLessThan(250_000);
  expect(count).toBe(200);
  // The newest client's list is never dropped. Its first answer was number 9 * 20 + 1 = 181.
  expect(send("run10", 1).data).toMatchObject({ count: 181 });
});
