/*
 * Drives the shared request queue against a small HTTP server in the same process, or against a
 * stubbed `fetch` where the moments of the repeats matter. A test sets `answer`, sends with `ask`
 * or directly, and waits in `settle`; the arrays then hold what arrived, which toasts appeared and
 * what was thrown. Timeouts and pauses follow the engine's clock, stepped by hand, while sockets
 * take real time. The queue is a singleton, so a test has to leave it empty, with its flags and
 * feedback restored.
 */
import { createServer, type IncomingHttpHeaders, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it, onTestFinished, vi } from "vitest";
import { clock, faults, isWaiting } from "#engine";
import { secondsLeft } from "../data/Deadline.ts";
import { requestFeedback } from "../flows/requestFeedback.ts";
import { ViewManager } from "../flows/ViewManager.ts";
import { Global } from "../state/Global.ts";
import { LoginData } from "../state/LoginData.ts";
import { signedOut } from "../tables/limits.ts";
import { ServerMsg } from "../tables/ServerMsg.ts";
import { i18n } from "../text/i18n.ts";
import { TipDefeat } from "../view/toasts/TipDefeat.tsx";
import { HttpServer } from "./HttpServer.ts";
import { unasked } from "./unasked.ts";

interface Received {
  path: string;
  params: URLSearchParams;
  headers: IncomingHttpHeaders;
}

const log = "/basic/log-no-auth";
const path = ServerMsg.player_sync_energy;
const fine = { errcode: 0, errmsg: "", data: {}, t: 0, ver: "1.0" };

let answer: (response: ServerResponse, path: string) => void;
let received: Received[] = [];
const toasts: string[] = [];
const thrown: unknown[] = [];

const server = createServer(async (request, response) => {
  let body = "";
  for await (const chunk of request) body += chunk;
  const { pathname, searchParams } = new URL(request.url!, "http://localhost");
  const params = request.method === "GET" ? searchParams : new URLSearchParams(body);
  received.push({ path: pathname, params, headers: request.headers });
  // Reports get a good answer whatever the test has set, or a failing server would fail its own
  // report too.
  if (pathname === log) response.end(JSON.stringify(fine));
  else answer(response, pathname);
});

const reply = (body: unknown, status = 200) => {
  answer = (response) => response.writeHead(status).end(typeof body === "string" ? body : JSON.stringify(body));
};

const reports = () => received.filter((one) => one.path === log).map((one) => JSON.parse(one.params.get("params")!));

async function settle() {
  do await new Promise((resolve) => setTimeout(resolve, 5));
  while (isWaiting());
}

/** Sends one request and returns what its callbacks received. */
async function ask() {
  // Data and error codes share one list, so a request that ran both callbacks, or none, would
  // show.
  const told: unknown[] = [];
  HttpServer._ins.getReq(
    path,
    {},
    (data) => told.push(data),
    (code) => told.push(code),
  );
  await settle();
  return told;
}

beforeAll(async () => {
  await i18n.init("zh");
  HttpServer._ins.feedback = requestFeedback;
  // Port 0 lets the system pick a free port, known only once the server listens; `ServerMsg.path`
  // therefore follows.
  await new Promise<void>((resolve) => server.listen(0, resolve));
  ServerMsg.path = `http://localhost:${(server.address() as AddressInfo).port}`;
  vi.spyOn(TipDefeat, "show").mockImplementation((text) => void toasts.push(text));
  faults.report = (fault) => thrown.push(fault);
});
afterAll(() => void server.close());
beforeEach(() => {
  received = [];
  toasts.length = 0;
  thrown.length = 0;
  LoginData.token = "7-secret/+";
  // Takes the clock past the three seconds in which a further connection failure is not logged, so
  // no test inherits the last one's limit.
  clock.step(10_000);
});

describe("request outcomes", () => {
  // The log gets just the length of a reply that starts with a brace, because it may hold the
  // token, as `cutOff` does.
  const quoted = (body: string) => `{… (${body.length})`;
  const textual = JSON.stringify({ ...fine, errcode: "0" });
  const cutOff = `{"errcode":0,"data":{"token":"7-secret/+","na`;
  // Each row gives the body, the status, what the callback receives, the toasts and the logged
  // messages. A status of 502 fails even with a good envelope, since the status is checked before
  // the body is parsed. A body of `null` brings neither toast nor report, whereas unparsable text
  // is reported.
  it.each<[string, unknown, number, unknown, string[], string[]]>([
    ["a success", { ...fine, data: { energy: 3 } }, 200, { energy: 3 }, [], []],
    ["a success without data", { errcode: 0 }, 200, {}, [], []],
    ["a refusal", { ...fine, errcode: 4, errmsg: "不行" }, 200, 4, ["不行"], []],
    ["a page in place of a reply", "<html>", 200, -1, [], ["<html>"]],
    ["a reply that breaks off", cutOff, 200, -1, [], [quoted(cutOff)]],
    ["a list", [1], 200, -1, [], ["[1]"]],
    ["an envelope with a text for a number", textual, 200, -1, [], [quoted(textual)]],
    ["nothing", "null", 200, -1, [], []],
    ["a broken server", fine, 502, -1, ["请求错误"], ["readyState:4 status:502"]],
  ])("%s", async (_name, body, status, told, shown, logged) => {
    reply(body, status);
    expect(await ask()).toEqual([told]);
    expect(toasts).toEqual(shown);
    expect(reports().map(({ msg }) => msg)).toEqual(logged);
  });

  it("a lost connection shows a toast each time, and its log is rate-limited", async () => {
    answer = (response) => response.destroy();
    // The clock stands still between the two, so the second failure falls within the three seconds
    // and is not logged.
    expect([...(await ask()), ...(await ask())]).toEqual([2, 2]);
    expect(toasts).toEqual(["请求错误", "请求错误"]);
    expect(reports()).toMatchObject([{ type: "请求错误", url: path, msg: "onerror" }]);
  });

  it("a request times out after ten seconds", async () => {
    answer = () => {};
    const told: number[] = [];
    HttpServer._ins.postReq(path, {}, undefined, (code) => told.push(code));
    await new Promise((resolve) => setTimeout(resolve, 50));
    clock.step(9900);
    expect(told).toEqual([]);
    clock.step(200);
    await settle();
    expect(told).toEqual([1]);
    expect(toasts).toEqual(["请求超时"]);
  });
});

describe("a request that is not answered", () => {
  const lost = () => Promise.reject(new TypeError("fetch failed"));
  // Settles only by rejecting when the signal is aborted, which happens when the request's time is
  // up.
  const silence = ({ signal }: RequestInit) =>
    new Promise<Response>((_resolve, reject) => signal!.addEventListener("abort", reject));
  let respond: (init: RequestInit) => Promise<Response>;
  let attempts: { address: string; at: number }[];

  beforeEach(() => {
    LoginData.keepsAnswers = 1;
    attempts = [];
    vi.stubGlobal("fetch", (address: string, init: RequestInit) => {
      if (address.includes(log)) return Promise.resolve(Response.json(fine));
      attempts.push({ address, at: clock.now });
      return respond(init);
    });
  });
  afterEach(() => {
    LoginData.keepsAnswers = 0;
    vi.unstubAllGlobals();
  });

  /** Sends a request, lets a minute pass, and returns what its callbacks received. */
  async function send(url: string = path) {
    const told: unknown[] = [];
    const tell = (what: unknown) => void told.push(what);
    HttpServer._ins.getReq(url as typeof path, {}, tell, tell);
    for (let tenths = 0; tenths < 600; tenths++) {
      // Lets the promises of the last attempt run before the clock moves, so that each repeat is
      // scheduled from the right moment.
      await new Promise(setImmediate);
      clock.step(100);
    }
    return told;
  }
  const pauses = () => attempts.slice(1).map(({ at }, index) => at - attempts[index]!.at);
  // What follows `&run=` is the run and the request's number, the same in every repeat. It is in
  // the address because these are GET requests, and undefined when the request may not be
  // repeated.
  const numbers = () => new Set(attempts.map(({ address }) => address.split("&run=")[1]));

  // Quick failures use up the four pauses: five attempts, then the error. Silence ends earlier, by
  // the wait: two attempts of 10,000 ms, a pause of 500 and a third attempt make 30,500, above the
  // patience of 25,000. So there are three attempts, 10,000 and 10,500 ms apart.
  it.each<[string, typeof respond, number[], number]>([
    ["a lost connection", lost, [0, 500, 1500, 4000], 2],
    ["a page in place of a reply", async () => new Response("<html>"), [0, 500, 1500, 4000], -1],
    ["a broken server", async () => Response.json(fine, { status: 502 }), [0, 500, 1500, 4000], -1],
    ["silence", silence, [10_000, 10_500], 1],
  ])("is repeated with the same number, and fails once: %s", async (_name, failure, expected, code) => {
    respond = failure;
    expect(await send()).toEqual([code]);
    expect(pauses()).toEqual(expected);
    expect([...numbers()]).toEqual([expect.stringMatching(/^\w+&number=\d+$/)]);
    expect(toasts.length).toBeLessThan(2);
  });

  it("is repeated after a sleep of the device, however long that was", async () => {
    respond = (init) => (attempts.length < 2 ? silence(init) : Promise.resolve(Response.json(fine)));
    const told: unknown[] = [];
    HttpServer._ins.postReq(
      path,
      {},
      (data) => told.push(data),
      (code) => told.push(code),
    );
    // One step stands for the sleep. The queue counts at most 10,000 ms of it as waiting, which is
    // below 25,000, so it repeats; the full 600,000 would have ended the request.
    clock.step(600_000);
    await settle();
    expect([told, toasts, attempts.length]).toEqual([[{}], [], 2]);
  });

  it("takes the answer to a repeat as of the time when it was first given", async () => {
    respond = async () =>
      attempts.length < 3 ? lost() : Response.json({ ...fine, age: 30, data: { energyRemainSecond: 100 } });
    const [reply, ...more] = (await send()) as { energyRemainSecond: number }[];
    expect([more, toasts, numbers().size]).toEqual([[], [], 1]);
    // A minute has passed meanwhile.
    expect(secondsLeft(reply!.energyRemainSecond, reply!)).toBe(11);
  });

  it("is sent only once where a repeat might act twice, and to other servers", async () => {
    respond = lost;
    await send(ServerMsg.user_login);
    await send(`https://elsewhere.example${path}`);
    LoginData.keepsAnswers = 0;
    await send();
    // Three requests, one attempt each: the login is excluded by its path, the second by its
    // server, the third because `keepsAnswers` is 0.
    expect(attempts).toHaveLength(3);
    expect([...numbers()]).toEqual([undefined]);
  });
});

it("sends one request after another, whatever their callbacks do", async () => {
  const sent: string[] = [];
  const open: ((reply: Response) => void)[] = [];
  vi.stubGlobal("fetch", (address: string) => {
    const { pathname } = new URL(address);
    if (pathname === log) return Promise.resolve(Response.json(fine));
    sent.push(pathname);
    return new Promise<Response>((resolve) => open.push(resolve));
  });
  onTestFinished(() => void vi.unstubAllGlobals());
  const next = async () => {
    open.shift()!(Response.json(fine));
    while (isWaiting() && !open.length) await new Promise(setImmediate);
  };
  // The new request joins the end of the queue, behind `show_speed`, and the error must not keep
  // that one from being sent.
  HttpServer._ins.getReq(path, {}, () => {
    HttpServer._ins.getReq(ServerMsg.player_sync_vip, {});
    throw new Error("a faulty callback");
  });
  HttpServer._ins.getReq(ServerMsg.show_speed, {});
  expect(sent).toEqual([path]);
  await next();
  expect(sent).toEqual([path, ServerMsg.show_speed]);
  await next();
  await next();
  expect(sent).toEqual([path, ServerMsg.show_speed, ServerMsg.player_sync_vip]);
  expect(thrown).toHaveLength(1);
});

it("escapes parameters, and sends the token only to the game's own server", async () => {
  reply(fine);
  const send = (url: typeof path, user_id: string) => HttpServer._ins.postReq(url as "/basic/login", { user_id });
  // The same machine under another name: the queue compares the start of the address, so this
  // counts as foreign.
  const foreign = ServerMsg.path.replace("localhost", "127.0.0.1");
  send(path, "a b&token=1;100%");
  send(`${ServerMsg.path}${path}` as typeof path, "");
  send(`${foreign}${path}` as typeof path, "");
  HttpServer._ins.postReq(ServerMsg.user_login, { user_id: "7" });
  await settle();
  expect(received[0]!.params.get("user_id")).toBe("a b&token=1;100%");
  expect([...received[0]!.params.keys()]).toEqual(["user_id", "time"]);
  expect(received.map(({ headers }) => headers.authorization)).toEqual([
    "7-secret%2F%2B",
    "7-secret%2F%2B",
    undefined,
    undefined,
  ]);
});

it("reads the dots, the advert score and the time from any reply, and asks old clients to update", async () => {
  const alert = vi.spyOn(ViewManager._ins, "showAlert").mockImplementation(() => {});
  const now = Math.floor(clock.now / 1000) + 5;
  reply({ ...fine, data: { loginDot: [0, 1], videoScore: 0 }, t: now, ver: "99.0.0" });
  LoginData.videoScore = 5;
  HttpServer._ins.postReq(ServerMsg.user_login, {});
  await settle();
  // A login reply never demands an update, though its other common fields are taken.
  expect(alert).not.toHaveBeenCalled();
  await ask();
  expect([LoginData.loginDot, LoginData.videoScore]).toEqual([[0, 1], 0]);
  expect(Global.offsetTime).toBe(clock.now - now * 1000);
  expect(alert).toHaveBeenCalledOnce();
  // A refusal's common fields are ignored: neither the score of 9 nor the time of 1 may arrive.
  reply({ ...fine, errcode: 1, errmsg: "x", t: 1, data: { videoScore: 9 } });
  await ask();
  expect([LoginData.videoScore, Global.offsetTime]).toEqual([0, clock.now - now * 1000]);
});

describe("what no tap has caused", () => {
  const masks: string[] = [];
  const feedback = { ...requestFeedback, showMask: () => masks.push("up"), hideMask: () => masks.push("down") };
  beforeEach(() => {
    masks.length = 0;
    HttpServer._ins.feedback = feedback;
  });
  afterEach(() => void (HttpServer._ins.feedback = requestFeedback));

  it("covers nothing and fails in silence, but a tap that waits behind it shows that it waits", async () => {
    reply("", 502);
    unasked(() => HttpServer._ins.getReq(path, {}));
    expect(masks).toEqual([]);
    // This one waits behind the first, but a tap caused it, so the mask goes up before it is sent.
    HttpServer._ins.getReq(ServerMsg.show_speed, {});
    expect(masks).toEqual(["up"]);
    await settle();
    expect(masks.at(-1)).toBe("down");
    expect(toasts).toEqual(["请求错误"]);
  });

  it("covers nothing either when the answer to a tap has caused it", async () => {
    reply(fine);
    HttpServer._ins.getReq(path, {}, () => unasked(() => HttpServer._ins.getReq(path, {})));
    await settle();
    // The mask is hidden at the end of each request, shown or not, hence the second `down`.
    expect(masks).toEqual(["up", "down", "down"]);
  });

  it("asks the player to sign in again at every tap, but leaves the server alone", async () => {
    const alert = vi
      .spyOn(ViewManager._ins, "showAlert")
      .mockReset()
      .mockImplementation(() => {});
    onTestFinished(() => void (HttpServer._ins.isSignedOut = false));
    reply({ ...fine, errcode: signedOut, errmsg: "登录已过期" });
    expect(await ask()).toEqual([signedOut]);
    const told = ask();
    unasked(() => HttpServer._ins.getReq(path, {}));
    // While signed out, a request ends by a timer of the clock instead of being sent. The second
    // request gets its timer when the first has ended, so it takes a second step.
    clock.step(10);
    clock.step(10);
    expect(await told).toEqual([3]);
    // Two alerts, for the refusal and for the tap after it; the unasked request brings none. Just
    // the first request reached the server.
    expect([alert.mock.calls.length, received.length, toasts]).toEqual([2, 1, []]);
  });
});
