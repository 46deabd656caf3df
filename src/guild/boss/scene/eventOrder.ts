import type { OctopusRunEvent } from "../wire.ts";
import { OctopusRunEventType } from "../wireKinds.ts";

type Play = (event: OctopusRunEvent, done: () => void) => void;

function playInTurn([first, ...rest]: OctopusRunEvent[], play: Play, done: () => void) {
  if (first) play(first, () => playInTurn(rest, play, done));
  else done();
}

/**
 * Starts the free events at once, last first, and plays the cannon's one after another. Ends with the cannon's last
 * event, or without any, with the last free one.
 */
export function playInOrder(events: OctopusRunEvent[], play: Play, done: () => void) {
  const shots = events.filter(({ useBarrel }) => useBarrel);
  const free = events.filter(({ useBarrel }) => !useBarrel);
  // Upgrades share one view, so they take turns too.
  const upgrades = free.filter(({ eventType }) => eventType === OctopusRunEventType.Upgrade);
  const others = free.filter((event) => !upgrades.includes(event)).reverse();
  const lanes = [...others.map((event) => [event]), upgrades];

  let playing = lanes.length;
  const onLaneEnd = () => {
    if (--playing === 0 && shots.length === 0) done();
  };
  for (const lane of lanes) playInTurn(lane, play, onLaneEnd);
  if (shots.length > 0) playInTurn(shots, play, done);
}
