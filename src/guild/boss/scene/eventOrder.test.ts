import { expect, it } from "vitest";
import type { OctopusRunEventType } from "../wireKinds.ts";
import { playInOrder } from "./eventOrder.ts";

// "!" marks a cannon event and "/" the end of one. The event that started last ends first.
it.each([
  ["", "done"],
  ["bomb! baseBomb!", "bomb /bomb baseBomb /baseBomb done"],
  ["fireRun timeEnd", "timeEnd fireRun /fireRun /timeEnd done"],
  ["bomb! fireRun", "fireRun bomb /bomb done /fireRun"],
  ["upgrade upgrade", "upgrade /upgrade upgrade /upgrade done"],
])("plays [%s]", async (list, expected) => {
  const events = (list.match(/\S+/g) ?? []).map((word) => ({
    eventType: word.replace("!", "") as OctopusRunEventType,
    useBarrel: word.endsWith("!"),
    extra: {},
  }));
  const log: string[] = [];
  const ends: (() => void)[] = [];
  const over = playInOrder(events, async ({ eventType }) => {
    log.push(eventType);
    await new Promise<void>((end) => ends.push(end));
    log.push(`/${eventType}`);
  }).then(() => log.push("done"));
  do {
    ends.pop()?.();
    // Lets everything go on that waited for this.
    await new Promise((resolve) => setTimeout(resolve));
  } while (ends.length);
  await over;
  expect(log.join(" ")).toBe(expected);
});
