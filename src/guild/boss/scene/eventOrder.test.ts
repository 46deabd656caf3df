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
])("plays [%s]", (list, expected) => {
  const events = (list.match(/\S+/g) ?? []).map((word) => ({
    eventType: word.replace("!", "") as OctopusRunEventType,
    useBarrel: word.endsWith("!"),
    extra: {},
  }));
  const log: string[] = [];
  const ends: (() => void)[] = [];
  playInOrder(
    events,
    ({ eventType }, done) => {
      log.push(eventType);
      ends.push(done, () => log.push(`/${eventType}`));
    },
    () => log.push("done"),
  );
  while (ends.length) ends.pop()!();
  expect(log.join(" ")).toBe(expected);
});
