import type { OctopusRunEvent } from "../wire.ts";
import { OctopusRunEventType } from "../wireKinds.ts";

type Play = (event: OctopusRunEvent) => Promise<unknown>;

async function playInTurn(events: OctopusRunEvent[], play: Play) {
  for (const event of events) await play(event);
}

/**
 * Starts the free events at once, last first, and plays the cannon's one after another. Ends with the cannon's last
 * event, or without any, with the last free one.
 */
export async function playInOrder(events: OctopusRunEvent[], play: Play) {
  const shots = events.filter(({ useBarrel }) => useBarrel);
  const free = events.filter(({ useBarrel }) => !useBarrel);
  // Upgrades share one view, so they take turns too.
  const upgrades = free.filter(({ eventType }) => eventType === OctopusRunEventType.Upgrade);
  const others = free.filter((event) => !upgrades.includes(event)).reverse();
  const lanes = Promise.all([...others.map(play), playInTurn(upgrades, play)]);
  await (shots.length > 0 ? playInTurn(shots, play) : lanes);
}
