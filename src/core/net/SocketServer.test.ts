/*
 * Drives the push channel through a fake `host.openSocket` that records each connection's event
 * handlers, so a test plays the server by calling them. One feature, registered once at load,
 * notes in `taken` what its pushes are given. Before each test the records are emptied, the shared
 * reconnect counter is zeroed and a new channel connects, so `sockets[0]` belongs to that channel.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { clock, faults, host } from "#engine";
import { addFeatures } from "../plugins.ts";
import { Global } from "../state/Global.ts";
import { LoginData } from "../state/LoginData.ts";
import { news } from "./arrival.ts";
import { HttpServer } from "./HttpServer.ts";
import { SocketServer } from "./SocketServer.ts";

type Events = Parameters<typeof host.openSocket>[1];
/** Every connection opened so far, the latest last. */
let sockets: Events[] = [];
let sent: string[] = [];
host.openSocket = (_address, events) => {
  sockets.push(events);
  return { send: (text) => void sent.push(text), close() {} };
};

const taken: unknown[] = [];
/**
 * Not reset between tests: the background test expects exactly 1, so no test before it may reopen
 * a lost connection.
 */
let caughtUp = 0;
addFeatures([
  {
    name: "test",
    reconnected: () => void caughtUp++,
    pushes: {
      "friend:dot": {
        content: { donateDot: "number", requestDot: "number" },
        run: (dots) => void taken.push(dots),
      },
      "newGoal:task": {
        content: "number",
        run: (count, { fromUid }) => void taken.push([count, fromUid]),
        isWhole: true,
      },
      "ultimateService:cnt": { content: "integer", run: (count) => void taken.push(count) },
      "slingshot:refresh": {
        content: { canAttackCnt: "integer" },
        run: ({ canAttackCnt }) => void taken.push(canAttackCnt),
      },
      systemUnlock: (feature) => void taken.push(feature),
    },
  },
]);
const report = vi.spyOn(faults, "report").mockImplementation(() => {});
vi.spyOn(console, "debug").mockImplementation(() => {});

beforeEach(() => {
  sockets = [];
  sent = [];
  taken.length = 0;
  report.mockClear();
  // A count left over would make `onOpen` announce a reconnect and could start the pauses at the
  // long ones.
  Global.socketReconnectTimes = 0;
  new SocketServer();
});

it("sends the login as soon as it is open, and nothing else", () => {
  Object.assign(LoginData, { uid: 7, token: "7-secret" });
  expect(sent).toEqual([]);
  sockets[0]!.onOpen();
  sockets[0]!.onText('{"type":"msg:dot","fromUid":1,"content":""}');
  const login = { type: "login", fromUid: 7, toUid: -1, content: HttpServer._ins.run, token: "7-secret" };
  expect(sent.map((text) => JSON.parse(text))).toEqual([login]);
});

it("has no connection in the background, and catches up on the return", () => {
  const close = vi.fn();
  // This replacement stays for the tests below, so what they send no longer lands in `sent`.
  host.openSocket = (_address, events) => {
    sockets.push(events);
    return { send() {}, close };
  };
  const channel = new SocketServer();
  sockets.at(-1)!.onOpen();
  const count = sockets.length;
  channel.leave();
  // The fake `close` fires no event, so the test reports the closing itself.
  sockets.at(-1)!.onClose();
  // Longer than the longest pause of 20 seconds, so a planned reconnect would show up as another
  // socket.
  clock.step(60_000);
  expect([close.mock.calls.length, sockets.length]).toEqual([1, count]);
  channel.comeBack();
  // Catching up waits until the new connection is open.
  expect(caughtUp).toBe(0);
  sockets.at(-1)!.onOpen();
  expect([sockets.length, caughtUp]).toEqual([count + 1, 1]);
});

it("tells of news unless a push brings all that it changes", () => {
  let told = 0;
  const count = () => void told++;
  news.on(count);
  // Only the first is whole; the second lacks `isWhole` and the third has no handler, which makes
  // two.
  for (const type of ["newGoal:task", "systemUnlock", "unheardOf"])
    sockets[0]!.onText(JSON.stringify({ type, fromUid: 1, content: "3" }));
  news.off(count);
  expect(told).toBe(2);
});

it("reconnects quickly three times, then slowly, and quickly again after a success", () => {
  // Fixes the pauses at 1000 + 3000 * 0.5 = 2500 and 10,000 + 10,000 * 0.5 = 15,000, both
  // multiples of the 500 step below.
  vi.spyOn(Math, "random").mockReturnValue(0.5);
  const pauses = Array.from({ length: 6 }, (_, attempt) => {
    if (attempt === 5) sockets.at(-1)!.onOpen();
    const count = sockets.length;
    sockets.at(-1)!.onClose();
    let pause = 0;
    for (; sockets.length === count; pause += 500) clock.step(500);
    return pause;
  });
  expect(pauses).toEqual([2500, 2500, 2500, 15_000, 15_000, 2500]);
});

it("routes messages to the features, and reports malformed ones once without handling them", () => {
  const [socket] = sockets;
  const push = (type: string, content: unknown, fromUid: unknown = 1) =>
    socket!.onText(JSON.stringify({ type, fromUid, toUid: 7, content }));
  push("newGoal:task", "3", "12");
  push("systemUnlock", "pet_宠物");
  // Content is parsed only for a push that declares a shape, so this broken JSON raises nothing.
  push("unheardOf", "{");
  expect(taken).toEqual([[3, 12], "pet_宠物"]);
  expect(report).not.toHaveBeenCalled();

  for (const content of ["{", "[]", "null", '{"donateDot":1}', '{"donateDot":1,"requestDot":"1"}']) {
    push("friend:dot", content);
  }
  // The error text names only the push type, so all five failures count as the same fault.
  expect(report).toHaveBeenCalledTimes(1);
  for (const frame of ["no JSON", "null", "[]", '{"type":"friend:dot"}']) socket!.onText(frame);
  push("newGoal:task", 3);
  push("newGoal:task", "3", null);
  // The four frames and the two pushes above share one other error text, which adds a single
  // report.
  expect(report).toHaveBeenCalledTimes(2);
  expect(taken).toHaveLength(2);
  push("friend:dot", '{"donateDot":1,"requestDot":0}');
  expect(taken[2]).toEqual({ donateDot: 1, requestDot: 0 });
});

it.each([
  ["ultimateService:cnt", "3", [3]],
  ["ultimateService:cnt", '"3.7"', [3]],
  ["ultimateService:cnt", '"three"', []],
  ["slingshot:refresh", '{"canAttackCnt":"2"}', [2]],
  ["slingshot:refresh", '{"canAttackCnt":""}', []],
])("reads the count in %s %s as %j", (type, content, counts) => {
  sockets[0]!.onText(JSON.stringify({ type, fromUid: 1, content }));
  expect(taken).toEqual(counts);
});
