/*
 * Checks the threshold of Absence by sending the foreground signals and moving the clock by hand.
 * An absence of 2999 ms sets the flag again at once; one of 3000 ms sends one request and leaves
 * it false.
 */
import { afterEach, expect, it, vi } from "vitest";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Global } from "#core/state/Global.ts";
import { clock, Node, stage } from "#engine";
import { front } from "#platform/front.ts";
import { Absence } from "./Absence.ts";

/**
 * The stub calls no reply handler, so no reply can set the flag during the test.
 */
const ask = vi.spyOn(HttpServer._ins, "getReq").mockReturnValue();
const node = stage.root.add(new Node());
node.addComponent(Absence);
afterEach(() => ask.mockClear());

it.each([
  [2999, 0],
  [3000, 1],
])("re-reads the state after an absence of %d ms", (away, requests) => {
  front.left.emit();
  expect(Global.isOfflineEnd).toBe(false);
  clock.now += away;
  front.returned.emit();
  expect([ask.mock.calls.length, Global.isOfflineEnd]).toEqual([requests, requests === 0]);
});
