import type { Touch } from "../input/touch.ts";
import { distance } from "../math.ts";
import type { Node } from "../scene/node.ts";
import { Label } from "../text/label.ts";

/*
 * A quick tap reaches a button only if it was there, with the same meaning, at the tap before: the second tap of a
 * double tap was meant for what has been there.
 */

/** Quick taps follow each other within this time, in milliseconds, and this distance, in design units. */
const [longestPause, reach] = [600, 40];
/** After this many milliseconds the player has seen that the button under the finger is another. */
const reaction = 1200;
/** Nobody can have aimed at what has come within this many milliseconds. */
const glance = 300;

let answered = { x: 0, y: 0, at: Number.NEGATIVE_INFINITY, meaning: "" };

/** Remembers what a tap has done, so that quick ones after it do the same or nothing. */
export function noteAnswer({ start: { x, y }, at }: Touch, meaning: string) {
  answered = { x, y, at, meaning };
}

/**
 * What a tap on a button does, as far as the player can tell: its words, but not its numbers, and what it, its content
 * and its surroundings are about.
 */
export function meaningOf(button: Node): string {
  const words = button
    .findComponents(Label)
    .map(({ node, string }) => (node.activeInTree ? string.replace(/[\d.,:]+[KMBT万萬亿億兆]?/g, "") : ""))
    .filter(Boolean);
  const content = [...button.walk()].filter(({ subject, activeInTree }) => subject !== undefined && activeInTree);
  return [button.name, ...words, ...[...content, ...around(button)].map(({ subject }) => subject)].join(" ");
}

/** Whether a tap follows quickly on one that a button has answered. */
export const isRepeat = ({ pause, at }: Touch) => pause < longestPause && at - answered.at < reaction;

export function comesTooSoon(button: Node, touch: Touch, meaning: string): boolean {
  if (around(button).some(({ subjectSince }) => touch.at - subjectSince < glance)) return true;
  if (!isRepeat(touch) || meaning === answered.meaning) return false;
  // A neighbour was there before.
  return distance(answered, touch.start) < reach && button.hit(answered);
}

/** The button and the nodes around it that have a subject. */
function around(button: Node): Node[] {
  const found = [];
  for (let at: Node | null = button; at; at = at.parent) if (at.subject !== undefined) found.push(at);
  return found;
}
