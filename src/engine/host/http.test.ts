/*
 * Checks when `sendRequest` sets `keepalive`, by stubbing `fetch` and `document` and reading the
 * options of the latest call.
 */
import { afterEach, expect, it, vi } from "vitest";
import { sendRequest } from "./http.ts";

afterEach(() => vi.unstubAllGlobals());

it("lets a request outlive the page only in the background, and only as long as browsers allow", () => {
  const sent = vi.fn((_address: string, _options: RequestInit) => Promise.resolve(new Response("")));
  vi.stubGlobal("fetch", sent);
  const send = (hidden: boolean, length: number) => {
    vi.stubGlobal("document", { hidden });
    sendRequest({ method: "POST", address: "/", headers: {}, body: "a".repeat(length), timeoutMs: 1 }, () => {});
    return sent.mock.lastCall?.[1].keepalive;
  };
  // The last body has 65,537 characters, above the limit of 60,000, so even a hidden page sends it
  // without `keepalive`.
  expect([send(false, 10), send(true, 10), send(true, 2 ** 16 + 1)]).toEqual([false, true, false]);
});
