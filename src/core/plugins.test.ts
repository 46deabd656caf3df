/*
 * Checks that navigation codes reach the right handlers, and that EventCenter copes with listeners
 * that throw or change the registrations while it dispatches. Handlers and listeners write to one
 * shared list, which is emptied before each test and whose order is then compared. The features
 * added here stay registered for the rest of the run.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { faults } from "#engine";
import { EventCenter } from "./EventCenter.ts";
import type { Trip } from "./feature.ts";
import { addFeatures, findWay } from "./plugins.ts";
import { EventConst } from "./tables/EventConst.ts";

const calls: unknown[] = [];
const call = (name: string) => () => void calls.push(name);
beforeEach(() => void calls.splice(0));

it("finds the handler of a navigation code", () => {
  const go = (name: string) => (trip: Trip) => void calls.push([name, ...trip.parts]);
  addFeatures([
    { name: "town", goto: { "build*": go("build"), "buildPublic*": go("public") } },
    { name: "chat", goto: { chat: go("chat"), chat_guild: go("guild chat") } },
  ]);
  // build2_5 leaves 2_5 after the stem build*, hence the parts 2 and 5. chats finds nothing,
  // because chat has no star and matches only itself.
  for (const code of ["build", "build2_5", "buildPublic_3_hand", "chat_guild", "chats", ""]) {
    const way = findWay(code);
    if (way) way.go({ parts: way.parts });
    else calls.push(null);
  }
  // buildPublic* wins over the shorter build* and leaves _3_hand, whose leading underscore gives
  // the empty first part.
  const public3 = ["public", "", "3", "hand"];
  expect(calls).toEqual([["build"], ["build", "2", "5"], public3, ["guild chat"], null, null]);
});

it("calls a listener once when it removes and adds itself during a dispatch", () => {
  const target = {};
  const reopen = () => {
    calls.push("told");
    EventCenter.offEvent(EventConst.RefreshHeart, reopen, target);
    EventCenter.onEvent(EventConst.RefreshHeart, reopen, target);
  };
  EventCenter.onEvent(EventConst.RefreshHeart, reopen, target);
  EventCenter.dispatchEvent(EventConst.RefreshHeart);
  EventCenter.dispatchEvent(EventConst.RefreshHeart);
  expect(calls).toEqual(["told", "told"]);
});

it("calls every listener, even if one throws", () => {
  const name = EventConst.RefreshCoins;
  const target = {};
  const leave = () => {
    calls.push("leaves");
    EventCenter.offEvent(name, leave, target);
    EventCenter.onEvent(name, joined, target);
  };
  const joined = call("joined");
  const fail = () => {
    throw new Error("a faulty listener");
  };
  const report = vi.spyOn(faults, "report").mockImplementation(() => {});
  const twice = call("twice");
  for (const listener of [leave, fail, twice, twice]) EventCenter.onEvent(name, listener, target);
  // A different target, so both registrations of twice stay.
  EventCenter.offEvent(name, twice, {});
  EventCenter.dispatchEvent(name);
  // A listener that joins during a dispatch is still called in it, after the others.
  expect(calls).toEqual(["leaves", "twice", "twice", "joined"]);
  expect(report).toHaveBeenCalledOnce();
  // Takes away one of the two registrations, so the next dispatch adds twice once.
  EventCenter.offEvent(name, twice, target);
  EventCenter.dispatchEvent(name);
  expect(calls.slice(4)).toEqual(["twice", "joined"]);
  EventCenter.offEvent(name);
  EventCenter.dispatchEvent(name);
  expect(calls).toHaveLength(6);
});
