/*
 * Checks the order of notices and the dropping of guild requests. The waiting list is shared
 * through Global, so each test has to leave it empty for the next.
 */
import { expect, it } from "vitest";
import { NoticeQueue } from "./NoticeQueue.ts";

it("shows raids first, and brings back the guild request that one has displaced", () => {
  const queue = new NoticeQueue();
  // The attack displaces the jigsaw before the fruit arrives, so the jigsaw waits ahead of it.
  for (const typeIcon of ["jigsaw", "attack", "fruit", "ad"] as const) queue.add({ typeIcon });
  const shown = [];
  for (; queue.shown; queue.next()) shown.push(queue.shown.typeIcon);
  expect(shown).toEqual(["attack", "ad", "jigsaw", "fruit"]);
});

it("drops the guild's requests that are over, the shown one too, and keeps the raids", () => {
  const queue = new NoticeQueue();
  queue.add({ typeIcon: "jigsaw", id: 1 });
  queue.add({ typeIcon: "fruit", id: 2 });
  queue.dropGuildRequests(1);
  expect(queue.shown).toEqual({ typeIcon: "fruit", id: 2 });
  queue.add({ typeIcon: "attack" });
  // By now the attack has sent the fruit back to the waiting list, from where this removes it.
  queue.dropGuildRequests();
  expect(queue.shown).toEqual({ typeIcon: "attack" });
  queue.next();
  expect(queue.shown).toBeUndefined();
});
