import { expect, it } from "vitest";
import { NoticeQueue } from "./NoticeQueue.ts";

it("shows raids first, and brings back the guild request that one has displaced", () => {
  const queue = new NoticeQueue();
  for (const typeIcon of ["jigsaw", "attack", "fruit", "ad"] as const) queue.add({ typeIcon });
  const shown = [];
  for (; queue.shown; queue.next()) shown.push(queue.shown.typeIcon);
  expect(shown).toEqual(["attack", "ad", "jigsaw", "fruit"]);
});
