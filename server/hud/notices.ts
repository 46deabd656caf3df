/*
 * Decides which notices a player may see and whether one of them is unread. Minutes of play
 * release further notices, the highest id shown is stored as read, and the dot compares the
 * released ids with it.
 */
import { flagOf } from "../core/replies.ts";
import type { PlayerState } from "../core/state.ts";
import { textOf } from "../core/texts.ts";
import type { Visit } from "../core/visit.ts";
import { notices } from "./tables/notices.ts";

declare module "../core/state.ts" {
  interface PlayerParts {
    notices: { readId: number; minutesPlayed: number };
  }
}

const noticesFor = (player: PlayerState) =>
  notices.filter(({ afterMinutes = 0 }) => afterMinutes <= player.notices.minutesPlayed);

export const noticeDot = ({ player }: Visit) => flagOf(noticesFor(player).some(({ id }) => id > player.notices.readId));

/** Lights the dot when these minutes of play bring a new notice. */
export function countPlayTime(visit: Visit, minutes: number) {
  const { player } = visit;
  const before = noticesFor(player).length;
  player.notices.minutesPlayed += minutes;
  // Comparing the counts pushes the dot only when these minutes release something, not on each
  // call while a notice is unread.
  if (noticesFor(player).length > before && noticeDot(visit)) visit.push("notice:dot", "");
}

export function readNotices({ player }: Visit) {
  const { language } = player;
  const shown = noticesFor(player);
  // The 0 covers an empty list, for which `Math.max` would give -Infinity.
  player.notices.readId = Math.max(0, ...shown.map(({ id }) => id));
  return {
    list: shown.map(({ title, content }) => ({ title: textOf(title, language), content: textOf(content, language) })),
  };
}
